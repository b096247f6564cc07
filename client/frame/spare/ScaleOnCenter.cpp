#include "client/frame/spare/ScaleOnCenter.h"

#include "engine/controls/UICenterOnChild.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIPanel.h"

void ScaleOnCenter::UpdateScaleOnCenter(SceneObject& target, bool firstFocus) {
    Ref<ScaleOnCenter> scale = target.Get<ScaleOnCenter>();
    if (!scale) return;
    scale->UpdateList();
    if (scale && firstFocus) scale->FocusFirst();
}

std::optional<ScaleOnCenter::Line> ScaleOnCenter::FindLine() const {
    auto* grid = Object().Get<UIGrid>();
    if (!grid) return {};
    bool isAcross = grid->arrangement == UIGrid::Arrangement::Horizontal;
    return Line{isAcross, isAcross ? grid->cellWidth : grid->cellHeight, 0.5f};
}

SceneObject* ScaleOnCenter::Face(SceneObject& item) const {
    return item.ChildCount() > 0 ? &item.ChildAt(0) : nullptr;
}

void ScaleOnCenter::FocusFirst() {
    if (Object().ChildCount() == 0) return;
    SceneObject& first = Object().ChildAt(0);
    if (auto* center = Object().Get<UICenterOnChild>()) return center->CenterOn(first);
    UIPanel& panel = ScrollView()->Panel();
    Vec2 place = panel.Object().World().Inverse().Point(first.WorldPosition());
    ScrollView()->MoveRelative(panel.ClipRegion().Center() - place);
}

void ScaleOnCenter::Order(std::vector<Item>& items, const Item* nearest, int depth) const {
    auto behind = [](const Item& item) { return static_cast<int>(std::nearbyint(std::abs(item.growth) - 0.1f)); };
    int farthest = 0;
    for (auto& item : items) farthest = std::max(farthest, behind(item));
    for (auto& item : items) item.panel->SetDepth(depth + farthest + (&item == nearest ? 1 : -behind(item)));
}
