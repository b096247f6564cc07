#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/web/WebRequest.h"
#include "engine/web/WebTransport.h"

// Stands in for the network: each request gets the response that the script returns, at the next Web::Update. If the
// script returns nullopt, the request never gets one.
class ScriptedTransport : public WebTransport {
public:
    using Script = std::function<std::optional<WebAnswer>(const WebRequest&)>;
    explicit ScriptedTransport(Script script) : _script(std::move(script)) {}

    void Send(WebRequest& request) override { _sent.push_back(&request); }

    void Drop(WebRequest& request) override {
        std::erase(_sent, &request);
        std::erase(_due, &request);
    }

    bool Update(int) override {
        // Handlers may send and drop other requests during the loop.
        _due.swap(_sent);
        while (!_due.empty()) {
            auto& request = *_due.front();
            _due.erase(_due.begin());
            if (auto answer = _script(request)) request.Finish(std::move(*answer));
        }
        return !_sent.empty();
    }

private:
    Script _script;
    std::vector<WebRequest*> _sent, _due;
};
