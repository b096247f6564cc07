#pragma once

#include "tables/reading/TableBase.h"

struct DesignShopCategoryData;
struct DesignShopData;

// A menu button that opens a shop of its own with all tabs of one popup group.
struct DesignShopPopupButtonData {
    int _id = 0;
    SpriteData _sprite;
    int _btnName = 0;  // also used as the shop's title
    int _titleName = 0;
    int _order = 0;
    int _popupCategoryGroup = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _btnName, _titleName, _order, _popupCategoryGroup);
        f.Sprite("folder", "atlas", "image", self._sprite);
    }

    // Return whether a section of the shop is active, and whether anything in it can still be bought.
    bool isActive(int curWorldId) const;
    bool isActiveItem() const;

    std::vector<Row<DesignShopCategoryData>> GetShopPopupCategoryList() const;
    std::vector<Row<DesignShopData>> GetShopList() const;  // products of the active sections
};

class DesignShopPopupButton : public Table<DesignShopPopupButtonData> {
public:
    // Returns the first active button that opens a section's shop.
    Row<Data> GetActiveData(const DesignShopCategoryData& category) const;

    void CalcData() override;  // also sorts `_data` in the order of the menu
};
