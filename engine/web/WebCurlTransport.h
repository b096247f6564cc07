#pragma once

#include <memory>
#include <vector>

#include "engine/web/WebTransport.h"

// Sends requests over the network: http and https only, with certificates checked, and connections kept for later
// requests.
class WebCurlTransport : public WebTransport {
public:
    WebCurlTransport();
    ~WebCurlTransport() override;

    void Send(WebRequest& request) override;
    void Drop(WebRequest& request) override;
    bool Update(int milliseconds) override;

private:
    struct Transfer;

    void Work();
    void Deliver();

    void* _multi;  // a CURLM*, which runs all transfers
    std::vector<std::unique_ptr<Transfer>> _transfers;
};
