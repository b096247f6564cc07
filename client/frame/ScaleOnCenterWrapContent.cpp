#include "client/frame/ScaleOnCenterWrapContent.h"

#include "engine/FieldReader.h"
#include "engine/SceneObject.h"
#include "engine/UICenterOnChild.h"
#include "engine/UICenterOnClick.h"
#include "engine/UIPanel.h"
#include "engine/UIScrollView.h"
#include "engine/UIWrapContent.h"

void ScaleOnCenterWrapContent::UpdateScaleOnCenter(SceneObject& target) {
    if (auto* scale = target.Get<ScaleOnCenterWrapContent>()) scale->UpdateList();
}

void ScaleOnCenterWrapContent::Fields(FieldReader& fields) {
    fields("grow", _scaleIncreaseBy);
    fields("reach", _childsInvolved);
    fields("across", _fixedSize);
    fields("mark", _focusObject);
}

void ScaleOnCenterWrapContent::UpdateList() {
    _items.clear();
    _scrollView = Object().GetInParents<UIScrollView>();
    auto* content = Object().Get<UIWrapContent>();
    if (!_scrollView || !content || _scrollView->movement > UIScrollView::Movement::Vertical) return Remove();

    _scrollViewIsHorizontal = _scrollView->CanMoveHorizontally();
    _maxOffset = content->itemSize * _childsInvolved;
    _offsetSize = _fixedSize * (_scrollViewIsHorizontal ? _scaleIncreaseBy.y : _scaleIncreaseBy.x);
    bool isCentering = Object().Get<UICenterOnChild>();
    for (auto* child : Object().Children()) {
        // Where it rests is only known before it has stood out for the first time.
        if (!_offsetPos) _offsetPos = _scrollViewIsHorizontal ? child->Position().y : child->Position().x;
        _items.push_back({child, child->GetOrAdd<UIPanel>()});
        if (isCentering) child->GetOrAdd<UICenterOnClick>();
    }
}

// 1 in the middle, 0 where the growth ends, and less farther out.
float ScaleOnCenterWrapContent::Growth(const SceneObject& item) const {
    const UIPanel& panel = _scrollView->Panel();
    Vec2 place = panel.Object().World().Inverse().Point(item.WorldPosition()) - panel.ClipRegion().Center();
    return _maxOffset > 0 ? 1 - std::abs(_scrollViewIsHorizontal ? place.x : place.y) / _maxOffset : 0;
}

void ScaleOnCenterWrapContent::Place(SceneObject& item, float growth) const {
    growth = std::max(growth, 0.0f);
    float across = *_offsetPos + growth * _offsetSize;
    item.SetScale(Vec2{1, 1} + _scaleIncreaseBy * growth);
    item.SetPosition(_scrollViewIsHorizontal ? Vec2{item.Position().x, across} : Vec2{across, item.Position().y});
}

void ScaleOnCenterWrapContent::ShowFocus(SceneObject& item, bool isShown) const {
    auto* mark = _focusObject.empty() ? nullptr : item.Find(_focusObject);
    if (mark) mark->SetActive(isShown);
}

void ScaleOnCenterWrapContent::LateUpdate() {
    if (!_scrollView) return;
    const Item* nearest = nullptr;
    float most = -INFINITY;
    for (auto& item : _items) {
        if (!item.object) continue;
        float growth = Growth(*item.object);
        Place(*item.object, growth);
        if (growth <= most) continue;
        most = growth;
        nearest = &item;
    }
    for (auto& item : _items) {
        if (!item.object) continue;
        item.panel->SetDepth(_scrollView->Panel().Depth() + (&item == nearest ? 2 : 1));
        ShowFocus(*item.object, &item == nearest);
    }
}
