#include "engine/steps/EngineSteps.h"

#include "engine/EngineLoop.h"
#include "engine/Screen.h"
#include "engine/controls/UIButton.h"
#include "engine/device/Audio.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/Steps.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsHand.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsMonkey.h"
#include "engine/steps/StepsNumbers.h"
#include "engine/steps/StepsSkim.h"
#include "engine/steps/StepsText.h"
#include "engine/steps/StepsTidy.h"
#include "engine/steps/StepsWorld.h"

namespace {

constexpr int maxFrames = 1'000'000, maxPixels = 8192;

// Reads a path, or the word "text" and the text of a label.
std::string Target(StepsLine& line) {
    return line.Take("text") ? StepsWorld::ByText(line.Word("the text")) : line.Word("the path");
}

void Wait(StepsLine& line, const std::function<bool()>& isThere) {
    Steps::Wait(isThere, line.Number("the time", Steps::maxWait));
}

void Run(int frames) {
    while (frames-- > 0) EngineLoop::Next();
}

void WaitScene(Steps&, StepsLine& line) {
    auto name = line.Word("the name");
    Wait(line, [&] { return Scenes::ActiveName() == name; });
}

void WaitPopup(Steps&, StepsLine& line) {
    auto name = line.Word("the name");
    Wait(line, [&] { return StepsWorld::IsPopupShown(name); });
}

void WaitMusic(Steps&, StepsLine& line) {
    auto name = line.Word("the name");
    Wait(line, [&] { return Audio::PlayingMusic() == name; });
}

void WaitSound(Steps&, StepsLine& line) {
    auto name = line.Word("the name");
    Wait(line, [&] { return Audio::TakePlayed(name); });
}

void WaitNone(Steps&, StepsLine& line) {
    auto path = Target(line);
    const float seconds = line.Number("the time", Steps::maxWait);
    try {
        Steps::Wait([&] { return !StepsWorld::IsShown(path); }, seconds);
    } catch (const StepsFailure& failure) {
        throw StepsFailure("{}: {} is there", failure.what(), StepsWorld::First(path)->Path());
    }
}

// Returns a pattern for all that a label shows: the text itself or, if `isPart` is true, anything that contains it.
std::string WholeText(bool isPart, std::string text) {
    return isPart ? '*' + std::move(text) + '*' : text;
}

void WaitText(Steps&, StepsLine& line) {
    auto path = line.Word("the path");
    const bool isPart = line.Take("has");
    auto text = WholeText(isPart, line.Word("the text"));
    try {
        Wait(line, [&] { return StepsWorld::IsShown(path) && StepsText::Reads(StepsWorld::TextOf(path), text); });
    } catch (const StepsFailure& failure) {
        if (StepsSkim::isOn) return;
        throw StepsFailure("{}: it reads {}", failure.what(), StepsLine::Quoted(StepsWorld::TextOf(path)));
    }
}

void WaitObject(Steps&, StepsLine& line) {
    auto path = line.Word("the path");
    Wait(line, [&] { return StepsWorld::IsShown(path); });
}

void RunFrames(Steps&, StepsLine& line) {
    const int count = line.Count("the number", maxFrames);
    Run(line.Take("seconds") || line.Take("second") ? count * EngineLoop::fixedFrameRate : count);
}

void Tap(Steps&, StepsLine& line) {
    StepsHand::Tap(Target(line));
}

void TapIfThere(Steps&, StepsLine& line) {
    if (auto path = Target(line); StepsWorld::IsShown(path)) StepsHand::Tap(path);
}

void KeepTapping(Steps&, StepsLine& line) {
    std::vector<std::string> paths;
    while (!line.Take("until")) paths.push_back(Target(line));
    auto goal = Target(line);
    Wait(line, [&] {
        for (auto& path : paths)
            if (!StepsWorld::IsShown(goal)) StepsHand::TapIfFree(path);
        if (!StepsWorld::IsShown(goal)) Run(EngineLoop::fixedFrameRate / 2);
        return StepsWorld::IsShown(goal);
    });
}

void Hold(Steps&, StepsLine& line) {
    auto path = Target(line);
    StepsHand::Tap(path, line.Number("the time", 1));
}

void Drag(Steps&, StepsLine& line) {
    if (line.IsAtNumber()) {
        float x1 = line.Number("x"), y1 = line.Number("y"), x2 = line.Number("x"), y2 = line.Number("y");
        return StepsHand::Drag({x1, y1}, {x2, y2}, line.Number("the time", 0.3f));
    }
    auto from = Target(line);
    if (!line.Take("to")) throw StepsFailure("the word \"to\" is missing");
    auto to = Target(line);
    StepsHand::Carry(from, to);
}

void Scroll(Steps&, StepsLine& line) {
    std::string list;
    if (!line.Take("to")) {
        list = line.Word("the list");
        if (!line.Take("to")) throw StepsFailure("the word \"to\" is missing");
    }
    auto path = Target(line);
    StepsHand::Scroll(StepsWorld::One(list.empty() ? path : list), path);
}

void Pinch(Steps&, StepsLine& line) {
    float growth = line.Number("the growth");
    if (growth <= 0) throw StepsFailure("the growth must be above 0");
    StepsHand::Pinch(growth);
}

void Type(Steps&, StepsLine& line) {
    auto path = line.Word("the path");
    StepsHand::Type(path, line.Text("the text"));
}

void Enter(Steps&, StepsLine&) {
    StepsHand::Press(Key::Enter);
}

void Back(Steps&, StepsLine&) {
    StepsHand::Press(Key::Back);
}

void ExpectText(Steps&, StepsLine& line) {
    auto text = StepsWorld::TextOf(line.Word("the path"));
    const bool isPart = line.Take("has");
    auto expected = WholeText(isPart, line.Text("the text"));
    if (!StepsSkim::isOn && !StepsText::Reads(text, expected))
        throw StepsFailure("it reads {}", StepsLine::Quoted(text));
}

void ExpectNone(Steps&, StepsLine& line) {
    if (auto* shown = StepsWorld::First(Target(line))) throw StepsFailure("{} is there", shown->Path());
}

void ExpectObject(Steps&, StepsLine& line) {
    StepsWorld::One(line.Word("the path"));
}

template <bool isOn>
void ExpectButton(Steps&, StepsLine& line) {
    auto* button = StepsWorld::One(line.Word("the path")).Get<UIButton>();
    if (!button) throw StepsFailure("it is not a button");
    if (button->IsEnabled() != isOn) throw StepsFailure("it is {}", isOn ? "off" : "on");
}

void ExpectTidy(Steps&, StepsLine&) {
    if (auto faults = StepsTidy::Faults(); !faults.empty()) throw StepsFailure("\n  {}\n", fmt::join(faults, "\n  "));
}

template <bool isOnce>
void AllowError(Steps& steps, StepsLine& line) {
    steps.AllowError(line.Text("the text"), isOnce);
}

void SavePicture(Steps& steps, StepsLine& line) {
    const auto name = line.Word("the name");
    steps.SavePicture(name);
    if (!StepsSkim::isOn) return ExpectTidy(steps, line);
    // A fault may stay visible behind several windows, so report it only once.
    auto isKnown = [](auto& fault) {
        return std::ranges::any_of(StepsSkim::untidy, [&](auto& known) { return known.ends_with(": " + fault); });
    };
    for (auto& fault : StepsTidy::Faults())
        if (!isKnown(fault)) StepsSkim::untidy.push_back(name + ": " + fault);
}

void PrintTree(Steps&, StepsLine& line) {
    fmt::print("{}", StepsWorld::Tree(line.IsAtEnd() ? nullptr : &StepsWorld::One(line.Word("the path"))));
    std::fflush(stdout);
}

void Resize(Steps&, StepsLine& line) {
    int width = line.Count("the width", maxPixels), height = line.Count("the height", maxPixels);
    Screen::Resize(width, height);
    EngineLoop::Next();
}

constexpr NamedStep steps[] = {
    {"wait scene", WaitScene},
    {"wait popup", WaitPopup},
    {"wait music", WaitMusic},
    {"wait sound", WaitSound},
    {"wait no", WaitNone},
    {"wait text", WaitText},
    {"wait number", StepsNumbers::WaitForChange},
    {"note number", StepsNumbers::Note},
    {"wait", WaitObject},
    {"run", RunFrames},
    {"tap", Tap},
    {"tap if", TapIfThere},
    {"keep tapping", KeepTapping},
    {"hold", Hold},
    {"drag", Drag},
    {"scroll", Scroll},
    {"pinch", Pinch},
    {"type", Type},
    {"write", [](Steps&, StepsLine& line) { StepsHand::Write(line.Text("the text")); }},
    {"enter", Enter},
    {"back", Back},
    {"monkey", PlayMonkey},
    {"expect", ExpectObject},
    {"expect no", ExpectNone},
    {"expect text", ExpectText},
    {"expect on", ExpectButton<true>},
    {"expect off", ExpectButton<false>},
    {"expect tidy", ExpectTidy},
    {"allow error", AllowError<true>},
    {"allow errors", AllowError<false>},
    {"picture", SavePicture},
    {"look", [](Steps&, StepsLine&) { Screen::Render(); }},
    {"tree", PrintTree},
    {"size", Resize},
};

}  // namespace

std::span<const NamedStep> EngineSteps() {
    return steps;
}
