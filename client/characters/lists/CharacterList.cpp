#include "client/characters/lists/CharacterList.h"

#include "base/text/TextFormat.h"
#include "client/cards/CharacterCard.h"
#include "client/characters/lists/CharacterSort.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "tables/characters/DesignCharacter.h"

namespace {

enum Text { selectionFull = 64001 };

}  // namespace

CharacterList& CharacterList::Add(SceneObject& parent, SelectDelegate selectDelegate, const Setup& setup) {
    auto& list = ResManager::GetObject_Inst("Prefab/Object/", setup.listTemplate, parent).Add<CharacterList>();
    list.Init(std::move(selectDelegate), setup);
    return list;
}

CharacterList& CharacterList::AddSkin(SceneObject& parent, SelectDelegate selectDelegate) {
    return Add(parent, std::move(selectDelegate), {.isShowSelect = true, .isSkin = true});
}

void CharacterList::Init(SelectDelegate selectDelegate, const Setup& setup) {
    _selectDelegate = std::move(selectDelegate);
    _isShowSelect = setup.isShowSelect;
    _isInfoBtn = setup.isInfoBtn;
    _isSkin = setup.isSkin;
    Fill::Show(TopButton(), "ListCount", !_isSkin);
    SceneDirector::BuildButtonMessage(Fill::Show(TopButton(), "MySkinCheck", _isSkin),
                                      {this, &CharacterList::TopMessage});

    CharacterSort& sort = InitGrid(setup.sortTemplate);
    sort._targetIdx = setup.targetIdx;
    if (_isSkin)
        sort.InitSkinSort({this, &CharacterList::ChangeSortDelegate});
    else
        sort.Init({this, &CharacterList::ChangeSortDelegate});
}

void CharacterList::UpdateCount() {
    Fill::Text(TopButton(), "ListCount/Count",
               FormatText("{0} / {1}", Global::Instance()._inventory._char.Count(),
                          TableManager::Get<DesignCharacter>().GetBookCount()));
}

void CharacterList::SetLongTouch(BaseCard::LongTouchDelegate del) {
    _longTouchDelegate = std::move(del);
    if (_longTouchDelegate) UpdateList();
}

void CharacterList::TopMessage(UIButton& button) {
    _sort->_mySkin = !_sort->_mySkin;
    Fill::Show(button.Object(), "Check", _sort->_mySkin);
    UpdateList();
    if (_sort->ViewList().empty()) return _selectDelegate(nullptr, nullptr);
    FirstSelect();
}

void CharacterList::FirstSelect() {
    const auto first = GetViewIndexData(0);
    for (auto* card : Cards())
        if (first && card->GetData() == first) return SelectCard(card->Object().Need<UIButton>(), *card);
}

void CharacterList::FillCard(CharacterCard& card, Shared<Character> character) {
    const int64_t idx = character->_idx;
    if (_isSkin) card.SetSkinCard();
    card.SetCard(std::move(character));
    if (_isShowSelect) card.Select(_selectList.contains(idx));
    if (_isSkin) {
        card.SkinHave(Global::Instance()._skinManager.IsBought(static_cast<int>(idx)));
        card.New(SkinManager::IsNew(static_cast<int>(idx)));
    } else {
        card.Party(PartyManager::Instance().IsPartyList(idx));
    }
    if (_isInfoBtn) {
        card.SetInfoBtn();
        card.SetSummonResource(Option::GetOption(Option::OptionType::SummonInfoSwitch, false));
    }
    if (_longTouchDelegate) card.SetLongTouch(_longTouchDelegate);
}

void CharacterList::SelectCard(UIButton& button, CharacterCard& card) {
    CheckItem(card.GetData());
    _selectDelegate(&button, card.GetCharacter());
}

void CharacterList::CheckItem(const Shared<BaseObject>& entry) {
    if (_selectCount > 1) {
        if (_selectList.erase(entry->_idx) > 0) return;
        if (std::ssize(_selectList) >= _selectCount) return InstanceMsg::AddMsg(selectionFull);
        _selectList[entry->_idx] = entry;
        return;
    }
    if (!_isShowSelect) return;
    _selectList = {{entry->_idx, entry}};
    for (auto* card : Cards()) card->Select(card->GetState() && card->GetData()->_idx == entry->_idx);
}

void CharacterList::ChangeSelectCount(int count) {
    _selectCount = count;
    _selectList.clear();
    UpdateViewList();
}
