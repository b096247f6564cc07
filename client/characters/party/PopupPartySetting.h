#pragma once

#include <array>

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"
#include "protocol/owned/Party.h"

class BaseCard;
class CharacterCard;
class CharacterList;
class ItemCharacterCard;
struct Character;

// Lets the player put parties together, by tapping or dragging cards. All changes are made to a copy, which is sent
// when the window closes. The party shown at that moment becomes the current one. If that party is empty, nothing is
// sent.
class PopupPartySetting : public PopupBase {
public:
    void InitPopup();
    bool IsPartyList(int64_t idx) const { return FIndPartySlot(idx) >= 0; }  // searches the party that is shown
    void PartyChangeMode(int64_t idx);  // the next tap on a place puts that character there; 0 cancels

    void Message(UIButton& button) override;
    void UpdateCharacter() override { ShowParty(); }
    void PopupCloseCall() override;
    void Update() override;

private:
    static constexpr int slotCount = Party::_useCharacterSlot;
    using Slots = std::array<int64_t, slotCount>;  // 0 is an empty place

    static Slots StoredSlots(int partySlot);
    Slots& Shown() { return _partyList.at(_curPartySlot - 1); }
    int FIndPartySlot(int64_t idx) const;  // -1 if not found

    void InitSlots();
    void InitDragCard();
    void SelectParty(const std::string& select);
    void ShowParty();
    void Leave();
    void ChangeSummonInfoSwitch();
    void ShowSummonInfoSwitch();

    void SelectItem(UIButton* button, Shared<Character> data);
    void SelectPartyCharacter(int slot);
    void Place(int64_t idx, int slot);  // a character that is already in the party swaps places
    void LongTouchCallBack(BaseCard& card);
    void CardDrop();

    bool IsChanged() const;
    void ReqPartyChange();

    std::array<Slots, Party::_maxPartySlot> _partyList{};
    int _curPartySlot = 1;
    int64_t _partyChangeIdx = 0;
    std::array<Ref<ItemCharacterCard>, slotCount> _characterCardList;
    Ref<CharacterList> _characterList;
    Ref<CharacterCard> _selectCard;  // follows the finger while it is shown
};
