#pragma once

class WebRequest;

// Sends requests and gives each its response, always during Update.
class WebTransport {
public:
    virtual ~WebTransport() = default;
    virtual void Send(WebRequest& request) = 0;
    // Ends the request without a response. The request may no longer exist after this call.
    virtual void Drop(WebRequest& request) = 0;
    // Sends and receives what it can; if there is nothing to do, waits up to `milliseconds`. Returns whether more
    // responses are to come.
    virtual bool Update(int milliseconds) = 0;
};
