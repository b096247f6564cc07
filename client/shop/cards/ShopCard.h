#pragma once

#include <optional>

#include "engine/objects/Component.h"
#include "protocol/progress/InstantShop.h"

class BuyBtnComponent;
class UIButton;

// A product in a list: name, picture, marks, and the button that buys it.
class ShopCard : public Component {
public:
    // Adds a card to the parent, with the product's id as its name. An offer's card counts down to the offer's end.
    static ShopCard& Add(SceneObject& parent, Row<DesignShopData> product, std::optional<InstantShop> offer = {},
                         std::string_view face = "Prefab_ShopCard");

    void Init(Row<DesignShopData> product, std::optional<InstantShop> offer = {});
    void UpdateUI();  // updates the price, the limit and whether the product is sold out

    static bool IsHiddenStep(const DesignShopData& product);                     // a step that isn't shown now
    static bool HasLabel(const DesignShopData& product);                         // has a label today, such as "Sale"
    static void ShowPicture(SceneObject& image, const DesignShopData& product);  // image: a Prefab_ShopImage

    void Update() override;

private:
    void ShowStep();
    void ShowLabel();
    void ShowRemainTime();
    void Select(UIButton& button);

    Row<DesignShopData> _data;
    std::optional<InstantShop> _InstantShop;
    Ref<BuyBtnComponent> _btnComp;
};
