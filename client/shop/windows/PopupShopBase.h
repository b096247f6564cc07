#pragma once

#include <string>
#include <vector>

#include "base/time/DateTime.h"
#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class DesignShopCategory;
class ShopForm;
struct DesignShopCategoryData;

// Base class of the main shop and of the small shops behind the menu's buttons. Shows a row of tabs, and below it the
// sections of the selected tab.
class PopupShopBase : public PopupBase {
public:
    void InvokeTab(int categoryGroup);
    // Call after a purchase. With Init, the cards are recreated, because the next step of an offer may be available.
    virtual void UpdateUI(bool Init);

    void Message(UIButton& button) override;
    void Update() override;

protected:
    using Section = Row<DesignShopCategoryData>;

    // The device remembers which tabs each player has opened. `mark` tells the two kinds of shop apart.
    static bool IsUnread(std::string_view mark, int popupGroup, int categoryId);

    void Open(int popupGroup, int categoryGroup);  // categoryGroup 0 opens the first tab
    std::vector<Section> Tabs() const;
    std::vector<Section> Sections() const;

    virtual const DesignShopCategory& Categories() const = 0;
    virtual std::string_view ReadMark() const = 0;
    virtual ShopForm& AddForm(SceneObject& list) const;
    virtual void ShowCurrencies() = 0;

    int _popupGroup = 0;
    int _categoryGroup = 0;

private:
    void InitTab();
    void ShowSelectedTab();
    void InitSubCategory();
    void SelectTab(UIButton& button);
    void Stack();

    std::vector<Ref<ShopForm>> _curList;
    DateTime _day;  // the day for which the page was loaded
};
