#include "engine/animation/ClipProperty.h"

#include "engine/animation/Tweens.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"

namespace {

ClipValue Value(float number) {
    return {{number}, {}};
}
ClipValue Value(bool isOn) {
    return {{isOn ? 1.0f : 0.0f}, {}};
}
ClipValue Value(Vec2 v) {
    return {{v.x, v.y}, {}};
}
ClipValue Value(Vec3 v) {
    return {{v.x, v.y, v.z}, {}};
}
ClipValue Value(const Color& color) {
    return {{color.r, color.g, color.b}, {}};
}
ClipValue Value(const std::string& text) {
    return {{}, text};
}

template <class T>
ClipValue Parse(FieldReader& fields, const char* name) {
    T value{};
    fields(name, value);
    return Value(value);
}

// Reads a property of a component. Returns false if the object has no such component.
template <class T, class Read>
bool ReadOf(const SceneObject& object, ClipValue& value, Read&& read) {
    T* component = object.Get<T>();
    if (component) value = Value(read(*component));
    return component;
}

using Object = SceneObject;
using In = const ClipValue;
using Out = ClipValue;

const ClipProperty properties[] = {
    {"at", ClipProperty::Added, Parse<Vec2>,  //
     [](const Object& object, Out& value) { return value = Value(object.Position()), true; },
     [](Object& object, In& value) { object.SetPosition({value.numbers[0], value.numbers[1]}); }},
    {"angle", ClipProperty::Added, Parse<float>,
     [](const Object& object, Out& value) { return value = Value(object.Angles().z), true; },
     [](Object& object, In& value) { object.SetAngles({object.Angles().x, object.Angles().y, value.numbers[0]}); }},
    {"turn", ClipProperty::Added, Parse<Vec3>,
     [](const Object& object, Out& value) { return value = Value(object.Angles()), true; },
     [](Object& object, In& value) { object.SetAngles({value.numbers[0], value.numbers[1], value.numbers[2]}); }},
    {"scale", ClipProperty::Multiplied, Parse<Vec2>,
     [](const Object& object, Out& value) { return value = Value(object.Scale()), true; },
     [](Object& object, In& value) { object.SetScale(Vec2{value.numbers[0], value.numbers[1]}); }},
    {"active", ClipProperty::Jumping, Parse<bool>,
     [](const Object& object, Out& value) { return value = Value(object.IsActiveSelf()), true; },
     [](Object& object, In& value) { object.SetActive(value.numbers[0] != 0); }},
    {"alpha", ClipProperty::Multiplied, Parse<float>,
     [](const Object& object, Out& value) {
         value = Value(TweenAlpha::Get(object));
         return object.Get<UIPanel>() || object.Get<UIWidget>();
     },
     [](Object& object, In& value) { TweenAlpha::Set(object, value.numbers[0]); }},
    {"color", ClipProperty::Replacing, Parse<Color>,
     [](const Object& object, Out& value) {
         return ReadOf<UIWidget>(object, value, [](auto& widget) { return widget.Tint(); });
     },
     [](Object& object, In& value) {
         auto* widget = object.Get<UIWidget>();
         if (widget) widget->SetColor({value.numbers[0], value.numbers[1], value.numbers[2], widget->Alpha()});
     }},
    {"size", ClipProperty::Replacing, Parse<Vec2>,
     [](const Object& object, Out& value) {
         return ReadOf<UIWidget>(object, value, [](auto& widget) { return widget.Size(); });
     },
     [](Object& object, In& value) {
         if (auto* widget = object.Get<UIWidget>()) widget->SetSize({value.numbers[0], value.numbers[1]});
     }},
    {"sprite", ClipProperty::Jumping, Parse<std::string>,
     [](const Object& object, Out& value) {
         return ReadOf<UISprite>(object, value, [](auto& sprite) { return sprite.SpriteName(); });
     },
     [](Object& object, In& value) {
         if (auto* sprite = object.Get<UISprite>()) sprite->SetSprite(value.text);
     }},
    {"fill", ClipProperty::Replacing, Parse<float>,
     [](const Object& object, Out& value) {
         return ReadOf<UISprite>(object, value, [](auto& sprite) { return sprite.FillAmount(); });
     },
     [](Object& object, In& value) {
         if (auto* sprite = object.Get<UISprite>()) sprite->SetFillAmount(value.numbers[0]);
     }},
};

}  // namespace

std::span<const ClipProperty> ClipProperty::All() {
    return properties;
}

ClipValue ClipProperty::Combine(const ClipValue& key, const ClipValue& original) const {
    ClipValue value = key;
    for (size_t i = 0; i < value.numbers.size(); ++i) {
        if (rule == Added) value.numbers[i] += original.numbers[i];
        if (rule == Multiplied) value.numbers[i] *= original.numbers[i];
    }
    return value;
}
