#pragma once

#include "engine/objects/Component.h"

class LetterBox;
class SceneTopBar;

// The component of a scene, on the top object of its template. It sets the scene up when it is created; then the scene
// director calls the steps of its life.
class SceneBase : public Component {
public:
    // InitScene comes while the scene is loaded, EnterScene when it has been drawn once. Scenes call the Start hook
    // of each first and, unless they begin to wait for something, its End hook last.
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
    virtual bool AndroidBackButton() { return true; }  // false: the scene has taken the key, and nobody asks to quit

    // In what scenes differ.
    virtual bool HasLetterBox() const { return true; }
    virtual SceneTopBar* MakeTopBar() { return nullptr; }  // a component added to the root
    virtual void PopupClosed() {}                          // before the popup itself is told
    virtual void UpdateItem() {}                           // what the player owns has changed
    virtual void StopLoading() {}                          // for who loads: another change takes over
    virtual void onTrackingCallback() {}

    // The object "Root" of the scene that is shown: all of its interface stands below it.
    static SceneObject& CurrentRoot();

    LetterBox* GetLetterBox() const;
    void UpdateLetterBox();
    void UpdateALLUIPlaySoundVolume(float volume);

    // To the top bar, when there is one.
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
