#include "Claims.h"

#include "Chronicle.h"
#include "Hand.h"
#include "base/time/GameClock.h"
#include "client/player/Global.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/SceneObject.h"
#include "engine/steps/StepsWorld.h"
#include "engine/widgets/UILabel.h"

namespace {

constexpr double sulkMinutes = 15;
constexpr int idleMinutesWorthATap = 30, mostAtOnce = 10;

bool IsMarked(const SceneObject& tab) {
    return std::ranges::any_of(tab.Children(),
                               [](auto* part) { return part->IsActive() && part->Name().ends_with("New"); });
}

// Any other window was opened by a banner's link, and opening it once is enough.
bool IsReward(std::string_view window) {
    return window.starts_with("MailGet") || window.starts_with("CollectionFunction");
}

// Some objects are only the visible part of a button, so their parent has to be pressed.
SceneObject* PartToPress(SceneObject& shown) {
    return shown.GetBelow<BoxCollider>(false) ? &shown : shown.Parent();
}

}  // namespace

void Claims::TakeAll() {
    Visit("Grid/Event", &Claims::TakeEvents);
    Visit("Grid/SpecialEvent", &Claims::TakeEvents);
    Visit("Grid/SpecialMission", &Claims::TakePasses);
    if (StepsWorld::IsShown("TopUI/Menu/New") && _chronicle.Minutes() >= _ignoredUntil["TopUI/Menu/New"]) {
        const std::pair<std::string, Errand> entries[] = {{"Grid/Achievment", &Claims::TakeAchievements},
                                                          {"Grid/BookCharacter", &Claims::TakeBook},
                                                          {"Grid/Collection", &Claims::TakeCollections}};
        for (auto& [entry, errand] : entries) {
            if (!StepsWorld::IsShown("TopUI/Menu/New")) break;
            if (!StepsWorld::IsShown("MenuClose")) _hand.Press("TopUI/Menu");
            Visit(entry, errand);
        }
        if (StepsWorld::IsShown("MenuClose")) _hand.Press("MenuClose");
        if (StepsWorld::IsShown("TopUI/Menu/New")) _ignoredUntil["TopUI/Menu/New"] = _chronicle.Minutes() + sulkMinutes;
    }
    Visit("TopUI/Mail", &Claims::TakeMail);
    TakeIdleGold();
}

void Claims::Visit(const std::string& button, Errand errand) {
    const std::string mark = button + "/New";
    if (!StepsWorld::IsShown(mark) || _chronicle.Minutes() < _ignoredUntil[mark]) return;
    _hand.Press(button);
    if (!(this->*errand)()) {
        _chronicle.Tell("finds nothing behind " + mark);
        _ignoredUntil[mark] = _chronicle.Minutes() + sulkMinutes;
    }
    _hand.ReturnTo();
}

// Presses these buttons in the open window for as long as they show and bring a reward.
bool Claims::Take(Buttons buttons) {
    const std::string window = Hand::TopWindow();
    int taken = 0;
    for (auto button : buttons)
        for (; taken < mostAtOnce && StepsWorld::IsShown(button); ++taken) {
            _hand.Seek([&] { return PartToPress(*StepsWorld::First(button)); }, {0, -200});
            const bool hasBrought = IsReward(Hand::TopWindow());
            if (Hand::TopWindow() == window) break;
            _hand.ReturnTo(window);
            if (!hasBrought) break;
        }
    return taken > 0;
}

bool Claims::TakeFromTabs(const std::string& tabs, Buttons buttons) {
    bool hasTaken = Take(buttons);
    if (!StepsWorld::IsShown(tabs)) return hasTaken;
    const Vec2 view = StepsWorld::Middle(StepsWorld::One(tabs));  // read now, because scrolling moves the tabs
    std::vector<std::string> names;
    for (auto* tab : StepsWorld::One(tabs).Children())
        if (tab->IsActive()) names.push_back(tab->GetBelow<UILabel>(false)->Text());
    _chronicle.Meet(Hand::TopWindow(), names);
    for (size_t i = 0; StepsWorld::IsShown(tabs) && i < StepsWorld::One(tabs).ChildCount(); ++i) {
        const Ref<SceneObject> tab = StepsWorld::One(tabs).ChildAt(i);
        if (!IsMarked(*tab)) continue;
        if (tab->Child("Off").IsActive()) _hand.Seek([&] { return tab.Get(); }, view);
        hasTaken |= Take(buttons);
    }
    return hasTaken;
}

void Claims::TakeIdleGold() {
    if (Global::Instance().GetLoginGoldConnectTime(Util::GetCurrentTime()) < idleMinutesWorthATap) return;
    if (!_hand.PressIfShown("AutoRewardBtn")) return;
    _hand.Press("Buttons/Yes");
    _hand.ReturnTo();
}
