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

// One fight: its field, both sides, the stone that pays for summons, and how it is won. On the field x runs from 0, the
// player's end, to the stage's size.
class BattleData : public Component {
public:
    using BattleType = BattleInfo::BattleType;
    enum class Result { Lose, Win, Max };
    using Units = std::vector<Ref<BattleObjectBase>>;
    using Functions = std::vector<ContentsFunctionData>;

    static constexpr float _towerPositionOffset = 312;  // from each end

    static BattleData* Current();  // of the scene that is shown, or none

    void Init(Battle& battle);
    void Play(bool isPlay);  // an ended fight does not start again
    void GamePause(bool isPause);
    bool IsHeld() const;  // by a notice, a window or a tutorial; each resumes the fight when it goes

    // Units
    const Units& Side(bool isUser) const { return isUser ? _userList : _enemyList; }
    // That side is sorted by place and none of it has moved since, so the next attacker need not sort it again.
    bool& IsInOrder(bool isUser) { return _isInOrder[isUser]; }
    static float GroundHeight(int lane);
    bool Summon(const Character& character, bool isAutoPlay);  // false when the stage is full
    BattleObjectHero& CreateHero(bool isUser, const Character& character);
    void CreateHeroTomb(bool isUser, BattleObjectBase& unit);
    void RemoveHero(bool isUser, BattleObjectBase& unit);
    void ArrowFire(BattleObjectHero& hero, const ArrowData& arrowData);
    void PenetrateFire(BattleObjectHero& hero, const ArrowData& arrowData);

    // False once a frame has had all the searches for targets, hits and effects that it has time for: rows can ask for
    // millions.
    bool HasTimeForHit() { return ++_hitsOfFrame <= mostHitsOfFrame; }

    // Who is frozen by a hit is spared the hits that others have begun on him.
    void ClearCancelAttackSchedule() { _cancelAttackSchedule.clear(); }
    void AddCancelAttackSchedule(BattleObjectBase& target);
    void CancelAttackSchedule();
    void CancelAttackSchedule(BattleObjectBase& target);

    // Modifiers
    Functions GetContentsFunction(const Character* character) const;
    void AddEnemyPatternContentsFunction(const Functions& list, float time);
    void UpdateEnemyPatternContentsFunctionData();  // stone and prices follow them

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
    int WholeStones() const;  // what prices are compared with
    bool IsMaxStoneLevel() const { return _isMaxStoneLevel; }
    bool CheckStoneLevelUp(bool isMsg) const;  // true when it is NOT possible
    void StoneLevelUp();
    void RewardStone(int rewardStone, bool maxCheck);

    // The strength of the living heroes of a side (BattleDataStrength.cpp)
    int64_t SumDPS(bool isUser) const;
    int64_t SumDefence(bool isUser) const;
    int64_t SumHP(bool isUser) const;
    int64_t SumBattleScore(bool isUser, bool summonCheck) const;  // with the slots that are soon paid for
    int64_t SumBattleScoreFromAirAttackUser() const;
    int64_t SumBattleScoreFromAirEnemy() const;
    Row<DesignAutoPlaySettingData> FindAutoPlaySetting() const;
    void SetAutoPlay(bool isPlay);
    void SetAutoPlayInfo(bool isShown);
    const std::vector<Ref<BattleSummon>>& GetSummonList() const { return _summonList; }
    int64_t GetSummonDPSAverage() const { return _summonDPSAverage; }

    // Notices, gauges and the end (BattleDataVictory.cpp). The first thing that ends the fight decides it.
    void ShowVictoryNotice(BattleObjectHero* hero);  // at the start, and when the target comes
    void GameEndPrev(BattleObjectBase& focus);       // a tower or the target has fallen
    void GameGiveUp();
    void RemoveVictoryResult();
    bool GetResult() const;  // the player's tower stands

    // For developers
    void ShowDrawLine();
    void ShowHP();
    void Win();
    void ToggleBattleLog();
    bool HasLog() const;  // else a line need not be written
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
    float _stoneGetValue = 0;  // a second
    int _stoneMax = 0;
    int _needUpgradeStoneValue = 0;
    int _lowSummonPrice = 999999;  // at the start

    Ref<SceneObject> _battleZoneRoot;  // of the units
    Ref<SceneObject> _battleZoneEffectRoot, _screenEffectRoot;
    Ref<UIWidget> _renderTarget;  // what is on the field is drawn above it
    Ref<BattleThrowManager> _throwManager;
    Ref<BattleContentsFunction> _battleContentsFunction;
    Ref<BattleEnemySummon> _enemySummon;  // none without a stage

    Ref<BattleObjectTower> _userTower, _enemyTower;
    Units _userList, _enemyList;     // who lives, towers too; attackers sort them
    int64_t _userMaximumDamage = 0;  // the hardest hit on an enemy

private:
    SceneObject& Menu(std::string_view path) const;
    void InitField();
    void InitTowers();
    void InitSummons();
    Units AllUnits() const;
    float LaneHeight(const Character& character, int lane) const;
    void CountSummon(const Character& character, int price);

    void LeaveEnemyTower();

    void InitStoneDisplay();
    void ShowStoneShortage(bool isShort);
    void GrowStone();

    void InitVictory();
    void UpdateVictoryTime();
    void UpdateVictoryState();
    void ShowTimeLeft();
    void RaiseVictoryAlert(std::string_view foreground);
    SceneObject& ShowNotice(std::string_view name, std::string_view clip);
    void ShowTargetArrival(BattleObjectHero& hero);
    void EndVictoryNotice(SceneObject& notice);
    void AddTutorials();
    bool BeginEnd();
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
    std::vector<Shared<EventBuffGroup>> _buffGroupList;  // hot times of the stone, as they were at the start
    Ref<UISprite> _stoneSprite, _stoneJar;
    Ref<UILabel> _stoneLabel, _stoneCostLabel, _stoneLevelLabel;
    Ref<SceneObject> _stoneCostShort, _stoneLevelUpReady, _stoneLevelUpTutorial;
    int _shownStone = -1;

    static constexpr int mostHitsOfFrame = 10'000;
    int _hitsOfFrame = 0;
    bool _isInOrder[2] = {};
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

    int _noticeCount = 0;        // that are playing
    float _victoryPlayTime = 0;  // left
    Ref<UISlider> _victorySlider;
    Ref<UILabel> _victoryLabel;
    int _shownSeconds = -1;
    bool _victoryAlert = false;
    Ref<SceneObject> _victoryResult;  // the banner when time is up
    Ref<BattleObjectHero> _targetHero;
    Ref<BattleObjectBase> _gamePrevFocus;  // whose fall ended the fight
};
