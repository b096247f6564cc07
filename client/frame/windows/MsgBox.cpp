#include "client/frame/windows/MsgBox.h"

#include "base/Log.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/ModalSheet.h"
#include "client/frame/windows/MsgBoxFaces.h"
#include "client/frame/windows/SceneBase.h"
#include "client/frame/windows/TapGuard.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"

namespace {

constexpr const char* openClip = "Ani_PopupMiddleSize_Open";

int DepthOf(const SceneObject& box) {
    return box.Get<UIPanel>()->Depth();
}

// Keeps the box off the screen for one frame, then plays its opening clip.
void Open(SceneObject& box) {
    ModalSheet::AddClip(box, openClip, openClip);
    ModalSheet::Hide(box);
    auto& player = box.Need<ClipPlayer>();
    player.Run(ModalSheet::Open(box, openClip, {&player, [](SceneObject&) {}}));
}

}  // namespace

MsgBox& MsgBox::Instance() {
    return InstanceBelow(&SceneBase::CurrentRoot, "MsgBoxRoot");
}

Ref<SceneObject> MsgBox::Show(MSGBOXTYPE popup, int languageID, PopupMessage callBack) {
    return Show(popup, TableManager::String(languageID), std::move(callBack));
}

Ref<SceneObject> MsgBox::Show(MSGBOXTYPE popup, std::string_view msg, PopupMessage callBack) {
    std::string type(EnumName(popup));
    auto prefab = ResManager::GetObject("Common/", "Prefab_" + type);
    if (!prefab) {
        Log::Error(fmt::format("there is no template for the box \"{}\"", type));
        return nullptr;
    }
    int depth = GetNextPopupDepth();
    SceneObject& box = prefab->Make(ModalSheet::Make(Object(), "Popup_" + type + "_Parent", depth - 1, 0.6f));
    box.SetName("Msg_" + type);
    ModalSheet::Layer(box, depth);
    Fill::Text(box, "Msg", msg);
    FitToText(box);
    SetupInteraction(box);
    // A tap beside the box closes it only if there is no callback, so that nothing happens by accident.
    if (auto* beside = box.Find("Beside")) beside->SetActive(!callBack);
    _msgList.push_back({box, std::move(callBack)});
    Open(box);
    return box;
}

void MsgBox::SetupInteraction(SceneObject& box) {
    auto click = [this, &box](UIButton& button) { Message(box, button); };
    for (auto* button : box.AllBelow<UIButton>()) button->onClick.push_back({this, click});
    SoundManager::Instance().UpdateButtonSound(box);
}

void MsgBox::Message(SceneObject& box, UIButton& button) {
    for (auto& open : _msgList)
        if (open.object == &box && open.callBack) return PopupMessage(open.callBack)(box, button);
    Close(box);
}

void MsgBox::Close(Ref<SceneObject> popup) {
    if (!popup) return;
    std::erase_if(_msgList, [&](auto& open) { return open.object == popup; });
    TapGuard::CoverFinger(DepthOf(*popup) - 2, TapGuard::betweenTaps);
    popup->Parent()->Destroy();
}

bool MsgBox::CloseAndCheckYes(SceneObject& box, const UIButton& button) {
    const bool isYes = button.Name() == "Yes";
    Close(box);
    return isYes;
}

bool MsgBox::CloseTopMsg() {
    if (_msgList.empty()) return false;
    SceneObject& top = *_msgList.back().object;
    if (top.Get<MsgBoxIgnoreBackButton>()) return false;
    bool isOne = top.Name() == "Msg_MsgBox_One";
    SceneObject* button = top.Find(isOne ? "Background/Yes" : "Background/Close");
    if (!button) return false;
    auto click = button->Need<UIButton>().onClick.front();
    click(button->Need<UIButton>());
    return true;
}

void MsgBox::ChangeDepth(SceneObject& popup, int depth) {
    ModalSheet::Layer(*popup.Parent(), depth - 1);
    ModalSheet::Layer(popup, depth);
}

void MsgBox::ChangeNotice(SceneObject& popup, int languageID) {
    std::string_view text = TableManager::CommonString(languageID);
    if (text.empty()) text = TableManager::String(languageID);
    SceneObject& sign = popup.Child("Prefab_PopupMiniBgRoot");  // hidden on boxes without a title
    sign.Child("TilteLabel").Need<UILabel>().SetText(text);
    sign.SetActive(true);
}

int MsgBox::GetNextPopupDepth() const {
    if (_msgList.empty()) return BaseDepth;
    int highest = BaseDepth;
    for (auto& open : _msgList) highest = std::max(highest, DepthOf(*open.object));
    return highest + DepthInterval;
}
