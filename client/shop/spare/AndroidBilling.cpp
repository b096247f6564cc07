#include "client/shop/spare/AndroidBilling.h"

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "client/shop/purchase/IAPManager.h"
#include "engine/device/Device.h"
#include "phone/NativePlugins.h"
#include "protocol/wire/Json.h"

namespace {

struct ConsumeResult {
    int Result = -1;
    std::string Sku, OrderId, Token, purchaseData, signature;

    FIELDS(Result, Sku, OrderId, Token, purchaseData, signature)
};

ConsumeResult Read(const std::string& json) {
    try {
        return Json::Read<ConsumeResult>(json);
    } catch (const std::exception&) {
        Log::Normal("The result of a purchase cannot be read");
        return {};
    }
}

}  // namespace

void AndroidBilling::Created() {
    _hasActivity = NativePlugins::Load("currentActivity");
}

void AndroidBilling::InAppInit(const std::string& strPublicKey, const std::string& strPayLoad) {
    if (std::exchange(init, true)) return;
    _strPayLoad = strPayLoad;
    CallJavaFunc("InAppInit_U", {{"publicKey", strPublicKey}, {"isDevelopment", int64_t{Device::IsEditor()}}});
}

void AndroidBilling::InAppBuyItem(const std::string& strItemId) {
    if (init) CallJavaFunc("InAppBuyItem_U", {{"product", strItemId}, {"payload", _strPayLoad}});
}

void AndroidBilling::finishCompletedTransactions(const std::string& strProductId) {
    if (init) CallJavaFunc("InAppfinishCompletedTransactions", {{"product", strProductId}});
}

void AndroidBilling::CallJavaFunc(std::string_view name, const EventParameters& args) const {
    if (_hasActivity) NativePlugins::Instance().Call(name, args);
}

void AndroidPluginManager::Created() {
    auto& plugins = NativePlugins::Instance();
    plugins.Listen("InAppInitResult_J", {this, &AndroidPluginManager::InAppInitResult_J});
    plugins.Listen("illegalError", {this, &AndroidPluginManager::illegalError});
    plugins.Listen("InAppBuyItemResult_J", {this, &AndroidPluginManager::InAppBuyItemResult_J});
    plugins.Listen("InAppConsumeResult_J", {this, &AndroidPluginManager::InAppConsumeResult_J});
}

void AndroidPluginManager::InAppInitResult_J(const std::string&) {
    IAPManager::Instance().ResultInit(true, "");
}

void AndroidPluginManager::illegalError(const std::string&) {
    IAPManager::Instance().OnError(IAPManager::eErrorPopup::illegal, "");
}

// Ignores a success, because the receipt follows in a separate message. A cancelled purchase counts as a failure.
void AndroidPluginManager::InAppBuyItemResult_J(const std::string& code) {
    if (TryParseNumber<int32_t>(code) != BILLING_RESPONSE_RESULT_OK) IAPManager::Instance().ResultBuyProduct(false, {});
}

void AndroidPluginManager::InAppConsumeResult_J(const std::string& json) {
    const ConsumeResult result = Read(json);
    if (result.Result != BILLING_RESPONSE_RESULT_OK) return IAPManager::Instance().ResultBuyProduct(false, {});
    IAPManager::Instance().ResultBuyProduct(true, {._productId = result.Sku,
                                                   ._orderId = result.OrderId,
                                                   ._strReceipt = result.Token,
                                                   ._analyticsReceipt = result.purchaseData,
                                                   ._analyticsTID = result.OrderId,
                                                   ._analyticsSignature = result.signature});
}
