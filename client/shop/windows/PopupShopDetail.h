#pragma once

#include <functional>

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class UISlider;
struct DesignShopData;
struct ShopMonthly;

// Shows a product before it is bought: what it contains and costs, and how many pieces the player wants.
class PopupShopDetail : public PopupBase {
public:
    using BuyDelegate = std::function<bool(int count)>;  // true if the purchase has started; then the window closes

    void InitPopup(Row<DesignShopData> product, BuyDelegate del);
    static int GetValidMaxCount(const DesignShopData& product);

    void Message(UIButton& button) override;

protected:
    virtual void UpdateUI();

    Row<DesignShopData> _data;

private:
    void InitTexts();
    void InitCharacter();
    void InitSlider();
    void UpdateSlider();
    void SetCount(int count);
    void UpdateItemData();
    void UpdatePrice();
    void Buy();
    void Close();

    BuyDelegate _del;
    int _buyCount = 1, _buyMaxCount = 1;
    Ref<UISlider> _countSlider;
    bool _isSettingSlider = false;
};

// Like PopupShopDetail, but for a monthly package: it shows the goods of each day. While the package is running, it
// can't be bought again, and the window shows the time left.
class PopupShopDetailBig : public PopupShopDetail {
protected:
    void UpdateUI() override;

private:
    void UpdateMonthlyTimeLabel(const ShopMonthly* running);
    void UpdateMonthlyItemData(const ShopMonthly* running);
};
