#include "Hand.h"

#include "Chronicle.h"
#include "client/cards/BaseCard.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/notices/Tutorial.h"
#include "client/menu/notices/TutorialPointer.h"
#include "engine/EngineLoop.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/Time.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsHand.h"
#include "engine/steps/StepsWorld.h"
#include "engine/widgets/UILabel.h"
#include "protocol/owned/Character.h"
#include "support/Paths.h"

namespace {

constexpr int mostAttempts = 30;
constexpr int mostWaits = 8;  // each as long as a press
constexpr float longestStroke = 240;
constexpr float idlePause = 0.35f;   // the shortest time that the step "wait idle" takes
constexpr float noticePause = 0.6f;  // the main scene checks for the next notice twice a second

}  // namespace

Hand::Hand(Chronicle& chronicle) : _chronicle(chronicle), _steps(BuildPath("pictures/playing")) {}

void Hand::Wait(float seconds) {
    for (const double end = Time::RealNow() + seconds; Time::RealNow() < end;) EngineLoop::Next();
}

void Hand::Tap(Vec2 place) {
    Input::Add({.kind = InputEvent::Press, .point = place});
    EngineLoop::Next();
    Input::Add({.kind = InputEvent::Release, .point = place});
    AwaitAnswer();
}

void Hand::AwaitAnswer() {
    Wait(pressSeconds - idlePause);
    Do("wait idle");
    _chronicle.CountPurse();
}

void Hand::Press(const std::string& path) {
    for (int waits = 0; waits < mostWaits && !StepsWorld::FindTouchPoint(path); ++waits) AwaitAnswer();
    if (!StepsWorld::FindTouchPoint(path)) GiveUp(path + " cannot be pressed");
    Tap(StepsWorld::TouchPoint(path));
}

bool Hand::PressIfShown(const std::string& path) {
    if (!StepsWorld::IsShown(path)) return false;
    Press(path);
    return true;
}

void Hand::PressInBattle(const std::string& path) {
    StepsHand::TapIfFree(path);
    Wait(pressSeconds);
}

bool Hand::PressBelow(const SceneObject& object, std::string_view name) {
    for (auto* part : StepsWorld::Tappable()) {
        if ((part != &object && !part->IsBelow(object)) || (!name.empty() && !part->Name().starts_with(name))) continue;
        Tap(StepsWorld::Middle(*part));
        return true;
    }
    return false;
}

void Hand::Seek(const std::function<SceneObject*()>& find, Vec2 view) {
    for (int attempt = 0; attempt < mostAttempts; ++attempt) {
        const SceneObject* object = find();
        if (object && PressBelow(*object)) return;
        Vec2 way = object ? (view - StepsWorld::Middle(*object)) * 0.7f : Vec2{0, longestStroke};
        if (way.Length() > longestStroke) way = way * (longestStroke / way.Length());
        StepsHand::Drag(view - way * 0.5f, view + way * 0.5f, 0.6f);
        Wait(1);
    }
    GiveUp("the player cannot scroll to what they are looking for");
}

void Hand::SeekCard(int designId, Vec2 view) {
    auto find = [=]() -> SceneObject* {
        for (auto* card : PopupManager::Instance().GetTopPopup()->AllBelow<BaseCard>(false))
            if (card->GetState() && card->GetData()->_designId == designId &&
                card->Object().GetInParents<UIScrollView>())
                return &card->Object();
        return nullptr;
    };
    Seek(find, view);
}

std::string Hand::TopWindow() {
    auto* top = PopupManager::Instance().GetTopPopup();
    return top ? PopupManager::Instance().GetPopupName(*top) : "";
}

void Hand::ReturnTo(std::string_view window) {
    for (int attempt = 0; attempt < mostAttempts; ++attempt) {
        auto isThere = [&] { return TopWindow() == window || TopWindow().empty(); };
        if (TopWindow().empty()) Wait(noticePause);
        if (MsgBox::Instance().IsMsgBoxOpen())
            AnswerBox();
        else if (FollowTutorial())
            continue;
        else if (isThere())
            return;
        else
            CloseWindow();
    }
    GiveUp(fmt::format("the window \"{}\" does not close", TopWindow()));
}

void Hand::Open(std::string_view window, const std::string& button) {
    ReturnTo(window);
    if (TopWindow() == window) return;
    Press(button);
    ReturnTo(window);
    if (TopWindow() != window) GiveUp(fmt::format("{} does not open {}", button, window));
}

bool Hand::FollowTutorial() {
    if (!Tutorial::IsTutorial()) return false;
    const SceneObject& overlay = StepsWorld::One("TutorialRoot").ChildAt(0);
    ++_chronicle.tutorials[overlay.Name()];
    Wait(pressSeconds);  // time to read
    if (overlay.GetBelow<TutorialPointer>()->HasTarget() && !StepsWorld::IsShown(overlay.Name() + "/Light"))
        GiveUp(overlay.Name() + " points at nothing");

    if (!PressBelow(overlay)) GiveUp("a tutorial does not respond to a tap");
    return true;
}

// Declines whatever can be declined.
void Hand::AnswerBox() {
    SceneObject& box = *StepsWorld::One("Background/Yes").Parent()->Parent();
    const std::string text = box.Child("Msg").Need<UILabel>().Text();
    if (box.Get<MsgBoxIgnoreBackButton>()) GiveUp("an error box says: " + text);
    _chronicle.Add(_chronicle.prompts, text);
    _chronicle.closedWindows.push_back("a box");
    if (!PressIfShown("Background/Close")) Press("Background/Yes");
}

void Hand::CloseWindow() {
    const Ref<SceneObject> window = PopupManager::Instance().GetTopPopup();
    const std::string name = TopWindow();
    if (name == "StageItemUse") _chronicle.Add(_chronicle.prompts, "an item is missing");
    if (name == "NameInput") Do("type Input Wren");
    // A show only offers its button once it is over, and some shows close by themselves.
    for (int waits = 0; window && TopWindow() == name && !PressBelow(*window, name == "NameInput" ? "OK" : "Close");
         ++waits) {
        if (name == "World")  // the current world has closed, so another has to be chosen
            return Seek([] { return StepsWorld::First("ScrollView/1/AniRoot"); }, {});
        if (waits == mostWaits) GiveUp(name + " has no way out");
        auto* covered = window->FindDeep("Close");
        if (covered && covered->IsActive()) Do("back");
        AwaitAnswer();
    }
    // Windows that play an animation first take more than one press, or none.
    if (TopWindow() != name || PopupManager::Instance().GetTopPopup() != window.Get())
        _chronicle.closedWindows.push_back(name);
}

void Hand::GiveUp(std::string_view reason) {
    throw StepsFailure("{} (see {})", reason, _steps.SavePicture("failed").string());
}
