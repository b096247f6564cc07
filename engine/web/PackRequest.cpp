#include "engine/web/PackRequest.h"

#include "engine/files/Pack.h"
#include "engine/files/PackCache.h"
#include "engine/objects/Background.h"
#include "engine/web/Web.h"

namespace {

constexpr double timeout = 600;
constexpr size_t maxSize = 512 << 20;

Shared<Pack> OpenCached(const std::string& url, const PackHash& hash) {
    auto bytes = PackCache::Load(url, hash);
    return bytes ? Pack::Open(bytes, url) : nullptr;
}

// Opens a downloaded pack and caches it if its hash is known. Throws if the hash is wrong or the pack can't be read.
Shared<Pack> OpenDownloaded(const Bytes& bytes, const std::string& url, const std::optional<PackHash>& hash) {
    if (hash && PackHash::Of(*bytes) != *hash) throw std::runtime_error("the pack is not the one that was announced");
    auto pack = Pack::Open(bytes, url);
    if (!pack) throw std::runtime_error("the pack cannot be read");
    if (hash) PackCache::Save(url, *hash, *bytes);
    return pack;
}

}  // namespace

Shared<PackRequest> PackRequest::Send(std::string url, std::optional<PackHash> hash) {
    Shared<PackRequest> request(new PackRequest(std::move(url), hash));
    if (hash && PackCache::Has(request->_url, *hash))
        request->Open([url = request->_url, hash = *hash] { return OpenCached(url, hash); });
    else
        request->Download();
    return request;
}

PackRequest::PackRequest(std::string url, std::optional<PackHash> hash) : _url(std::move(url)), _hash(hash) {}

PackRequest::~PackRequest() = default;

float PackRequest::Progress() const {
    if (_isDone) return 1;
    return _web ? _web->Progress() : 0;
}

void PackRequest::Download() {
    WebOptions options{.timeout = timeout, .maxAnswer = maxSize, .whenDone = [this] { Arrived(); }};
    _web = Web::Get(_url, std::move(options));
}

void PackRequest::Arrived() {
    if (!_web->IsSuccess()) return Opened(nullptr, _web->Failure());
    auto bytes = MakeShared<const std::string>(_web->TakeBody());
    Open([bytes, url = _url, hash = _hash] { return OpenDownloaded(bytes, url, hash); });
}

void PackRequest::Open(std::function<Shared<Pack>()> open) {
    Background::Do([open = std::move(open), self = weak_from_this()]() -> Background::Continuation {
        Shared<Pack> pack;
        std::string error;
        try {
            pack = open();
        } catch (const std::exception& problem) {
            error = problem.what();
        }
        return [=] {
            if (auto request = self.lock()) request->Opened(pack, error);
        };
    });
}

void PackRequest::Opened(Shared<Pack> pack, std::string error) {
    bool wasCached = !_web;
    if (!pack && wasCached) return Download();
    _pack = std::move(pack);
    _error = std::move(error);
    _isDone = true;
}
