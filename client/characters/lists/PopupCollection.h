#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class UIScrollView;
struct DesignCollectionData;

// Sets of characters. Who has all of one, each at its grade, collects items and a bonus for good.
class PopupCollection : public PopupBase {
public:
    NESTED_ENUM(Filter, ALL, Normal, Extra, Rare, Epic, Unique, Max);  // by the group of a row

    void InitPopup();
    void UpdateList();
    void UpdateCardInfo(int characterId);  // its grade has risen; the rows keep their order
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
