#pragma once

#include <map>

#include "client/connection/ConnectionHooks.h"
#include "client/connection/WWWData.h"
#include "protocol/wire/Json.h"
#include "support/RecordedProgress.h"
#include "support/client/FrameFixture.h"

// The game in its main scene, in front of a server that says what the test wants. Calls() tells what came of it: first
// what was sent and shown, as it happened, then the progress that was counted, the boxes that are open and the scene
// that comes next:
//
//     BuyItem sent, toast "Bought", progress 24 +3, box "Thank you", to Title
//
// Texts with "secret" in them may go to the server and be kept, but none may be logged.
class ConnectionFixture : public FrameFixture {
protected:
    ConnectionFixture();
    ~ConnectionFixture() override;

    // In the main scene with open channels, whatever was before.
    void Start();

    // The texts of the game, as rows.
    static void SetTexts(const std::string& rows);

    // What the server says to a request from now on. Where nothing stands here, it is done and there is no more to say.
    template <class Ack>
    void Answer(const std::string& request, const Ack& ack) {
        answers[request] = Frame(Json::Write(ack));
    }
    // None: it never answers. An empty one: the connection breaks down.
    std::map<std::string, std::optional<std::string>> answers;
    static std::string Frame(const std::string& json, bool isCompressed = false);
    using FrameFixture::Frame;

    std::string Calls();  // since the last time
    void Note(const std::string& what) { calls += what + ", "; }
    void PressBox();  // the top one

    // What came in at the server, out of its frame.
    struct Received {
        std::string name, requestKey = {}, record = {};
        bool isCompressed = false;
    };
    std::vector<Received> received;
    template <class Req>
    Req Last() const {
        return Json::Read<Req>(received.back().record);
    }

    bool isReachable = true;  // for who only asks whether it is
    int pings = 0;
    ConnectionHooks& hooks = ConnectionHooks::Get();
    RecordedProgress progress;

private:
    std::optional<WebAnswer> Receive(const WebRequest& request);

    TestFolder device;

    std::string calls;
};
