#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class WWWEquipItemCharacter;
struct Character;
struct DesignCharacterEnchantData;

// Shows one step of a character's enchantment at a time. The player engraves each slot of the step with a material, and
// can then take the step. Steps other than the next can only be viewed.
class PopupCharacterEnchant : public PopupBase {
public:
    void InitPopup(const Character& character);
    void OnSelectItemConfirm();  // engraves the selected slot; the substitute replaces missing material

    // Called when the server has confirmed the change.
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

    // "Engrave all" sends one slot at a time, each after the response for the one before, and never uses substitutes.
    int IsEngraveAll() const;  // the next slot that can be engraved, or 0
    void OfferEngraveAll();
    void AskEngraveAll(SceneObject& box, UIButton& button);
    void NextEngraveAll();
    void OnEngraveResponse(WWWEquipItemCharacter& request);
    void EndEngraveAll();

    Shared<Character> _character;
    int _level = 0;           // the step shown
    int selectEquipSlot = 0;  // the slot being engraved, or 0
    bool _isEngraveAll = false;
};
