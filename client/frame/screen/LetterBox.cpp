#include "client/frame/screen/LetterBox.h"

#include "client/frame/screen/DeviceHelpers.h"
#include "engine/device/Device.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIWidget.h"

namespace {

constexpr float designRatio = float(LetterBox::width) / LetterBox::height;

// The shape of the screen. Keep the order of these single-precision operations: another order rounds differently and
// can shift things by a pixel.
struct ScreenShape {
    Vec2 pixels = Util::OriginalScreenSize();
    float ratio = pixels.x / pixels.y;
    bool isTall = ratio < designRatio;
    // In design units, along the side that is too long for 9:16: `length` is the whole side, `bar` the size of one bar.
    int length = int(std::nearbyint(isTall ? LetterBox::width / ratio : ratio * LetterBox::height));
    int bar = (length - (isTall ? LetterBox::height : LetterBox::width)) / 2;
};

}  // namespace

void LetterBox::Fields(FieldReader& fields) {
    fields("vertical", _enableVertical);
    fields("horizontal", _enableHorizontal);
}

void LetterBox::InitLetterBox() {
    _current = this;
    _boxHeight = Object().Child("Top").Need<UIWidget>().Size().y;
    UpdateLetterBox();
}

// A 16:9 window counts as a very wide screen, not as a phone held sideways.
bool LetterBox::CheckLetterBox() {
    return Device::ScreenWidth() * 16 != Device::ScreenHeight() * 9;
}

void LetterBox::UpdateLetterBox() {
    for (auto* bar : Object().Children()) bar->SetActive(false);
    _isLetterBox = CheckLetterBox();
    ScreenShape screen;
    _isVertical = _isLetterBox && screen.isTall;
    _isHorizontal = _isLetterBox && !screen.isTall;
    _uiAspect = 1;
    if (!_isLetterBox) return;

    // The bars overlap the design space a little.
    float scale = float(screen.length - (screen.isTall ? height : width)) * 0.5f / _boxHeight + 0.1f;
    if (_isVertical) {
        ShowBars("Top", "Bottom", scale, _enableVertical);
        _uiAspect = float(screen.length - screen.bar) / float(height - screen.bar);
    } else {
        ShowBars("Left", "Right", scale, _enableHorizontal);
        _uiAspect = screen.ratio / designRatio;
    }
}

void LetterBox::ShowBars(const char* first, const char* second, float scale, bool isShown) {
    for (auto name : {first, second}) {
        SceneObject& bar = Object().Child(name);
        bar.SetScale(scale);
        bar.SetActive(isShown);
    }
}

float LetterBox::GetLetterBoxAspect() const {
    ScreenShape screen;
    return screen.isTall ? 1 : screen.ratio / designRatio;
}

int LetterBox::GetLetterBoxSize() const {
    return _isLetterBox ? ScreenShape().bar : 0;
}

int LetterBox::GetLetterBoxActiveSize() const {
    return _isLetterBox ? ScreenShape().length : 0;
}

Vec2 LetterBox::VisibleSize() {
    Vec2 size{width, height};
    auto* letterBox = Current();
    if (letterBox && letterBox->IsLetterBox())
        (letterBox->IsVertical() ? size.y : size.x) = float(letterBox->GetLetterBoxActiveSize());
    return size;
}

int LetterBox::GetLetterBoxSizeDevicePixel() const {
    if (!_isLetterBox) return 0;
    ScreenShape screen;
    return int(float(screen.bar) / float(screen.length) * (screen.isTall ? screen.pixels.y : screen.pixels.x));
}
