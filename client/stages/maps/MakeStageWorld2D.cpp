#include "client/stages/maps/MakeStageWorld2D.h"

#include "client/core/ResManager.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/stages/maps/StageMark.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UISprite.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

namespace {

// The height and the middle of the screen area between the world's sign and the menu. Figures reach above their stages'
// positions, so this leaves room for them.
constexpr float roomForStages = 720;
constexpr Vec2 middleOfRoom{21, -90};  // names hang to the left of the outer stages

}  // namespace

void MakeStageWorld2D::Init(int worldId) {
    MakeStage::Init(worldId);
    _scrollView = Object().Child("ScrollView").Need<UIScrollView>();
    ResManager::SetTexture2D(Object().Child("Background").Need<UISprite>(), _designWorld->_background);

    SceneObject& root = Object().Child("ScrollView/Root");
    auto& layout = _designWorld->_worldTemplate;
    SceneObject& world = ResManager::GetObject_Inst(layout._folder, layout._template, root);
    world.SetName("World");
    Vec2 tileSize;
    for (auto* mark : world.Children()) {
        auto row = StageRow(StageNumber{std::atoi(mark->Name().c_str())});
        mark->SetActive(bool(row));
        if (!row) continue;
        StageMark::Setup(*mark, *row);
        if (_stageObjList.empty()) tileSize = WidgetBounds(*mark, *mark).Size() * Vec2{1.05f, 1.1f};
        AddStage(*row, *mark);
    }

    const Rect bounds = WidgetBounds(world, root);
    world.SetPosition(world.Position() - bounds.Center());
    FitArea(root.Need<UIWidget>(), bounds.Size(), tileSize);
    InvokeStageTutorial();
}

bool MakeStageWorld2D::UpdateStage(const DesignStageData& designStage, SceneObject& stageObj) {
    return StageMark::Draw(stageObj, designStage, StageMark::Map::Flat);
}

// Centres all stages between the world's sign and the menu if they fit, and the focused one if they don't.
void MakeStageWorld2D::FocusStage() {
    auto* mark = GetStage(_curStage);
    if (!mark) return;
    const SceneObject& world = Object().Child("ScrollView/Root/World");
    const float scale = world.Scale().y, offset = world.Position().y;
    float lowest = mark->Position().y, highest = lowest;
    for (auto& [stage, each] : _stageObjList) {
        lowest = std::min(lowest, each->Position().y);
        highest = std::max(highest, each->Position().y);
    }
    const float middle = offset + (lowest + highest) / 2 * scale;
    const bool isRoom = (highest - lowest) * scale <= roomForStages;
    const Vec2 target = middleOfRoom - Vec2{0, isRoom ? middle : offset + mark->Position().y * scale};
    Util::MoveScrollView(*_scrollView, _scrollView->Object().Position(), target);
}
