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

// The map of a world in the main scene: it keeps the stages' objects, focuses one, plays what the last battle has left
// to be shown, and turns a tap into the stage's window. Each kind of world lays out and draws its stages in a subclass.
class MakeStage : public Component {
public:
    // Makes, draws and focuses the map that the world's row asks for; none for a world without a map.
    static MakeStage* Build(int worldId, SceneObject& makeStageRoot);
    static void RedrawShown(const DesignStageData& designStage);  // if the main scene's map has that stage

    virtual void Init(int worldId);
    void UpdateStage();  // all of them, and the focus
    // Draws one. True for a stage that the map may open at.
    virtual bool UpdateStage(const DesignStageData& designStage, SceneObject& stageObj) = 0;
    SceneObject* GetStage(StageNumber stage) const;
    int GetCloseStageCount() const { return static_cast<int>(_closeStage.size()); }

    virtual void Select(StageId stageId);
    virtual void UpdateRunSpine() {}  // the party's leader, on the maps where he runs

    // A stage that is played only once leaves the map; then the one that it has opened is revealed.
    virtual void ClearStage(StageId stageId);
    void NextStage();

    void Update() override { FitBackground(); }

    // What holds for the stages of every map, and for the floors of a tower's window.
    static bool IsUsedOnce(const DesignStageData& designStage);
    static bool IsInReach(const DesignStageData& designStage);  // cleared, or the next one of an active world
    static void OpenStageInfo(const DesignStageData& designStage);
    enum Text { closed = 46001, notReached = 46076 };

protected:
    using StageObjects = OrderedMap<StageNumber, Ref<SceneObject>>;

    virtual bool IsReachable(const DesignStageData& designStage) const { return IsInReach(designStage); }
    virtual StageNumber DefaultFocus() const;  // when no stage asks for it
    virtual void FocusStage();
    static float SignFoot();  // how high on the screen the sign of the world ends; below it stages are seen whole
    virtual const char* CloseEffect(const DesignStageData&) const { return "Prefab_FX_StageClose"; }
    virtual const char* OpenEffect() const { return "Prefab_FX_StageClear"; }  // none: it is just there

    Row<DesignStageData> StageRow(StageNumber stage) const;
    void AddStage(const DesignStageData& designStage, SceneObject& stageObj);  // names it, and takes its taps
    void Redraw(StageNumber stage);
    // At the stage's "Fx_Position"; false when it has none. The effect goes by itself.
    bool PlayEffect(StageNumber stage, const char* effect, int offset, Callback<void()> ended = {});
    // For flat maps: gives the area room round its stages, and has the background follow it at a distance.
    void FitArea(UIWidget& area, Vec2 content, Vec2 tileSize);
    // For maps whose stages are StageMarks: the party's leader on the one in focus, and the pointer on the first.
    void ShowRunner();
    void InvokeStageTutorial();

    int _worldId = firstWorld;
    Row<DesignWorldData> _designWorld;
    Ref<UIScrollView> _scrollView;
    StageObjects _stageObjList;
    StageNumber _curStage{};               // in focus
    std::vector<StageNumber> _closeStage;  // for good, by a stage that was cleared

private:
    void StageTutorial();
    void FitBackground();

    Ref<UIWidget> _area;  // of a flat map
    float _uiAspect = 0;  // for which the background was sized
};
