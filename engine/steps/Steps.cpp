#include "engine/steps/Steps.h"

#include <algorithm>
#include <utility>

#include "engine/EngineLoop.h"
#include "engine/Screen.h"
#include "engine/device/Device.h"
#include "engine/objects/Time.h"
#include "engine/steps/EngineSteps.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsSkim.h"
#include "engine/steps/StepsText.h"

namespace {

// In reverse alphabetical order, so that "wait scene" is tried before "wait".
auto& Known() {
    static std::map<std::string, Steps::Step, std::greater<>> known = [] {
        decltype(known) own;
        for (auto& [words, step] : EngineSteps()) own.emplace(words, step);
        return own;
    }();
    return known;
}

}  // namespace

void Steps::Add(std::string words, Step step) {
    Known()[std::move(words)] = std::move(step);
}

void Steps::Play(std::span<const StepsScript::Line> lines) {
    for (auto& line : lines) {
        try {
            const std::string text = StepsText::Filled(line.text);
            Do(StepsLine(text));
        } catch (const std::exception& error) {
            auto picture = SavePicture("failed");
            throw StepsFailure("{}: {}: {} (see {})", line.place, line.text, error.what(), picture.string());
        }
    }
    if (auto untidy = std::exchange(StepsSkim::untidy, {}); !untidy.empty())
        throw StepsFailure("untidy:\n  {}\n", fmt::join(untidy, "\n  "));
    if (auto left = std::ranges::find(_allowed, true, &Allowed::isOnce); left != _allowed.end())
        throw StepsFailure("no error with {} was logged", StepsLine::Quoted(left->part));
}

void Steps::Do(StepsLine line) {
    if (Device::IsQuitting()) throw StepsFailure("the game has ended");
    auto step = std::ranges::find_if(Known(), [&](auto& known) { return line.Take(known.first); });
    if (step == Known().end()) throw StepsFailure("there is no such step");
    try {
        step->second(*this, line);
    } catch (const StepsFailure&) {
        CheckLog();  // a logged error is more likely to be the cause
        throw;
    }
    CheckLog();
    line.ExpectEnd();
}

void Steps::CheckLog() {
    for (auto& line : _log.Take()) {
        auto fits = [&](const Allowed& allowed) { return line.find(allowed.part) != std::string::npos; };
        auto allowed = std::ranges::find_if(_allowed, fits);
        if (allowed == _allowed.end()) throw StepsFailure("the log says: {}", line);
        if (allowed->isOnce) _allowed.erase(allowed);
    }
}

std::filesystem::path Steps::SavePicture(const std::string& name) const {
    std::filesystem::create_directories(_pictures);
    auto file = _pictures / (name + ".png");
    Screen::SavePicture(file);
    return file;
}

void Steps::Wait(const std::function<bool()>& isThere, float seconds) {
    for (double end = Time::RealNow() + seconds; !isThere(); EngineLoop::Next())
        if (Time::RealNow() >= end) throw StepsFailure("not within {} seconds", seconds);
}
