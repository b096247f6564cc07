#include "client/characters/lists/PopupCollection.h"

#include <algorithm>
#include "base/text/TextFormat.h"
#include "client/cards/ItemCard.h"
#include "client/cards/ItemCharacterCard.h"
#include "client/characters/lists/CollectionRequests.h"
#include "client/characters/lists/PopupCollectionFunctionRewardGet.h"
#include "client/characters/lists/PopupCollectionItemCheck.h"
#include "client/core/ResManager.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/hints/SimpleToolTip.h"
#include "client/frame/scrolling/UIWrapContentReBase.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/RadioGroup.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/OpenContent.h"
#include "client/player/belongings/CollectionManager.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "protocol/owned/Character.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignCollection.h"

namespace {

constexpr size_t maxCharacterCount = 10;
constexpr float membersAtFullSize = 5, maxMemberScale = 1.14f;

enum class State { Claimable, Incomplete, Complete };  // in the order of the list

State StateOf(int collectionId) {
    if (CollectionManager::Instance().IsComplete(collectionId)) return State::Complete;
    return CollectionManager::IsPossibleReward(collectionId) ? State::Claimable : State::Incomplete;
}

void Claim(int collectionId, UIButton& button) {
    auto& request = WebConnector::Instance().Add<WWWRewardCollection>();
    request.GetReq()._collectionId = collectionId;
    request.Req(button);
}

void SelectCharacter(UIButton& button) {
    auto member = button.Object().Need<ItemCharacterCard>().GetCharacter();
    PopupManager::Instance().Show<PopupCollectionItemCheck>()->InitPopup(member);
}

}  // namespace

void PopupCollection::InitPopup() {
    _scrollView = Object().Child("ItemList").Need<UIScrollView>();
    Object().Child("Filter/FilterBtn").Need<RadioGroup>().Init(0, {this, &PopupCollection::SelectFilter});
    UpdateState();
    OpenContent::SaveButtonFx(OpenContentType::openMenu_Collection);
}

void PopupCollection::UpdateState() {
    auto& rows = TableManager::Get<DesignCollection>()._data;
    const auto done = std::ranges::count_if(rows, [](auto row) { return StateOf(row->_id) != State::Incomplete; });
    Fill::Text(Object(), "Count", FormatText("{0:N0} / {1:N0}", done, rows.size()));
}

void PopupCollection::SelectFilter(const std::string& name) {
    const auto filter = Util::FindEnumValue<Filter>(name);
    if (std::exchange(_curFilter, filter) != filter) _scrollView->ResetPosition();
    UpdateList();
}

void PopupCollection::UpdateList() {
    auto& table = TableManager::Get<DesignCollection>();
    _viewList = _curFilter == Filter::ALL ? table._data : table.FindGroupList(static_cast<int>(_curFilter));
    std::ranges::stable_sort(_viewList, {}, [](auto row) { return std::pair(StateOf(row->_id), row->_id); });
    FillRows();
}

void PopupCollection::UpdateCardInfo(int) {
    UpdateState();
    FillRows();
}

void PopupCollection::FillRows() {
    UIWrapContentReBase::SetupWrapContentItem(
        *_scrollView, *ResManager::NeedObject("Prefab/Object/", "Prefab_CollectionItem"),
        static_cast<int>(_viewList.size()), {this, &PopupCollection::UpdateViewItem});
    Fill::Show(Object(), "Empty", _viewList.empty());
}

void PopupCollection::UpdateViewItem(SceneObject& row, int, int realIndex) {
    const size_t index = std::abs(realIndex);
    row.SetActive(index < _viewList.size());
    if (!row.IsActiveSelf()) return;
    const auto collection = _viewList[index];
    row.SetName(std::to_string(collection->_id));
    ShowMembers(row.Child("IconPosition"), *collection);
    ShowRewards(row.Child("RewardPosition"), collection);

    const State state = StateOf(collection->_id);
    Fill::Show(row, "Complete", state == State::Complete);
    SceneObject& claim = Fill::Show(row, "GetBtn", state != State::Complete);
    Fill::Face(claim, state == State::Claimable);
    SceneDirector::BuildButtonMessage(claim, {this, [id = collection->_id](UIButton& button) { Claim(id, button); }});
}

void PopupCollection::ShowMembers(SceneObject& grid, const DesignCollectionData& collection) {
    const size_t count = std::min(collection._characterId.size(), maxCharacterCount);
    while (grid.ChildCount() < count) ItemCharacterCard::Add(grid, Shared<Character>());
    Util::ActiveChild(grid, false);
    for (size_t place = 0; place < count; ++place) {
        auto member = TableManager::Get<DesignCharacter>().GetData(collection._characterId[place])->GetCharacter();
        member->_grade = collection._needGrade[place];
        grid.ChildAt(place).SetActive(true);
        auto& card = grid.ChildAt(place).Need<ItemCharacterCard>();
        card.SetCard(member);
        card.SetCollectionInfo(false);
    }
    // All members, at most ten, share one line. The fewer there are, the larger they are drawn.
    grid.SetScale(std::min(maxMemberScale, membersAtFullSize / static_cast<float>(std::max<size_t>(count, 1))));
    grid.Need<UIGrid>().Reposition();
    SceneDirector::BuildButtonMessage(grid, {this, [](UIButton& button) { SelectCharacter(button); }});
}

void PopupCollection::ShowRewards(SceneObject& grid, Row<DesignCollectionData> collection) {
    grid.DestroyChildren();
    if (!collection->_contentsFunctionData.empty()) {
        auto explain = [this, collection](UIButton& button) {
            SimpleToolTip::Add(Object()).Show(button.Object().WorldPosition(),
                                              PopupCollectionFunctionRewardGet::Describe(*collection));
        };
        SceneDirector::BuildButtonMessage(PopupCollectionFunctionRewardGet::AddCard(grid, *collection),
                                          {this, explain});
    }
    for (auto& reward : collection->GetRewards()) ItemCard::Add(grid, reward);
    grid.Need<UIGrid>().Reposition();
}

void PopupCollection::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}
