#pragma once

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

class BuyComponent;
struct DesignShopData;

// The buy button of a shop card. Shows the price, the limits above it, and whether the product is sold out.
class BuyBtnComponent : public Component {
public:
    void init(Row<DesignShopData> product);
    void UpdateUI();
    void Select();

private:
    void UpdateLimits(SceneObject& button);
    void UpdatePrice(SceneObject& button);

    Row<DesignShopData> _data;
    Ref<BuyComponent> _buyComp;
};
