#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

class BattleAutoPlayInfo;
class BattleData;
class UIButton;
struct DesignItemData;
struct DesignSkillEffectData;

// The battle screen. It builds the fight, handles the buttons, and controls game speed and auto play.
class Battle : public Component {
public:
    enum GameSpeed { Normal = 1, Fast };

    // Begin opens the battle that BattleInfo describes. BeginAgain leaves the running battle for a new one, with the
    // party that is now in use.
    static void Begin();
    static void BeginAgain(int stageId, std::vector<int> useItems);
    static void PlayBattleSE(Row<DesignSkillEffectData> effect);

    void InitBattle();
    void ShowStartBattle();
    Ref<BattleData> GetBattleData() const { return _battleData; }

    void ShowGamePause();
    void GamePause();
    void GameResume();  // does nothing while a notice, window or tutorial holds the fight
    void GameGiveUp();
    GameSpeed GetGameSpeed() const { return _gameSpeed; }
    void SetGameSpeed(GameSpeed gameSpeed);
    void UpdateGameSpeed();
    void UpdateAutoPlay(bool isAutoPlay);
    void UpdateAutoPlayInfo(bool isShown);

    // Auto advance: going on to the next stage without a tap
    bool IsAutoAdvance() const { return _isAutoAdvance; }  // whether this stage offers auto advance
    void CheckAutoNextStage();  // toggles auto advance, or opens a window if the player must buy or confirm it first
    void SetAutoNextStage();    // toggles auto advance without asking

    // Turns on fast speed or auto play, paid for with an item or by watching an ad.
    void UsingInGameItem(int itemId);
    void UsingInGameAdsItem(int itemId);
    void ShowCounts();  // shows how many items are left for each switch; call it when the inventory changes

    // Whether a message box, the loading indicator or a window is open. The window of repeated runs doesn't count.
    static bool IsCovered();
    void Update() override;

private:
    void InitBoosters();
    void InitAutoAdvance();
    void InitSwitches();
    bool CanAutoPlay() const;
    void DimControls(bool isDim);
    SceneObject& Switches() const;
    void Message(UIButton& button);
    void ToggleGameStop();
    void ToggleGameSlow();
    void ShowRepeat();
    void SelectAutoNextStage(UIButton& button);
    void SelectInGameUse(UIButton& button);
    void FlipSwitch(const DesignItemData& item);

    Ref<SceneObject> _battleRoot;
    Ref<BattleData> _battleData;
    bool _isEditorGameStop = false;
    GameSpeed _gameSpeed = Normal;
    Ref<BattleAutoPlayInfo> _autoPlayInfo;
    bool _isAutoAdvance = false;
    Ref<SceneObject> _autoAdvanceSelect;
    bool _isCovered = false, _isRepeating = false;  // as of the last Update
};
