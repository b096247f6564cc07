#include "client/frame/hints/SimpleToolTip.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/widgets/UILabel.h"

namespace {

constexpr float margin = 32;  // top and bottom margin together
constexpr float edge = 348;   // half the screen's width, less a gap

}  // namespace

SimpleToolTip& SimpleToolTip::Add(SceneObject& target) {
    auto& toolTip = target.GetOrAdd<SimpleToolTip>();
    if (!toolTip._toolTip) toolTip.Init();
    return toolTip;
}

void SimpleToolTip::Init() {
    _toolTip = ResManager::GetObject_Inst("Common/", "Prefab_ToolTip", Object());
    _toolTip->SetName("SimpleToolTip");
    SceneDirector::BuildButtonMessage(*_toolTip, {this, &SimpleToolTip::Message});
    Hide();
}

void SimpleToolTip::Show(Vec2 worldPos, std::string_view msg) {
    _toolTip->SetWorldPosition(worldPos);
    auto& label = Fill::Text(*_toolTip, "Background/Label", msg);
    const float height = label.Size().y + margin;
    _toolTip->Child("Background").Need<UIWidget>().SetHeight(height);
    label.Object().SetPosition({0, height / 2});
    KeepOnScreen();
    _toolTip->SetActive(true);
}

void SimpleToolTip::OffsetLocalPosition(Vec2 offset) {
    _toolTip->SetPosition(_toolTip->Position() + offset);
    KeepOnScreen();
}

void SimpleToolTip::KeepOnScreen() {
    SceneObject& note = _toolTip->Child("Background");
    const float reach = std::max(edge - note.Need<UIWidget>().WorldBounds().Size().x / 2, 0.0f);
    note.SetWorldPosition({std::clamp(_toolTip->WorldPosition().x, -reach, reach), note.WorldPosition().y});
}

void SimpleToolTip::Hide() {
    _toolTip->SetActive(false);
}
