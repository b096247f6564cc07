#pragma once

#include "tables/reading/TableBase.h"

struct DesignShopCategoryData;
struct DesignShopData;

// A button of the menu that opens a shop of its own: all tabs of one popup group.
struct DesignShopPopupButtonData {
    int _id = 0;
    SpriteData _sprite;
    int _btnName = 0;  // the shop's title, too
    int _titleName = 0;
    int _order = 0;
    int _popupCategoryGroup = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _btnName, _titleName, _order, _popupCategoryGroup);
        f.Sprite("folder", "atlas", "image", self._sprite);
    }

    // Whether a section of the shop is active, and whether something in it can still be bought.
    bool isActive(int curWorldId) const;
    bool isActiveItem() const;

    std::vector<Row<DesignShopCategoryData>> GetShopPopupCategoryList() const;
    std::vector<Row<DesignShopData>> GetShopList() const;  // of the active sections
};

class DesignShopPopupButton : public Table<DesignShopPopupButtonData> {
public:
    // The first button that opens the section's shop.
    Row<Data> GetActiveData(const DesignShopCategoryData& category) const;

    void CalcData() override;  // puts `_data` into the order of the menu
};
