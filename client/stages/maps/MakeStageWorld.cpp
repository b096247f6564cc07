#include "client/stages/maps/MakeStageWorld.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/maps/StageMark.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILine.h"

namespace {

constexpr int pointsPerSegment = 10;
constexpr float stiffness = 5.2f;  // the higher, the sharper the road turns
constexpr float duskAhead = 70;    // the dusk starts this far above the stage to play next
constexpr float entryDrop = 150;   // the road starts this far below the first stage; tools/art/lands.py keeps it clear

// Returns a smooth line through all points, with pointsPerSegment points for the way from each point to the next.
std::vector<Vec2> Curve(const std::vector<Vec2>& points) {
    std::vector<Vec2> curve;
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        const Vec2 from = points[i], to = points[i + 1];
        const Vec2 out = from + (to - points[i > 0 ? i - 1 : 0]) / stiffness;
        const Vec2 in = to - (points[std::min(i + 2, points.size() - 1)] - from) / stiffness;
        for (int step = 0; step < pointsPerSegment; ++step) {
            const float t = float(step) / pointsPerSegment;
            const Vec2 middle = Mix(out, in, t);
            curve.push_back(Mix(Mix(Mix(from, out, t), middle, t), Mix(middle, Mix(in, to, t), t), t));
        }
    }
    curve.push_back(points.back());
    return curve;
}

}  // namespace

void MakeStageWorld::Init(int worldId) {
    MakeStageLand::Init(worldId);
    const std::string& background = _designWorld->_background._texture;
    Fill::Show(StageRoot(), "Cloud_Catle/Airship", background == "stagemap_01");
    Fill::Show(StageRoot(), "Cloud_Catle/Desert", background == "stagemap_05");
    if (!_stageObjList.empty()) LayRoad();
    InvokeStageTutorial();
}

SceneObject& MakeStageWorld::SetupStage(const DesignStageData& designStage, SceneObject& mapRoot) {
    SceneObject& mark = ResManager::GetObject_Inst("Prefab/Stage/", "Prefab_Stage", mapRoot);
    StageMark::Setup(mark, designStage);
    return mark;
}

// The road starts at the land's left edge. Beyond the stage to play next, the road is unlit and the land lies in dusk.
void MakeStageWorld::LayRoad() {
    SceneObject& map = StageRoot().Child("Map");
    const Rect land = WidgetBounds(map, map);
    std::vector<Vec2> turns;
    for (auto& [stage, mark] : _stageObjList) turns.push_back(mark->Position());
    turns.insert(turns.begin(), {land.min.x, turns[0].y - entryDrop});

    const size_t reached = std::min<size_t>(StageManager::Instance().IsClearCount(_worldId) + 1, turns.size() - 1);
    const std::vector<Vec2> road = Curve(turns);
    const auto border = road.begin() + reached * pointsPerSegment;
    for (auto* line : map.Child("Road/Lit").AllBelow<UILine>()) line->SetPoints({road.begin(), border + 1});
    for (auto* line : map.Child("Road/Unlit").AllBelow<UILine>()) line->SetPoints({border, road.end()});

    auto* dusk = map.Find("Land/Dusk");
    if (!dusk) return;
    dusk->SetActive(!StageManager::Instance().IsClearWorld(_worldId));
    dusk->SetPosition({0, land.max.y});
    dusk->Need<UIWidget>().SetSize({land.Size().x, land.max.y - turns[reached].y - duskAhead});
}

bool MakeStageWorld::UpdateStage(const DesignStageData& designStage, SceneObject& stageObj) {
    return StageMark::Draw(stageObj, designStage, StageMark::Map::Land);
}

const char* MakeStageWorld::CloseEffect(const DesignStageData& designStage) const {
    return designStage._sprite.IsActive() ? "Prefab_FX_World_StageClose" : "Prefab_FX_World_StageClose_Small";
}
