#pragma once

#include "base/EnumNames.h"
#include "client/frame/screen/LetterBox.h"
#include "engine/objects/Component.h"

// Scales its object as a camera that shows a given height in units would. Does nothing with the policy SHOW_ALL.
class MultiScaleCamera : public Component {
public:
    NESTED_ENUM(ScalePolicy, SHOW_ALL, EXACT_FIT, FIXED_WIDTH, FIXED_HEIGHT, NO_BORDER, STRETCH);

    float desiredWidth = 0, desiredHeight = 0, pixelsToUnits = 1;
    ScalePolicy scalePolicy = ScalePolicy::SHOW_ALL;

    void Fields(FieldReader& fields) override;
    void Set();   // makes a height of two units visible
    void Set2();  // makes the design's height or width visible, depending on the policy

private:
    bool TakesDesignShape() const;
    void Look(float size);  // `size` is half the visible height

    float _aspect = 0;  // 0: the screen's aspect ratio
    float _size = LetterBox::height / 2.0f;
};
