#include "engine/controls/UIScrollBar.h"

#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIWidget.h"

void UIScrollBar::Show(float start, float shown, float whole) {
    Object().SetActive(shown < whole);
    if (shown >= whole) return;

    constexpr float shortest = 0.08f;  // minimum length of the foreground, as a share of the bar
    float first = std::clamp(start / whole, 0.0f, 1 - shortest);
    float last = std::clamp((start + shown) / whole, first + shortest, 1.0f);
    Rect track = Object().Need<UIWidget>().Box();
    auto& foreground = Object().Child("Foreground").Need<UIWidget>();
    Vec2 size = track.Size(), middle = track.Center();
    if (size.y > size.x) {
        foreground.SetHeight(size.y * (last - first));
        middle.y = track.max.y - size.y * (first + last) / 2;
    } else {
        foreground.SetWidth(size.x * (last - first));
        middle.x = track.min.x + size.x * (first + last) / 2;
    }
    foreground.Object().SetPosition(middle);
}
