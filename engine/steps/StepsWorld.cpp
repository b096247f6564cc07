#include "engine/steps/StepsWorld.h"

#include "base/numbers/Numbers.h"
#include "engine/Screen.h"
#include "engine/drawing/Canvas.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsText.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"

namespace {

using Objects = std::vector<SceneObject*>;

constexpr size_t maxListed = 5;
constexpr std::string_view textMark = "text ", anyNames = "**/";

void CollectBelow(const SceneObject& parent, bool withHidden, Objects& found) {
    for (SceneObject* child : parent.Children()) {
        if (!withHidden && !child->IsActive()) continue;
        found.push_back(child);
        CollectBelow(*child, withHidden, found);
    }
}

Objects All(bool withHidden) {
    Objects all;
    CollectBelow(Scenes::Current(), withHidden, all);
    CollectBelow(Scenes::Kept(), withHidden, all);
    return all;
}

// For "Card", keeps the objects with that name; for "Card#3", only the third of them.
void KeepNamed(Objects& objects, std::string_view name) {
    const size_t mark = name.rfind('#');
    auto position = mark == name.npos ? std::nullopt : TryParseNumber<int>(name.substr(mark + 1));
    if (position) name = name.substr(0, mark);
    std::erase_if(objects, [&](SceneObject* object) { return object->Name() != name; });
    if (position)
        objects = *position >= 1 && *position <= std::ssize(objects) ? Objects{objects[*position - 1]} : Objects{};
}

// Returns the objects whose path ends with `path`, by whole names.
Objects FindByPath(std::string_view path, bool withHidden = false) {
    const Objects all = All(withHidden);
    Objects objects = all;
    if (path.starts_with(textMark)) {
        std::erase_if(objects, [&](SceneObject* object) {
            auto* label = object->Get<UILabel>();
            return !label || !StepsText::Reads(label->Text(), path.substr(textMark.size()));
        });
        return objects;
    }
    for (;;) {
        const size_t slash = path.find('/');
        KeepNamed(objects, path.substr(0, slash));
        if (slash == path.npos || objects.empty()) return objects;
        path.remove_prefix(slash + 1);
        const bool isDeep = path.starts_with(anyNames);
        if (isDeep) path.remove_prefix(anyNames.size());

        const Objects parents = std::exchange(objects, all);
        std::erase_if(objects, [&](SceneObject* object) {
            return std::ranges::none_of(parents, [&](SceneObject* parent) {
                return isDeep ? object != parent && object->IsBelow(*parent) : object->Parent() == parent;
            });
        });
    }
}

std::string Paths(const Objects& objects) {
    std::string text;
    for (size_t i = 0; i < std::min(objects.size(), maxListed); ++i) text += (i ? ", " : "") + objects[i]->Path();
    return text + (objects.size() > maxListed ? " ..." : "");
}

bool IsScrolledAway(const SceneObject& object) {
    auto* panel = object.GetInParents<UIPanel>();
    return panel && !panel->WorldClip().Contains(StepsWorld::Middle(object));
}

// Returns what keeps a finger from touching the object, or "" if nothing does.
std::string Obstacle(const SceneObject& object) {
    Vec2 place = StepsWorld::Middle(object);
    if (!Screen::MainCanvas().Visible().Contains(place)) return object.Path() + " lies outside the screen";
    if (IsScrolledAway(object)) return object.Path() + " is scrolled out of view";

    auto* collider = HitTest::At(place);
    if (!collider) return object.Path() + " takes no touches";
    SceneObject& top = collider->Object();
    // A label can be touched through the button that it is on or beside, and a window through its contents.
    const bool isBeside = object.Get<UILabel>() && top.Parent() == object.Parent();
    const bool isPart = !object.Get<BoxCollider>() && (object.IsBelow(top) || top.IsBelow(object) || isBeside);
    return &top == &object || isPart ? "" : fmt::format("{} lies above {}", top.Path(), object.Path());
}

bool IsTappable(const SceneObject& object, const HitTest::Stack& stack) {
    if (!object.Get<BoxCollider>()) return false;
    const Vec2 place = StepsWorld::Middle(object);
    auto* top = Screen::MainCanvas().Visible().Contains(place) ? HitTest::At(place, stack) : nullptr;
    return top && &top->Object() == &object;
}

}  // namespace

