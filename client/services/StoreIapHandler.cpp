#include "client/services/StoreIapHandler.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "client/player/Global.h"
#include "client/shop/ShopRequests.h"
#include "client/shop/purchase/IAPManager.h"
#include "engine/device/Device.h"
#include "phone/Analytics.h"
#include "protocol/requests/StoreReceipt.h"
#include "protocol/wire/Json.h"
#include "tables/TableManager.h"

namespace {

using Market = DesignShopIAPData::eMarketType;

void Fail(const std::string& reason) {
    Log::Normal(reason);
    IAPManager::Instance().OnError(IAPManager::eErrorPopup::Failed, reason);
}

IAPData ProofOf(const Store::Purchase& purchase) {
    if (Device::IsIPhone()) {
        const std::string appReceipt = StoreIapHandler::ParseAppleReceipt(purchase.receipt);
        return {._strReceipt = appReceipt,
                ._clientOriginalTransactionId = purchase.transactionId,
                ._analyticsReceipt = appReceipt,
                ._analyticsTID = purchase.transactionId,
                ._analyticsSignature = ""};
    }
    const SignedPurchase payload = StoreIapHandler::ParseGooglePlayReceipt(purchase.receipt);
    const auto data = Json::Read<PurchaseData>(payload.json);
    return {._productId = data.productId,
            ._orderId = data.orderId,
            ._strReceipt = data.token,
            ._analyticsReceipt = payload.json,
            ._analyticsTID = purchase.transactionId,
            ._analyticsSignature = payload.signature};
}

}  // namespace

void StoreIapHandler::InitializePurchasing(const Rows& rows) {
    if (IsInitialized()) return InitGoogleData();
    _productIds.clear();
    for (auto& row : rows)
        if (row->_type == Market::Google) _productIds.push_back(row->_productValue);
    _iapPriceList.clear();
    Invoke(&StoreIapHandler::InitIapList, 0.1f);
}

void StoreIapHandler::InitIapList() {
    if (IsInitialized() || std::exchange(_isInitializingPurchasing, true)) return;
    auto& store = Store::Instance();
    store.HasServices() ? StartStore("") : store.StartServices(environment, {this, &StoreIapHandler::StartStore});
}

void StoreIapHandler::StartStore(const std::string& servicesError) {
    if (!servicesError.empty()) return OnInitializeFailed(servicesError);
    Log::Normal(fmt::format("InitializePurchasing shopIapCount: {}", _productIds.size()));
    InitGoogleData();
    Store::Instance().Initialize(_productIds, {{this, &StoreIapHandler::OnInitialized},
                                               {this, &StoreIapHandler::OnInitializeFailed},
                                               {this, &StoreIapHandler::ProcessPurchase},
                                               {this, &StoreIapHandler::OnPurchaseFailed}});
}

void StoreIapHandler::InitGoogleData() {
    Store::Instance().SetAccount(Global::Instance()._User.GetUserCode(), IAPManager::Instance()._aosPayLoad);
}

void StoreIapHandler::OnInitialized() {
    _isInitializingPurchasing = false;
    m_StoreController = Store::Instance();
    InitGoogleData();
    SetIapPrice();
    IAPManager::Instance().ResultInit(true, "");
}

void StoreIapHandler::OnInitializeFailed(const std::string& reason) {
    _isInitializingPurchasing = false;
    Log::Normal("The store did not start: " + reason);
    IAPManager::Instance().ResultInit(false, reason);
}

void StoreIapHandler::SetIapPrice() {
    for (auto& product : m_StoreController->Products())
        if (product.isAvailable)
            _iapPriceList[product.id] = FormatText("{1} {0:#,0.###}", product.localizedPrice,
                                                   product.isoCurrencyCode == "USD" ? "$" : product.isoCurrencyCode);
}

const Store::Product* StoreIapHandler::WithId(std::string_view productId) const {
    if (!IsInitialized()) return nullptr;
    auto& products = m_StoreController->Products();
    const auto found = std::ranges::find(products, productId, &Store::Product::id);
    return found != products.end() ? &*found : nullptr;
}

