#include "client/frame/InputMark.h"

#include "client/frame/AnimationSequence.h"
#include "engine/SceneObject.h"
#include "engine/Template.h"
#include "engine/Touches.h"

void InputMark::Update() {
    if (Touches::IsWheel()) return;
    for (auto& touch : Touches::All()) {
        if (touch.phase != Touch::Began) continue;
        SceneObject& mark = Templates::Get("Common/InputTouch/Prefab_InputTouch")->Make(Object());
        mark.SetWorldPosition(touch.point);
        AnimationSequence::Add(mark).PlaySequence({"FxDestroy"});
    }
}
