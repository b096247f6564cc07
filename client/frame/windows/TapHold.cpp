#include "client/frame/windows/TapHold.h"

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

void TapHold::Cover(SceneObject& newcomer, int depth, float time, float longest) {
    auto& hold = Make(newcomer, depth, reach);
    hold._time = time;
    hold._longest = longest;
}

void TapHold::CoverFinger(int depth, float rest, float time) {
    // The cover belongs to the scene, because a window moves while it opens.
    auto& hold = Make(SceneBase::CurrentRoot(), depth, fingertip);
    hold.Object().SetWorldPosition(TouchMessages::HitPoint());
    hold._time = time;
    hold._rest = rest;
}

TapHold& TapHold::Make(SceneObject& parent, int depth, float size) {
    SceneObject& cover = parent.Create("Hold");
    cover.Add<UIPanel>().SetDepth(depth);
    cover.Add<BoxCollider>().SetSize({size, size});
    return cover.Add<TapHold>();
}

void TapHold::Fields(FieldReader& fields) {
    fields("time", _time);
    fields("longest", _longest);
    fields("rest", _rest);
}

void TapHold::Update() {
    _age += Time::Delta();
    if (_age >= _time) Object().Destroy();
}

void TapHold::OnPress(bool) {
    _time = std::min(std::max(_time, _age + _rest), _longest);
}
