#pragma once

class WebRequest;

// Carries requests and hands each its answer, always inside Update.
class WebTransport {
public:
    virtual ~WebTransport() = default;
    virtual void Send(WebRequest& request) = 0;
    // The request ends without an answer and is gone after this call.
    virtual void Drop(WebRequest& request) = 0;
    // Does what can be done now; when that is nothing, waits up to so many milliseconds. Whether more will come.
    virtual bool Update(int milliseconds) = 0;
};
