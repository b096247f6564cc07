#include "engine/steps/StepsWorld.h"

#include "engine/Screen.h"
#include "engine/drawing/Canvas.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/widgets/UILabel.h"

namespace {

using Objects = std::vector<SceneObject*>;

constexpr size_t mostNamed = 5;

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

// Those whose path ends so, in whole names.
Objects Called(std::string_view path, bool withHidden = false) {
    Objects objects = All(withHidden);
    std::string end = fmt::format("/{}", path);
    std::erase_if(objects, [&](SceneObject* object) { return !("/" + object->Path()).ends_with(end); });
    return objects;
}

std::string Paths(const Objects& objects) {
    std::string text;
    for (size_t i = 0; i < std::min(objects.size(), mostNamed); ++i) text += (i ? ", " : "") + objects[i]->Path();
    return text + (objects.size() > mostNamed ? " ..." : "");
}

Vec2 Middle(const SceneObject& object) {
    if (auto* collider = object.Get<BoxCollider>()) return object.World().Point(collider->Center());
    if (auto* widget = object.Get<UIWidget>()) return widget->WorldBounds().Center();
    return object.WorldPosition();
}

}  // namespace

bool StepsWorld::IsShown(std::string_view path) {
    return !Called(path).empty();
}

bool StepsWorld::IsPopupShown(std::string_view name) {
    // Most of them stand in a parent of their own, with a veil.
    return IsShown(fmt::format("PopupRoot/{}", name)) || IsShown(fmt::format("PopupRoot/Popup_{0}_Parent/{0}", name));
}

SceneObject& StepsWorld::One(std::string_view path) {
    Objects shown = Called(path);
    if (shown.size() == 1) return *shown[0];
    if (shown.size() > 1) throw StepsFailure("{} objects are called {}: {}", shown.size(), path, Paths(shown));
    Objects hidden = Called(path, true);
    if (hidden.empty()) throw StepsFailure("there is no {}", path);
    throw StepsFailure("{} is hidden", Paths(hidden));
}

std::string StepsWorld::TextOf(std::string_view path) {
    SceneObject& object = One(path);
    auto* label = object.GetBelow<UILabel>(false);
    if (!label) throw StepsFailure("{} has no text", object.Path());
    return label->Text();
}

Vec2 StepsWorld::FreePlace(std::string_view path) {
    SceneObject& object = One(path);
    Vec2 place = Middle(object);
    if (!Screen::Sheet().Visible().Contains(place)) throw StepsFailure("{} lies outside the screen", object.Path());

    auto* collider = HitTest::At(place);
    if (!collider) throw StepsFailure("{} takes no touches", object.Path());
    SceneObject& top = collider->Object();
    // A text is touched through its button, and a window by what it holds.
    bool isPart = !object.Get<BoxCollider>() && (object.IsBelow(top) || top.IsBelow(object));
    if (&top != &object && !isPart) throw StepsFailure("{} lies above {}", top.Path(), object.Path());
    return place;
}

std::string StepsWorld::Tree() {
    std::string text;
    for (SceneObject* object : All(false)) {
        Vec2 place = Middle(*object);
        text += fmt::format("{}  {:.0f} {:.0f}", object->Path(), place.x, place.y);
        if (auto* label = object->Get<UILabel>()) text += "  " + StepsLine::Quoted(label->Text());
        text += '\n';
    }
    return text;
}
