#include "client/shop/spare/OneStoreBillingV5.h"

#include <fmt/format.h>

#include "client/shop/purchase/IAPManager.h"
#include "phone/NativePlugins.h"

void OneStoreBillingV5::Created() {
    auto& results = Object().Create("OneStoreBillingCallBack").Add<Onestore_IapCallbackManager>();
    NativePlugins::Instance().Listen("ServiceAvailable", {&results, [this](Text) { setServiceAvailable(); }});
    _hasAdapter = NativePlugins::Load("IapPlugin");
    Call("initAndGet", {{"object", results.Name()}});
}

void OneStoreBillingV5::InAppInit() {
    _devPayload = IAPManager::Instance()._oneStorePayload;
    connectService(IAPManager::Instance()._oneStorePublicKey);
}

void OneStoreBillingV5::connectService(Text publicKey) {
    Call("connect", {{"publicKey", publicKey}});
}

void OneStoreBillingV5::setServiceAvailable() {
    IAPManager::Instance().ResultInit(true, "");
    _isServiceCreated = true;
    RequestRestore();
}

void OneStoreBillingV5::RequestRestore() {
    Call("getPurchase", {{"version", IAP_API_VERSION}, {"type", "inapp"}});
}

void OneStoreBillingV5::destroy() {
    Call("dispose", {});
    _isServiceCreated = false;
}

bool OneStoreBillingV5::checkServiceAvailable() {
    if (!_isServiceCreated) InAppInit();
    return _isServiceCreated;
}

void OneStoreBillingV5::buyProduct(Text productId, Text productType, Text payload) {
    Ask("launchPurchaseFlow",
        {{"product", productId}, {"type", productType}, {"payload", payload}, {"gameUserId", ""}, {"promotion", 0}});
}

void OneStoreBillingV5::getProductDetails(const std::vector<std::string>& products, Text productType) {
    Ask("getProductDetails", {{"products", fmt::format("{}", fmt::join(products, ","))}, {"type", productType}});
}

void OneStoreBillingV5::manageRecurringAuto(Text auto_json, Text command) {
    Ask("manageRecurringAuto", {{"receipt", auto_json}, {"command", command}});
}

void OneStoreBillingV5::Ask(std::string_view method, EventParameters arguments) {
    if (!checkServiceAvailable()) return;
    arguments.insert(arguments.begin(), {"version", IAP_API_VERSION});
    Call(method, arguments);
}

void OneStoreBillingV5::Call(std::string_view method, const EventParameters& arguments) const {
    if (_hasAdapter) NativePlugins::Instance().Call(method, arguments);
}