const Store::Product* StoreIapHandler::GetProduct(std::string_view productId) const {
    if (!IsInitialized()) return nullptr;
    if (auto* product = WithId(productId)) return product->isAvailable ? product : nullptr;
    for (auto& product : m_StoreController->Products())
        if (product.isAvailable && product.id.find(productId) != std::string::npos) return &product;
    return nullptr;
}

std::string StoreIapHandler::GetPrice(const std::string& productId) const {
    return _iapPriceList.contains(productId) ? _iapPriceList.at(productId) : "";
}

void StoreIapHandler::BuyProductID(const std::string& productId) {
    if (!IsInitialized()) return Fail("BuyProductID FAIL. Not initialized.");
    auto* product = WithId(productId);
    if (!product || !product->isAvailable) return Fail("BuyProductID FAIL. Not for sale: " + productId);
    Log::Normal("BuyProductID " + productId);
    m_StoreController->InitiatePurchase(productId);
}

// The purchase stays pending until finishCompletedTransactions confirms it.
void StoreIapHandler::ProcessPurchase(const Store::Purchase& purchase) {
    if (!Device::IsMobile()) return Fail("ProcessPurchase FAIL. Not a phone.");
    IAPData proof;
    try {
        proof = ProofOf(purchase);
    } catch (const std::exception&) {
        Log::Normal("ProcessPurchase FAIL. The receipt cannot be read: " + purchase.productId);
        return IAPManager::Instance().ResultBuyProduct(false, {}, purchase.productId);
    }
    IAPManager::Instance().ResultBuyProduct(true, proof, purchase.productId);
}

void StoreIapHandler::OnPurchaseFailed(const std::string& productId, Store::FailureReason reason) {
    Fail(fmt::format("OnPurchaseFailed {}: {}", productId, EnumName(reason)));
}

void StoreIapHandler::finishCompletedTransactions(const std::string& productId) {
    if (!IsInitialized()) return Log::Normal("finishCompletedTransactions FAIL. Not initialized.");
    if (WithId(productId)) m_StoreController->ConfirmPendingPurchase(productId);
}

void StoreIapHandler::RestorePurchases() {
    if (!IsInitialized()) return Log::Normal("RestorePurchases FAIL. Not initialized.");
    if (WebConnector::Instance().IsReq<WWWBuyItem>()) return;
    if (!Device::IsIPhone()) return Log::Normal("RestorePurchases FAIL. Not supported on this platform.");
    m_StoreController->RestoreTransactions(
        {this, [](bool isRestored) { Log::Normal(fmt::format("RestorePurchases: {}", isRestored)); }});
}

void StoreIapHandler::RestoreProductID(const Rows& rows) {
    if (!IsInitialized()) return;
    for (auto& row : rows)
        if (row->_type == Market::Apple) finishCompletedTransactions(row->_productValue);
}

void StoreIapHandler::LogGameAnalytics(const Store::Product& product, bool isResult, const IAPData& iapData,
                                       bool isRestore) {
    if (isRestore || !isResult) return;
    const auto listed = TableManager::Get<DesignShopIAP>().GetData(Market::Google, iapData._productId.value_or(""));
    const auto sold = listed ? listed->GetShop() : nullptr;
    if (!sold) return;
    Analytics::LogBusiness({{"currency", product.isoCurrencyCode},
                            {"amount", (product.localizedPrice * Decimal(100)).Truncate<int64_t>()},
                            {"itemType", "Cash"},
                            {"itemId", sold->GetProductId()},
                            {"cartType", std::to_string(sold->_sellType)},
                            {"receipt", iapData._analyticsReceipt.value_or("")},
                            {"signature", iapData._analyticsSignature.value_or("")}});
}

SignedPurchase StoreIapHandler::ParseGooglePlayReceipt(const std::string& receipt) {
    return Json::Read<SignedPurchase>(Json::Read<StoreReceipt>(receipt).Payload);
}

std::string StoreIapHandler::ParseAppleReceipt(const std::string& receipt) {
    return Json::Read<StoreReceipt>(receipt).Payload;
}
