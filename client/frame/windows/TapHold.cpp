#include "client/frame/windows/TapHold.h"

#include <algorithm>

#include "engine/input/BoxCollider.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIPanel.h"

namespace {

constexpr float reach = 10'000;
constexpr float restOfThumb = 0.4f;

}  // namespace

void TapHold::Cover(SceneObject& newcomer, int depth, float time, float longest) {
    SceneObject& cover = newcomer.Create("Hold");
    cover.Add<UIPanel>().SetDepth(depth);
    cover.Add<BoxCollider>().SetSize({reach, reach});
    auto& hold = cover.Add<TapHold>();
    hold._time = time;
    hold._longest = longest;
}

void TapHold::Fields(FieldReader& fields) {
    fields("time", _time);
    fields("longest", _longest);
}

void TapHold::Update() {
    _age += Time::Delta();
    if (_age >= _time) Object().Destroy();
}

void TapHold::OnPress(bool) {
    _time = std::min(std::max(_time, _age + restOfThumb), _longest);
}
