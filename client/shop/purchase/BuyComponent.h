#pragma once

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

struct DesignShopData;

// Where the buying of a product begins: it shows the details, tells the player what stands in his way, and else starts
// the Purchase.
class BuyComponent : public Component {
public:
    void init(Row<DesignShopData> product);

    void Select();  // a press: details first, or one piece at once, as the product says
    bool Buy(int count) const { return _data && Buy(*_data, count); }  // false when nothing has begun
    static bool Buy(const DesignShopData& product, int count);

    // With IsMsgBox the player reads why not.
    bool Check(int count, bool IsMsgBox) const;
    bool CheckCondition(int count, bool IsMsgBox) const;
    bool CheckConsume(int count, bool IsMsgBox) const;

private:
    Row<DesignShopData> _data;
};
