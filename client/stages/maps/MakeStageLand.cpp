#include "client/stages/maps/MakeStageLand.h"

#include "client/core/ResManager.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/scrolling/MapCamera.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/scrolling/PinchZoom3D.h"
#include "engine/controls/UIScrollView.h"
#include "engine/drawing/Picture.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UISprite.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

namespace {

constexpr float focusHeight = -120;     // the focused stage's usual y position on the screen
constexpr float minFocusHeight = -334;  // any lower, and the notices would cover "Play"
constexpr float gapBelowSign = 4;
constexpr float glideDistance = 140;                       // how far the map visibly glides to its target
constexpr float minFieldOfView = 15, maxFieldOfView = 45;  // field of view in degrees
constexpr float markReach = 90;                            // how far a stage with its sign reaches up and down
constexpr float leaderHeight = 170;
constexpr float menuHeight = 128;
constexpr float raisePerSecond = 6;

// Rasterises large pictures at a low resolution in advance. When a strip of land is dragged into view, it is drawn from
// that raster until a sharp one has been made in the background. Otherwise the frame would have to make a first raster.
void PrerenderLargePictures(const SceneObject& map) {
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
    zoom.ChangeValue(minFieldOfView, maxFieldOfView);

    SceneObject& map = StageRoot().Child("Map");
    auto& sky = map.Need<UISprite>();
    ResManager::SetTexture2D(sky, _designWorld->_background);
    sky.FitPicture();
    if (auto& land = _designWorld->_worldTemplate; land.IsActive())
        ResManager::GetObject_Inst(land._folder, land._template, map);
    PrerenderLargePictures(map);

    for (auto& [number, row] : TableManager::Get<DesignStage>().GetDataFromWorld(worldId)) {
        SceneObject& stageObj = SetupStage(*row, map.Child("Root"));
        stageObj.SetPosition({row->_x, row->_y});
        AddStage(*row, stageObj);
        AddCutout(stageObj, markReach, markReach);
    }
    auto* goal = map.Find("Land/Goal");
    if (!goal) return;
    _goalTop = WidgetBounds(*goal, map).max.y;
    for (auto* part : {goal, &map.Child("Land/Glow")})  // the menu may cover the lower ends of both
        AddCutout(*part, *_goalTop - part->Position().y, -LetterBox::height);
}

void MakeStageLand::AddCutout(SceneObject& object, float height, float depth) {
    _cutouts.push_back({object, object.Scale(), height, depth});
}

void MakeStageLand::Update() {
    MakeStage::Update();
    const SceneObject& camera = Object().Child("Camera");
    const float zoom = camera.Scale().y, shift = StageRoot().Position().y, top = WorldSignBottom();
    const float bottom = menuHeight - LetterBox::VisibleSize().y / 2;
    const auto* leader = GetStage(_curStage);
    for (Cutout& each : _cutouts) {
        const bool isLeader = each.object.Get() == leader;
        const float height = isLeader ? leaderHeight : each.height, depth = isLeader ? 0 : each.depth;
        const float place = each.object->Position().y + shift;
        const float goal = (place + height) * zoom < top && (place - depth) * zoom > bottom;
        const float step = raisePerSecond * Time::Delta();
        const float raised =
            each.raised == Cutout::unknown ? goal : std::clamp(goal, each.raised - step, each.raised + step);
        if (raised == each.raised) continue;
        each.raised = raised;
        each.object->SetActive(raised > 0);
        if (raised > 0) each.object->SetScale(each.scale * raised);
    }
}

// Places the focused stage below the middle of the screen, so that more of the way ahead is visible. Near the end of
// the road, the stage is placed lower still to show the whole tower there, if possible. If the tower doesn't fit and
// the last stage would only just fold away behind the sign, the focused stage is lowered enough to keep the last stage
// visible. Otherwise the road would seem to end in the sky.
float MakeStageLand::HeightOfStage() const {
    if (!_goalTop) return focusHeight;
    const float top = WorldSignBottom() - gapBelowSign + GetStage(_curStage)->Position().y;
    const float height = top - *_goalTop;
    if (height >= minFocusHeight) return std::min(height, focusHeight);
    const float last = GetStage(StageNumber{TableManager::Get<DesignStage>().GetLastStage(_worldId)})->Position().y;
    const float hidden = focusHeight + last + markReach - top;
    return hidden > markReach ? focusHeight : focusHeight - std::max(hidden, 0.0f);
}

// Only moves the map vertically: the road stays centred, so that its turns to both sides are visible.
void MakeStageLand::FocusStage() {
    auto* stageObj = GetStage(_curStage);
    if (!stageObj) return;
    const Vec2 target{0, HeightOfStage() - stageObj->Position().y};
    _scrollView->MoveRelative(target + Vec2{0, glideDistance} - StageRoot().Position());
    _scrollView->RestrictWithinBounds(true);
    Util::MoveScrollView(*_scrollView, StageRoot().Position(), target);
}

SceneObject& MakeStageLand::StageRoot() const {
    return Object().Child("Camera/Stage");
}
