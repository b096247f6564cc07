#pragma once

#include <string_view>

#include "base/Shared.h"
#include "engine/objects/Component.h"

class CharacterCard;
class CharacterSort;
class UIButton;
class UIScrollView;
struct Character;

// Rows of character cards below a sort bar, 672 wide, with as many rows as are seen however long the list is. It hangs
// from the upper edge of its parent, which is a widget, and is as high as that.
class CharacterGrid : public Component {
public:
    using SelectDelegate = Callback<void(UIButton* button, Shared<Character> character)>;

    void UpdateList();      // gathered anew, and back to the top
    void UpdateSortView();  // gathered anew; it stays where it is
    void UpdateViewList();  // the same entries, drawn anew
    Shared<Character> GetViewIndexData(int index) const;
    void ShowTopButton(bool show);
    void DisableScrollView();  // lets go of the finger that drags it

protected:
    void LateUpdate() override;
    // Gives the sort, which the list then starts with ChangeSortDelegate.
    CharacterSort& InitGrid(std::string_view sortTemplate);
    void ChangeSortDelegate(bool isChangeFilter);
    SceneObject& TopButton() const;
    std::vector<CharacterCard*> Cards() const;  // all that were made so far

    virtual void FillCard(CharacterCard& card, Shared<Character> character) = 0;
    virtual void SelectCard(UIButton& button, CharacterCard& card) = 0;  // a filled one
    virtual void UpdateCount() = 0;

    Ref<CharacterSort> _sort;

private:
    void FitParent();
    void FillRow(SceneObject& row, int wrapIndex, int realIndex);
    void SelectObject(UIButton& button);

    Ref<UIScrollView> _scrollView;
    float _height = 0;  // of the parent, when it was last fitted
    int _lineCount = 4, _rowCount = 0, _placeCount = 0;
};
