#include "client/frame/windows/PopupManager.h"

#include "base/Log.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/windows/AttachGuide.h"
#include "client/frame/windows/BackKey.h"
#include "client/frame/windows/ModalSheet.h"
#include "client/frame/windows/PopupGuide.h"
#include "client/frame/windows/PopupHistory.h"
#include "client/frame/windows/PopupLock.h"
#include "client/frame/windows/PopupMarks.h"
#include "client/frame/windows/PopupWait.h"
#include "client/frame/windows/SceneBase.h"
#include "client/frame/windows/TapGuard.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Particles.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/TouchMessages.h"
#include "engine/objects/Template.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIPanel.h"

namespace {

constexpr float nextCeremonyHold = 0.3f, unexpectedHold = 0.6f;
constexpr int belowSheet = 3;
constexpr double maxCeremonyGap = 1;          // ceremonies at most this many seconds apart count as a series
constexpr const char* lockTag = "PopupLock";  // marks popups that stand on their own sheet

bool HasSheet(const SceneObject& popup) {
    return popup.Tag() == lockTag;
}

std::shared_ptr<const Template> FindPrefab(const std::string& prefabName) {
    for (auto folder : {"Popup/", "Common/"})
        if (auto found = ResManager::GetObject(folder, prefabName)) return found;
    return nullptr;
}

int DepthOf(const PopupBase& script) {
    return script.Object().Need<UIPanel>().Depth();
}

// Returns whether the popup is a PopupLock or a PopupWait. These two come and go all the time.
bool IsTransient(const PopupBase* script) {
    return dynamic_cast<const PopupLock*>(script) || dynamic_cast<const PopupWait*>(script);
}

}  // namespace

PopupManager& PopupManager::Instance() {
    return InstanceBelow(&SceneBase::CurrentRoot, "PopupRoot");
}

PopupBase* PopupManager::Show(const std::string& name, PopupAnimation openAnimation, Adder addScript) {
    const std::string prefabName = "Prefab_Popup_" + name;
    auto prefab = FindPrefab(prefabName);
    if (!prefab) {
        Log::Error(fmt::format("there is no template for the popup \"{}\"", name));
        return nullptr;
    }
    PopupHistory::Instance().Note(prefabName);
    return &Show(name, *prefab, openAnimation, addScript, "Popup_" + name + "_Parent");
}

PopupBase& PopupManager::Show(const std::string& name, const Template& prefab, PopupAnimation openAnimation,
                              Adder addScript, const std::string& parentName) {
    int depth = GetNextPopupDepth(name);
    SceneObject& sheet = ModalSheet::Make(Object(), parentName, depth - 2, 1);
    SceneObject& popup = prefab.Make(sheet);
    popup.SetName(name);
    if (popup.Get<IsUnLockPopup>()) {
        popup.SetParent(Object());
        sheet.Destroy();
    } else {
        popup.SetTag(lockTag);
    }
    if (popup.Get<IsBackgroundAlphaPopup>() && HasSheet(popup)) ModalSheet::SetVeilAlpha(popup, 0);

    PopupBase& script = addScript(popup);
    ModalSheet::Layer(popup, depth);
    ModalSheet::AddClip(popup, "Open", "Popup_Open");
    ModalSheet::AddClip(popup, "Close", "Popup_Close");
    SetupInteraction(script, depth);

    // If this popup is open already, close the old copy. A full page then appears without a clip: during a fade, the
    // player would see what lies below both pages.
    if (auto* old = FindScript(name)) {
        Close(old->Object(), PopupAnimation::None);
        if (popup.Get<IsBackgroundAlphaPopup>()) openAnimation = PopupAnimation::None;
    }
    _scriptList[name] = script;

    if (openAnimation == PopupAnimation::None || popup.Get<IsEffectPopup>())
        Guarded(&script, "PopupOpenCall", [&] { script.PopupOpenCall(); });
    else
        script.OpenAnimation(openAnimation);
    ResManager::Instance().CancelUnloadUnusedAssets();
    return script;
}

