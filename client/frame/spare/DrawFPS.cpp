#include "client/frame/spare/DrawFPS.h"

#include <fmt/format.h>

#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"

void DrawFPS::Created() {
    Object().SetKept();
    _time = Time::RealNow();
    _text = Object().GetOrAdd<UILabel>();
    _text->SetText("FPS : 0");
}

void DrawFPS::Update() {
    ++_fps;
    if (Time::RealNow() - _time <= 1) return;
    _text->SetText(fmt::format("FPS : {}", _fps));
    _fps = 0;
    _time = Time::RealNow();
}
