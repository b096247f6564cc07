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

constexpr float focusHeight = -120;  // on the screen
constexpr float lowestFocus = -334;  // "Play" stays above the notices
constexpr float gapBelowSign = 4;
constexpr float approach = 140;                       // the way that the map is seen to glide there
constexpr float narrowestView = 15, widestView = 45;  // degrees
constexpr float markReach = 90;                       // above and below a stage's place, with its sign
constexpr float leaderHeight = 170;
constexpr float menuHeight = 128;
constexpr float raisePerSecond = 6;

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
        Stand(stageObj, markReach, markReach);
    }
    auto* goal = map.Find("Land/Goal");
    if (!goal) return;
    _goalTop = WidgetBounds(*goal, map).max.y;
    for (auto* part : {goal, &map.Child("Land/Glow")})  // the menu may hide their feet
        Stand(*part, *_goalTop - part->Position().y, -LetterBox::height);
}

void MakeStageLand::Stand(SceneObject& object, float height, float depth) {
    _standing.push_back({object, object.Scale(), height, depth});
}

void MakeStageLand::Update() {
    MakeStage::Update();
    const SceneObject& camera = Object().Child("Camera");
    const float zoom = camera.Scale().y, shift = StageRoot().Position().y, top = SignFoot();
    const float bottom = menuHeight - LetterBox::VisibleSize().y / 2;
    const auto* leader = GetStage(_curStage);
    for (Standing& each : _standing) {
        const bool isLeader = each.object.Get() == leader;
        const float height = isLeader ? leaderHeight : each.height, depth = isLeader ? 0 : each.depth;
        const float place = each.object->Position().y + shift;
        const float goal = (place + height) * zoom < top && (place - depth) * zoom > bottom;
        const float step = raisePerSecond * Time::Delta();
        const float raised =
            each.raised == Standing::unknown ? goal : std::clamp(goal, each.raised - step, each.raised + step);
        if (raised == each.raised) continue;
        each.raised = raised;
        each.object->SetActive(raised > 0);
        if (raised > 0) each.object->SetScale(each.scale * raised);
    }
}

// What lies ahead gets the larger part. Near the end of the road that is the tower there, if it can be seen whole. A
// last stage that would just fold away comes below the sign, or its road would break off in the sky.
float MakeStageLand::HeightOfStage() const {
    if (!_goalTop) return focusHeight;
    const float top = SignFoot() - gapBelowSign + GetStage(_curStage)->Position().y;
    const float height = top - *_goalTop;
    if (height >= lowestFocus) return std::min(height, focusHeight);
    const float last = GetStage(StageNumber{TableManager::Get<DesignStage>().GetLastStage(_worldId)})->Position().y;
    const float hidden = focusHeight + last + markReach - top;
    return hidden > markReach ? focusHeight : focusHeight - std::max(hidden, 0.0f);
}

// The road stays in the middle, so that both of its turns are seen.
void MakeStageLand::FocusStage() {
    auto* stageObj = GetStage(_curStage);
    if (!stageObj) return;
    const Vec2 target{0, HeightOfStage() - stageObj->Position().y};
    _scrollView->MoveRelative(target + Vec2{0, approach} - StageRoot().Position());
    _scrollView->RestrictWithinBounds(true);
    Util::MoveScrollView(*_scrollView, StageRoot().Position(), target);
}

SceneObject& MakeStageLand::StageRoot() const {
    return Object().Child("Camera/Stage");
}
