#include "engine/objects/Background.h"

#include <fmt/format.h>

#include <utility>

#include <SDL_thread.h>

#include <chrono>
#include <future>

#include "base/Log.h"

namespace {

std::vector<std::future<Background::Rest>> underWay;  // in the order of their begin
bool isWaiting = false;

std::future<Background::Rest> Begin(const std::function<Background::Rest()>& work) try {
    return std::async(std::launch::async, [work] {
        // The library keeps its last error for each thread, and frees it by itself only for threads of its own.
        const std::shared_ptr<void> atTheEnd(nullptr, [](void*) { SDL_TLSCleanup(); });
        return work();
    });
} catch (const std::system_error&) {
    return std::async(std::launch::deferred, work);  // the system has no more threads: Update does it
}

}  // namespace

void Background::Do(std::function<Rest()> work) {
    underWay.push_back(Begin(work));
}

void Background::Update() {
    // The rest of one may begin another, which is for a later frame.
    for (auto& begun : std::exchange(underWay, {})) {
        bool isReady = isWaiting || begun.wait_for(std::chrono::seconds(0)) != std::future_status::timeout;
        if (!isReady) {
            underWay.push_back(std::move(begun));
            continue;
        }
        try {
            begun.get()();
        } catch (const std::exception& error) {
            Log::Error(fmt::format("Work in the background: {}", error.what()));
        }
    }
}

void Background::SetWaiting(bool isNowWaiting) {
    isWaiting = isNowWaiting;
}

void Background::Stop() {
    underWay.clear();
}
