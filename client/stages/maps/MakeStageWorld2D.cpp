#include "client/stages/maps/MakeStageWorld2D.h"

#include "client/core/ResManager.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/stages/maps/StageMark.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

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

// The layout stays in the middle, and goes up or down only as far as its edge stays behind the bars.
void MakeStageWorld2D::FocusStage() {
    constexpr float behindBar = 90;
    auto* mark = GetStage(_curStage);
    if (!mark) return;
    const float layout = Object().Child("ScrollView/Root/World").Need<UIWidget>().Size().y;
    const float farthest = std::max(0.0f, (layout - _scrollView->Panel().ClipSize().y) / 2 + behindBar);
    const Vec2 target{0, std::clamp(-mark->Position().y, -farthest, farthest)};
    Util::MoveScrollView(*_scrollView, _scrollView->Object().Position(), target);
}
