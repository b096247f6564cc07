#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class WWWEquipItemCharacter;
struct Character;
struct DesignCharacterEnchantData;

// One step of a character's enchantment at a time. Each of its slots is engraved with a material; when all are, the
// step can be taken. The other steps are there to be looked at.
class PopupCharacterEnchant : public PopupBase {
public:
    void InitPopup(const Character& character);
    void OnSelectItemConfirm();  // engraves the slot that was pressed, with the substitute for what is lacking

    // The server has done it.
    void OnEquip();
    void OnEnchant();

    void Message(UIButton& button) override;
    void UpdateItem() override;

private:
    void Load(Shared<Character> character);
    int NextLevel() const;
    Row<DesignCharacterEnchantData> Step(int level) const;
    bool IsEngraved(int slot) const;  // in the step that is shown

    void UpdateInformation();
    void UpdateSlots(const DesignCharacterEnchantData& step);
    void AddSlot(SceneObject& grid, const DesignCharacterEnchantData& step, int slot);

    void Browse(int step);
    void SelectItem(UIButton& button);
    bool CheckEnchant(bool isMsg) const;
    void Enchant(UIButton& button);

    // Engraving all goes slot by slot, each after the answer for the one before, and never takes substitutes.
    int IsEngraveAll() const;  // the next slot, or 0
    void OfferEngraveAll();
    void AskEngraveAll(SceneObject& box, UIButton& button);
    void NextEngraveAll();
    void EngraveAnswer(WWWEquipItemCharacter& request);
    void EndEngraveAll();

    Shared<Character> _character;
    int _level = 0;           // that is shown
    int selectEquipSlot = 0;  // being engraved; 0: none
    bool _isEngraveAll = false;
};
