#include "client/shop/ShopRequests.h"

#include "base/Log.h"
#include "client/battle/Battle.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/windows/PopupGamePause.h"
#include "client/cards/ItemCard.h"
#include "client/connection/RequestRecords.h"
#include "client/events/PopupEvent.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/MsgBoxFaces.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/MailRequests.h"
#include "client/menu/GlobalMenu.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/player/progress/MissionProgress.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/shop/ShopManager.h"
#include "client/shop/purchase/IAPManager.h"
#include "client/shop/purchase/Purchase.h"
#include "client/shop/windows/PopupShop.h"
#include "client/shop/windows/PopupShopDetail.h"
#include "client/shop/windows/PopupShopNowOnly.h"
#include "client/shop/windows/PopupShopPopup.h"
#include "tables/TableManager.h"
#include "tables/common/DesignCriteria.h"

template class RequestOf<WWWBuyItem, BuyItemReq, BuyItemAck>;
template class RequestOf<WWWGetShopRecord, GetShopRecordReq, GetShopRecordAck>;
template class RequestOf<WWWGetShopMonthly, GetShopMonthlyReq, GetShopMonthlyAck>;

namespace {

enum Text { outOfStep = 46073, rewarded = 46104, thankYou = 55707, storeFailed = 55708 };

using BuyType = DesignShopData::BuyType;
using Function = DesignShopData::FunctionType;
using enum BuyItemAck::eIAPError;

void CloseShops() {
    auto& popups = PopupManager::Instance();
    popups.Close<PopupShopDetail>();
    popups.Close<PopupShop>();
    popups.Close<PopupShopPopup>();
    popups.Close<PopupEvent>();
    popups.Close<PopupShopNowOnly>();
}

void UpdateShops(const DesignShopData& product) {
    auto& popups = PopupManager::Instance();
    if (auto shop = popups.GetPopupScript<PopupShop>()) shop->UpdateUI(product.IsStepUp());
    if (auto shop = popups.GetPopupScript<PopupShopPopup>()) shop->UpdateUI(product.IsStepUp());
    if (auto offers = popups.GetPopupScript<PopupShopNowOnly>()) offers->UpdateUI();
}

// Updates the local copy of saves that the server has already written itself.
void KeepSaves(const DesignShopData& product) {
    auto& saves = Global::Instance()._gameData;
    if (product._noAutoAds) saves.SetClientSave({._type = ClientSave::NoAutoAds, ._value = "1"});
    if (product._noAds) saves.SetClientSave({._type = ClientSave::NoAds, ._value = "1"});
    if (product._functionType == Function::StageRandomRewardDouble)
        saves.SetClientSaveStageRandomRewardDouble(product._functionValue);
}

// Shows the purchased items in the message box that says thank you.
void ShowGoods(SceneObject& box, const DesignShopData& product, int times) {
    constexpr float height = 112, distance = 106;
    constexpr size_t most = 5;  // items side by side
    auto goods = MakeRewards(product._itemType, product._itemValue);
    std::erase_if(goods, [](auto& reward) { return reward._itemId <= 0; });
    if (goods.empty()) return;
    if (goods.size() > most) goods.resize(most);
    SceneObject& room = MakeRoom(box, height);
    for (size_t i = 0; i < goods.size(); ++i) {
        ItemCard& card = ItemCard::Add(room, ItemReward{goods[i]._itemId, goods[i]._count * times});
        card.Object().SetPosition({(i - (goods.size() - 1) / 2.0f) * distance, 0});
        card.EnableTouchLock(true);
    }
}

// If the purchase was made during a battle, the player wanted to turn on auto advance. So this offers it again, and
// resumes the battle.
void ResumeBattle() {
    auto* battle = Purchase::RunningBattle();
    if (!battle || battle->GetBattleData()->_isBattleEnd) return;
    PopupManager::Instance().Close<PopupGamePause>();
    battle->CheckAutoNextStage();
    battle->GetBattleData()->GamePause(false);
}

}  // namespace

