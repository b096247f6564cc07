#include "client/frame/windows/TapGuard.h"

#include <algorithm>

#include "client/frame/windows/SceneBase.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/TouchMessages.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIPanel.h"

namespace {

constexpr float reach = 10'000, fingertip = 100;

}  // namespace

void TapGuard::Cover(SceneObject& newcomer, int depth, float time, float maxTime) {
    auto& hold = Make(newcomer, depth, reach);
    hold._time = time;
    hold._maxTime = maxTime;
}

void TapGuard::CoverFinger(int depth, float rest, float time) {
    // The cover belongs to the scene, because a window moves while it opens.
    auto& hold = Make(SceneBase::CurrentRoot(), depth, fingertip);
    hold.Object().SetWorldPosition(TouchMessages::HitPoint());
    hold._time = time;
    hold._rest = rest;
}

TapGuard& TapGuard::Make(SceneObject& parent, int depth, float size) {
    SceneObject& cover = parent.Create("Hold");
    cover.Add<UIPanel>().SetDepth(depth);
    cover.Add<BoxCollider>().SetSize({size, size});
    return cover.Add<TapGuard>();
}

void TapGuard::Fields(FieldReader& fields) {
    fields("time", _time);
    fields("longest", _maxTime);
    fields("rest", _rest);
}

void TapGuard::Update() {
    _age += Time::Delta();
    if (_age >= _time) Object().Destroy();
}

void TapGuard::OnPress(bool) {
    _time = std::min(std::max(_time, _age + _rest), _maxTime);
}
