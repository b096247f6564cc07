#pragma once

#include "engine/animation/Tween.h"

// A tween between two values. A value that the template doesn't give is taken from the object.
template <class Self, class Value>
class TweenOf : public Tween {
public:
    Value from{}, to{};

    // Starts a tween and replaces an earlier one of the same type. The tween begins at the object's current value or at
    // `from`, which the object then gets at once.
    static Self& Begin(SceneObject& object, float duration, Value to);
    static Self& Begin(SceneObject& object, float duration, Value from, Value to);

    void Fields(FieldReader& fields) override;

protected:
    void OnUpdate(float factor, bool) override { Self::Set(Object(), Mix(from, to, factor)); }
};

class TweenPosition : public TweenOf<TweenPosition, Vec2> {
public:
    static Vec2 Get(const SceneObject& object);
    static void Set(SceneObject& object, Vec2 position);
};

// Blends each axis separately: from 0 to 720 makes two full turns.
class TweenRotation : public TweenOf<TweenRotation, Vec3> {
public:
    static Vec3 Get(const SceneObject& object);
    static void Set(SceneObject& object, Vec3 angles);
};

class TweenScale : public TweenOf<TweenScale, Vec2> {
public:
    static Vec2 Get(const SceneObject& object);
    static void Set(SceneObject& object, Vec2 scale);
};

// Changes the alpha of the object's panel or, without one, of its widget.
class TweenAlpha : public TweenOf<TweenAlpha, float> {
public:
    static float Get(const SceneObject& object);
    static void Set(SceneObject& object, float alpha);
};
