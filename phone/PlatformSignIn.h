#pragma once

#include <string>

#include "phone/PhoneService.h"

// Lets the player pick one of a few test accounts, and tells which account a token belongs to.
class PlatformSignIn : public Persistent<PlatformSignIn, PhoneService> {
public:
    enum class Method { Google, GoogleInBrowser, Apple };
    enum class Status { Success, Cancelled, Failed };

    struct Result {
        Status status = Status::Failed;
        std::string userId = {}, email = {};
        std::string idToken = {};  // proves the player's identity to the game server
        std::string authorizationCode = {};
        std::string error = {};
    };
    using Answer = Callback<void(const Result&)>;

    // Gives the accounts different user ids on each machine. For servers with several players, where Wren on one
    // machine isn't Wren on the next.
    void UseIdsPerMachine();

    // Takes the game's client id or, for Apple, the hash of a nonce. Cancels a sign-in that is still open.
    void Start(Method method, const std::string& clientIdOrNonce, Answer answer);
    void Cancel();

    // The authentication, which is the same for all platforms.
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

    std::string _machine;  // appended to each user id
    std::string _platform, _hashedNonce;
    Answer _answer;
};
