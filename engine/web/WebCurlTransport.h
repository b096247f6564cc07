#pragma once

#include <memory>
#include <vector>

#include "engine/web/WebTransport.h"

// The network: http and https only, certificates checked, connections kept for the next request.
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

    void* _multi;  // the library's set of transfers
    std::vector<std::unique_ptr<Transfer>> _transfers;
};
