#include "client/stages/entry/PopupStageAutoNext_NoAdsBuy_Confirm.h"

#include "client/battle/Battle.h"
#include "client/battle/field/BattleData.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/BattleInfo.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"

void PopupStageAutoNext_NoAdsBuy_Confirm::InitPopup(Battle& battle) {
    _battle = battle;
}

void PopupStageAutoNext_NoAdsBuy_Confirm::Message(UIButton& button) {
    if (button.Name() == "Close" || button.Name() == "Beside") return PopupManager::Instance().Close(Object());
    if (button.Name() == "Buy") return Buy();
    if (button.Name() == "Start") return Start();
}

void PopupStageAutoNext_NoAdsBuy_Confirm::Buy() {
    _battle->GetBattleData()->GamePause(true);
    AutoCurrency::MoveShopId(TableManager::Get<DesignShop>()._noAdsShop->_id);
    PopupManager::Instance().Close(Object());
}

void PopupStageAutoNext_NoAdsBuy_Confirm::Start() {
    BattleInfo::Instance()._isAutoRelicUpgrade = false;
    _battle->SetAutoNextStage();
    PopupManager::Instance().Close(Object());
}
