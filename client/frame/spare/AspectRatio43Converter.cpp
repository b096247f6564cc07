#include "client/frame/spare/AspectRatio43Converter.h"

#include "client/frame/screen/DeviceHelpers.h"
#include "client/frame/screen/LetterBox.h"
#include "engine/objects/SceneObject.h"

void AspectRatio43Converter::SetConverter() {
    const Vec2 screen = Util::OriginalScreenSize();
    float stretch = 2 - screen.x / screen.y;
    if (stretch > 0) {
        Vec2 scale = Object().Scale(), place = Object().Position();
        float inwards = (stretch * LetterBox::height - LetterBox::height) * 0.5f;
        Object().SetScale({scale.x, scale.y * stretch});
        if (place.y != 0) Object().SetPosition({place.x, place.y + (place.y < 0 ? inwards : -inwards)});
    }
    Invoke([this] { Remove(); }, 2);
}
