#include "client/connection/Loaders.h"

#include "base/Unbuilt.h"
#include "client/account/AccountRequests.h"
#include "client/player/PlayerRequests.h"
#include "client/tower/TowerRequests.h"

void WWWGameDataLoader::AddData() {
    AddInOrder<WWWGetItemMoneys>();
    Unbuilt("WWWGetGachaList");
    Unbuilt("WWWGetFreeGachaList");
    Unbuilt("WWWGetGachaRecord");
}

void WWWGameDataLoader::AddAsyncData() {
    AddAtOnce<WWWGetCharacters>();
    AddAtOnce<WWWGetItems>();
    AddAtOnce<WWWGetStage>();
    AddAtOnce<WWWGetParty>();
    AddAtOnce<WWWGetDBGameConfig>();
    AddAtOnce<WWWClientSaveGet>();
    Unbuilt("WWWGetShopRecord");
    Unbuilt("WWWGetShopMonthly");
    Unbuilt("WWWGetEventBuff");
    AddAtOnce<WWWGetUpgrade>();
    AddAtOnce<WWWGetTower>();
    Unbuilt("WWWGetBookCharacter");
    Unbuilt("WWWGetPlayAds");
    Unbuilt("WWWGetEventList");
    Unbuilt("WWWGetSkinList");
    Unbuilt("WWWGetGoldEventHistory");
    Unbuilt("WWWGetLastStorage");
    Unbuilt("WWWGetMission");
    Unbuilt("WWWGetSpecialMission");
    Unbuilt("WWWGetRegistration");
    Unbuilt("WWWStatGetStage");
    Unbuilt("WWWGetCharacterMagic");
    Unbuilt("WWWGetCollection");
}

void WWWMainSceneLoader::AddAsyncData() {
    Unbuilt("WWWGetLastStorage, when its _lastGetTime is more than a minute ago");
}
