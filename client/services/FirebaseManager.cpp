#include "client/services/FirebaseManager.h"

#include <openssl/rand.h>

#include "base/Log.h"
#include "base/codes/TextCode.h"
#include "base/program/Settings.h"
#include "base/text/LetterCase.h"
#include "base/text/Trim.h"
#include "client/account/AccountRequests.h"
#include "engine/device/Device.h"
#include "phone/Analytics.h"

namespace {

using enum PlatformSignIn::Status;

constexpr int lastApiLevelWithoutService = 25;

// The player gets no message, because they can simply press the button again.
void GiveUp(const std::string& why) {
    Log::Normal(why);
    WWWData::removeStaticIndicator();
}

// The request has a separate field for each platform's token.
void SendLink(IntegrationReq::LoginType type, const std::string& key, const std::string& token) {
    auto& connector = WebConnector::Instance();
    if (connector.IsReq<WWWIntegration>()) return WWWData::removeStaticIndicator();
    auto& request = connector.Add<WWWIntegration>();
    IntegrationReq& link = request.GetReq();
    link._integrationType = type;
    link._integrationKey = key;
    (type == IntegrationReq::AppleSign ? link._appleSign : link._aosAuth) = token;
    request.Req();
}

}  // namespace

void FirebaseManager::Init() {
    if (isInit || isProcessing || Device::IsEditor()) return;
    isProcessing = true;
    PlatformSignIn::Instance().CheckDependencies({this, &FirebaseManager::DependenciesChecked});
}

void FirebaseManager::DependenciesChecked(bool isAvailable) {
    isProcessing = false;
    if (!isAvailable) return Log::Warning("Could not resolve all Firebase dependencies: UnavailableOther");
    Log::Normal("Firebase Init");
    Analytics::SetCollectionEnabled(true);
    isInit = true;
}

void FirebaseManager::SignInWithGoogle() {
    mIdToken = mUserId = "";
    if (!isInit) return WWWData::removeStaticIndicator();
    const auto method = Device::ApiLevel() > lastApiLevelWithoutService ? PlatformSignIn::Method::Google
                                                                        : PlatformSignIn::Method::GoogleInBrowser;
    PlatformSignIn::Instance().Start(method, Settings::Get("WEB_CLIENT_ID"), {this, &FirebaseManager::GoogleSignedIn});
}

void FirebaseManager::GoogleSignedIn(Result result) {
    if (result.status == Cancelled) return GiveUp("Canceled");
    if (result.status == Failed) return GiveUp("Got Error: " + result.error);
    OnIdTokenReceived(result.idToken);
}

void FirebaseManager::OnIdTokenReceived(const std::string& idToken) {
    if (idToken.empty()) return GiveUp("The ID token is empty");
    mIdToken = idToken;
    Authenticate({"Google", idToken}, &FirebaseManager::SendIntegrationGoogleSign);
}

void FirebaseManager::OnError(const std::string& message) {
    GiveUp("Google Sign-In error: " + message);
}

void FirebaseManager::SignWithApple() {
    if (!Device::IsIPhone()) return GiveUp("null == _appleAuthManager");
    const std::string rawNonce = GenerateRandomString(32);
    PlatformSignIn::Instance().Start(
        PlatformSignIn::Method::Apple, GenerateSHA256NonceFromRawNonce(rawNonce),
        {this, [this, rawNonce](Result apple) { PerformFirebaseAuthentication(apple, rawNonce); }});
}

void FirebaseManager::PerformFirebaseAuthentication(Result apple, const std::string& rawNonce) {
    if (apple.status != Success || !isInit) return GiveUp("Apple Sign-in failed: " + apple.error);
    mUserIdWithApple = apple.userId;
    mIdTokenWithApple = apple.idToken;
    Authenticate({"Apple", apple.idToken, rawNonce, apple.authorizationCode},
                 &FirebaseManager::SendIntegrationAppleSign);
}

void FirebaseManager::Authenticate(const PlatformSignIn::Credential& credential, void (FirebaseManager::*send)()) {
    auto answered = [this, send](Result result) {
        if (result.status != Success) {
            Log::Warning(result.status == Cancelled
                             ? "SignInWithCredentialAsync was canceled."
                             : "SignInWithCredentialAsync encountered an error: " + result.error);
            return WWWData::removeStaticIndicator();
        }
        mUserId = result.userId;
        if (!result.email.empty()) Analytics::MeasureConversion(Util::sha256_hash(NormalizeEmail(result.email)));
        Invoke(send, 0.1f);
    };
    PlatformSignIn::Instance().Authenticate(credential, {this, answered});
}

void FirebaseManager::SendIntegrationGoogleSign() {
    SendLink(IntegrationReq::GoogleSign, mUserId, mIdToken);
}

void FirebaseManager::SendIntegrationAppleSign() {
    SendLink(IntegrationReq::AppleSign, mUserIdWithApple, mIdTokenWithApple);
}

std::string FirebaseManager::GenerateRandomString(int length) {
    if (length <= 0) throw std::invalid_argument("Expected nonce to have positive length");
    constexpr std::string_view alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";
    std::string nonce;
    while (std::ssize(nonce) < length) {
        unsigned char bytes[16];
        if (RAND_bytes(bytes, sizeof bytes) != 1) throw std::runtime_error("there are no random bytes");
        for (unsigned char byte : bytes)
            if (byte < alphabet.size() && std::ssize(nonce) < length) nonce += alphabet[byte];
    }
    return nonce;
}

std::string FirebaseManager::GenerateSHA256NonceFromRawNonce(std::string_view rawNonce) {
    return Util::sha256_hash(rawNonce);
}

std::string FirebaseManager::NormalizeEmail(std::string_view email) {
    const std::string address = Util::ToLower(std::string(Trim(email)));
    const std::string domain = '@' + Settings::Get("MAIL_DOMAIN");
    if (!address.ends_with(domain) && !address.ends_with('@' + Settings::Get("FORMER_MAIL_DOMAIN"))) return address;

    constexpr std::string_view lookAlikes = "1i025", letters = "llozs";
    std::string name;
    for (char letter : address.substr(0, address.rfind('@'))) {
        const size_t place = lookAlikes.find(letter);
        if (letter != '.') name += place == lookAlikes.npos ? letter : letters[place];
    }
    return name + domain;
}
