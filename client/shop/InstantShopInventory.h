#pragma once

#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/progress/InstantShop.h"

// The temporary offers that run for the player, at most one per product. They are stored on the device, separately for
// each of its players.
class InstantShopInventory {
public:
    static InstantShopInventory& Instance();

    void Init();  // call at login, once the player is known

    // Ignores offers for products that are sold out or already have an offer.
    void Add(const std::vector<InstantShop>& offers);
    void LoadRegistration();  // adds the offers of registrations that still run

    std::vector<InstantShop> GetShopList() const;  // offers that can be bought now, sorted by their end
    const OrderedMap<int, InstantShop>& GetShopDic() const { return _dic; }

    std::vector<InstantShop> _shopNowOnlyList;  // new offers; the window that presents them clears the list

private:
    static std::string _strKey();  // empty if no player is logged in
    void Load();
    void Save() const;
    void CheckActiveItem();

    OrderedMap<int, InstantShop> _dic;
};
