#include "engine/PackRequest.h"

#include "engine/Pack.h"
#include "engine/PackCache.h"
#include "engine/Web.h"

namespace {

constexpr double timeout = 600;
constexpr size_t maxSize = 512 << 20;

}  // namespace

PackRequest::PackRequest(std::string url, std::optional<PackHash> hash) : _url(std::move(url)), _hash(hash) {
    if (auto bytes = _hash ? PackCache::Load(_url, *_hash) : nullptr) _pack = Pack::Open(bytes, _url);
    if (_pack) {
        _isDone = true;
        return;
    }
    WebOptions options{.timeout = timeout, .maxAnswer = maxSize, .whenDone = [this] { Arrived(); }};
    _web = Web::Get(_url, std::move(options));
}

PackRequest::~PackRequest() = default;

float PackRequest::Progress() const {
    return _isDone ? 1 : _web->Progress();
}

void PackRequest::Arrived() {
    _isDone = true;
    if (!_web->IsSuccess()) {
        _error = _web->Failure();
        return;
    }
    auto bytes = MakeShared<const std::string>(_web->TakeBody());
    if (_hash && PackHash::Of(*bytes) != *_hash) {
        _error = "the pack is not the one that was announced";
        return;
    }
    _pack = Pack::Open(bytes, _url);
    if (!_pack) {
        _error = "the pack cannot be read";
        return;
    }
    if (_hash) PackCache::Save(_url, *_hash, *bytes);
}