void PopupManager::SetupInteraction(PopupBase& script, int depth) {
    SceneObject& popup = script.Object();
    auto click = [this, &script](UIButton& button) { ClickButton(script, button); };
    for (auto* button : popup.AllBelow<UIButton>()) button->onClick = {{&script, click}};
    for (auto* panel : popup.AllBelow<UIPanel>())
        if (&panel->Object() != &popup) panel->SetDepth(panel->Depth() + depth);
    const int above = depth + DepthInterval - 1;
    if (auto* ceremony = popup.Get<IsCeremonyPopup>()) {
        // A player who has just closed one ceremony is ready for the next, so block taps for a shorter time.
        const bool isNext = Time::Now() - _ceremonyEnd <= maxCeremonyGap;
        if (isNext)
            TapGuard::Cover(popup, above, nextCeremonyHold, nextCeremonyHold);
        else
            TapGuard::Cover(popup, above, ceremony->time);
    } else if (!IsTransient(&script)) {
        TapGuard::CoverFinger(above);
    }
    SoundManager::Instance().UpdateButtonSound(popup);
}

// Ignores clicks on a popup that is playing its closing clip. Its work is done, and a second tap would do it again.
void PopupManager::ClickButton(PopupBase& script, UIButton& button) {
    if (GetPopupName(script.Object()).empty()) return;
    _lastClick = Time::Frame();
    script.Message(button);
}

void PopupManager::Close(Ref<SceneObject> popup, PopupAnimation closeAnimation) {
    if (!popup) return;
    if (closeAnimation != PopupAnimation::None && !popup->Get<IsEffectPopup>())
        return Close(popup, std::string(EnumName(closeAnimation)));
    Forget(*popup);
    CloseAnimationEnd(*popup);
}

void PopupManager::Close(Ref<SceneObject> popup, const std::string& closeAni) {
    if (!popup) return;
    Forget(*popup);
    for (auto* particles : popup->AllBelow<Particles>()) particles->Remove();
    if (HasSheet(*popup)) ModalSheet::RemoveVeil(*popup);
    popup->GetOrAdd<ClipPlayer>();
    AnimationSequence::Add(*popup).PlaySequence({closeAni}, {this, &PopupManager::CloseAnimationEnd});
}

void PopupManager::Forget(const SceneObject& popup) {
    auto* script = popup.Get<PopupBase>();
    _scriptList.erase(GetPopupName(popup));
    const bool isCeremony = popup.Get<IsCeremonyPopup>();
    if (isCeremony) _ceremonyEnd = Time::Now();
    if (!script) return;
    // Otherwise, a popup that still waits for the frame in which it opens would reappear.
    script->CancelOpenAnimation();

    const int below = DepthOf(*script) - belowSheet;
    if (isCeremony && _lastClick != Time::Frame())
        // The ceremony closes without a tap. The player may be about to tap it, and this tap must not hit what appears
        // below.
        TapGuard::Cover(Object(), below, unexpectedHold);
    else if (!IsTransient(script) && !IsNextCloseUnderFinger())
        TapGuard::CoverFinger(below, TapGuard::betweenTaps, isCeremony ? unexpectedHold : TapGuard::afterTap);
}

// Returns whether the next popup's close button lies under the finger. Players who close one popup after another do so
// on purpose, so these taps aren't blocked.
bool PopupManager::IsNextCloseUnderFinger() const {
    SceneObject* next = GetTopPopup();
    UIButton* button = next ? BackKey::FindButton(*next) : nullptr;
    auto* box = button ? button->Object().Get<BoxCollider>() : nullptr;
    return box && box->Covers(TouchMessages::HitPoint());
}

