#pragma once

#include "engine/objects/Component.h"

class LetterBox;
class SceneTopBar;

// The main component of a scene, on the top object of its template. It sets up the scene when it is created. After
// that, SceneDirector calls it when the scene is entered, left, paused and resumed.
class SceneBase : public Component {
public:
    // InitScene runs while the scene is being loaded, EnterScene after the scene has been drawn once. Overrides call
    // the matching Start hook first and the End hook last. If they begin to wait for something, they can call the End
    // hook later or not at all.
    virtual void InitScene() {}
    virtual void EnterScene() {}
    virtual void ExitScene() {}
    virtual void InitSceneStart() {}
    virtual void InitSceneEnd() {}
    virtual void EnterSceneStart() {}
    virtual void EnterSceneEnd() {}
    virtual void PauseScene() {}
    virtual void ResumeScene() {}
    virtual void ApplicationQuit() {}
    // Returns false if the scene has handled the key, so that the game doesn't ask whether to quit.
    virtual bool AndroidBackButton() { return true; }

    virtual bool HasLetterBox() const { return true; }
    virtual SceneTopBar* MakeTopBar() { return nullptr; }  // adds the top bar to the root; null if the scene has none
    virtual void PopupClosed() {}                          // called before the popup's own PopupCloseCall
    virtual void UpdateItem() {}                           // called when the player's belongings have changed
    virtual void StopLoading() {}                          // called when a forced scene change begins; ends any loading
    virtual void onTrackingCallback() {}

    // Returns the object "Root" of the current scene, which contains its whole interface.
    static SceneObject& CurrentRoot();

    LetterBox* GetLetterBox() const;
    void UpdateLetterBox();
    void UpdateALLUIPlaySoundVolume(float volume);

    // The next four calls are passed on to the top bar, if the scene has one.
    void UpdateTeamLevel();
    void UpdateCurrency();
    void UpdateNew();
    void SetCurrency(const std::vector<int>& currencyTypeList);

    void Created() override { InitBase(); }

    Ref<SceneObject> _root;
    Ref<SceneTopBar> _attachTopUI;

private:
    void InitBase();
    void InitLetterBox();

    Ref<LetterBox> _letterBox;
};
