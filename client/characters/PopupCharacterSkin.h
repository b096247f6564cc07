#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"
#include "tables/common/DesignContentsFunction.h"

class BuyComponent;
class CharacterList;
class CheckConsume;
struct Character;
struct DesignSkinData;

// The wardrobe. Lists all skins and shows the bonuses of the selected one, which can be bought, worn and levelled up.
class PopupCharacterSkin : public PopupBase {
public:
    // Returns the bonus that a skin gives at that level, in percent. Only multiplying modifiers count.
    static int GetSkinValue(DesignContentsFunctionData::FunctionType functionType, const DesignSkinData& designSkin,
                            int level);

    void InitPopup();
    Shared<Character> GetSelectedCharacter() const;  // the player's character that the skin fits, or null
    void ShowEquipFx();
    void ShowEnchantFx();

    void Message(UIButton& button) override;
    void UpdateCharacter() override;
    void PopupCloseCall() override;

private:
    void FirstSelect();
    void SelectItem(UIButton* button, Shared<Character> entry);
    void UpdateDetail();
    void UpdateInfo(SceneObject& info);
    void UpdateOwned(SceneObject& buttons);
    void UpdateSale(SceneObject& buttons);
    int SkinLevel() const;
    SceneObject& AddFx(std::string_view folder, std::string_view name);

    void AskOrBuy();
    void AskBuy(SceneObject& box, UIButton& button);
    void Wear(UIButton& button, int skinId);
    void LevelUp(UIButton& button);

    Ref<CharacterList> _characterList;
    Row<DesignSkinData> _skin;  // the selected skin
    Ref<CheckConsume> _checkConsume;
    Ref<BuyComponent> _buyComp;
};
