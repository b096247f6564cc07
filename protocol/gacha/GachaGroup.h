#pragma once

#include <map>
#include <memory>
#include <vector>

#include "protocol/gacha/GachaData.h"
#include "protocol/gacha/GachaRecord.h"
#include "tables/server/DesignGachaGroup.h"

// An offer of the box office with its two pools, as it travels.
struct GachaGroup : DesignGachaGroupData {
    using Chain = std::map<int, Shared<GachaGroup>>;  // by step
    using StepRecords = std::map<int, GachaRecord>;   // by step
    static constexpr int64_t mostPulls = 10;          // of one purchase; the tenth draws from the last pool

    std::vector<GachaData> _gachaDataList, _lastGachaDataList;
    std::weak_ptr<const Chain> _stepGroupList;  // set and owned by GachaOffers

    GachaGroup Copy() const;  // neither listed nor in a chain, and without its bonus

    eGachaType GetGachaType() const { return _gachaType == eSale && _salePercent <= 0 ? eNormal : _gachaType; }
    bool IsGachaType(eGachaType type) const { return GetGachaType() == type; }
    bool IsActiveTime(DateTime curTime) const { return _startTime < curTime && curTime < _endTime; }
    bool IsEndInSight(DateTime curTime) const;  // near enough to be counted down to
    int64_t FewestPulls() const { return _isSingleGacha ? 1 : mostPulls; }
    std::vector<ItemReward> GetEventItemRewardList(int buyCount) const;
    static int64_t GetPreSalePrice(const GachaGroup& groupData, int64_t price);
    int64_t GetPreSalePrice() const { return GetPreSalePrice(*this, _price); }
    int getMaxRewardPoint() const { return _bonusRewardPoint.empty() ? 0 : _bonusRewardPoint.back(); }

    // Its chain. Outside one there are no steps.
    int GetMaxStep() const;
    Shared<GachaGroup> GetCurrentStep(const StepRecords& recordList) const;  // the last one stays for ever
    Shared<GachaGroup> GetNextStep(const GachaGroup* gachaGroup) const;

    FIELDS(_idx, _isActive, _startTime, _endTime, _order, _saleType, _price, _itemId, _itemCount, _freeSaleCoolTime,
           _gachaBonusGroupId, _gachaGroupId, _isSingleGacha, _lastGachaGroupId, _gachaType, _salePercent,
           _eventRewardItemId, _eventRewardItemCount, _eventRewardMailId, _bonusRewardPoint, _bonusRewardCount,
           _bonusResetCount, _stepGroup, _step, _stepCompleteValue, _limitedType, _limitCount, _buyLimitedType,
           _bannerGroupId, _changeId, _name, _longDescription, _buttonUrl, _bannerUrl, additionalRewardGroupId,
           pickupCharacter, banner, background, _gachaDataList, _lastGachaDataList)
};
