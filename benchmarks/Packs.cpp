#include <algorithm>
#include <filesystem>
#include <fstream>
#include <random>
#include <stdexcept>
#include <thread>

#include "Bench.h"
#include "engine/Engine.h"
#include "engine/files/Files.h"
#include "engine/files/PackCache.h"
#include "engine/objects/Background.h"
#include "engine/web/PackRequest.h"
#include "engine/web/Web.h"
#include "server/HttpServer.h"
#include "server/Packs.h"

namespace fs = std::filesystem;

namespace {

constexpr auto frameTime = std::chrono::milliseconds(16);

// Writes 20 MB that can't be compressed, like sounds.
void WritePack(const fs::path& folder) {
    fs::create_directories(folder / "content/Sound");
    std::mt19937 random;
    std::string sound(100'000, '\0');
    for (int i = 0; i < 200; ++i) {
        for (char& byte : sound) byte = static_cast<char>(random());
        std::ofstream(folder / "content/Sound" / std::to_string(i), std::ios::binary) << sound;
    }
    const char* path = "Sound";
    Packs::Make(folder / "packs/sound.zip", folder / "content", {&path, 1});
}

// Returns the longest time that the pack takes from any frame, from the request until its memory is freed.
double LongestFrame(const std::string& url, const PackHash& hash) {
    Shared<PackRequest> request;
    double longest = Bench::Milliseconds([&] { request = PackRequest::Send(url, hash); });
    while (!request->IsDone()) {
        std::this_thread::sleep_for(frameTime);
        longest = std::max(longest, Bench::Milliseconds([] { Engine::Frame(1 / 60.0f); }));
    }
    if (!request->Result()) throw std::runtime_error(request->Error());
    return std::max(longest, Bench::Milliseconds([&] { request = nullptr; }));
}

const Bench::Topic topic("packs", [] {
    const auto folder = fs::temp_directory_path() / "emberstage-bench-packs";
    WritePack(folder);
    HttpServer http;
    const Packs packs(folder / "packs");
    packs.Serve(http);
    const auto url = http.Open("127.0.0.1", 0) + "/patch/android/sound.zip";
    std::thread running([&] { http.Run(); });
    PackCache::Start(folder / "cache");
    const auto hash = PackHash::Of(*Files::Load(folder / "packs/sound.zip"));

    auto download = [&] {
        PackCache::Remove(url);
        return LongestFrame(url, hash);
    };
    Bench::CompareMeasured("longest frame while 20 MB are downloaded", download, 2);
    Bench::CompareMeasured("longest frame while 20 MB are loaded", [&] { return LongestFrame(url, hash); }, 2);

    Web::Stop();
    Background::Stop();
    PackCache::Stop();
    http.Stop();
    running.join();
    fs::remove_all(folder);
});

}  // namespace
