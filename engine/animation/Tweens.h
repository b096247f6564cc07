#pragma once

#include "engine/animation/Tween.h"

// A tween between two values. What a template does not give of them is what the object has.
template <class Self, class Value>
class TweenOf : public Tween {
public:
    Value from{}, to{};

    // Starts a tween, in place of an earlier one of this kind: from what the object has now, or from a value that the
    // object takes at once.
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

// Blends each axis by itself: from 0 to 720 is two whole turns.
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

// Of the object's panel or, without one, its widget.
class TweenAlpha : public TweenOf<TweenAlpha, float> {
public:
    static float Get(const SceneObject& object);
    static void Set(SceneObject& object, float alpha);
};
