#include "client/characters/lists/CharacterGrid.h"

#include <cmath>

#include "client/cards/CharacterCard.h"
#include "client/characters/lists/CharacterSort.h"
#include "client/core/ResManager.h"
#include "client/frame/scrolling/UIWrapContentReBase.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"

CharacterSort& CharacterGrid::InitGrid(std::string_view sortTemplate) {
    _scrollView = Object().Child("Character").GetBelow<UIScrollView>();
    FitParent();
    // The popup set the depths of its own panels before this list was added, so the list's panels are raised here.
    if (auto* above = Object().GetInParents<UIPanel>()) WidgetExtension::RaisePanels(Object(), above->Depth());

    UpdateCount();
    InvokeRepeating(&CharacterGrid::UpdateCount, 0.5f, 0.5f);
    _sort = ResManager::GetObject_Inst("Prefab/Object/", sortTemplate, TopButton().Child("PositionSort"))
                .Need<CharacterSort>();
    return *_sort;
}

// The height of the parent depends on the screen, so the list has to follow it.
void CharacterGrid::LateUpdate() {
    if (!_sort || Object().Parent()->Need<UIWidget>().Size().y == _height) return;
    FitParent();
    ChangeSortDelegate(true);
}

void CharacterGrid::FitParent() {
    constexpr float rim = 6;  // paper border around the view
    const Rect room = Object().Parent()->Need<UIWidget>().Box();
    _height = Object().Parent()->Need<UIWidget>().Size().y;
    Object().SetPosition({room.Center().x, room.max.y});
    SceneObject& list = Object().Child("Character");
    const float height = room.Size().y + list.Position().y;
    list.Need<UIWidget>().SetHeight(height);
    UIPanel& view = _scrollView->Panel();
    view.SetClip({0, -height / 2}, {view.ClipSize().x, height - 2 * rim});
}

SceneObject& CharacterGrid::TopButton() const {
    return Object().Child("TopButton");
}

void CharacterGrid::ShowTopButton(bool show) {
    TopButton().SetActive(show);
}

void CharacterGrid::DisableScrollView() {
    _scrollView->Press(false);
}

void CharacterGrid::UpdateList() {
    _sort->UpdateList();
}

void CharacterGrid::UpdateSortView() {
    _sort->UpdateViewList();
}

void CharacterGrid::ChangeSortDelegate(bool isChangeFilter) {
    if (isChangeFilter && _rowCount > 0) _scrollView->ResetPosition();
    UpdateViewList();
}

void CharacterGrid::UpdateViewList() {
    // If the page has room left, missing characters are shown as face-down cards.
    const float rowHeight = _scrollView->Object().GetBelow<UIWrapContentReBase>()->itemSize;
    const int pageRows = static_cast<int>(std::ceil(_scrollView->Panel().ClipSize().y / rowHeight));
    _placeCount =
        std::max(static_cast<int>(_sort->ViewList().size()), std::min(pageRows * _lineCount, _sort->MaxCount()));
    _rowCount = (_placeCount + _lineCount - 1) / _lineCount;
    UIWrapContentReBase::SetupWrapContentItem(*_scrollView,
                                              *ResManager::NeedObject("Prefab/Object/", "Prefab_CharacterRow"),
                                              _rowCount, {this, &CharacterGrid::FillRow});
}

void CharacterGrid::FillRow(SceneObject& row, int, int realIndex) {
    if (row.ChildCount() == 0) {
        for (int i = 0; i < _lineCount; ++i) CharacterCard::Add(row, nullptr);
        row.Need<UIGrid>().Reposition();
        SceneDirector::BuildButtonMessage(row, {this, &CharacterGrid::SelectObject});
    }
    const int number = std::abs(realIndex);
    row.SetName("Row" + std::to_string(number));
    row.SetActive(number < _rowCount);
    for (int i = 0; i < _lineCount; ++i) {
        const int index = _lineCount * number + i;
        auto& card = row.ChildAt(i).Need<CharacterCard>();
        card.Object().SetName(std::to_string(index));
        card.HideEmptyCard(index >= _placeCount);
        if (auto character = GetViewIndexData(index))
            FillCard(card, character);
        else
            card.SetCard(nullptr);
    }
}

Shared<Character> CharacterGrid::GetViewIndexData(int index) const {
    const auto& list = _sort->ViewList();
    return index >= 0 && index < std::ssize(list) ? list[index] : nullptr;
}

std::vector<CharacterCard*> CharacterGrid::Cards() const {
    return _scrollView->Object().AllBelow<CharacterCard>();
}

void CharacterGrid::SelectObject(UIButton& button) {
    if (auto* card = button.Object().GetInParents<CharacterCard>(); card && card->GetState()) SelectCard(button, *card);
}