// Hides the popup at once, but destroys it only after its PopupCloseCall.
void PopupManager::CloseAnimationEnd(SceneObject& popup) {
    SceneObject& whole = HasSheet(popup) ? *popup.Parent() : popup;
    auto* script = popup.Get<PopupBase>();
    if (script && std::exchange(script->_isClosed, true)) return;
    whole.SetActive(false);
    if (script) script->Invoke(&PopupBase::SendPopupCloseCall, 0);
    Invoke([whole = Ref(whole)] { whole->Destroy(); }, 0);
    if (!IsTransient(script)) Invoke(&ResManager::UnloadUnusedAssets, 0.2f);
}

void PopupManager::CloseAllPopup() {
    for (auto* script : OpenScripts()) Close(script->Object(), PopupAnimation::None);
}

void PopupManager::SetCloseAllPopup() {
    CancelInvoke(&PopupManager::CloseAllPopup);
    Invoke(&PopupManager::CloseAllPopup, 0.2f);
}

bool PopupManager::CloseTopPopup() {
    SceneObject* top = GetTopPopup();
    UIButton* button = top ? BackKey::FindButton(*top) : nullptr;
    if (!button) return false;
    auto click = button->onClick.front();
    // A disabled button waits for a response and can't be tapped either.
    if (button->IsEnabled()) click(*button);
    return true;
}

SceneObject* PopupManager::GetTopPopup() const {
    PopupBase* top = nullptr;
    for (auto* script : OpenScripts())
        if (DepthOf(*script) > (top ? DepthOf(*top) : 0)) top = script;
    return top ? &top->Object() : nullptr;
}

void PopupManager::PopupInvoke(void (PopupBase::*refresh)(), float time) {
    for (auto* script : OpenScripts()) script->Invoke(refresh, time);
}

void PopupManager::AllActivePopup(bool isShow, Ref<SceneObject> ignore) {
    for (auto* script : OpenScripts())
        if (ignore != &script->Object()) script->Object().SetActive(isShow);
}

int PopupManager::GetForceDepth(std::string_view popupName) const {
    auto found = _forceDepth.find(popupName);
    return found == _forceDepth.end() ? -1 : found->second;
}

int PopupManager::GetNextPopupDepth(std::string_view popupName) const {
    if (int forced = GetForceDepth(popupName); forced >= 0) return forced;
    int highest = BaseDepth - DepthInterval;
    for (auto* script : OpenScripts())
        if (GetForceDepth(GetPopupName(script->Object())) < 0) highest = std::max(highest, DepthOf(*script));
    return highest + DepthInterval;
}

void PopupManager::ChangeDepth(SceneObject& popup, int depth) {
    int change = depth - popup.Need<UIPanel>().Depth();
    for (auto* panel : popup.AllBelow<UIPanel>()) panel->SetDepth(panel->Depth() + change);
    if (HasSheet(popup)) ModalSheet::Layer(*popup.Parent(), depth - 2);
}

std::string PopupManager::GetPopupName(const SceneObject& popup) const {
    for (auto& [name, script] : _scriptList)
        if (script && &script->Object() == &popup) return name;
    return "";
}

PopupBase* PopupManager::FindScript(std::string_view name) const {
    auto found = _scriptList.find(name);
    return found == _scriptList.end() ? nullptr : found->second.Get();
}

std::vector<PopupBase*> PopupManager::OpenScripts() const {
    std::vector<PopupBase*> scripts;
    for (auto& [name, script] : _scriptList)
        if (script) scripts.push_back(script.Get());
    return scripts;
}

Ref<PopupGuide> PopupManager::Show(const AttachGuide& attach) {
    bool hasOwn = !attach._prefab.empty();
    std::string name = hasOwn ? attach._prefab : "Prefab_Popup_Guide";
    auto prefab = ResManager::GetObject(hasOwn ? attach._path : "Popup/", name);
    if (!prefab) {
        Log::Error(fmt::format("there is no guide \"{}\"", name));
        return nullptr;
    }
    PopupHistory::Instance().Note(name);
    auto& guide =
        static_cast<PopupGuide&>(Show(name, *prefab, PopupAnimation::None, &AddScript<PopupGuide>, "Guide_Parent"));
    guide.InitPopup(attach);
    return guide;
}
