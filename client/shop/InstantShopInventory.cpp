#include "client/shop/InstantShopInventory.h"

#include "client/core/Option.h"
#include "client/events/RegistrationManager.h"
#include "client/player/Global.h"
#include "client/shop/ShopManager.h"
#include "engine/device/Preferences.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignInstantShopCategory.h"

namespace {

struct StoredOffers {
    static constexpr int version = 1;

    int _version = 0;
    std::vector<InstantShop> _offers = {};

    FIELDS(_version, _offers)
};

bool IsForSale(const InstantShop& offer) {
    return offer.GetDesignShop() && !ShopManager::Instance().IsSoldOut(offer._designShopId);
}

bool IsRunning(const InstantShop& offer) {
    return offer.IsActive(Util::GetCurrentTime()) && IsForSale(offer);
}

}  // namespace

InstantShopInventory& InstantShopInventory::Instance() {
    static InstantShopInventory inventory;
    return inventory;
}

std::string InstantShopInventory::_strKey() {
    const int userId = Global::Instance()._User._id;
    return userId > 0 ? fmt::format("InstantShop{}", userId) : "";
}

void InstantShopInventory::Init() {
    _dic = {};
    Load();
}

void InstantShopInventory::Load() {
    const std::string key = _strKey();
    if (key.empty()) return;
    try {
        const auto stored = Option::Load<StoredOffers>(key);
        if (!stored) return;
        if (stored->_version != StoredOffers::version) throw std::runtime_error("offers of another version");
        for (auto& offer : stored->_offers) _dic[offer._designShopId] = offer;
        CheckActiveItem();
    } catch (const std::exception&) {
        _dic = {};
        Preferences::DeleteKey(key);
    }
}

void InstantShopInventory::Save() const {
    StoredOffers stored{StoredOffers::version};
    for (auto& entry : _dic) stored._offers.push_back(entry.second);
    Option::Save(_strKey(), stored);
}

// Removes offers that have ended or are sold out. Doesn't use IsActive, because a new offer may start right now or, by
// the server's clock, a little later.
void InstantShopInventory::CheckActiveItem() {
    const DateTime now = Util::GetCurrentTime();
    for (auto entry = _dic.begin(); entry != _dic.end();)
        entry = now < entry->second._endTime() && IsForSale(entry->second) ? std::next(entry) : _dic.erase(entry);
}

void InstantShopInventory::Add(const std::vector<InstantShop>& offers) {
    if (offers.empty() || _strKey().empty()) return;
    CheckActiveItem();
    for (auto& offer : offers)
        if (IsForSale(offer) && _dic.try_emplace(offer._designShopId, offer).second) _shopNowOnlyList.push_back(offer);
    Save();
}

void InstantShopInventory::LoadRegistration() {
    for (auto& row : TableManager::Get<DesignInstantShopCategory>().GetList({})) {
        auto* registration = RegistrationManager::Instance().GetInstantShopRegistration(row->_id);
        if (!registration) continue;
        const DateTime start = registration->_registrationTime;
        if (Util::GetCurrentTime() < start.AddMinutes(row->_remainTimeMinutes))
            Add(InstantShop::CreateInstantShop({row}, start));
    }
}

std::vector<InstantShop> InstantShopInventory::GetShopList() const {
    std::vector<InstantShop> offers;
    for (auto& entry : _dic)
        if (IsRunning(entry.second)) offers.push_back(entry.second);
    std::ranges::stable_sort(offers, {}, &InstantShop::_endTime);
    return offers;
}
