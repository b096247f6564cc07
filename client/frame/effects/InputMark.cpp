#include "client/frame/effects/InputMark.h"

#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "engine/input/Touches.h"
#include "engine/objects/SceneObject.h"

void InputMark::Update() {
    if (Touches::IsWheel()) return;
    for (auto& touch : Touches::All()) {
        if (touch.phase != Touch::Began) continue;
        SceneObject& mark = ResManager::GetObject_Inst("Common/InputTouch/", "Prefab_InputTouch", Object());
        mark.SetWorldPosition(touch.point);
        AnimationSequence::Add(mark).PlaySequence({"FxDestroy"});
    }
}
