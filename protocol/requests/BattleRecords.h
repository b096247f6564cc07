#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "base/Shared.h"
#include "protocol/owned/Character.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/progress/InstantShop.h"
#include "protocol/progress/Stage.h"
#include "protocol/progress/World.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"
#include "tables/reading/ItemReward.h"

// Reports that a fight has begun.
struct BattleStartReq : ReqParam {};
struct BattleStartAck : AckParam {};

struct BattleReqParam : ReqParam {
    float _battleTime = 0;           // in seconds
    int64_t _attackValue = 0;        // highest attack value in the party
    int64_t _userMaximumDamage = 0;  // highest damage of a single hit by the player
    int _userSummonCount = 0;

    MORE_FIELDS(ReqParam, _battleTime, _attackValue, _userMaximumDamage, _userSummonCount)
};

// The result of a stage's fight, or a sweep, which wins the stage several times without a fight.
struct BattleStageReq : BattleReqParam {
    enum Result : int { Lose, Win };

    int _worldId = 0;
    int _stage = 0;  // number of the stage within its world
    int _battleResult = Lose;
    int _sweepCount = 0;      // 0 for a fight
    int _stopRelicGrade = 0;  // relic grade that ends a sweep early; 0 for none
    std::vector<int> _useItem;

    MORE_FIELDS(BattleReqParam, _worldId, _stage, _battleResult, _sweepCount, _stopRelicGrade, _useItem)
};

struct BattleAckParam : AckParam {
    std::vector<Shared<Item>> _items;  // new totals of the changed items
    std::vector<Shared<ItemMoney>> _itemMoneys;
    int64_t _getExp = 0;
    std::vector<ItemReward> _rewardList;  // randomly drawn
    std::vector<ItemReward> _fixedRewardList;
    std::vector<ItemReward> _specificRewardList;
    bool _isRewardDouble = false;
    // Additional rewards from hot times
    int64_t _getEventBuffExp = 0;
    std::vector<ItemReward> _getEventBuffRewardList;
    std::vector<ItemReward> _getEventBuffSpecificRewardList;

    // Add the rewards from hot times to the normal ones. Return whether this increased one of them.
    bool MergeRandomHotTime() { return Merge(_rewardList, _getEventBuffRewardList); }
    bool MergeSpecificHotTime() { return Merge(_specificRewardList, _getEventBuffSpecificRewardList); }

    MORE_FIELDS(AckParam, _items, _itemMoneys, _getExp, _rewardList, _fixedRewardList, _specificRewardList,
                _isRewardDouble, _getEventBuffExp, _getEventBuffRewardList, _getEventBuffSpecificRewardList)

private:
    static bool Merge(std::vector<ItemReward>& rewards, const std::vector<ItemReward>& onTop) {
        const bool isRaised =
            std::ranges::find_first_of(rewards, onTop, {}, &ItemReward::_itemId, &ItemReward::_itemId) != rewards.end();
        rewards.insert(rewards.end(), onTop.begin(), onTop.end());
        return isRaised;
    }
};

struct BattleStageAck : BattleAckParam {
    int _battleResult = BattleStageReq::Lose;  // as accepted by the server
    bool _isAbusing = false;
    Shared<Stage> _stage;  // null after a loss
    bool _isRelicGet = false;
    int _relicItem = 0;
    int _relicItemGrade = 0;
    std::vector<ItemReward> _firstRewards;
    std::vector<Shared<Character>> _firstRewardCharacters;
    std::vector<InstantShop> _instantShop;  // offers triggered by the battle
    std::vector<World> _listWorld;

    MORE_FIELDS(BattleAckParam, _battleResult, _isAbusing, _stage, _isRelicGet, _relicItem, _relicItemGrade,
                _firstRewards, _firstRewardCharacters, _instantShop, _listWorld)
};
