#pragma once

#include <memory>
#include <string>

#include "base/Shared.h"
#include "engine/web/WebRequest.h"
#include "engine/web/WebTransport.h"

// Web requests that never hold up a frame: they go out at once, and their answers come in within Update.
class Web {
public:
    static Shared<WebRequest> Get(std::string url, WebOptions options = {});
    static Shared<WebRequest> Head(std::string url, WebOptions options = {});
    static Shared<WebRequest> Post(std::string url, std::string body, WebOptions options = {});

    // Once a frame: hands out the answers that are in.
    static void Update();
    // Stays until all answers under way are in, and hands them out in the order of their requests. False when they took
    // longer than this.
    static bool WaitAll(double seconds);
    // Off screen every Update waits for all, so that the same steps give the same frames.
    static void SetWaiting(bool isWaiting);

    // Requests go out over the network unless a test brings a transport of its own. Those under way are cancelled.
    static void Start(std::unique_ptr<WebTransport> transport = nullptr);
    static void Stop();

private:
    friend WebRequest;
    static Shared<WebRequest> Send(Shared<WebRequest> request);
    static void Arrive(WebRequest& request);
    static void Drop(WebRequest& request);
};
