#include "client/shop/purchase/BuyComponent.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/services/AdsRewardCoolTime.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/shop/ShopManager.h"
#include "client/shop/purchase/Purchase.h"
#include "client/shop/windows/PopupShopDetail.h"
#include "rules/BuyCondition.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"

namespace {

enum Text {
    otherStep = 55722,
    limitReached = 55723,
    resetInHours = 55724,
    otherLevels = 55725,
    resetInDays = 55729,
    resetInMinutes = 55730
};

using BuyType = DesignShopData::BuyType;
using Obstacle = BuyCondition::Obstacle;

std::string DescribeReset(TimeSpan left) {
    if (left.Days() >= 1) return FormatText(TableManager::String(resetInDays), left.TotalDays());
    if (left.Hours() >= 1) return FormatText(TableManager::String(resetInHours), left.TotalHours());
    return FormatText(TableManager::String(resetInMinutes), std::max(0.0, left.TotalMinutes()));
}

std::string Describe(Obstacle obstacle, const DesignShopData& product) {
    if (obstacle == Obstacle::OtherStep) return std::string(TableManager::String(otherStep));
    if (obstacle == Obstacle::TeamLevel) {
        const auto [lowest, highest] = BuyCondition::GetLevels(product);
        return FormatText(TableManager::String(otherLevels), lowest, highest);
    }
    const std::string reached(TableManager::String(limitReached));
    auto* record = ShopManager::Instance().GetShopRecord(product._id);
    if (!record || product._limitedType == DesignShopData::LimitedType::Account) return reached;
    const TimeSpan left = record->GetRemainResetTime();
    const auto end = BuyCondition::EndOfSale(product);
    if (end && *end < Util::GetCurrentTime() + left) return reached;
    return reached + " \n " + DescribeReset(left);
}

bool MeetsConditions(const DesignShopData& product, int count, bool isMsgBox) {
    const Obstacle obstacle = BuyCondition::Check(product, count);
    if (isMsgBox && obstacle != Obstacle::None && obstacle != Obstacle::NoCount)
        MsgBox::Instance().Show(MsgBox::MsgBox_One, Describe(obstacle, product));
    return obstacle == Obstacle::None;
}

void CloseDetails() {
    PopupManager::Instance().Close<PopupShopDetail>();
    PopupManager::Instance().Close<PopupShopDetailBig>();
}

bool CanPay(const DesignShopData& product, int count, bool isMsgBox) {
    if (count <= 0) return false;
    const int itemId = product._sellType;
    if (product.GetBuyType() != BuyType::Item ||
        Global::Instance()._inventory.GetCount(itemId) >= int64_t{product._price} * count)
        return true;
    if (isMsgBox) AutoCurrency::ShowMoveShop(itemId, &CloseDetails);
    return false;
}

}  // namespace

void BuyComponent::init(Row<DesignShopData> product) {
    _data = product;
    if (product->GetBuyType() == BuyType::Ads) AnalyticsIntegration::LogAdsReward(fmt::format("shop{}", product->_id));
}

void BuyComponent::Select() {
    if (Purchase::IsLocked()) return;
    if (_data->GetBuyType() == BuyType::Ads &&
        AdsRewardCoolTime::AdsReaminTimeShop(_data->_id, BuyCondition::adsMinutes))
        return;
    auto buy = [product = _data](int count) { return Buy(*product, count); };
    if (_data->_functionType == DesignShopData::FunctionType::Montyly)
        PopupManager::Instance().Show<PopupShopDetailBig>()->InitPopup(_data, buy);
    else if (_data->_noDetail == 0)
        PopupManager::Instance().Show<PopupShopDetail>()->InitPopup(_data, buy);
    else if (_data->_noDetail == 1)
        buy(1);
}

bool BuyComponent::Buy(const DesignShopData& product, int count) {
    return !Purchase::IsLocked() && MeetsConditions(product, count, true) && CanPay(product, count, true) &&
           Purchase::Start(product, count);
}

bool BuyComponent::Check(int count, bool IsMsgBox) const {
    return CheckCondition(count, IsMsgBox) && CheckConsume(count, IsMsgBox);
}

bool BuyComponent::CheckCondition(int count, bool IsMsgBox) const {
    return _data && MeetsConditions(*_data, count, IsMsgBox);
}

bool BuyComponent::CheckConsume(int count, bool IsMsgBox) const {
    return _data && CanPay(*_data, count, IsMsgBox);
}
