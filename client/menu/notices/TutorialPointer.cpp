#include "client/menu/notices/TutorialPointer.h"

#include <utility>

#include "client/frame/screen/LetterBox.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/UIWidget.h"

namespace {

constexpr float margin = 8;        // gap around the target, the same as between neighbouring widgets
constexpr float screenMargin = 8;  // gap between the bright area and the edge of the screen
constexpr float reach = 2000;      // half the size of the shade; enough for windows three times as wide as high
constexpr float arrowOffset = 52;  // distance from the edge of the bright area to the middle of the arrow
constexpr int framesUntilSettled = 3;

// Returns the nearest visible object with this name below `top`, or nullptr.
SceneObject* FindShown(SceneObject& top, const std::string& name) {
    std::vector<SceneObject*> open = top.Children();
    for (size_t next = 0; next < open.size(); ++next) {
        SceneObject* object = open[next];
        if (!object->IsActive()) continue;
        if (object->Name() == name) return object;
        for (auto* child : object->Children()) open.push_back(child);
    }
    return nullptr;
}

void Cover(SceneObject& object, const Rect& box) {
    object.SetPosition(box.Center());
    object.Need<UIWidget>().SetSize(box.Size());
}

}  // namespace

void TutorialPointer::Fields(FieldReader& fields) {
    fields("target", _target);
    fields("size", _size);
    fields("offset", _offset);
    fields("textAway", _textAway);
}

void TutorialPointer::Created() {
    Follow();
}

SceneObject* TutorialPointer::FindTarget() const {
    SceneObject* found = _target.empty() ? nullptr : &Scenes::Current();
    for (auto& name : _target)
        if (found) found = FindShown(*found, name);
    return found;
}

// Returns the area to keep bright. Badges and hints that stick out of the target don't count.
Rect TutorialPointer::BoxOf(SceneObject& target) const {
    const Affine toOverlay = Object().World().Inverse();
    if (_size != Vec2{}) return Rect::Around(toOverlay.Point(target.WorldPosition()) + _offset, _size);
    auto* widget = target.Get<UIWidget>();
    return widget ? (toOverlay * target.World()).Bounds(widget->Box()) : WidgetBounds(target, Object());
}

void TutorialPointer::Follow() {
    SceneObject& overlay = Object();
    SceneObject* target = FindTarget();
    const Rect box = target ? BoxOf(*target) : Rect{};

    // Show arrow and text only when the target is at rest. While a window opens and moves it, the text would jump from
    // one side of the target to the other.
    const Vec2 way = box.Center() - std::exchange(_place, box.Center());
    if (_framesAtRest < framesUntilSettled) _framesAtRest = way.Length() < 1 ? _framesAtRest + 1 : 0;
    const bool isSettled = !HasTarget() || _framesAtRest == framesUntilSettled;

    overlay.Child("Light").SetActive(!box.IsEmpty());
    overlay.Child("Arrow").SetActive(!box.IsEmpty() && isSettled);
    overlay.Child("Speech").SetActive(isSettled);
    if (box.IsEmpty()) return Dim({{}, {}});

    const Rect light =
        Rect::Around(box.Center(), box.Size() + Vec2{2 * margin, 2 * margin})
            .Intersection(Rect::Around({}, LetterBox::VisibleSize() - Vec2{2 * screenMargin, 2 * screenMargin}));
    Dim(light);
    Cover(overlay.Child("Light"), light);
    // Put arrow and text on the side with more room.
    const bool isAbove = light.Center().y < 0;
    const float rim = isAbove ? light.max.y : light.min.y, side = isAbove ? 1 : -1;
    overlay.Child("Arrow").SetPosition({light.Center().x, rim + side * arrowOffset});
    overlay.Child("Arrow").SetScale({1, side});
    overlay.Child("Speech").SetPosition({0, rim + side * _textAway});
}

void TutorialPointer::Dim(const Rect& light) {
    SceneObject& shade = Object().Child("Shade");
    Cover(shade.Child("Top"), {{-reach, light.max.y}, {reach, reach}});
    Cover(shade.Child("Bottom"), {{-reach, -reach}, {reach, light.min.y}});
    Cover(shade.Child("Left"), {{-reach, light.min.y}, {light.min.x, light.max.y}});
    Cover(shade.Child("Right"), {{light.max.x, light.min.y}, {reach, light.max.y}});
}
