#include "client/gacha/GachaConsumeState.h"

#include "client/gacha/GachaManager.h"
#include "client/player/Global.h"

namespace {

int64_t Held(int itemId) {
    return std::max<int64_t>(0, Global::Instance()._inventory.GetCount(itemId));  // the server may send less than 0
}

}  // namespace

GachaConsumeState GachaConsumeState::UpdateState(const GachaGroup& gachaGroup) {
    GachaConsumeState state;
    state._isMixed = gachaGroup._saleType > 0 && gachaGroup._itemId > 0;
    if (gachaGroup._itemId > 0 && Held(gachaGroup._itemId) >= gachaGroup._itemCount)
        state.Add(gachaGroup, gachaGroup._itemId, gachaGroup._itemCount);
    if (state._buyCount < GachaGroup::maxPulls) state.Add(gachaGroup, gachaGroup._saleType, gachaGroup._price);
    return state;
}

// Applies the limit only roughly. GachaManager::IsGachaBuy checks it exactly before a pull is sent.
void GachaConsumeState::Add(const GachaGroup& gachaGroup, int itemId, int64_t price) {
    int64_t pulls = price > 0 ? Held(itemId) / price : 0;
    if (const int64_t limit = gachaGroup._limitCount; limit > 0) {
        const auto* record = GachaManager::Instance().GetGachaRecord(gachaGroup._idx);
        if (!record)
            pulls = std::min(pulls, limit);
        else if (const int64_t bought = record->GetBuyCount(gachaGroup); _buyCount + bought > limit)
            pulls = std::clamp<int64_t>(limit - bought, 0, pulls);
    }
    pulls = std::min(pulls, GachaGroup::maxPulls - _buyCount);
    _materials.push_back({itemId, price, pulls});
    _buyCount += pulls;
}

GachaConsumeState::Material GachaConsumeState::GetConditionData(size_t index) const {
    Material material = GetData(index);
    if (index > 0 && index < _materials.size()) material.eachCount = GachaGroup::maxPulls - GetData(0).eachCount;
    return material;
}

bool GachaConsumeState::IsMixedMaterialState() const {
    return GetData(0).eachCount > 0 && GetData(1).eachCount > 0;
}
