#pragma once

#include <string>

#include "phone/PlatformSignIn.h"

// Links the player's account to a Google or Apple account: the player signs in there, the token is authenticated, and
// the game server is told. Analytics and crash reports also need this class to be initialised.
class FirebaseManager : public Persistent<FirebaseManager> {
public:
    void Init();
    bool IsInit() const { return isInit; }

    // The caller shows the shared wait indicator. It is removed when the server has responded or the sign-in fails.
    void SignInWithGoogle();
    void SignWithApple();

    // Handlers for the two events of GoogleSignInCredentialManagerAndroid.
    void OnIdTokenReceived(const std::string& idToken);
    void OnError(const std::string& message);

    static std::string GenerateRandomString(int length);
    static std::string GenerateSHA256NonceFromRawNonce(std::string_view rawNonce);
    static std::string NormalizeEmail(std::string_view email);  // gives different spellings of an address one form

private:
    using Result = const PlatformSignIn::Result&;

    void DependenciesChecked(bool isAvailable);
    void GoogleSignedIn(Result result);
    void PerformFirebaseAuthentication(Result apple, const std::string& rawNonce);
    void Authenticate(const PlatformSignIn::Credential& credential, void (FirebaseManager::*send)());
    void SendIntegrationGoogleSign();
    void SendIntegrationAppleSign();

    bool isInit = false, isProcessing = false;
    // From the last sign-in. Never log these.
    std::string mIdToken, mUserId, mIdTokenWithApple, mUserIdWithApple;
};
