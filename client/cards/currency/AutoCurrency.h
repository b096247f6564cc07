#pragma once

#include <cstdint>

#include "base/EnumNames.h"
#include "client/frame/windows/CurrencyView.h"
#include "tables/reading/Row.h"

class UIButton;
class UILabel;
struct DesignShopCategoryData;

// How much the player has of one item, about 220 x 48, with the time until more grows back and a button that leads to
// the shop. Its static functions are the one road by which a window sends the player to buy what is missing.
class AutoCurrency : public CurrencyView {
public:
    NESTED_ENUM(Type, Currency, CurrencyNoPlus, AP, APNoPlus);

    // Where an item is sold now.
    struct Shops {
        Row<DesignShopCategoryData> category, popupCategory;
        explicit operator bool() const { return category || popupCategory; }
    };

    static Shops IsMoveShop(int itemId);
    // Asks whether to go, and on "Yes" goes, after that call.
    static void ShowMoveShop(int itemId, void (*beforeGoing)() = nullptr);
    static void MoveShop(int itemId);
    static void MoveShopId(int shopId);

    // An id of 0 keeps the item. A count above 0 is shown from then on in place of what the player has.
    void SetCurrency(int designId, int64_t count = 0);
    void UpdateCurrency() override;
    void Change(int64_t value);

    void EnableButtonLock(bool isLock) { _isButtonLock = isLock; }
    void HotTime(bool isShow);
    SceneObject& GetImageObj();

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
    SceneObject& Part();  // the child of Money for its type
    void LinkButton();
    void UpdateTime();
    void Buy(UIButton& button);

    Ref<SceneObject> _currencyObj;
    Ref<UILabel> _count, _apTime;
    bool _isValueCount = false, _isLinkButton = false, _isButtonLock = false;
};
