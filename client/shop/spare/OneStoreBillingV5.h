#pragma once

#include <string>
#include <vector>

#include "engine/objects/SingleComponent.h"
#include "phone/EventParameters.h"

// The bridge to another store, through its plug-in. The shop doesn't use it.
class OneStoreBillingV5 : public SingleComponent<OneStoreBillingV5, Component> {
public:
    static constexpr int IAP_API_VERSION = 5;
    using Text = const std::string&;

    static OneStoreBillingV5& Instance() { return InstanceBelow(&Scenes::Kept, "OneStoreBilling"); }

    void InAppInit();  // uses the keys received at login
    void connectService(Text publicKey);
    void RequestRestore();
    void destroy();
    bool checkServiceAvailable();  // if false, also starts the service for later calls

    // These calls are dropped while the service isn't available.
    void getPurchases() { Ask("getPurchase", {{"type", "inapp"}}); }
    void getPurchasesAuto() { Ask("getPurchase", {{"type", "auto"}}); }
    void buyProduct(Text productId, Text productType, Text payload);
    void buyProduct(Text productId) { buyProduct(productId, "inapp", _devPayload); }
    void buyProductAuto(Text productId) { buyProduct(productId, "auto", _devPayload); }
    void consume(Text inapp_json) { Ask("consumeItem", {{"receipt", inapp_json}}); }
    void login() { Ask("launchLoginFlow", {}); }
    void isBillingSupported() { Ask("isBillingSupported", {}); }
    void getProductDetails(const std::vector<std::string>& products, Text productType);
    void manageRecurringAuto(Text auto_json, Text command);

    void Created() override;

private:
    void setServiceAvailable();
    void Ask(std::string_view method, EventParameters arguments);
    void Call(std::string_view method, const EventParameters& arguments) const;

    bool _hasAdapter = false, _isServiceCreated = false;
    std::string _devPayload;
};

// The component to which the plug-in sends its results.
class Onestore_IapCallbackManager : public Component {};
