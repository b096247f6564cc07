#pragma once

#include "base/Define.h"
#include "engine/objects/Component.h"
#include "engine/objects/Geometry.h"

// What a screen of another shape than 9:16 shows beside the design space of 720 x 1280, or above and below it.
class LetterBox : public Component {
public:
    static constexpr int width = Define::SCREEN_WIDTH;
    static constexpr int height = Define::SCREEN_HEIGHT;

    static LetterBox* Current() { return _current.Get(); }  // of the scene that is shown, if that has one

    void InitLetterBox();
    void UpdateLetterBox();  // the screen has another size now

    bool IsLetterBox() const { return _isLetterBox; }
    bool IsHorizontal() const { return _isHorizontal; }  // bars left and right
    bool IsVertical() const { return _isVertical; }      // above and below
    float GetUIAspect() const { return _uiAspect; }      // by which free elements move outwards
    float GetLetterBoxAspect() const;

    // One bar, and the whole length with both; 0 on a screen of 9:16. Design units.
    int GetLetterBoxSize() const;
    int GetLetterBoxActiveSize() const;
    int GetLetterBoxSizeDevicePixel() const;
    static Vec2 VisibleSize();  // of all that the screen shows of the present scene, in design units

    void Fields(FieldReader& fields) override;

private:
    static bool CheckLetterBox();
    void ShowBars(const char* first, const char* second, float scale, bool isShown);

    static inline Ref<LetterBox> _current;

    float _boxHeight = 1, _uiAspect = 1;
    bool _enableVertical = false, _enableHorizontal = false;
    bool _isLetterBox = false, _isHorizontal = false, _isVertical = false;
};
