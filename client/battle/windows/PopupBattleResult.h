#pragma once

#include <cstdint>
#include <vector>

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"
#include "tables/reading/ItemReward.h"

class BattleData;
class IncreaseGauge;
class WWWBattleStage;
struct BattleStageAck;
struct Character;
struct DesignStageData;
struct EventBuffGroup;

// The result of a battle. Stores the rewards, shows their windows one after the other, and then leads to the map, to
// the next stage or to the same stage again.
class PopupBattleResult : public PopupBase {
public:
    void InitPopup(WWWBattleStage& request, BattleData& battleData);
    void Message(UIButton& button) override;
    void UpdateCurrency() override { ShowButtons(); }  // the player may have bought what another run costs

    void NextResult();  // the reward windows call this when they close
    void Retry();
    void ShowNeedItemShop();

private:
    // PopupBattleResultLook.cpp
    void ShowOutcome();
    void ShowCast(SceneObject& scene);
    void ShowButtons();
    void ShowRewards(const BattleStageAck& ack, bool isHotTime);
    void ShowTrialRelic();
    SceneObject& AddCardHolder();
    void EndRandomReward();
    void ShowExp(const BattleStageAck& ack, int64_t beforeExp);
    void StartExpIncrease(const BattleStageAck& ack, int64_t beforeExp);
    void ShowTeamLevel(int64_t exp);

    void StoreRewards(const BattleStageAck& ack);
    bool IsTrial() const;
    int64_t EntryCost() const;
    void TeamLevelUp(int64_t exp);
    void EndExpIncrease();
    void StageRepeatAuto();
    void GotoRetry();
    void GotoNext();
    static void GotoMain();
    void AskRetry(SceneObject& box, UIButton& button);
    void MoveWorldMap(SceneObject& box, UIButton& button);
    void NeedItemShop(SceneObject& box, UIButton& button);
    void MoveAbusing(SceneObject& box, UIButton& button);

    Row<DesignStageData> _designStage;
    std::vector<Shared<EventBuffGroup>> _buffGroupList;  // hot times that lower the price of another run
    bool _isWin = false, _isFirstClear = false;
    int _firstRandomItem = 0;

    // Rewards that are still to be shown
    std::vector<Shared<Character>> _firstRewardCharacters;
    std::vector<ItemReward> _firstRewards, _specificRewardList;
    int _relicItem = 0, _relicItemGrade = 0;
    bool _isEventSpecificReward = false, _isRewardDouble = false;

    Ref<IncreaseGauge> _increaseGauge;
    bool _isExpIncrease = false;
    bool _isShowRewards = false;    // the cards have been turned up
    bool _readyClose = false;       // all reward windows have been seen
    std::vector<int> _useItemList;  // items for another run
};
