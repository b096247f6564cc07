#pragma once

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

struct DesignShopData;

// The first step of buying a product. Shows the details and tells the player if something prevents the purchase. If
// nothing does, starts the Purchase.
class BuyComponent : public Component {
public:
    void init(Row<DesignShopData> product);

    void Select();  // handles a tap: opens the details or buys one piece, depending on the product
    bool Buy(int count) const { return _data && Buy(*_data, count); }  // false if no purchase has started
    static bool Buy(const DesignShopData& product, int count);

    // With IsMsgBox, a message box tells the player why the result is false, unless `count` is 0.
    bool Check(int count, bool IsMsgBox) const;
    bool CheckCondition(int count, bool IsMsgBox) const;
    bool CheckConsume(int count, bool IsMsgBox) const;

private:
    Row<DesignShopData> _data;
};
