#include "engine/files/PackCache.h"

#include <fmt/format.h>

#include "base/Log.h"
#include "engine/files/Files.h"

namespace fs = std::filesystem;

namespace {

constexpr auto keptUnused = std::chrono::hours(24 * 150);

fs::path cache;

// Returns the part of a file name that stands for the URL. All parts are hashes, so that no string from outside becomes
// a file name.
std::string NameStart(std::string_view url) {
    auto host = url.find("//");
    auto path = host == url.npos ? host : url.find('/', host + 2);
    return PackHash::Of(path == url.npos ? url : url.substr(path)).Text() + "-";
}

fs::path PathOf(std::string_view url, const PackHash& hash) {
    return cache / (NameStart(url) + hash.Text() + ".zip");
}

template <typename Test>
void RemoveWhere(Test test) {
    std::error_code error;
    std::vector<fs::path> found;
    for (auto& entry : fs::directory_iterator(cache, error))
        if (test(entry)) found.push_back(entry.path());
    for (auto& path : found) fs::remove(path, error);
}

}  // namespace

void PackCache::Start(const fs::path& folder) {
    cache = folder;
    std::error_code error;
    fs::create_directories(cache, error);
    if (error) Log::Error(fmt::format("Cannot create the download cache {}: {}", cache.string(), error.message()));
    Files::RemoveUnfinished(cache);
    auto oldest = fs::file_time_type::clock::now() - keptUnused;
    RemoveWhere([&](const fs::directory_entry& entry) {
        auto used = entry.last_write_time(error);
        return !error && used < oldest;
    });
}

void PackCache::Stop() {
    cache.clear();
}

bool PackCache::Has(std::string_view url, const PackHash& hash) {
    std::error_code error;
    return !cache.empty() && fs::is_regular_file(PathOf(url, hash), error);
}

Bytes PackCache::Load(std::string_view url, const PackHash& hash) {
    auto bytes = cache.empty() ? nullptr : Files::Load(PathOf(url, hash));
    if (!bytes) return nullptr;
    if (PackHash::Of(*bytes) == hash) {
        MarkUsed(url, hash);
        return bytes;
    }
    std::error_code error;
    fs::remove(PathOf(url, hash), error);
    Log::Warning(fmt::format("The cached copy of {} was damaged", url));
    return nullptr;
}

bool PackCache::Save(std::string_view url, const PackHash& hash, std::string_view bytes) {
    return !cache.empty() && Files::Save(PathOf(url, hash), bytes);
}

void PackCache::MarkUsed(std::string_view url, const PackHash& hash) {
    std::error_code error;
    if (!cache.empty()) fs::last_write_time(PathOf(url, hash), fs::file_time_type::clock::now(), error);
}

void PackCache::Remove(std::string_view url) {
    if (cache.empty()) return;
    auto start = NameStart(url);
    RemoveWhere([&](const fs::directory_entry& entry) { return entry.path().filename().string().starts_with(start); });
}
