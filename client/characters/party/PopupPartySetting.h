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

// Where the player puts his parties together, by taps or by dragging cards. He works on a copy of them all, which is
// sent when the window closes; the party that is shown then becomes the one in use.
class PopupPartySetting : public PopupBase {
public:
    void InitPopup();
    bool IsPartyList(int64_t idx) const { return FIndPartySlot(idx) >= 0; }  // in the party that is shown
    void PartyChangeMode(int64_t idx);  // the next tap on a place puts that character there; 0 calls it off

    void Message(UIButton& button) override;
    void UpdateCharacter() override { ShowParty(); }
    void PopupCloseCall() override;
    void Update() override;

private:
    static constexpr int slotCount = Party::_useCharacterSlot;
    using Slots = std::array<int64_t, slotCount>;  // 0 is an empty place

    static Slots StoredSlots(int partySlot);
    Slots& Shown() { return _partyList.at(_curPartySlot - 1); }
    int FIndPartySlot(int64_t idx) const;  // -1: not there

    void InitSlots();
    void InitDragCard();
    void SelectParty(const std::string& select);
    void ShowParty();
    void Leave();
    void ChangeSummonInfoSwitch();
    void ShowSummonInfoSwitch();

    void SelectItem(UIButton* button, Shared<Character> data);
    void SelectPartyCharacter(int slot);
    void Place(int64_t idx, int slot);  // one of the party changes places with who stands there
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
