#pragma once

#include "base/OrderedMap.h"
#include "client/cards/BaseCard.h"
#include "client/characters/lists/CharacterGrid.h"

// The player's characters, or all skins, to choose from.
class CharacterList : public CharacterGrid {
public:
    struct Setup {
        std::string_view listTemplate = "Prefab_CharacterList", sortTemplate = "Prefab_CharacterSort";
        int64_t targetIdx = 0;      // this character comes first
        bool isShowSelect = false;  // marks the selected card
        bool isInfoBtn = false;     // cards have the button "InfoBtn" and can show the summon price
        bool isSkin = false;
    };

    // The delegate gets null for both arguments if the list is empty after the player switches to their own skins.
    static CharacterList& Add(SceneObject& parent, SelectDelegate selectDelegate, const Setup& setup);
    static CharacterList& AddSkin(SceneObject& parent, SelectDelegate selectDelegate);

    void SetLongTouch(BaseCard::LongTouchDelegate del);
    void FirstSelect();                 // same as a tap on the first card
    void ChangeSelectCount(int count);  // above 1, that many cards can be selected at a time
    // ChangeShowSelect and ChangeInfoBtn take effect when the cards are next filled.
    void ChangeShowSelect(bool show) { _isShowSelect = show; }
    void ChangeInfoBtn(bool show) { _isInfoBtn = show; }
    const OrderedMap<int64_t, Shared<BaseObject>>& GetSelectList() const { return _selectList; }

protected:
    void FillCard(CharacterCard& card, Shared<Character> character) override;
    void SelectCard(UIButton& button, CharacterCard& card) override;
    void UpdateCount() override;

private:
    void Init(SelectDelegate selectDelegate, const Setup& setup);
    void TopMessage(UIButton& button);
    void CheckItem(const Shared<BaseObject>& entry);

    SelectDelegate _selectDelegate;
    BaseCard::LongTouchDelegate _longTouchDelegate;
    bool _isShowSelect = false, _isInfoBtn = false, _isSkin = false;
    int _selectCount = 0;
    OrderedMap<int64_t, Shared<BaseObject>> _selectList;  // by the entry's _idx
};
