#include "client/gacha/InstallGacha.h"

#include "client/gacha/GachaManager.h"
#include "client/player/PlayerHooks.h"

void InstallGacha() {
    PlayerHooks::Get().forget.push_back([] { GachaManager::Instance().Init(); });
}
