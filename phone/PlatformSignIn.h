#pragma once

#include <string>

#include "phone/PhoneService.h"

// Lets the player pick one of a few accounts that exist for trying things out, and says whose a token is.
class PlatformSignIn : public Persistent<PlatformSignIn, PhoneService> {
public:
    enum class Way { Google, GoogleInBrowser, Apple };
    enum class Status { Success, Cancelled, Failed };

    struct Result {
        Status status = Status::Failed;
        std::string userId = {}, email = {};
        std::string idToken = {};  // proves to the game server that it is him
        std::string authorizationCode = {};
        std::string error = {};
    };
    using Answer = Callback<void(const Result&)>;

    // For a server that others play on, too: there Wren of this machine is not Wren of the next.
    void TellMachinesApart();

    // With the game's client id, or at Apple the hash of a nonce. A sign-in that is still open counts as cancelled.
    void Start(Way way, const std::string& clientIdOrNonce, Answer answer);
    void Cancel();

    // The authentication, which all platforms share.
    struct Credential {
        std::string platform, idToken;
        std::string rawNonce = {}, authorizationCode = {};
    };
    void CheckDependencies(Callback<void(bool isAvailable)> answer);
    void Authenticate(const Credential& credential, Answer answer);

private:
    Result AccountOf(const std::string& platform, const std::string& name) const;
    void Pressed(UIButton& button);
    void End(const std::string& choice);

    std::string _machine;  // stands at the end of each user id
    std::string _platform, _hashedNonce;
    Answer _answer;
};
