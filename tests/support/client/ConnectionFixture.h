#pragma once

#include <map>

#include "client/connection/ConnectionHooks.h"
#include "client/connection/WWWData.h"
#include "protocol/wire/Json.h"
#include "support/RecordedProgress.h"
#include "support/client/FrameFixture.h"

// The game in its main scene, connected to a server whose responses the test sets. Calls() returns what happened: first
// what was sent and shown, in order, then the progress that was counted, the open boxes and the next scene:
//
//     BuyItem sent, toast "Bought", progress 24 +3, box "Thank you", to Title
//
// Texts that contain "secret" may be sent and stored, but the test fails if one is logged.
class ConnectionFixture : public FrameFixture {
protected:
    ConnectionFixture();
    ~ConnectionFixture() override;

    // Returns to the main scene with open channels, whatever happened before.
    void Start();

    // Sets the game's texts, as rows of the language table.
    static void SetTexts(const std::string& rows);

    // Sets the response to a request from now on. A request without one gets a plain success.
    template <class Ack>
    void Answer(const std::string& request, const Ack& ack) {
        answers[request] = Frame(Json::Write(ack));
    }
    // nullopt: the server never responds. An empty string: the connection breaks.
    std::map<std::string, std::optional<std::string>> answers;
    static std::string Frame(const std::string& json, bool isCompressed = false);
    using FrameFixture::Frame;

    std::string Calls();  // since the last call
    void Note(const std::string& what) { calls += what + ", "; }
    void PressBox();  // presses the button of the top box

    // A request as the server received it, decrypted and unpacked.
    struct Received {
        std::string name, requestKey = {}, record = {};
        bool isCompressed = false;
    };
    std::vector<Received> received;
    template <class Req>
    Req Last() const {
        return Json::Read<Req>(received.back().record);
    }

    bool isReachable = true;  // whether pings succeed
    int pings = 0;
    ConnectionHooks& hooks = ConnectionHooks::Get();
    RecordedProgress progress;

private:
    std::optional<WebAnswer> Receive(const WebRequest& request);

    TestFolder device;

    std::string calls;
};
