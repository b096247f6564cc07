#include "client/shop/purchase/IAPManager.h"

#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/services/StoreIapHandler.h"
#include "client/shop/ShopRequests.h"
#include "client/shop/purchase/Purchase.h"
#include "client/shop/windows/PopupShopNowOnly.h"
#include "tables/TableManager.h"

namespace {

enum Text { storeFailed = 55708, noPrice = 55759, updateRequired = 100133 };

// Goods that arrive while the login is still loading the player's inventory would be overwritten by it.
bool IsPlayerLoaded() {
    return Scenes::ActiveName() == "Main" && !SceneDirector::Instance().IsChangeScene();
}

}  // namespace

void IAPManager::Init() {
    Purchase::UnLock();
    _buyBtnCallBack = {};
    _restores.clear();
    StoreIapHandler::Instance().InitializePurchasing(TableManager::Get<DesignShopIAP>()._data);
}

void IAPManager::ResultInit(bool isResult, std::string_view) {
    _init = isResult;
}

Row<DesignShopIAPData> IAPManager::GetIAP(const DesignShopData& product) {
    return product.GetIAP(DesignShopIAPData::eMarketType::Google);
}

bool IAPManager::IsOffered(const DesignShopData& product) {
    const auto listed = GetIAP(product);
    return listed && StoreIapHandler::Instance().GetProduct(listed->_productValue);
}

std::string IAPManager::GetCurrentPrice(const DesignShopData& product) {
    if (!IsOffered(product)) return std::string(TableManager::String(noPrice));
    return StoreIapHandler::Instance().GetProduct(GetIAP(product)->_productValue)->localizedPriceString;
}

void IAPManager::BuyProduct(const DesignShopData& product, IAPDelegate callback) {
    _buyBtnCallBack = std::move(callback);
    const auto listed = GetIAP(product);
    if (!_init || !listed) return OnError(eErrorPopup::illegal, "");
    _buyProductId = listed->_productValue;
    StoreIapHandler::Instance().BuyProductID(_buyProductId);
}

// While one purchase waits for its result, an earlier payment for another product may arrive. It is sent as a restore.
void IAPManager::ResultBuyProduct(bool isResult, const IAPData& iapData, std::string_view productId) {
    const std::string paidFor = iapData._productId.value_or(std::string(productId));
    if (_buyBtnCallBack && (paidFor.empty() || paidFor == _buyProductId))
        return std::exchange(_buyBtnCallBack, {})(isResult, iapData);
    if (isResult) _restores.push_back(iapData);
    SendRestores();
}

void IAPManager::SendRestores() {
    if (_restores.empty() || !IsPlayerLoaded()) return;
    for (auto& proof : std::exchange(_restores, {})) {
        auto& request = WebConnector::Instance().Add<WWWBuyItem>();
        request.GetReq()._buyType = DesignShopData::BuyType::IAP;
        request.GetReq()._iap = proof;
        request.GetReq()._isRestore = true;
        request.GetReq()._IsInstant = PopupShopNowOnly::IsInstatntShop();
        request.Req();
    }
}

void IAPManager::OnError(eErrorPopup error, std::string_view) {
    Purchase::UnLock();
    std::exchange(_buyBtnCallBack, {})(false, {});
    if (error == eErrorPopup::RequiredUpdate)
        MsgBox::Instance().Show(MsgBox::MsgBox_One, TableManager::CommonString(updateRequired));
    if (error == eErrorPopup::Failed) MsgBox::Instance().Show(MsgBox::MsgBox_One, storeFailed);
}

void IAPManager::ConsumeProduct(const BuyItemReq& req, const BuyItemAck& ack, const DesignShopData& product) {
    if (!_init) return;
    const IAPData proof = req._iap.value_or(IAPData());
    const auto listed = GetIAP(product);
    const std::string productId = listed ? listed->_productValue : proof._productId.value_or("");
    if (ack._error == BuyItemAck::eIAPError::succeed)
        AnalyticsIntegration::LogTransaction(productId, Decimal(product._price), AnalyticsIntegration::eCurrency::KRW,
                                             proof._analyticsReceipt.value_or(""),
                                             proof._analyticsSignature.value_or(""), proof._analyticsTID.value_or(""));
    StoreIapHandler::Instance().finishCompletedTransactions(productId);
}
