#pragma once

#include <memory>
#include <string>

#include "base/Shared.h"
#include "engine/web/WebRequest.h"
#include "engine/web/WebTransport.h"

// Sends web requests without holding up frames: they go out at once, and Update delivers the responses.
class Web {
public:
    static Shared<WebRequest> Get(std::string url, WebOptions options = {});
    static Shared<WebRequest> Head(std::string url, WebOptions options = {});
    static Shared<WebRequest> Post(std::string url, std::string body, WebOptions options = {});

    // Called once per frame: delivers the responses that have come in.
    static void Update();
    // Waits for the responses to all pending requests, and delivers them in the order of the requests. If `seconds` run
    // out first, delivers those that have come in and returns false.
    static bool WaitAll(double seconds);
    // Makes every Update wait for all responses, so that the same steps give the same frames. For runs with a fixed
    // frame time.
    static void SetWaiting(bool isWaiting);

    // Requests use the network, unless a test passes a transport of its own. Cancels all pending requests.
    static void Start(std::unique_ptr<WebTransport> transport = nullptr);
    static void Stop();

private:
    friend WebRequest;
    static Shared<WebRequest> Send(Shared<WebRequest> request);
    static void Arrive(WebRequest& request);
    static void Drop(WebRequest& request);
};
