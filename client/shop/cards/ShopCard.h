#pragma once

#include <optional>

#include "engine/objects/Component.h"
#include "protocol/progress/InstantShop.h"

class BuyBtnComponent;
class UIButton;

// A product in a list: name, picture, marks, and the button that buys it.
class ShopCard : public Component {
public:
    // A new card below the parent, named by the product's id. An offer's card counts down to its end.
    static ShopCard& Add(SceneObject& parent, Row<DesignShopData> product, std::optional<InstantShop> offer = {},
                         std::string_view face = "Prefab_ShopCard");

    void Init(Row<DesignShopData> product, std::optional<InstantShop> offer = {});
    void UpdateUI();  // price, limit and whether it is sold out

    static bool IsHiddenStep(const DesignShopData& product);                     // until its turn
    static bool HasLabel(const DesignShopData& product);                         // such as "Sale", today
    static void ShowPicture(SceneObject& image, const DesignShopData& product);  // in a Prefab_ShopImage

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
