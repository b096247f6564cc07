#pragma once

#include <optional>
#include <string>

#include "base/PackHash.h"
#include "base/Shared.h"
#include "engine/Waitable.h"

class Pack;
class WebRequest;

// A pack on its way: from the download cache when it lies there with the same hash, else from the server. Without a
// hash it always comes from the server and is not kept.
class PackRequest : public Waitable {
public:
    explicit PackRequest(std::string url, std::optional<PackHash> hash = std::nullopt);
    ~PackRequest() override;
    PackRequest(const PackRequest&) = delete;
    PackRequest& operator=(const PackRequest&) = delete;

    bool IsDone() const override { return _isDone; }
    float Progress() const;
    // Why there is no pack, or nothing.
    const std::string& Error() const { return _error; }
    const Shared<Pack>& Result() const { return _pack; }

private:
    void Arrived();

    std::string _url;
    std::optional<PackHash> _hash;
    Shared<WebRequest> _web;
    Shared<Pack> _pack;
    std::string _error;
    bool _isDone = false;
};
