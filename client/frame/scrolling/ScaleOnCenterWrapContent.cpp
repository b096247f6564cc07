#include "client/frame/scrolling/ScaleOnCenterWrapContent.h"

#include "engine/controls/UICenterOnChild.h"
#include "engine/controls/UICenterOnClick.h"
#include "engine/controls/UIScrollView.h"
#include "engine/controls/UIWrapContent.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"

void ScaleOnCenterWrapContent::UpdateScaleOnCenter(SceneObject& target) {
    if (auto* scale = target.Get<ScaleOnCenterWrapContent>()) scale->UpdateList();
}

void ScaleOnCenterWrapContent::Fields(FieldReader& fields) {
    fields("grow", _scaleIncreaseBy);
    fields("reach", _childsInvolved);
    fields("across", _fixedSize);
    fields("mark", _focusObject);
}

UIScrollView* ScaleOnCenterWrapContent::ScrollView() const {
    return _scrollView.Get();
}

std::optional<ScaleOnCenterWrapContent::Line> ScaleOnCenterWrapContent::FindLine() const {
    auto* content = Object().Get<UIWrapContent>();
    if (!content || _scrollView->movement > UIScrollView::Movement::Vertical) return {};
    return Line{_scrollView->CanMoveHorizontally(), content->itemSize, 1};
}

void ScaleOnCenterWrapContent::UpdateList() {
    _items.clear();
    _scrollView = Object().GetInParents<UIScrollView>();
    auto line = _scrollView ? FindLine() : std::nullopt;
    if (!line) return Remove();

    _isAcross = line->isAcross;
    _maxOffset = line->itemSize * _childsInvolved;
    _offsetSize = _fixedSize * (_isAcross ? _scaleIncreaseBy.y : _scaleIncreaseBy.x) * line->standsOut;
    bool isCentering = Object().Get<UICenterOnChild>();
    for (auto* child : Object().Children()) {
        // The resting position can only be read before a row has been shifted for the first time.
        if (!_offsetPos) _offsetPos = _isAcross ? child->Position().y : child->Position().x;
        _items.push_back({child, child->GetOrAdd<UIPanel>()});
        auto* face = isCentering ? Face(*child) : nullptr;
        if (face) face->GetOrAdd<UICenterOnClick>();
    }
}

float ScaleOnCenterWrapContent::Growth(const SceneObject& item) const {
    const UIPanel& panel = _scrollView->Panel();
    Vec2 place = panel.Object().World().Inverse().Point(item.WorldPosition()) - panel.ClipRegion().Center();
    return _maxOffset > 0 ? 1 - std::abs(_isAcross ? place.x : place.y) / _maxOffset : 0;
}

void ScaleOnCenterWrapContent::Place(SceneObject& item, float growth) const {
    growth = std::max(growth, 0.0f);
    float across = *_offsetPos + growth * _offsetSize;
    item.SetScale(Vec2{1, 1} + _scaleIncreaseBy * growth);
    item.SetPosition(_isAcross ? Vec2{item.Position().x, across} : Vec2{across, item.Position().y});
}

void ScaleOnCenterWrapContent::ShowFocus(SceneObject& item, bool isShown) const {
    auto* face = _focusObject.empty() ? nullptr : Face(item);
    auto* mark = face ? face->Find(_focusObject) : nullptr;
    if (mark) mark->SetActive(isShown);
}

void ScaleOnCenterWrapContent::Order(std::vector<Item>& items, const Item* nearest, int depth) const {
    for (auto& item : items) item.panel->SetDepth(depth + (&item == nearest ? 2 : 1));
}

void ScaleOnCenterWrapContent::LateUpdate() {
    if (!_scrollView) return;
    std::erase_if(_items, [](auto& item) { return !item.object || !item.panel; });
    const Item* nearest = nullptr;
    for (auto& item : _items) {
        item.growth = Growth(*item.object);
        Place(*item.object, item.growth);
        if (!nearest || item.growth > nearest->growth) nearest = &item;
    }
    Order(_items, nearest, _scrollView->Panel().Depth());
    for (auto& item : _items) ShowFocus(*item.object, &item == nearest);
}
