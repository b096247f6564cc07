#pragma once

#include <cstdint>
#include <vector>

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/reading/DesignReferences.h"

enum class AdsRewardType { none, world, relicGradeUp, loginBonus, battleItem, shopItem, max };

// When the player last received a reward of one type.
struct AdsRewardTimeData {
    AdsRewardType _adsRewardType = AdsRewardType::none;
    DateTime _rewardTime = {};
    bool _isReady = false;
    int64_t _battleStageIdx = 0;
    int _rewardId1 = 0;
    int _rewardCount1 = 0;
    std::vector<int> _useItemType = {};

    FIELDS(_adsRewardType, _rewardTime, _isReady, _battleStageIdx, _rewardId1, _rewardCount1, _useItemType)

    ItemReward GetItemReward() const { return {_rewardId1, _rewardCount1}; }
};