std::string StepsWorld::ByText(std::string_view text) {
    return fmt::format("{}{}", textMark, text);
}

bool StepsWorld::IsShown(std::string_view path) {
    return !FindByPath(path).empty();
}

bool StepsWorld::IsPopupShown(std::string_view name) {
    // Most popups have a parent of their own, which also darkens the screen behind them.
    return IsShown(fmt::format("PopupRoot/{}", name)) || IsShown(fmt::format("PopupRoot/Popup_{0}_Parent/{0}", name));
}

SceneObject& StepsWorld::One(std::string_view path) {
    Objects shown = FindByPath(path);
    if (shown.size() == 1) return *shown[0];
    if (path.starts_with(textMark) && !shown.empty()) {
        // The same text may also appear on a window behind.
        auto free = std::ranges::find_if(shown, [](SceneObject* label) { return Obstacle(*label).empty(); });
        return free == shown.end() ? *shown.back() : **free;
    }
    if (shown.size() > 1) throw StepsFailure("{} objects are called {}: {}", shown.size(), path, Paths(shown));
    Objects hidden = FindByPath(path, true);
    if (hidden.empty()) throw StepsFailure("there is no {}", path);
    throw StepsFailure("{} is hidden", Paths(hidden));
}

SceneObject* StepsWorld::First(std::string_view path) {
    const Objects shown = FindByPath(path);
    return shown.empty() ? nullptr : shown.front();
}

std::string StepsWorld::TextOf(std::string_view path) {
    SceneObject& object = One(path);
    auto* label = object.GetBelow<UILabel>(false);
    if (!label) throw StepsFailure("{} has no text", object.Path());
    return label->Text();
}

Vec2 StepsWorld::TouchPoint(std::string_view path) {
    SceneObject& object = One(path);
    if (auto obstacle = Obstacle(object); !obstacle.empty()) throw StepsFailure("{}", obstacle);
    return Middle(object);
}

bool StepsWorld::IsScrolledAway(std::string_view path) {
    return ::IsScrolledAway(One(path));
}

std::optional<Vec2> StepsWorld::FindTouchPoint(std::string_view path) try {
    return TouchPoint(path);
} catch (const StepsFailure&) {
    return std::nullopt;
}

Vec2 StepsWorld::Middle(const SceneObject& object) {
    if (auto* collider = object.Get<BoxCollider>()) return object.World().Point(collider->Center());
    if (auto* widget = object.Get<UIWidget>()) return widget->WorldBounds().Center();
    return object.WorldPosition();
}

std::vector<SceneObject*> StepsWorld::Tappable() {
    Objects objects = All(false);
    const auto stack = HitTest::Stacked();
    std::erase_if(objects, [&](SceneObject* object) { return !IsTappable(*object, stack); });
    return objects;
}

std::string StepsWorld::Tree(const SceneObject* top) {
    std::string text;
    const auto stack = HitTest::Stacked();
    for (SceneObject* object : All(false)) {
        if (top && !object->IsBelow(*top)) continue;
        Vec2 place = Middle(*object);
        text += fmt::format("{}{}  {:.0f} {:.0f}", IsTappable(*object, stack) ? "* " : "", object->Path(), place.x,
                            place.y);
        if (auto* widget = object->Get<UIWidget>()) text += fmt::format("  {}x{}", widget->Width(), widget->Height());
        if (auto* label = object->Get<UILabel>()) text += "  " + StepsLine::Quoted(label->Text());
        text += '\n';
    }
    return text;
}
