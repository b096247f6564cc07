#include "engine/input/BoxCollider.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/UIWidget.h"

void BoxCollider::Fields(FieldReader& fields) {
    // The attribute is called "box", because a widget in the same element already has a "size".
    _hasSize = fields.Text("box");
    _hasCenter = fields.Text("boxCenter");
    fields("box", _size);
    fields("boxCenter", _center);
    fields("trigger", isTrigger);
}

Rect BoxCollider::Box() const {
    Vec2 size = _size, center = _center;
    if (auto* widget = _hasSize && _hasCenter ? nullptr : Object().Get<UIWidget>()) {
        Rect box = widget->Box();
        if (!_hasCenter) center = box.Center();
        if (!_hasSize) size = {std::max(box.Size().x, fingerSize), std::max(box.Size().y, fingerSize)};
    }
    return Rect::Around(center, size);
}

Rect BoxCollider::WorldBounds() const {
    return Object().World().Bounds(Box());
}

bool BoxCollider::Covers(Vec2 worldPoint) const {
    return Box().Contains(Object().World().Inverse().Point(worldPoint));
}

std::vector<BoxCollider*> BoxCollider::OverlappedTriggers() const {
    auto found = Scenes::Current().AllBelow<BoxCollider>(false);
    std::erase_if(found, [&](auto* other) {
        return other == this || !other->isTrigger || !other->IsEnabled() || !Overlaps(*other);
    });
    return found;
}
