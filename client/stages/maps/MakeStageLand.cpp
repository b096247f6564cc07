#include "client/stages/maps/MakeStageLand.h"

#include "client/core/ResManager.h"
#include "client/frame/scrolling/MapCamera.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/scrolling/PinchZoom3D.h"
#include "engine/controls/UIScrollView.h"
#include "engine/drawing/Picture.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UISprite.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

namespace {

constexpr float focusHeight = -120;                   // on the screen: what lies ahead gets the larger part
constexpr float approach = 140;                       // the way that the map is seen to glide there
constexpr float narrowestView = 15, widestView = 45;  // degrees

// A picture that has a raster, however coarse, gets its crisp one beside the frames. Without one, the frame in which a
// strip of land is dragged into view would wait for it.
void SketchLargePictures(const SceneObject& map) {
    constexpr float large = 400, coarse = 0.25f;
    for (auto* sprite : map.AllBelow<UISprite>())
        if (auto* picture = sprite->Shown(); picture && picture->Size().Length() > large)
            picture->Raster(coarse, coarse);
}

}  // namespace

void MakeStageLand::Init(int worldId) {
    MakeStage::Init(worldId);
    _scrollView = StageRoot().Need<UIScrollView>();
    auto& zoom = Object().Add<PinchZoom3D>();
    zoom.Init(Object().Child("Camera").Need<MapCamera>(), _scrollView.Get());
    zoom.ChangeValue(narrowestView, widestView);

    SceneObject& map = StageRoot().Child("Map");
    auto& sky = map.Need<UISprite>();
    ResManager::SetTexture2D(sky, _designWorld->_background);
    sky.FitPicture();
    if (auto& land = _designWorld->_worldTemplate; land.IsActive())
        ResManager::GetObject_Inst(land._folder, land._template, map);
    SketchLargePictures(map);

    for (auto& [number, row] : TableManager::Get<DesignStage>().GetDataFromWorld(worldId)) {
        SceneObject& stageObj = SetupStage(*row, map.Child("Root"));
        stageObj.SetPosition({row->_x, row->_y});
        AddStage(*row, stageObj);
    }
}

// The road stays in the middle, so that both of its turns are seen.
void MakeStageLand::FocusStage() {
    auto* stageObj = GetStage(_curStage);
    if (!stageObj) return;
    const Vec2 target{0, focusHeight - stageObj->Position().y};
    _scrollView->MoveRelative(target + Vec2{0, approach} - StageRoot().Position());
    _scrollView->RestrictWithinBounds(true);
    Util::MoveScrollView(*_scrollView, StageRoot().Position(), target);
}

SceneObject& MakeStageLand::StageRoot() const {
    return Object().Child("Camera/Stage");
}
