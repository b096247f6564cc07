#include "client/program/InstallGame.h"

#include "client/account/InstallAccount.h"
#include "client/battle/InstallBattle.h"
#include "client/cards/InstallCards.h"
#include "client/characters/InstallCharacters.h"
#include "client/connection/ConnectionHooks.h"
#include "client/connection/InstallConnection.h"
#include "client/core/CoreComponents.h"
#include "client/developer/InstallDeveloper.h"
#include "client/frame/FrameComponents.h"
#include "client/gacha/InstallGacha.h"
#include "client/mail/InstallMail.h"
#include "client/menu/InstallMenu.h"
#include "client/missions/InstallMissions.h"
#include "client/player/PlayerHooks.h"
#include "client/program/GameSteps.h"
#include "client/scenes/InstallScenes.h"
#include "client/services/InstallServices.h"
#include "client/shop/InstallShop.h"
#include "engine/EngineComponents.h"
#include "tables/Tables.h"

void InstallGame() {
    // A test or benchmark may have run another game before, or replaced some of the hooks.
    PlayerHooks::Get() = {};
    ConnectionHooks::Get() = {};

    RegisterEngineComponents();
    RegisterCoreComponents();
    RegisterFrameComponents();
    RegisterTables();
    InstallConnection();
    InstallServices();
    InstallAccount();
    InstallCards();
    InstallBattle();
    InstallCharacters();
    InstallMissions();
    InstallMail();
    InstallShop();
    InstallGacha();
    InstallMenu();
    InstallDeveloper();
    InstallScenes();
    AddGameSteps();
}
