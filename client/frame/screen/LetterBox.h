#pragma once

#include "base/Define.h"
#include "engine/objects/Component.h"
#include "engine/objects/Geometry.h"

// A screen that isn't 9:16 shows more than the design space of 720 x 1280, either at the sides or above and below.
// Measures this extra area and can cover it with bars.
class LetterBox : public Component {
public:
    static constexpr int width = Define::SCREEN_WIDTH;
    static constexpr int height = Define::SCREEN_HEIGHT;

    static LetterBox* Current() { return _current.Get(); }  // the current scene's letterbox, or null if it has none

    void InitLetterBox();
    void UpdateLetterBox();  // to be called when the screen size has changed

    bool IsLetterBox() const { return _isLetterBox; }
    bool IsHorizontal() const { return _isHorizontal; }  // whether the extra area is at the left and right
    bool IsVertical() const { return _isVertical; }      // whether the extra area is above and below
    float GetUIAspect() const { return _uiAspect; }      // factor for elements that move outwards in proportion
    float GetLetterBoxAspect() const;

    // GetLetterBoxSize returns the size of one bar, and GetLetterBoxActiveSize the length of the screen including both
    // bars. Both are in design units, and 0 on a 9:16 screen.
    int GetLetterBoxSize() const;
    int GetLetterBoxActiveSize() const;
    int GetLetterBoxSizeDevicePixel() const;
    static Vec2 VisibleSize();  // the whole area that the screen shows, in design units

    void Fields(FieldReader& fields) override;

private:
    static bool CheckLetterBox();
    void ShowBars(const char* first, const char* second, float scale, bool isShown);

    static inline Ref<LetterBox> _current;

    float _boxHeight = 1, _uiAspect = 1;
    bool _enableVertical = false, _enableHorizontal = false;
    bool _isLetterBox = false, _isHorizontal = false, _isVertical = false;
};
