#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "engine/objects/Component.h"
#include "tables/reading/Row.h"
#include "tables/stages/StageKeys.h"

class UIScrollView;
class UIWidget;
struct DesignStageData;
struct DesignWorldData;

// The map of a world in the main scene. It holds the stages' objects, focuses one of them, plays the effects that are
// due after the last battle, and opens a stage's window when the player taps the stage. Each kind of world has a
// subclass that lays out and draws its stages.
class MakeStage : public Component {
public:
    // Creates, draws and focuses the map that the world's row asks for. Returns null if the world has no map.
    static MakeStage* Build(int worldId, SceneObject& makeStageRoot);
    static void RedrawShown(const DesignStageData& designStage);  // if the main scene shows the stage's map

    virtual void Init(int worldId);
    void UpdateStage();  // redraws all stages and sets the focus
    // Draws one stage. Returns true if the map may open at this stage.
    virtual bool UpdateStage(const DesignStageData& designStage, SceneObject& stageObj) = 0;
    SceneObject* GetStage(StageNumber stage) const;
    int GetCloseStageCount() const { return static_cast<int>(_closeStage.size()); }

    virtual void Select(StageId stageId);
    virtual void UpdateRunSpine() {}  // updates the party's leader on maps that show it

    // Removes a stage from the map because it can only be played once, and then reveals the stage that it has opened.
    virtual void ClearStage(StageId stageId);
    void NextStage();

    void Update() override { FitBackground(); }

    // Shared by the stages of all maps and the floors in a tower's window.
    static bool IsUsedUp(const DesignStageData& designStage);
    static bool IsUnlocked(const DesignStageData& designStage);  // cleared, or the next one of an active world
    static void OpenStageInfo(const DesignStageData& designStage);
    enum Text { closed = 46001, notReached = 46076 };

protected:
    using StageObjects = OrderedMap<StageNumber, Ref<SceneObject>>;

    virtual bool IsReachable(const DesignStageData& designStage) const { return IsUnlocked(designStage); }
    virtual StageNumber DefaultFocus() const;  // if no stage asks for the focus
    virtual void FocusStage();
    // The y position on the screen at which the world's sign ends. Stages below it are fully visible.
    static float WorldSignBottom();
    virtual const char* CloseEffect(const DesignStageData&) const { return "Prefab_FX_StageClose"; }
    virtual const char* OpenEffect() const { return "Prefab_FX_StageClear"; }  // null: the stage just appears

    Row<DesignStageData> StageRow(StageNumber stage) const;
    void AddStage(const DesignStageData& designStage, SceneObject& stageObj);  // names the object and handles its taps
    void Redraw(StageNumber stage);
    // Plays an effect at the stage's "Fx_Position". The effect destroys itself at its end. Returns false if the stage
    // has no such child.
    bool PlayEffect(StageNumber stage, const char* effect, int offset, Callback<void()> ended = {});
    // For flat maps: adds a margin around the stages, and makes the background follow the map more slowly.
    void FitArea(UIWidget& area, Vec2 content, Vec2 tileSize);
    // For maps whose stages are StageMarks: show the party's leader on the focused stage, and the tutorial's pointer on
    // the first one.
    void ShowRunner();
    void InvokeStageTutorial();

    int _worldId = firstWorld;
    Row<DesignWorldData> _designWorld;
    Ref<UIScrollView> _scrollView;
    StageObjects _stageObjList;
    StageNumber _curStage{};               // the focused stage
    std::vector<StageNumber> _closeStage;  // stages closed for good by clearing another one

private:
    void StageTutorial();
    void FitBackground();

    Ref<UIWidget> _area;  // the draggable area; only on flat maps
    float _uiAspect = 0;  // LetterBox::GetUIAspect when the background was last sized
};
