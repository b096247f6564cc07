#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class UIScrollView;
struct DesignCollectionData;

// Lists sets of characters. When the player owns all characters of a set, each at the required grade, they can claim
// items, a permanent bonus or both.
class PopupCollection : public PopupBase {
public:
    NESTED_ENUM(Filter, ALL, Normal, Extra, Rare, Epic, Unique, Max);  // groups of collections

    void InitPopup();
    void UpdateList();
    void UpdateCardInfo(int characterId);  // call when the character's grade has risen; the rows keep their order
    void Message(UIButton& button) override;

private:
    void UpdateState();
    void SelectFilter(const std::string& name);
    void FillRows();
    void UpdateViewItem(SceneObject& row, int wrapIndex, int realIndex);
    void ShowMembers(SceneObject& grid, const DesignCollectionData& collection);
    void ShowRewards(SceneObject& grid, Row<DesignCollectionData> collection);

    Filter _curFilter = Filter::Max;
    Ref<UIScrollView> _scrollView;
    std::vector<Row<DesignCollectionData>> _viewList;
};
