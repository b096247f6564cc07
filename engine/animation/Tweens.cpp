#include "engine/animation/Tweens.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"

template <class Self, class Value>
Self& TweenOf<Self, Value>::Begin(SceneObject& object, float duration, Value to) {
    if (Self* earlier = object.Get<Self>()) earlier->Remove();
    Self& tween = object.Add<Self>();
    tween.duration = duration;
    tween.from = Self::Get(object);
    tween.to = to;
    return tween;
}

template <class Self, class Value>
Self& TweenOf<Self, Value>::Begin(SceneObject& object, float duration, Value from, Value to) {
    Self::Set(object, from);
    return Begin(object, duration, to);
}

template <class Self, class Value>
void TweenOf<Self, Value>::Fields(FieldReader& fields) {
    Tween::Fields(fields);
    from = to = Self::Get(Object());
    fields("from", from);
    fields("to", to);
    if (IsEnabled()) Self::Set(Object(), from);  // applies from the first frame on, even during the delay
}

template class TweenOf<TweenPosition, Vec2>;
template class TweenOf<TweenRotation, Vec3>;
template class TweenOf<TweenScale, Vec2>;
template class TweenOf<TweenAlpha, float>;

Vec2 TweenPosition::Get(const SceneObject& object) {
    return object.Position();
}
void TweenPosition::Set(SceneObject& object, Vec2 position) {
    object.SetPosition(position);
}

Vec3 TweenRotation::Get(const SceneObject& object) {
    return object.Angles();
}
void TweenRotation::Set(SceneObject& object, Vec3 angles) {
    object.SetAngles(angles);
}

Vec2 TweenScale::Get(const SceneObject& object) {
    return object.Scale();
}
void TweenScale::Set(SceneObject& object, Vec2 scale) {
    object.SetScale(scale);
}

float TweenAlpha::Get(const SceneObject& object) {
    if (auto* panel = object.Get<UIPanel>()) return panel->Alpha();
    auto* widget = object.Get<UIWidget>();
    return widget ? widget->Alpha() : 1;
}
void TweenAlpha::Set(SceneObject& object, float alpha) {
    alpha = std::clamp(alpha, 0.0f, 1.0f);  // easing may overshoot
    if (auto* panel = object.Get<UIPanel>())
        panel->SetAlpha(alpha);
    else if (auto* widget = object.Get<UIWidget>())
        widget->SetAlpha(alpha);
}
