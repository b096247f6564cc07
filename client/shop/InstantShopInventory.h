#pragma once

#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/progress/InstantShop.h"

// The offers that run for the player, one a product. The device keeps them for each of its players.
class InstantShopInventory {
public:
    static InstantShopInventory& Instance();

    void Init();  // at a login, once the player is known

    // An offer for a product that has one already, or is sold out, is passed over.
    void Add(const std::vector<InstantShop>& offers);
    void LoadRegistration();  // those of the player's registrations that still run

    std::vector<InstantShop> GetShopList() const;  // what can be bought now; what ends first comes first
    const OrderedMap<int, InstantShop>& GetShopDic() const { return _dic; }

    std::vector<InstantShop> _shopNowOnlyList;  // added, and not yet presented: who presents them empties it

private:
    static std::string _strKey();  // empty while nobody is logged in
    void Load();
    void Save() const;
    void CheckActiveItem();

    OrderedMap<int, InstantShop> _dic;
};
