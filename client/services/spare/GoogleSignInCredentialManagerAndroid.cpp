#include "client/services/spare/GoogleSignInCredentialManagerAndroid.h"

#include "base/Log.h"
#include "base/program/Settings.h"
#include "phone/NativePlugins.h"

namespace {

using Manager = GoogleSignInCredentialManagerAndroid;

// Takes a copy of the list, because a handler may remove itself from it.
void Raise(std::vector<Manager::Handler> handlers, const std::string& text) {
    for (auto& handler : handlers) handler(text);
}

}  // namespace

void Manager::Created() {
    WebClientId = Settings::Get("WEB_CLIENT_ID");
}

void Manager::Init() {
    _hasPlugin = NativePlugins::Load(JavaClassName);
    if (!_hasPlugin) return Log::Error("[GoogleSignInCredentialManagerAndroid] Init failed: there is no plug-in");
    auto& plugins = NativePlugins::Instance();
    plugins.Listen("OnGoogleIdToken", {this, &Manager::OnGoogleIdToken});
    plugins.Listen("OnGoogleSignInError", {this, &Manager::OnGoogleSignInError});
    plugins.Call("setEngineCallback",
                 {{"object", Name()}, {"tokenMethod", "OnGoogleIdToken"}, {"errorMethod", "OnGoogleSignInError"}});
}

void Manager::SignIn(const std::string& webClientId, bool onlyAuthorizedAccounts, bool autoSelect,
                     const std::string& nonce) {
    if (!_hasPlugin) return Raise(OnError, "Android plugin not initialized.");
    NativePlugins::Instance().Call("signIn", {{"webClientId", webClientId},
                                              {"onlyAuthorizedAccounts", int64_t{onlyAuthorizedAccounts}},
                                              {"autoSelect", int64_t{autoSelect}},
                                              {"nonce", nonce}});
}

void Manager::ClearCredentialState() {
    if (_hasPlugin) NativePlugins::Instance().Call("clearCredentialState");
}

void Manager::Cancel() {
    if (_hasPlugin) NativePlugins::Instance().Call("cancel");
}

void Manager::OnGoogleIdToken(const std::string& text) {
    if (text.starts_with('{') && text.find("\"event\"") != text.npos)
        return Log::Normal("[GoogleSignInCredentialManagerAndroid] Event: " + text);
    text.empty() ? Raise(OnError, "Empty ID token.") : Raise(OnIdTokenReceived, text);
}

void Manager::OnGoogleSignInError(const std::string& message) {
    Raise(OnError, message);
}

void Manager::SignInFirebaseWithIdTokenAsync(const std::string& idToken, PlatformSignIn::Answer answer) {
    if (idToken.empty()) throw std::invalid_argument("idToken is empty");
    PlatformSignIn::Instance().Authenticate({"Google", idToken}, std::move(answer));
}
