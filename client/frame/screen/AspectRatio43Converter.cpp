#include "client/frame/screen/AspectRatio43Converter.h"

#include "client/core/Option.h"
#include "client/frame/screen/LetterBox.h"
#include "engine/device/Device.h"
#include "engine/objects/SceneObject.h"

void AspectRatio43Converter::SetConverter() {
    float width = float(Option::GetOption(Option::OptionType::Original_Screen_Width, Device::ScreenWidth()));
    float height = float(Option::GetOption(Option::OptionType::Original_Screen_Height, Device::ScreenHeight()));
    float stretch = 2 - width / height;
    if (stretch > 0) {
        Vec2 scale = Object().Scale(), place = Object().Position();
        float inwards = (stretch * LetterBox::Height - LetterBox::Height) * 0.5f;
        Object().SetScale({scale.x, scale.y * stretch});
        if (place.y != 0) Object().SetPosition({place.x, place.y + (place.y < 0 ? inwards : -inwards)});
    }
    Invoke([this] { Remove(); }, 2);
}
