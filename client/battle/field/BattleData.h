#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Shared.h"
#include "client/player/BattleInfo.h"
#include "engine/objects/Component.h"
#include "tables/reading/DesignReferences.h"
#include "tables/reading/Row.h"

class Battle;
class BattleAutoPlay;
class BattleCalcData;
class BattleContentsFunction;
class BattleEnemySummon;
class BattleLog;
class BattleObjectBase;
class BattleObjectHero;
class BattleObjectTower;
class BattleSummon;
class BattleThrowManager;
class BattleZoom;
class Template;
class UILabel;
class UIScrollView;
class UISlider;
class UISprite;
class UIWidget;
struct ArrowData;
struct DesignAutoPlaySettingData;
struct DesignStageData;
struct DesignStoneData;
struct DesignStoneLevelData;
struct EventBuffGroup;

// One fight: its field, both sides, the stone that pays for summons, and how it is won. On the field, x runs from 0 at
// the player's end to the stage's size at the enemy's end.
class BattleData : public Component {
public:
    using BattleType = BattleInfo::BattleType;
    enum class Result { Lose, Win, Max };
    using Units = std::vector<Ref<BattleObjectBase>>;
    using Functions = std::vector<ContentsFunctionData>;

    static constexpr float _towerPositionOffset = 312;  // distance of a tower from its end of the field

    static BattleData* Current();  // the fight of the current scene, or null

    void Init(Battle& battle);
    void Play(bool isPlay);  // a fight that has ended can't be started again
    void GamePause(bool isPause);
    bool IsHeld() const;  // true while a notice, window or tutorial pauses the fight; it resumes when they close

    // Units
    const Units& Side(bool isUser) const { return isUser ? _userList : _enemyList; }
    // True while that side's list is sorted by position and no unit in it has moved since. The next attacker can then
    // skip the sorting.
    bool& SortedFlag(bool isUser) { return _isSorted[isUser]; }
    static float GroundHeight(int lane);
    bool Summon(const Character& character, bool isAutoPlay);  // returns false if the stage is full
    BattleObjectHero& CreateHero(bool isUser, const Character& character);
    void CreateHeroTomb(bool isUser, BattleObjectBase& unit);
    void RemoveHero(bool isUser, BattleObjectBase& unit);
    void ArrowFire(BattleObjectHero& hero, const ArrowData& arrowData);
    void PenetrateFire(BattleObjectHero& hero, const ArrowData& arrowData);

    // Counts target searches, hits and effects, and returns false once this frame has reached the limit. Without the
    // limit, a faulty table row could ask for millions.
    bool SpendHitBudget() { return ++_hitsThisFrame <= maxHitsPerFrame; }

    // Freezing a unit cancels the hits that others have already scheduled on it. Units that a skill freezes are first
    // collected, and CancelAttackSchedule() handles them all after the skill.
    void ClearCancelAttackSchedule() { _cancelAttackSchedule.clear(); }
    void AddCancelAttackSchedule(BattleObjectBase& target);
    void CancelAttackSchedule();
    void CancelAttackSchedule(BattleObjectBase& target);

    // Modifiers
    Functions GetContentsFunction(const Character* character) const;
    void AddEnemyPatternContentsFunction(const Functions& list, float time);
    void UpdateEnemyPatternContentsFunctionData();  // updates stone income and summon prices after a change

    // View
    void ScreenShaking(float time);
    float GetViewCenterPosX() const;
    void EnemyTowerFocus();
    void UserTowerFocus();
    void UserTowerFocusEnd() { SetZoomEnable(true); }
    void SetZoomEnable(bool isEnabled);
    Ref<UIScrollView> GetScrollView() const { return _scrollView; }
    SceneObject& GetBattleZoneEffectRoot() const;
    SceneObject& GetScreenEffectRoot() const;
    SceneObject& GetTowerSkillMoneyTarget() const;

    // Stone (BattleDataStone.cpp)
    void InitStone();
    void UpdateStoneInfo();
    void UpdateStoneCount();
    int WholeStones() const;  // rounded down; prices are compared with this
    bool IsMaxStoneLevel() const { return _isMaxStoneLevel; }
    bool CheckStoneLevelUp(bool isMsg) const;  // returns true if a level-up is NOT possible
    void StoneLevelUp();
    void RewardStone(int rewardStone, bool maxCheck);

    // The strength of the living heroes of a side (BattleDataStrength.cpp)
    int64_t SumDPS(bool isUser) const;
    int64_t SumDefence(bool isUser) const;
    int64_t SumHP(bool isUser) const;
    int64_t SumBattleScore(bool isUser, bool summonCheck) const;  // summonCheck adds heroes that can soon be summoned
    int64_t SumBattleScoreFromAirAttackUser() const;
    int64_t SumBattleScoreFromAirEnemy() const;
    Row<DesignAutoPlaySettingData> FindAutoPlaySetting() const;
    void SetAutoPlay(bool isPlay);
    void SetAutoPlayInfo(bool isShown);
    const std::vector<Ref<BattleSummon>>& GetSummonList() const { return _summonList; }
    int64_t GetSummonDPSAverage() const { return _summonDPSAverage; }

