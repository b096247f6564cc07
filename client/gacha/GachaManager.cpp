#include "client/gacha/GachaManager.h"

#include "base/FindValue.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/GachaView.h"
#include "client/gacha/results/PopupShopGatchaAdditionalRewardGet.h"
#include "client/player/Global.h"

namespace {

enum Text { limitReached = 55723 };

constexpr int freeMarginSeconds = 60;  // in case the game's clock is ahead of the server's

}  // namespace

GachaManager& GachaManager::Instance() {
    static GachaManager manager;
    return manager;
}

bool GachaManager::IsFreeGacha(int gachaGroupIdx) const {
    const auto group = GetGachaGroup(gachaGroupIdx);
    return group && IsFreeReady(*group, freeMarginSeconds);
}

bool GachaManager::IsNewGacha() const {
    return std::ranges::any_of(GetActiveGachaList(), [&](auto& group) {
        return IsFreeGacha(group->_idx) ||
               (group->_itemId > 0 && Global::Instance()._inventory.GetCount(group->_itemId) >= GachaGroup::maxPulls);
    });
}

bool GachaManager::IsGachaBuy(const GachaGroup& gachaGroup, int64_t buyCount) const {
    // If an offer is only sold in tens, its limit is a multiple of ten. So if one pull is allowed, all ten are.
    if (IsWithinLimit(gachaGroup, gachaGroup._isSingleGacha ? buyCount : 1)) return true;
    if (IsWithinLimit(gachaGroup, 1))  // some pulls are left, but fewer than requested
        InstanceMsg::AddMsg(GachaView::DescribeLimit(gachaGroup));
    else
        InstanceMsg::AddMsg(limitReached);
    return false;
}

Shared<GachaGroup> GachaManager::GetEventGacha() const {
    Groups groups = GetActiveGachaList();
    std::erase_if(groups, [](auto& group) { return group->IsGachaType(GachaGroup::eNormal); });
    if (groups.empty()) return nullptr;
    return *std::ranges::max_element(groups, {}, [](auto& group) { return group->_saleType; });
}

void GachaManager::SetGachaAdditionalReward(const std::vector<GachaAdditionalReward>& list) {
    for (auto& progress : list) SetGachaAdditionalReward(progress);
}

void GachaManager::SetGachaAdditionalReward(const GachaAdditionalReward& additionalReward) {
    _gachaAdditionalRewardList[additionalReward._groupId] = additionalReward;
}

const GachaAdditionalReward* GachaManager::GetGachaAdditionalReward(int groupId) const {
    return Util::FindValue(_gachaAdditionalRewardList, groupId);
}

bool GachaManager::ShowAdditionalReward() {
    const auto rewards = std::exchange(_additionalRewardItemList, {});
    if (rewards.empty()) return false;
    PopupManager::Instance().Show<PopupShopGatchaAdditionalRewardGet>()->InitPopup(rewards);
    return true;
}
