#pragma once

#include <string>

#include "engine/objects/SingleComponent.h"
#include "phone/EventParameters.h"

// An older bridge to the store, through a plug-in. The shop doesn't use it. This class makes the calls to the plug-in.
class AndroidBilling : public Persistent<AndroidBilling> {
public:
    void InAppInit(const std::string& strPublicKey, const std::string& strPayLoad);  // call this first; only works once
    void InAppBuyItem(const std::string& strItemId);
    void finishCompletedTransactions(const std::string& strProductId);

    void Created() override;

private:
    void CallJavaFunc(std::string_view name, const EventParameters& args) const;

    bool _hasActivity = false;
    bool init = false;
    std::string _strPayLoad;
};

// Receives the results from the plug-in, and reports them to IAPManager.
class AndroidPluginManager : public Persistent<AndroidPluginManager> {
public:
    static constexpr int BILLING_RESPONSE_RESULT_OK = 0;

    void Created() override;

private:
    void InAppInitResult_J(const std::string& text);
    void illegalError(const std::string& functionName);
    void InAppBuyItemResult_J(const std::string& code);
    void InAppConsumeResult_J(const std::string& json);
};