    // Notices, gauges and the end (BattleDataVictory.cpp). The first event that ends the fight decides its result.
    void ShowVictoryNotice(BattleObjectHero* hero);  // pass null at the start, otherwise the target that has appeared
    void GameEndPrev(BattleObjectBase& focus);       // call when a tower or the target has fallen
    void GameGiveUp();
    void RemoveVictoryResult();
    bool GetResult() const;  // whether the player's tower still stands

    // For developers
    void ShowDrawLine();
    void ShowHP();
    void Win();
    void ToggleBattleLog();
    bool HasLog() const;  // if false, callers needn't build a log line
    void AddLog(bool isUser, const std::string& message);

    void Update() override;

    static inline bool _drawLine = false;
    static inline bool _isShowHP = true;

    Ref<Battle> _battle;
    Ref<BattleCalcData> _battleCalcData;
    BattleType _battleType = BattleType::Stage;
    Result _result = Result::Max;
    bool _isBattleEnd = false;
    bool _isPlay = false;
    Row<DesignStageData> _designStage;

    Row<DesignStoneData> _designStone;
    int _stoneLevel = 1;
    float _stone = 0;
    float _stoneGetValue = 0;  // income per second
    int _stoneMax = 0;
    int _needUpgradeStoneValue = 0;
    int _lowSummonPrice = 999999;  // lowest price in the party at the start of the fight

    Ref<SceneObject> _battleZoneRoot;  // parent of all units
    Ref<SceneObject> _battleZoneEffectRoot, _screenEffectRoot;
    Ref<UIWidget> _renderTarget;  // everything on the field is drawn above this widget
    Ref<BattleThrowManager> _throwManager;
    Ref<BattleContentsFunction> _battleContentsFunction;
    Ref<BattleEnemySummon> _enemySummon;  // null without a stage

    Ref<BattleObjectTower> _userTower, _enemyTower;
    Units _userList, _enemyList;     // the living heroes and the tower of each side; attackers sort these lists
    int64_t _userMaximumDamage = 0;  // the hardest hit on the enemy's units or tower, before shields

private:
    SceneObject& Menu(std::string_view path) const;
    void InitField();
    void InitTowers();
    void InitSummons();
    Units AllUnits() const;
    float LaneHeight(const Character& character, int lane) const;
    void CountSummon(const Character& character, int price);

    void ReturnToUserTower();

    void InitStoneDisplay();
    void ShowStoneShortage(bool isShort);
    void AddStoneIncome();

    void InitVictory();
    void UpdateVictoryTime();
    void UpdateVictoryState();
    void ShowTimeLeft();
    void RaiseVictoryAlert(std::string_view foreground);
    SceneObject& ShowNotice(std::string_view name, std::string_view clip);
    void ShowTargetArrival(BattleObjectHero& hero);
    void EndVictoryNotice(SceneObject& notice);
    void AddTutorials();
    bool TryEndFight();
    void TimeGameEnd();
    void CheckResult();
    void BattleObjectResult();
    void GameEndPrevZoomEnd();
    void GameEndPrevFadeOut();
    void EndProcess();
    void EndEvent(SceneObject& banner);
    void ShowBattleEnd();

    Ref<BattleLog> _battleLog;
    Row<DesignStoneLevelData> _designStoneLevel;
    bool _isMaxStoneLevel = false;
    std::vector<Shared<EventBuffGroup>> _buffGroupList;  // hot times for stone income when the fight began
    Ref<UISprite> _stoneSprite, _stoneJar;
    Ref<UILabel> _stoneLabel, _stoneCostLabel, _stoneLevelLabel;
    Ref<SceneObject> _stoneCostShort, _stoneLevelUpReady, _stoneLevelUpTutorial;
    int _shownStone = -1;

    static constexpr int maxHitsPerFrame = 10'000;
    int _hitsThisFrame = 0;
    bool _isSorted[2] = {};
    int _summonMax = 1;
    int64_t _createNum = 1;
    std::shared_ptr<const Template> _prefabHero, _prefabTomb;
    Ref<SceneObject> _battleZone, _shaking;
    Ref<UIScrollView> _scrollView;
    Ref<BattleZoom> _battleZoom;
    std::vector<Ref<BattleSummon>> _summonList;
    int64_t _summonDPSAverage = 0;
    Ref<BattleAutoPlay> _autoPlay;
    Units _cancelAttackSchedule;

    int _noticeCount = 0;        // notices now playing
    float _victoryPlayTime = 0;  // seconds left in a timed fight
    Ref<UISlider> _victorySlider;
    Ref<UILabel> _victoryLabel;
    int _shownSeconds = -1;
    bool _victoryAlert = false;
    Ref<SceneObject> _victoryResult;  // the banner shown when time is up
    Ref<BattleObjectHero> _targetHero;
    Ref<BattleObjectBase> _gamePrevFocus;  // the unit whose fall ended the fight
};
