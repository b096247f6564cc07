#pragma once

#include <string>
#include <vector>

#include "phone/PlatformSignIn.h"

// Another way to get a Google ID token, through a plug-in that asks the phone's credential manager.
class GoogleSignInCredentialManagerAndroid : public Persistent<GoogleSignInCredentialManagerAndroid> {
public:
    using Handler = Callback<void(const std::string&)>;
    static constexpr std::string_view JavaClassName = "com.vorlith.enginegooglesignin.EngineGoogleCredentialManager";

    void Init();
    void SignIn() { SignIn(WebClientId, OnlyAuthorizedAccounts, AutoSelect, Nonce); }
    void SignIn(const std::string& webClientId, bool onlyAuthorizedAccounts, bool autoSelect, const std::string& nonce);
    void ClearCredentialState();
    void Cancel();
    static void SignInFirebaseWithIdTokenAsync(const std::string& idToken, PlatformSignIn::Answer answer);

    // Called by the plug-in.
    void OnGoogleIdToken(const std::string& text);
    void OnGoogleSignInError(const std::string& message);

    void Created() override;

    std::vector<Handler> OnIdTokenReceived, OnError;
    std::string WebClientId, Nonce;
    bool OnlyAuthorizedAccounts = true, AutoSelect = false;

private:
    bool _hasPlugin = false;
};
