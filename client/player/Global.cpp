#include "client/player/Global.h"

#include <algorithm>

Global& Global::Instance() {
    static Global global;
    return global;
}

void Global::AddAdsRewardTimeData(AdsRewardTimeData data) {
    std::erase_if(_adsRewardTimeDataList, [&](auto& held) { return held._adsRewardType == data._adsRewardType; });
    _adsRewardTimeDataList.push_back(std::move(data));
}

const AdsRewardTimeData* Global::GetAdsRewardTimeData(AdsRewardType type) const {
    auto found = std::ranges::find(_adsRewardTimeDataList, type, &AdsRewardTimeData::_adsRewardType);
    return type == AdsRewardType::none || found == _adsRewardTimeDataList.end() ? nullptr : &*found;
}

void Global::SetGoldEventHistory(const std::vector<GoldEventHistory>& list) {
    _dicGoldEventHistroy.clear();
    for (auto& history : list) SetGoldEventHistory(history);
}

void Global::SetGoldEventHistory(const GoldEventHistory& history) {
    _dicGoldEventHistroy[history._designId] = history;
}

GoldEventHistory Global::GetGoldEventHistory(int designId) const {
    auto found = _dicGoldEventHistroy.find(designId);
    return found == _dicGoldEventHistroy.end() ? GoldEventHistory{._designId = designId} : found->second;
}
