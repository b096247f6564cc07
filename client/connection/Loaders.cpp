#include "client/connection/Loaders.h"

#include "base/time/GameClock.h"
#include "client/account/AccountRequests.h"
#include "client/characters/CharacterRequests.h"
#include "client/characters/lists/CollectionRequests.h"
#include "client/events/EventRequests.h"
#include "client/events/RegistrationRequests.h"
#include "client/events/hottimes/HotTimeRequests.h"
#include "client/gacha/GachaRequests.h"
#include "client/mail/MailRequests.h"
#include "client/missions/MissionRequests.h"
#include "client/missions/SpecialMissionRequests.h"
#include "client/player/PlayerRequests.h"
#include "client/rewards/AdsRequests.h"
#include "client/shop/ShopRequests.h"
#include "client/stages/StageStatRequests.h"
#include "client/tower/TowerRequests.h"

void WWWGameDataLoader::AddData() {
    AddInOrder<WWWGetItemMoneys>();
    AddInOrder<WWWGetGachaList>();
    AddInOrder<WWWGetFreeGachaList>();
    AddInOrder<WWWGetGachaRecord>();
}

void WWWGameDataLoader::AddAsyncData() {
    AddInParallel<WWWGetCharacters>();
    AddInParallel<WWWGetItems>();
    AddInParallel<WWWGetStage>();
    AddInParallel<WWWGetParty>();
    AddInParallel<WWWGetDBGameConfig>();
    AddInParallel<WWWClientSaveGet>();
    AddInParallel<WWWGetShopRecord>();
    AddInParallel<WWWGetShopMonthly>();
    AddInParallel<WWWGetEventBuff>();
    AddInParallel<WWWGetUpgrade>();
    AddInParallel<WWWGetTower>();
    AddInParallel<WWWGetBookCharacter>();
    AddInParallel<WWWGetPlayAds>();
    AddInParallel<WWWGetEventList>();
    AddInParallel<WWWGetSkinList>();
    AddInParallel<WWWGetGoldEventHistory>();
    AddInParallel<WWWGetLastStorage>();
    AddInParallel<WWWGetMission>();
    AddInParallel<WWWGetSpecialMission>();
    AddInParallel<WWWGetRegistration>();
    AddInParallel<WWWStatGetStage>();
    AddInParallel<WWWGetCharacterMagic>();
    AddInParallel<WWWGetCollection>();
}

void WWWMainSceneLoader::AddAsyncData() {
    if (Util::GetCurrentTime() - WWWGetLastStorage::_lastGetTime > TimeSpan::FromMinutes(1))
        AddInParallel<WWWGetLastStorage>();
}
