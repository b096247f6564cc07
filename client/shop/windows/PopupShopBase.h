#pragma once

#include <string>
#include <vector>

#include "base/time/DateTime.h"
#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class DesignShopCategory;
class ShopForm;
struct DesignShopCategoryData;

// What the shop and the shops of the menu's buttons have in common: a row of tabs, and below it the sections of the
// chosen one.
class PopupShopBase : public PopupBase {
public:
    void InvokeTab(int categoryGroup);
    // After a purchase. With Init the cards are made anew: the next step of an offer may have come.
    virtual void UpdateUI(bool Init);

    void Message(UIButton& button) override;
    void Update() override;

protected:
    using Section = Row<DesignShopCategoryData>;

    // The device remembers which tabs each player has opened. The mark tells the two kinds of shop apart.
    static bool IsUnread(std::string_view mark, int popupGroup, int categoryId);

    void Open(int popupGroup, int categoryGroup);  // 0 for its first tab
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
    DateTime _day;  // of the page that is shown
};
