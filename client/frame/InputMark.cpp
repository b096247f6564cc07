#include "client/frame/InputMark.h"

#include "client/core/ResManager.h"
#include "client/frame/AnimationSequence.h"
#include "engine/SceneObject.h"
#include "engine/Touches.h"

void InputMark::Update() {
    if (Touches::IsWheel()) return;
    for (auto& touch : Touches::All()) {
        if (touch.phase != Touch::Began) continue;
        SceneObject& mark = ResManager::GetObject_Inst("Common/InputTouch/", "Prefab_InputTouch", Object());
        mark.SetWorldPosition(touch.point);
        AnimationSequence::Add(mark).PlaySequence({"FxDestroy"});
    }
}
