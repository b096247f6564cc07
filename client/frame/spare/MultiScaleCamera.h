#pragma once

#include "base/EnumNames.h"
#include "client/frame/screen/LetterBox.h"
#include "engine/objects/Component.h"

// Shows what lies below its object as a camera would that sees so many units of height, whatever the screen's shape.
class MultiScaleCamera : public Component {
public:
    NESTED_ENUM(ScalePolicy, SHOW_ALL, EXACT_FIT, FIXED_WIDTH, FIXED_HEIGHT, NO_BORDER, STRETCH);

    float desiredWidth = 0, desiredHeight = 0, pixelsToUnits = 1;
    ScalePolicy scalePolicy = ScalePolicy::SHOW_ALL;

    void Fields(FieldReader& fields) override;
    void Set();   // two units of height
    void Set2();  // the design's height; by the policy also its width

private:
    bool TakesDesignShape() const;
    void Look(float size);  // half of the height

    float _aspect = 0;  // the screen's own until it is set
    float _size = LetterBox::height / 2.0f;
};
