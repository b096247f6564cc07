#include "engine/objects/Background.h"

#include <fmt/format.h>

#include <utility>

#include <SDL_thread.h>

#include <chrono>
#include <future>

#include "base/Log.h"

namespace {

std::vector<std::future<Background::Continuation>> underWay;
bool isWaiting = false;

std::future<Background::Continuation> Begin(const std::function<Background::Continuation()>& work) try {
    return std::async(std::launch::async, [work] {
        // SDL keeps its last error per thread, and frees it automatically only for threads that SDL has created.
        const std::shared_ptr<void> cleanup(nullptr, [](void*) { SDL_TLSCleanup(); });
        return work();
    });
} catch (const std::system_error&) {
    return std::async(std::launch::deferred, work);  // the system has no more threads, so Update runs the work
}

}  // namespace

void Background::Do(std::function<Continuation()> work) {
    underWay.push_back(Begin(work));
}

void Background::Update() {
    // A returned function may start more work, which is left for a later frame.
    for (auto& begun : std::exchange(underWay, {})) {
        bool isReady = isWaiting || begun.wait_for(std::chrono::seconds(0)) != std::future_status::timeout;
        if (!isReady) {
            underWay.push_back(std::move(begun));
            continue;
        }
        try {
            begun.get()();
        } catch (const std::exception& error) {
            Log::Error(fmt::format("A background task failed: {}", error.what()));
        }
    }
}

void Background::SetWaiting(bool isNowWaiting) {
    isWaiting = isNowWaiting;
}

void Background::Stop() {
    underWay.clear();
}
