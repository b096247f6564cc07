#include "client/cards/InstallCards.h"

#include "client/cards/ArtifactItemCard.h"
#include "client/cards/CharacterCard.h"
#include "client/cards/CompCharacterInfo.h"
#include "client/cards/ItemCard.h"
#include "client/cards/ItemCharacterCard.h"
#include "client/cards/RelicItemCard.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/cards/currency/BulletEffect.h"
#include "client/cards/spare/ObjectNPC.h"
#include "client/connection/ConnectionHooks.h"
#include "client/frame/hints/InstanceMsg.h"
#include "engine/objects/Template.h"

void InstallCards() {
    ComponentTypes::Add<ArtifactItemCard>();
    ComponentTypes::Add<AutoCurrency>();
    ComponentTypes::Add<BulletEffect>();
    ComponentTypes::Add<CharacterCard>();
    ComponentTypes::Add<CompCharacterInfo>();
    ComponentTypes::Add<ItemCard>();
    ComponentTypes::Add<ItemCharacterCard>();
    ComponentTypes::Add<ObjectNPC>();
    ComponentTypes::Add<RelicItemCard>();
    ConnectionHooks::Get().showToast = [](const std::string& text) { InstanceMsg::AddMsg(text); };
}
