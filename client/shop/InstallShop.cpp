#include "client/shop/InstallShop.h"

#include "client/connection/ConnectionHooks.h"
#include "client/player/PlayerHooks.h"
#include "client/shop/InstantShopInventory.h"
#include "client/shop/ShopManager.h"
#include "client/shop/cards/ShopMonthlyButton.h"
#include "client/shop/purchase/IAPManager.h"
#include "engine/objects/Template.h"
#include "protocol/requests/SessionRecords.h"

namespace {

// Runs at every login, because a player who switches accounts logs in again without passing the title.
void LoggedIn(const ConnectAck& ack) {
    ShopManager::Instance().Init();
    InstantShopInventory::Instance().Init();
    auto& store = IAPManager::Instance();
    store._aosPublicKey = ack._aosPublicKey;
    store._aosPayLoad = ack._aosPayLoad;
    store._oneStorePublicKey = ack._oneStorePublicKey;
    store._oneStorePayload = ack._oneStorePayload;
    store.Init();
}

}  // namespace

void InstallShop() {
    ComponentTypes::Add<ShopMonthlyButton>();
    ConnectionHooks::Get().loggedIn.push_back(&LoggedIn);
    PlayerHooks::Get().forget.push_back([] { InstantShopInventory::Instance()._shopNowOnlyList.clear(); });
}
