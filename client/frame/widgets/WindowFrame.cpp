#include "client/frame/widgets/WindowFrame.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIWidget.h"

void WindowFrame::Fields(FieldReader& fields) {
    fields("size", _size);
}

void WindowFrame::SetSize(Vec2 size) {
    _size = size;
    const float right = size.x / 2, top = size.y / 2;
    const Vec2 pin{right - 78, top - 23};
    const std::pair<const char*, Vec2> places[] = {
        {"PinLeft", {-pin.x, pin.y}}, {"PinRight", pin},       {"ThreadLeft", {-pin.x, pin.y}},  {"ThreadRight", pin},
        {"Ribbon", {0, top - 8}},     {"Title", {0, top - 3}}, {"Close", {right - 24, top - 22}}};
    for (auto& [name, place] : places) Object().Child(name).SetPosition(place);

    const float ribbon = std::min(size.x - 180, 480.0f);
    Object().Child("Back").Need<UIWidget>().SetSize(size);
    Object().Child("Ribbon").Need<UIWidget>().SetWidth(ribbon);
    Object().Child("Title").Need<UIWidget>().SetWidth(ribbon - 108);
}
