#include "client/frame/hints/InstanceMsg.h"

#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/WindowFrame.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneBase.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr float heights[] = {400, 0, -236};  // heights of the toasts, in the order of Position

// Returns the height at which a toast at the top is placed: below the tabs of a large window, or just above the title
// of a small window if the toast would otherwise cover that title.
float FreeHeight(float toastHeight) {
    constexpr float belowTabs = 328, titleHeight = 92;
    const auto* popup = PopupManager::HasInstance() ? PopupManager::Instance().GetTopPopup() : nullptr;
    const auto* frame = popup ? popup->GetBelow<WindowFrame>() : nullptr;
    if (!frame) return belowTabs;
    const float title = frame->Object().Child("Title").WorldPosition().y, apart = (titleHeight + toastHeight) / 2;
    return std::abs(title - belowTabs) < apart ? title + apart : belowTabs;
}

}  // namespace

InstanceMsg& InstanceMsg::Instance() {
    return InstanceBelow(&SceneBase::CurrentRoot);
}

void InstanceMsg::Created() {
    Object().Add<UIPanel>().SetDepth(BaseDepth);
}

void InstanceMsg::AddMsg(int textId, Position pos, float duration) {
    AddMsg(TableManager::String(textId), pos, duration);
}

void InstanceMsg::AddMsg(std::string_view msg, Position pos, float duration) {
    InstanceMsg& layer = Instance();
    const int offset = layer.GetOffsetDepth();
    SceneObject& holder = layer.Object().Create(std::string(EnumName(pos)));
    holder.SetPosition({0, heights[static_cast<int>(pos)]});
    SceneObject& toast = ResManager::GetObject_Inst("Common/", "Prefab_InstanceMsg", holder);
    toast.SetName("Msg");
    toast.Add<InstanceMsgData>().Open(msg, duration, offset);
    if (pos != Position::Top) return;
    const float height = toast.Child("Background").Need<UISprite>().Size().y;
    for (auto* part : toast.Children()) part->SetPosition({0, FreeHeight(height) - heights[0] + part->Position().y});
}

int InstanceMsg::GetOffsetDepth() const {
    const size_t count = Object().ChildCount();
    auto* newest = count > 0 ? Object().ChildAt(count - 1).GetBelow<UISprite>() : nullptr;
    return newest ? newest->Depth() + 3 : 0;
}

void InstanceMsgData::Open(std::string_view msg, float duration, int offset) {
    constexpr float margin = 48, minWidth = 260;
    _duration = duration;
    auto& label = Fill::Text(Object(), "Msg", msg);
    auto& background = Object().Child("Background").Need<UISprite>();
    const float height = label.Size().y + margin;
    background.SetSize({std::max(label.TextSize().x + 2 * margin, minWidth), height});
    background.SetDepth(background.Depth() + offset);
    label.SetDepth(label.Depth() + offset);
    AnimationSequence::Add(Object()).PlaySequence({"InstanceMsgOpen"}, {this, &InstanceMsgData::callBackOpen});
}

void InstanceMsgData::CloseWaiting() {
    AnimationSequence::Add(Object()).PlaySequence({"InstanceMsgClose"}, {this, &InstanceMsgData::callBackDestroy});
}
