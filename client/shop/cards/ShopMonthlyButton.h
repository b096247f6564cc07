#pragma once

#include "engine/objects/Component.h"

// The menu's button for a monthly package. Shows whether the package is running, and offers it once a day.
class ShopMonthlyButton : public Component {
public:
    void UpdateView();
    void ShowShopDetailBig();
    bool CheckShowFrontPopup();  // true if the popup has opened; its buttons lead on to the main scene's next notice

    void Fields(FieldReader& fields) override;

    int _shopID = 0;
};
