#pragma once

#include <string_view>

#include "base/Shared.h"
#include "engine/objects/Component.h"

class CharacterCard;
class CharacterSort;
class UIButton;
class UIScrollView;
struct Character;

// Rows of character cards below a sort bar, 672 wide. However long the list is, there are only a few more rows than fit
// into the view. The grid fills the height of its parent, which must be a widget.
class CharacterGrid : public Component {
public:
    using SelectDelegate = Callback<void(UIButton* button, Shared<Character> character)>;

    void UpdateList();      // reloads the entries and scrolls to the top
    void UpdateSortView();  // reloads the entries without scrolling
    void UpdateViewList();  // only redraws the entries
    Shared<Character> GetViewIndexData(int index) const;
    void ShowTopButton(bool show);
    void DisableScrollView();  // ends a drag that is scrolling the list

protected:
    void LateUpdate() override;
    // Returns the new sort bar. The derived class has to initialise it, with ChangeSortDelegate as the callback.
    CharacterSort& InitGrid(std::string_view sortTemplate);
    void ChangeSortDelegate(bool isChangeFilter);
    SceneObject& TopButton() const;
    std::vector<CharacterCard*> Cards() const;  // all cards created so far

    virtual void FillCard(CharacterCard& card, Shared<Character> character) = 0;
    virtual void SelectCard(UIButton& button, CharacterCard& card) = 0;  // never called for an empty card
    virtual void UpdateCount() = 0;

    Ref<CharacterSort> _sort;

private:
    void FitParent();
    void FillRow(SceneObject& row, int wrapIndex, int realIndex);
    void SelectObject(UIButton& button);

    Ref<UIScrollView> _scrollView;
    float _height = 0;  // height of the parent in the last FitParent
    int _lineCount = 4, _rowCount = 0, _placeCount = 0;
};
