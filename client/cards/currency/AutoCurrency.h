#pragma once

#include <cstdint>

#include "base/EnumNames.h"
#include "client/frame/windows/CurrencyView.h"
#include "tables/reading/Row.h"

class UIButton;
class UILabel;
struct DesignShopCategoryData;

// Shows how much the player has of one item, about 206 x 44, with the time until more is restored and a button that
// leads to the shop. Windows use the static functions to send the player to the shop for a missing item.
class AutoCurrency : public CurrencyView {
public:
    NESTED_ENUM(Type, Currency, CurrencyNoPlus, AP, APNoPlus);

    // Where an item is sold now.
    struct Shops {
        Row<DesignShopCategoryData> category, popupCategory;
        explicit operator bool() const { return category || popupCategory; }
    };

    static Shops IsMoveShop(int itemId);
    // Asks whether to go to the shop, or says that the item isn't for sale. On "Yes", calls beforeGoing and then opens
    // the shop.
    static void ShowMoveShop(int itemId, void (*beforeGoing)() = nullptr);
    static void MoveShop(int itemId);
    static void MoveShopId(int shopId);

    // An id of 0 keeps the current item. A count above 0 is shown from then on, instead of what the player has.
    void SetCurrency(int designId, int64_t count = 0);
    void UpdateCurrency() override;
    void Change(int64_t value);

    void EnableButtonLock(bool isLock) { _isButtonLock = isLock; }
    void HotTime(bool isShow);
    SceneObject& GetImageObj();

    // Attributes in templates, for example:
    //   type="AP" designId="31" labelSize="118 36"
    void Fields(FieldReader& fields) override;
    void Created() override;
    void Update() override;

    Type _type = Type::Currency;
    int _designId = 0;
    int _labelSizeX = 100, _labelSizeY = 20;

private:
    static bool BuyDirectly(int shopId);

    SceneObject& Money();
    SceneObject& Part();  // the child of Money() for _type
    void LinkButton();
    void UpdateTime();
    void Buy(UIButton& button);

    Ref<SceneObject> _currencyObj;
    Ref<UILabel> _count, _apTime;
    bool _isValueCount = false, _isLinkButton = false, _isButtonLock = false;
};
