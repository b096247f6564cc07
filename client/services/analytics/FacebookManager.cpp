#include "client/services/analytics/FacebookManager.h"

#include "base/Fields.h"
#include "base/Log.h"
#include "engine/objects/Time.h"
#include "phone/AppEvents.h"
#include "protocol/wire/Json.h"

namespace {

struct AppLink {
    std::string extras;  // JSON again, stored as a string

    FIELDS(extras)
};

struct AppLinkExtras {
    std::string url;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("com.facebook.platform.APPLINK_NATIVE_URL", self.url);
    }
};

}  // namespace

void FacebookManager::InitFacebook(FacebookInitDelegate initDelegate) {
    _initDelegate = std::move(initDelegate);
    AppEvents::Instance().IsInitialized() ? Invoke(&FacebookManager::OnInitComplete, 0.1f) : StartClient();
}

void FacebookManager::StartClient() {
    AppEvents::Instance().Init({this, &FacebookManager::OnInitComplete}, {this, &FacebookManager::OnHideGame});
}

void FacebookManager::OnInitComplete() {
    _isInitFacebook = true;
    AppEvents::Instance().ActivateApp();
    AppEvents::Instance().FetchDeferredAppLink({this, &FacebookManager::DeepLinkCallback});
    Invoke(&FacebookManager::EndInit, 0.2f);
}

void FacebookManager::Resumed() {
    if (!_isInitFacebook) return;
    AppEvents::Instance().IsInitialized() ? AppEvents::Instance().ActivateApp() : StartClient();
}

void FacebookManager::OnHideGame(bool isGameShown) {
    Time::SetScale(isGameShown ? 1 : 0);
}

// The game doesn't follow the link. It only checks that the link can be read.
void FacebookManager::DeepLinkCallback(Text raw) {
    if (raw.empty()) return;
    try {
        Json::Read<AppLinkExtras>(Json::Read<AppLink>(raw).extras);
    } catch (const std::exception&) {
        Log::Normal("Error: the app link cannot be read");
    }
}

void FacebookManager::LogEvent(std::string_view name, const EventParameters& parameters) {
    if (_isInitFacebook) AppEvents::Instance().Log(name, parameters);
}

void FacebookManager::LogRetention(Text name) {
    LogEvent("fb_mobile_content_view", {{"ContentType", name}});
}

void FacebookManager::LogRetention(Text name, Text param) {
    LogEvent("fb_mobile_content_view", {{"ContentType", name}, {"Description", param}});
}

void FacebookManager::LogFirstTimeExperience(Text name) {
    LogEvent("fb_mobile_tutorial_completion", {{"ContentType", name}});
}

void FacebookManager::LogItem(const Decimal& price, Text signature) {
    if (_isInitFacebook)
        AppEvents::Instance().Log("fb_mobile_spent_credits", {{"purchased_item", signature}}, price.ToFloat());
}

void FacebookManager::LogTransaction(Text productId, const Decimal& price, AnalyticsIntegration::eCurrency currency) {
    if (_isInitFacebook)
        AppEvents::Instance().LogPurchase(price.ToFloat(), EnumName(currency), {{"packagename", productId}});
}
