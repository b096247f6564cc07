#pragma once

#include "engine/objects/SingleComponent.h"
#include "phone/GoogleSignIn.h"

// Links the player's account with one of Google: the player signs in there, and the game server is told.
class FirebaseManager : public Persistent<FirebaseManager> {
public:
    void Init() { isInit = true; }
    bool IsInit() const { return isInit; }

    // The caller shows the shared wait indicator. It goes when the server has answered or nobody has signed in.
    void SignInWithGoogle();

private:
    void SignedIn(const GoogleSignIn::Account& account);
    void SendIntegrationGoogleSign();

    bool isInit = false;
    GoogleSignIn::Account _account;
};
