#include "engine/steps/Steps.h"

#include <sstream>

#include "base/Numbers.h"
#include "engine/EngineLoop.h"
#include "engine/Screen.h"
#include "engine/device/Device.h"
#include "engine/files/Files.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Time.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsHand.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsWorld.h"
#include "engine/web/Web.h"

namespace {

constexpr float longestWait = 30;
constexpr int mostFrames = 1'000'000, mostPixels = 8192;

template <class Condition>
void Wait(Condition isThere) {
    for (double end = Time::RealNow() + longestWait; !isThere(); EngineLoop::Next())
        if (Time::RealNow() >= end) throw StepsFailure("not within {} seconds", longestWait);
}

void WaitScene(const Steps&, StepsLine& line) {
    auto name = line.Word("the name");
    Wait([&] { return Scenes::ActiveName() == name; });
}

void WaitPopup(const Steps&, StepsLine& line) {
    auto name = line.Word("the name");
    Wait([&] { return StepsWorld::IsPopupShown(name); });
}

void WaitObject(const Steps&, StepsLine& line) {
    auto path = line.Word("the path");
    Wait([&] { return StepsWorld::IsShown(path); });
}

void Tap(const Steps&, StepsLine& line) {
    StepsHand::Tap(line.Word("the path"));
}

void Hold(const Steps&, StepsLine& line) {
    auto path = line.Word("the path");
    StepsHand::Tap(path, line.Number("the time", 1));
}

void Drag(const Steps&, StepsLine& line) {
    float x1 = line.Number("x"), y1 = line.Number("y"), x2 = line.Number("x"), y2 = line.Number("y");
    StepsHand::Drag({x1, y1}, {x2, y2}, line.Number("the time", 0.3f));
}

void Pinch(const Steps&, StepsLine& line) {
    float growth = line.Number("the growth");
    if (growth <= 0) throw StepsFailure("no fingers do that");
    StepsHand::Pinch(growth);
}

void Type(const Steps&, StepsLine& line) {
    auto path = line.Word("the path");
    StepsHand::Type(path, line.Text("the text"));
}

void Enter(const Steps&, StepsLine&) {
    StepsHand::Press(Key::Enter);
}

void Back(const Steps&, StepsLine&) {
    StepsHand::Press(Key::Back);
}

void RunFrames(const Steps&, StepsLine& line) {
    for (int left = line.Count("the number", mostFrames); left > 0; --left) EngineLoop::Next();
}

void ExpectText(const Steps&, StepsLine& line) {
    auto text = StepsWorld::TextOf(line.Word("the path"));
    if (line.Text("the text") != text) throw StepsFailure("it reads {}", StepsLine::Quoted(text));
}

void ExpectNone(const Steps&, StepsLine& line) {
    if (StepsWorld::IsShown(line.Word("the path"))) throw StepsFailure("it is there");
}

void ExpectObject(const Steps&, StepsLine& line) {
    StepsWorld::One(line.Word("the path"));
}

void SavePicture(const Steps& steps, StepsLine& line) {
    steps.SavePicture(line.Word("the name"));
}

void Resize(const Steps&, StepsLine& line) {
    int width = line.Count("the width", mostPixels), height = line.Count("the height", mostPixels);
    Screen::Resize(width, height);
    EngineLoop::Next();
}

void TellServer(const Steps& steps, StepsLine& line) {
    auto path = line.Word("the path");
    steps.TellServer(path, line.Text("the text"));
}

void PrintTree(const Steps&, StepsLine&) {
    fmt::print("{}", StepsWorld::Tree());
    std::fflush(stdout);
}

constexpr struct {
    std::string_view words;
    void (*run)(const Steps& steps, StepsLine& line);
} commands[] = {
    {"wait scene", WaitScene},
    {"wait popup", WaitPopup},
    {"wait", WaitObject},
    {"tap", Tap},
    {"hold", Hold},
    {"drag", Drag},
    {"pinch", Pinch},
    {"type", Type},
    {"enter", Enter},
    {"back", Back},
    {"run", RunFrames},
    {"expect text", ExpectText},
    {"expect no", ExpectNone},
    {"expect", ExpectObject},
    {"picture", SavePicture},
    {"size", Resize},
    {"server", TellServer},
    {"tree", PrintTree},
};

void Do(const Steps& steps, StepsLine line) {
    if (line.IsAtEnd()) return;
    if (Device::IsQuitting()) throw StepsFailure("the game has ended");
    for (auto& command : commands) {
        if (!line.Take(command.words)) continue;
        command.run(steps, line);
        return line.ExpectEnd();
    }
    throw StepsFailure("there is no such step");
}

}  // namespace

void Steps::PlayFile(const std::filesystem::path& file) {
    auto text = Files::Load(file);
    if (!text) throw StepsFailure("{} cannot be read", file.string());
    Play(*text, file.string());
}

void Steps::Play(const std::string& text, const std::string& name) {
    std::istringstream lines(text);
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        try {
            Do(*this, StepsLine(line));
        } catch (const std::exception& error) {
            auto picture = SavePicture("failed");
            throw StepsFailure("{}:{}: {}: {} (see {})", name, number, Trim(line), error.what(), picture.string());
        }
    }
}

std::filesystem::path Steps::SavePicture(const std::string& name) const {
    std::filesystem::create_directories(_pictures);
    auto file = _pictures / (name + ".png");
    Screen::SavePicture(file);
    return file;
}

void Steps::TellServer(const std::string& path, const std::string& text) const {
    auto request = Web::Post(_serverUrl + "/control/" + path, text);
    Wait([&] { return request->IsDone(); });
    if (!request->IsSuccess()) throw StepsFailure("the server refuses: {}", request->Failure());
}
