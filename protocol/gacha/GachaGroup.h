#pragma once

#include <map>
#include <memory>
#include <vector>

#include "protocol/gacha/GachaData.h"
#include "protocol/gacha/GachaRecord.h"
#include "tables/server/DesignGachaGroup.h"

// An offer of the box office with its two pools, as the server sends it.
struct GachaGroup : DesignGachaGroupData {
    using Chain = std::map<int, Shared<GachaGroup>>;  // keyed by step number
    using StepRecords = std::map<int, GachaRecord>;   // keyed by step number
    static constexpr int64_t maxPulls = 10;           // per purchase; the tenth draws from _lastGachaDataList

    std::vector<GachaData> _gachaDataList, _lastGachaDataList;
    std::weak_ptr<const Chain> _stepGroupList;  // all steps of the chain; owned by GachaOffers

    GachaGroup Copy() const;  // an inactive copy without chain and bonus rewards

    eGachaType GetGachaType() const { return _gachaType == eSale && _salePercent <= 0 ? eNormal : _gachaType; }
    bool IsGachaType(eGachaType type) const { return GetGachaType() == type; }
    bool IsActiveTime(DateTime curTime) const { return _startTime < curTime && curTime < _endTime; }
    bool IsEndInSight(DateTime curTime) const;  // whether the end is near enough to show a countdown
    int64_t MinPulls() const { return _isSingleGacha ? 1 : maxPulls; }
    std::vector<ItemReward> GetEventItemRewardList(int buyCount) const;
    static int64_t GetPreSalePrice(const GachaGroup& groupData, int64_t price);
    int64_t GetPreSalePrice() const { return GetPreSalePrice(*this, _price); }
    int getMaxRewardPoint() const { return _bonusRewardPoint.empty() ? 0 : _bonusRewardPoint.back(); }

    // The steps of the offer's chain. An offer outside a chain has no steps.
    int GetMaxStep() const;
    Shared<GachaGroup> GetCurrentStep(const StepRecords& recordList) const;  // the last step if all are complete
    Shared<GachaGroup> GetNextStep(const GachaGroup* gachaGroup) const;

    FIELDS(_idx, _isActive, _startTime, _endTime, _order, _saleType, _price, _itemId, _itemCount, _freeSaleCoolTime,
           _gachaBonusGroupId, _gachaGroupId, _isSingleGacha, _lastGachaGroupId, _gachaType, _salePercent,
           _eventRewardItemId, _eventRewardItemCount, _eventRewardMailId, _bonusRewardPoint, _bonusRewardCount,
           _bonusResetCount, _stepGroup, _step, _stepCompleteValue, _limitedType, _limitCount, _buyLimitedType,
           _bannerGroupId, _changeId, _name, _longDescription, _buttonUrl, _bannerUrl, additionalRewardGroupId,
           pickupCharacter, banner, background, _gachaDataList, _lastGachaDataList)
};
