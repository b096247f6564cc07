#include "client/stages/worlds/PopupWorldClear.h"

#include "base/text/TextFormat.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/MailRequests.h"
#include "client/scenes/MainScene.h"
#include "client/stages/StageViews.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignWorld.h"

void PopupWorldClear::InitPopup(int clearWorldId) {
    auto world = TableManager::Get<DesignWorld>().GetData(clearWorldId);
    Fill::Sprite(Object(), "Emblem", world->_sprite);
    Fill::Text(Object(), "Emblem/Name", world->_name);

    SceneObject& reward = Object().Child("RewardInfo");
    reward.SetActive(StageViews::ShowCard(reward.Child("ItemIconPosition"), world->_rewardItemType, 0));
    if (!reward.IsActiveSelf()) return;
    Fill::Text(reward, "CountLabel", FormatText("{0:N0}", world->_rewardItemValue));
    WWWGetLastStorage::AddReq();
}

void PopupWorldClear::Message(UIButton& button) {
    if (button.Name() != "Close") return;
    MainScene::MainNextNotice();
    PopupManager::Instance().Close(Object());
}
