#pragma once

#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "base/TypeName.h"
#include "client/frame/windows/PopupBase.h"
#include "engine/objects/SingleComponent.h"

class AttachGuide;
class PopupGuide;
class Template;

// Opens, stacks and closes the scene's popups, at most one of each class. Names follow from the class: PopupShop is the
// popup "Shop", made from the template Prefab_Popup_Shop.
class PopupManager : public SingleComponent<PopupManager, Component> {
public:
    static constexpr int BaseDepth = 5000;
    static constexpr int DepthInterval = 50;

    static PopupManager& Instance();

    // Afterwards, the caller calls the popup's own InitPopup. If the template is missing, Show returns null. Using the
    // null Ref throws, which ends the caller's function, but not the game.
    template <class T>
    Ref<T> Show(PopupAnimation openAnimation = PopupAnimation::Open) {
        return static_cast<T*>(Show(GetPopupName<T>(), openAnimation, &AddScript<T>));
    }
    Ref<PopupGuide> Show(const AttachGuide& attach);

    void Close(Ref<SceneObject> popup, PopupAnimation closeAnimation = PopupAnimation::Close);
    void Close(Ref<SceneObject> popup, const std::string& closeAni);
    template <class T>
    void Close(PopupAnimation closeAnimation = PopupAnimation::Close) {
        Close(GetPopup<T>(), closeAnimation);
    }
    void CloseAllPopup();
    // Closes all popups after 0.2 s, including those opened in the meantime.
    void SetCloseAllPopup();
    // Presses the button that BackKey::FindButton returns for the top popup. Returns false if there is none.
    bool CloseTopPopup();

    // These functions consider open popups only. A popup that is playing its closing clip no longer counts.
    bool CheckOpenPopup() const { return CheckOpenPopupCount() > 0; }
    int CheckOpenPopupCount() const { return static_cast<int>(OpenScripts().size()); }
    bool IsOpenPopup(std::string_view popupName) const { return FindScript(popupName) != nullptr; }
    template <class T>
    bool IsOpenPopup() const {
        return IsOpenPopup(GetPopupName<T>());
    }
    template <class T>
    Ref<SceneObject> GetPopup() const {
        auto* script = FindScript(GetPopupName<T>());
        return script ? &script->Object() : nullptr;
    }
    template <class T>
    Ref<T> GetPopupScript() const {
        return static_cast<T*>(FindScript(GetPopupName<T>()));
    }
    SceneObject* GetTopPopup() const;

    // Calls one of the refresh functions on every open popup, as in PopupInvoke(&PopupBase::UpdateNew).
    void PopupInvoke(void (PopupBase::*refresh)(), float time = 0);
    void AllActivePopup(bool isShow, Ref<SceneObject> ignore = {});

    // Gives popups of this name a fixed depth, outside the stack.
    void AddForceDepth(const std::string& popupName, int depth) { _forceDepth[popupName] = depth; }
    int GetForceDepth(std::string_view popupName) const;  // -1 if the popup has no fixed depth
    int GetNextPopupDepth(std::string_view popupName) const;
    void ChangeDepth(SceneObject& popup, int depth);

    template <class T>
    static std::string GetPopupName() {
        return std::string(TypeName<T>().substr(std::string_view("Popup").size()));
    }
    std::string GetPopupName(const SceneObject& popup) const;  // empty if the popup isn't open

private:
    using Adder = PopupBase& (*)(SceneObject&);
    template <class T>
    static PopupBase& AddScript(SceneObject& object) {
        return object.Add<T>();
    }

    PopupBase* Show(const std::string& name, PopupAnimation openAnimation, Adder addScript);
    PopupBase& Show(const std::string& name, const Template& prefab, PopupAnimation openAnimation, Adder addScript,
                    const std::string& parentName);
    void SetupInteraction(PopupBase& script, int depth);
    void ClickButton(PopupBase& script, UIButton& button);
    void CloseAnimationEnd(SceneObject& popup);
    void Forget(const SceneObject& popup);
    bool IsNextCloseUnderFinger() const;

    PopupBase* FindScript(std::string_view name) const;
    std::vector<PopupBase*> OpenScripts() const;

    OrderedMap<std::string, Ref<PopupBase>> _scriptList;
    OrderedMap<std::string, int> _forceDepth{
        {"Lock", 300000}, {"Wait", 300000}, {"StageRepeat", 7000}, {"GamePause", 7050}};
    double _ceremonyEnd = -1000;  // time when the last ceremony closed; initially long ago
    uint64_t _lastClick = 0;      // number of the frame with the last click on a popup
};
