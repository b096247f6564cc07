#pragma once

#include <string>

#include "phone/PlatformSignIn.h"

// Links the player's account with one of Google or Apple: he signs in there, the token is authenticated, and the game
// server is told. Analytics and crash reports are ready when this is.
class FirebaseManager : public Persistent<FirebaseManager> {
public:
    void Init();
    bool IsInit() const { return isInit; }

    // The caller shows the shared wait indicator. It goes when the server has answered or nobody has signed in.
    void SignInWithGoogle();
    void SignWithApple();

    // They fit the two events of GoogleSignInCredentialManagerAndroid.
    void OnIdTokenReceived(const std::string& idToken);
    void OnError(const std::string& message);

    static std::string GenerateRandomString(int length);
    static std::string GenerateSHA256NonceFromRawNonce(std::string_view rawNonce);
    static std::string NormalizeEmail(std::string_view email);  // one spelling for those that reach the same person

private:
    using Result = const PlatformSignIn::Result&;

    void DependenciesChecked(bool isAvailable);
    void GoogleSignedIn(Result result);
    void PerformFirebaseAuthentication(Result apple, const std::string& rawNonce);
    void Authenticate(const PlatformSignIn::Credential& credential, void (FirebaseManager::*send)());
    void SendIntegrationGoogleSign();
    void SendIntegrationAppleSign();

    bool isInit = false, isProcessing = false;
    // Of the last sign-in; never for the log.
    std::string mIdToken, mUserId, mIdTokenWithApple, mUserIdWithApple;
};
