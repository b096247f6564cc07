#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

class BattleAutoPlayInfo;
class BattleData;
class UIButton;
struct DesignItemData;
struct DesignSkillEffectData;

// The battle's screen: it builds the fight, takes the buttons, and keeps the speed and the switches.
class Battle : public Component {
public:
    enum GameSpeed { Normal = 1, Fast };

    // Changes to the battle that BattleInfo describes; and from within one to the next, with the party in use.
    static void Begin();
    static void BeginAgain(int stageId, std::vector<int> useItems);
    static void PlayBattleSE(Row<DesignSkillEffectData> effect);

    void InitBattle();
    void ShowStartBattle();
    Ref<BattleData> GetBattleData() const { return _battleData; }

    void ShowGamePause();
    void GamePause();
    void GameResume();  // once no notice, window or tutorial holds the fight any more
    void GameGiveUp();
    GameSpeed GetGameSpeed() const { return _gameSpeed; }
    void SetGameSpeed(GameSpeed gameSpeed);
    void UpdateGameSpeed();
    void UpdateAutoPlay(bool isAutoPlay);
    void UpdateAutoPlayInfo(bool isShown);

    // Going on to the next stage by itself.
    bool IsAutoAdvance() const { return _isAutoAdvance; }  // is offered
    void CheckAutoNextStage();                             // asks for what it needs first
    void SetAutoNextStage();                               // switches it over

    // Pays for the switch of speed or auto play, and turns it on.
    void UsingInGameItem(int itemId);
    void UsingInGameAdsItem(int itemId);
    void ShowCounts();  // of what is left for the switches; goods may come when the last window has long closed

    static bool IsCovered();  // by a window other than that of repeated runs, a box or the sign to wait
    void Update() override;

private:
    void InitBoosters();
    void InitAutoAdvance();
    void InitSwitches();
    bool CanFightAlone() const;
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
    bool _isCovered = false, _isRepeating = false;  // as far as the fight and its controls know
};
