#pragma once

#include "tables/reading/TableBase.h"
#include "tables/stages/StageKeys.h"

struct DesignWorldData;

// A stage of a world: its place on the map, its battle, its rewards, its entry conditions and the stages that it opens.
struct DesignStageData {
    // _victoryTypeValue holds the time in seconds, the character to defeat, or the character followed by the time.
    enum class VictoryType {
        Normal,
        TimeDefence,
        TimeAttack,
        TargetKill,
        Boss,
        Boss_TimeDefence = 41,
        Boss_TimeAttack
    };
    // What every member of the party must or must not be.
    enum class Condition { None, Fame, FameBan, Attribute, AttributeBan, Nation, NationBan };
    // What the player must have reached.
    enum class TryCondition { None, WorldId, TeamLevel, TowerLevel };

    int _id = 0;
    int _worldId = 0;
    int _stage = 0;  // number of the stage within its world

    // On the map
    int _stageNameTxt = 0;
    float _x = 0, _y = 0;
    SpriteData _sprite;

    // The battle
    int _battleBG = 0;
    int _stageSize = 0;
    int _attribute = 0;
    int _enemyTower = 0;
    int64_t _enemyTowerPlusHp = 0, _enemyTowerPlusDefence = 0;
    int _useStoneId = 0;
    int _leaderMonster = 0;
    std::vector<int> _enemyPattern;
    int _characterGroup = 0;  // group from which the patterns take their enemies
    int _enemyPlusLevel = 0;
    VictoryType _victoryType{};
    std::vector<int> _victoryTypeValue;
    float _getStoneVariable = 0, _summonPriceVariable = 0, _summonCooltimeVariable = 0;
    std::vector<int> _addSkillId;  // extra skills of every enemy

    // Rewards. Each item has a count and, if it is drawn at random, a weight.
    int _rewardTeamExp = 0;
    int _rewardRelicItem = 0;
    std::vector<int> _rewardItemType;
    std::vector<int64_t> _rewardItemValue;
    std::vector<int> _rewardItemSeed;
    std::vector<int> _randomRewardItemType;  // 0 is a blank
    std::vector<int64_t> _randomRewardItemValue;
    std::vector<int> _randomRewardItemSeed;
    int _firstRewardItemType = 0;
    int64_t _firstRewardItemValue = 0;
    std::vector<int> _fixedRewardItemType;
    std::vector<int64_t> _fixedRewardItemValue;
    float _loginGoldBonus = 0;  // gold per minute while the player is away

    // Entry
    int _needItemType = 0;
    int _needItemValue = 0;
    float _clearDiscount = 0;  // factor for the entry cost once the stage is cleared
    bool _noneDiscount = false;
    int _dailySweepCount = 0;
    Condition _startCondition{};
    int _startConditionValue = 0;
    std::vector<int> _banItem;
    TryCondition _tryCondition{};
    int _tryConditionValue = 0;

    // Numbers of stages of the same world
    std::vector<int> _closeStage;  // closed by clearing this one
    std::vector<int> _openStage;   // clearing any of these opens this stage; 0 counts as cleared
    std::vector<int> _hidden;      // clearing any of these reveals this stage

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _stage, _stageNameTxt, _x, _y, _battleBG, _stageSize, _attribute, _enemyTower,
                    _enemyTowerPlusHp, _enemyTowerPlusDefence, _useStoneId, _leaderMonster, _enemyPattern,
                    _characterGroup, _enemyPlusLevel, _victoryType, _victoryTypeValue, _getStoneVariable,
                    _summonPriceVariable, _summonCooltimeVariable, _rewardTeamExp, _rewardRelicItem, _rewardItemType,
                    _rewardItemValue, _rewardItemSeed, _randomRewardItemType, _randomRewardItemValue,
                    _randomRewardItemSeed, _firstRewardItemType, _firstRewardItemValue, _fixedRewardItemType,
                    _fixedRewardItemValue, _needItemType, _needItemValue, _clearDiscount, _noneDiscount,
                    _dailySweepCount, _closeStage, _openStage, _hidden, _startCondition, _startConditionValue, _banItem,
                    _tryCondition, _tryConditionValue, _loginGoldBonus, _addSkillId);
        f("world", self._worldId);
        f.Sprite("folder", "atlas", "image", self._sprite);
    }

    StageId Id() const { return StageId{_id}; }
    StageNumber Number() const { return StageNumber{_stage}; }
    Row<DesignWorldData> GetDesignWorld() const;

    // Whether the stage is won by surviving for a time, by winning before the time is up, or by defeating a target. A
    // time and a target can be combined.
    bool IsTimeDefence() const;
    bool IsTimeAttack() const;
    bool IsTimed() const { return IsTimeDefence() || IsTimeAttack(); }
    bool HasTarget() const;
    int TimeLimit() const { return _victoryTypeValue.at(HasTarget() ? 1 : 0); }  // in seconds
    int TargetId() const { return _victoryTypeValue.at(0); }

    // In addition to its normal rewards, a stage can give a relic item or a specific reward, but never both.
    bool IsRelicReward() const { return _rewardRelicItem > 0; }
    bool IsSpecificReward() const;
    bool IsReward() const;

    // Return the possible rewards, or draw one of them. With `itemUse`, blanks are excluded.
    std::vector<ItemReward> GetRewardList() const;
    std::vector<ItemReward> GetSpeicificRewardList() const;
    std::optional<ItemReward> GetRandomReward() const;
    std::optional<ItemReward> GetRandomSpecificReward(bool itemUse) const;

    // Return the reward with this item and, if given, this count, or nullopt if the stage doesn't give it.
    std::optional<ItemReward> ValidateRandomReward(int itemId, std::optional<int64_t> count = {}) const;
    std::optional<ItemReward> ValidateSpecificRandomReward(int itemId, std::optional<int64_t> count = {}) const;

    bool IsHidden() const;

    // Returns the id of the next stage, or 0 at the end of the world and at a fork.
    int NextOpenStageId() const;
};

class DesignStage : public Table<DesignStageData> {
public:
    // Returns whether the player has cleared a stage; false if the stage doesn't exist.
    static bool IsClear(int stageId);
    // A stage id of 0 means that no stage is required.
    static bool HasPassed(int stageId) { return stageId <= 0 || IsClear(stageId); }

    Row<Data> GetStage(int worldId, int stage) const;
    Row<Data> GetStage(int worldId, StageNumber stage) const { return GetStage(worldId, static_cast<int>(stage)); }
    Row<Data> GetStage(StageId stageId) const { return GetData(static_cast<int>(stageId)); }
    // The stages of a world by their number, in file order.
    const OrderedMap<int, Row<Data>>& GetDataFromWorld(int worldId) const { return Find(_dicDataWorld, worldId); }
    int GetFirstStage(int worldId) const;  // 0 when there is none
    int GetLastStage(int worldId) const;
    // Returns the stages with ids from `startId` to `endId`, including repeated rows.
    std::vector<Row<Data>> FindStage(int startId, int endId) const;
    // Returns the stages that are opened by clearing this one.
    const std::vector<Row<Data>>& GetNextStage(int worldId, int stage) const;

protected:
    bool CheckRow(Data& row) override;
    void CalcRow(Data& row) override;

private:
    OrderedMap<int, OrderedMap<int, Row<Data>>> _dicDataWorld;
    // Keyed by world, then by the number of the stage that opens the others.
    OrderedMap<int, OrderedMap<int, std::vector<Row<Data>>>> _dicOpenStageData;
};