bool WWWBuyItem::GetAckState(AckParam& ack) {
    if (GetReq()._isRestore || ack._result == STATE_SUCCESS || ack._result == STATE_CHECK_BLOCK)
        return WWWData::GetAckState(ack);
    if (ack._result == STATE_NOT_SYNC || ack._result == STATE_TIME_INTERVAL_ABNORMAL) {
        ack._result = STATE_SUCCESS;
        CloseShops();
        MsgBox::Instance().Show(MsgBox::MsgBox_One, outOfStep);
        return false;
    }
    Log::Error("response content error");
    MsgBox::Instance().Show(MsgBox::MsgBox_One, fmt::format("Error: {}", EnumName(GetAck()._error)));
    return false;
}

void WWWBuyItem::Ack() {
    auto& ack = GetAck();
    const bool isOfStore = GetReq()._buyType == BuyType::IAP, isRestore = GetReq()._isRestore;
    if (isOfStore && ack._error == failed) {
        if (!isRestore) MsgBox::Instance().Show(MsgBox::MsgBox_One, storeFailed);
        return;
    }
    const auto product = TableManager::Get<DesignShop>().GetData(ack._shopId);
    if (!product) {
        ack._result = STATE_ERROR;
        return;
    }
    if (isOfStore) IAPManager::Instance().ConsumeProduct(GetReq(), ack, *product);
    if (isOfStore && ack._error == duplicated) return;

    Book(*product);
    UpdateShops(*product);
    ReceiveGoods();
    if (!isRestore) {
        const bool isWatched = product->GetBuyType() == BuyType::Ads && !ShopManager::Instance().IsNoAds();
        const auto text = isWatched ? rewarded : thankYou;
        auto box = MsgBox::Instance().Show(MsgBox::MsgBox_One, text);
        ShowGoods(*box, *product, std::max(1, GetReq()._buyCount));
    }
    GlobalMenu::Instance().UpdateUI();
    if (product->_noAds && product->_functionType != Function::Montyly) ResumeBattle();
    AnalyticsIntegration::BuyShop(ack._shopId, GetReq()._buyCount);
}

void WWWBuyItem::Book(const DesignShopData& product) {
    auto& ack = GetAck();
    ShopManager::Instance().SetShopRecordList(ack._recordList);
    ShopManager::Instance().SetShopMonthlyList(ack._monthlyList);
    if (ack._specialMissionGroup._specialMissionId > 0) {
        SpecialMissionManager::Instance().AddSpecialMissionGroup(ack._specialMissionGroup);
        if (auto events = PopupEvent::Find()) events->UpdateSpecialMission();
    }
    AddToInventory(ack._items, ack._itemMoneys);
    if (product._functionType != Function::Montyly) KeepSaves(product);
}

void WWWBuyItem::ReceiveGoods() {
    auto& mails = GetAck()._recvStorageList;
    if (mails.empty()) return WWWGetLastStorage::AddReq();
    auto& request = WebConnector::Instance().Add<WWWRecvStorage>();
    request.GetReq()._listData = mails;
    request.Req(mails.front()._type);
    // A restored purchase has no count, but still counts as one.
    MissionProgress::Get().AddMissionProgress(DesignCriteriaData::Shop_Buy, std::max(1, GetReq()._buyCount));
}

void WWWGetShopRecord::Ack() {
    ShopManager::Instance().SetShopRecordList(GetAck()._list);
}

bool WWWGetShopMonthly::IsReq() {
    const auto& shop = ShopManager::Instance();
    const DateTime now = Util::GetCurrentTime();
    return !shop.GetShopMonthlyList().empty() &&
           (now.Day() != shop._ackTime.Day() || now.Month() != shop._ackTime.Month());
}

void WWWGetShopMonthly::Ack() {
    ShopManager::Instance()._ackTime = Util::GetCurrentTime();
    ShopManager::Instance().SetShopMonthlyList(GetAck()._list);
    if (GetAck()._isReward) WWWGetLastStorage::AddReq();
}
