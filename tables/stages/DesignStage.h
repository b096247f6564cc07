#pragma once

#include "tables/reading/TableBase.h"
#include "tables/stages/StageKeys.h"

struct DesignWorldData;

// A stage of a world: where it lies, how it is fought, what it asks for, what it gives and what it opens.
struct DesignStageData {
    // Its values are the battle time in seconds, the character to defeat, or that character and the time.
    enum class VictoryType {
        Normal,
        TimeDefence,
        TimeAttack,
        TargetKill,
        Boss,
        Boss_TimeDefence = 41,
        Boss_TimeAttack
    };
    // What everyone in the party must be, or may not be.
    enum class Condition { None, Fame, FameBan, Attribute, AttributeBan, Nation, NationBan };
    // What the player must have reached.
    enum class TryCondition { None, WorldId, TeamLevel, TowerLevel };

    int _id = 0;
    int _worldId = 0;
    int _stage = 0;  // its number in the world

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
    int _characterGroup = 0;  // from which the patterns take their enemies
    int _enemyPlusLevel = 0;
    VictoryType _victoryType{};
    std::vector<int> _victoryTypeValue;
    float _getStoneVariable = 0, _summonPriceVariable = 0, _summonCooltimeVariable = 0;
    std::vector<int> _addSkillId;  // of every enemy

    // Rewards: of items, how many and how likely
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
    float _loginGoldBonus = 0;  // gold a minute while the player is away

    // To enter it
    int _needItemType = 0;
    int _needItemValue = 0;
    float _clearDiscount = 0;  // times the cost, once it is cleared
    bool _noneDiscount = false;
    int _dailySweepCount = 0;
    Condition _startCondition{};
    int _startConditionValue = 0;
    std::vector<int> _banItem;
    TryCondition _tryCondition{};
    int _tryConditionValue = 0;

    // Numbers of stages of the same world
    std::vector<int> _closeStage;  // closed by clearing this one
    std::vector<int> _openStage;   // of which one must be cleared to open this one; 0 counts as cleared
    std::vector<int> _hidden;      // which reveal this one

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

    // How it is won: by holding out or before the time is up, by the fall of a target, or by one of each.
    bool IsTimeDefence() const;
    bool IsTimeAttack() const;
    bool IsTimed() const { return IsTimeDefence() || IsTimeAttack(); }
    bool HasTarget() const;
    int TimeLimit() const { return _victoryTypeValue.at(HasTarget() ? 1 : 0); }  // in seconds
    int TargetId() const { return _victoryTypeValue.at(0); }

    // A stage gives either a relic item or a specific reward, and normal rewards besides.
    bool IsRelicReward() const { return _rewardRelicItem > 0; }
    bool IsSpecificReward() const;
    bool IsReward() const;

    // What it may give, and one draw from it. An item that was used leaves out the blanks.
    std::vector<ItemReward> GetRewardList() const;
    std::vector<ItemReward> GetSpeicificRewardList() const;
    std::optional<ItemReward> GetRandomReward() const;
    std::optional<ItemReward> GetRandomSpecificReward(bool itemUse) const;

    // The reward of that item, and of that count if one is given; none when the stage does not give it.
    std::optional<ItemReward> ValidateRandomReward(int itemId, std::optional<int64_t> count = {}) const;
    std::optional<ItemReward> ValidateSpecificRandomReward(int itemId, std::optional<int64_t> count = {}) const;

    bool IsHidden() const;

    // The id of the one stage that follows, or 0: at the end of the world and at a fork.
    int NextOpenStageId() const;
};

class DesignStage : public Table<DesignStageData> {
public:
    // Whether the player has cleared it; no one has cleared a stage that is not there.
    static bool IsClear(int stageId);
    static bool HasPassed(int stageId) { return stageId <= 0 || IsClear(stageId); }  // 0 holds nobody back

    Row<Data> GetStage(int worldId, int stage) const;
    Row<Data> GetStage(int worldId, StageNumber stage) const { return GetStage(worldId, static_cast<int>(stage)); }
    Row<Data> GetStage(StageId stageId) const { return GetData(static_cast<int>(stageId)); }
    // The stages of a world by their number, in file order.
    const OrderedMap<int, Row<Data>>& GetDataFromWorld(int worldId) const { return Find(_dicDataWorld, worldId); }
    int GetFirstStage(int worldId) const;  // 0 when there is none
    int GetLastStage(int worldId) const;
    // With an id from the first to the last, repeated rows too.
    std::vector<Row<Data>> FindStage(int startId, int endId) const;
    // The stages that clearing this one opens.
    const std::vector<Row<Data>>& GetNextStage(int worldId, int stage) const;

protected:
    bool CheckRow(Data& row) override;
    void CalcRow(Data& row) override;

private:
    OrderedMap<int, OrderedMap<int, Row<Data>>> _dicDataWorld;
    OrderedMap<int, OrderedMap<int, std::vector<Row<Data>>>> _dicOpenStageData;  // by the stage that opens them
};
