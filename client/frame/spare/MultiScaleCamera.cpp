#include "client/frame/spare/MultiScaleCamera.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"

void MultiScaleCamera::Fields(FieldReader& fields) {
    fields("width", desiredWidth);
    fields("height", desiredHeight);
    fields("pixelsToUnits", pixelsToUnits);
    fields("policy", scalePolicy);
}

bool MultiScaleCamera::TakesDesignShape() const {
    return scalePolicy == ScalePolicy::EXACT_FIT || scalePolicy == ScalePolicy::STRETCH;
}

void MultiScaleCamera::Set() {
    if (scalePolicy == ScalePolicy::SHOW_ALL) return;
    if (TakesDesignShape()) _aspect = desiredWidth / desiredHeight;
    Look(1);
}

void MultiScaleCamera::Set2() {
    if (scalePolicy == ScalePolicy::SHOW_ALL) return;
    const Vec2 screen = LetterBox::VisibleSize();
    const float design = desiredWidth / desiredHeight, real = screen.x / screen.y;
    if (TakesDesignShape()) _aspect = design;
    float size = desiredHeight * 0.5f / pixelsToUnits;
    if (scalePolicy == (design <= real ? ScalePolicy::FIXED_HEIGHT : ScalePolicy::FIXED_WIDTH)) size *= design / real;
    Look(scalePolicy == ScalePolicy::STRETCH ? _size : size);
}

void MultiScaleCamera::Look(float size) {
    _size = size;
    const Vec2 screen = LetterBox::VisibleSize();
    const float aspect = _aspect > 0 ? _aspect : screen.x / screen.y;
    Object().SetScale({screen.x / (2 * size * aspect), screen.y / (2 * size)});
}
