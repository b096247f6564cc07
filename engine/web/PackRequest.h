#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "base/Shared.h"
#include "base/codes/PackHash.h"
#include "engine/objects/Waitable.h"

class Pack;
class WebRequest;

// Fetches a pack: from the download cache if it's there with the same hash, otherwise from the server. Without a hash,
// it always comes from the server and isn't cached. Packs are large, so they are read, checked and cached on a
// background thread.
class PackRequest : public Waitable, public std::enable_shared_from_this<PackRequest> {
public:
    static Shared<PackRequest> Send(std::string url, std::optional<PackHash> hash = std::nullopt);
    ~PackRequest() override;

    bool IsDone() const override { return _isDone; }
    float Progress() const;  // of the download, from 0 to 1
    // Why there is no pack; empty on success.
    const std::string& Error() const { return _error; }
    const Shared<Pack>& Result() const { return _pack; }

private:
    PackRequest(std::string url, std::optional<PackHash> hash);

    void Download();
    void Arrived();
    void Open(std::function<Shared<Pack>()> open);
    void Opened(Shared<Pack> pack, std::string error);

    std::string _url;
    std::optional<PackHash> _hash;
    Shared<WebRequest> _web;
    Shared<Pack> _pack;
    std::string _error;
    bool _isDone = false;
};
