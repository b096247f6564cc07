#include "client/developer/TestRequests.h"

#include "client/characters/PopupCharacter.h"
#include "client/connection/RequestRecords.h"
#include "client/developer/PopupDevelopTest.h"
#include "client/developer/PopupDevelopTestInput.h"
#include "client/events/PopupEvent.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/mail/MailRequests.h"
#include "client/mail/StorageManager.h"
#include "client/menu/notices/QuickNotice.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionRequests.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/scenes/MainScene.h"

template class RequestOf<WWWTestGold, TestGoldReq, TestGoldAck>;
template class RequestOf<WWWTestAddItem, TestAddItemReq, TestAddItemAck>;
template class RequestOf<WWWTestResetItem, TestResetItemReq, TestResetItemAck>;
template class RequestOf<WWWTestInvenMax, TestInvenMaxReq, TestInvenMaxAck>;
template class RequestOf<WWWTestStorage, TestStorageReq, TestStorageAck>;
template class RequestOf<WWWTestAddChar, TestAddCharReq, TestAddCharAck>;
template class RequestOf<WWWTestSetCharMagic, TestSetCharMagicReq, TestSetCharMagicAck>;
template class RequestOf<WWWTestResetChar, TestResetCharReq, TestResetCharAck>;
template class RequestOf<WWWTestTeamLevelUp, TestTeamLevelUpReq, TestTeamLevelUpAck>;
template class RequestOf<WWWTestClearStage, TestClearStageReq, TestClearStageAck>;
template class RequestOf<WWWTestGetRelic, TestGetRelicReq, TestGetRelicAck>;
template class RequestOf<WWWTestUpgrade, TestUpgradeReq, TestUpgradeAck>;
template class RequestOf<WWWTestTutorial, TestTutorialReq, TestTutorialAck>;
template class RequestOf<WWWTestAchievement, TestAchievementReq, TestAchievementAck>;
template class RequestOf<WWWTestMissionClear, TestMissionClearReq, TestMissionClearAck>;
template class RequestOf<WWWTestMissionReset, TestMissionResetReq, TestMissionResetAck>;
template class RequestOf<WWWTestCopyUser, TestCopyUserReq, TestCopyUserAck>;

namespace {

void CloseWindows() {
    PopupManager::Instance().Close<PopupDevelopTestInput>();
    PopupManager::Instance().Close<PopupDevelopTest>();
}

void Refresh() {
    MainScene::InvokeUpdateInventory();
    CloseWindows();
}

void TakeChanges(const auto& answer) {
    auto& inventory = Global::Instance()._inventory;
    inventory.Add(answer._items);
    inventory.Add(answer._itemMoneys);
    Refresh();
}

void Empty(auto& things) {
    things.Clear();
    things.SetLoaded();
}

void ReloadMainScene() {
    Refresh();
    SceneDirector::ChangeScene("Main", SceneDirector::LoadingType::Fade);
}

void ReloadMissions() {
    CloseWindows();
    WebConnector::Instance().Add<WWWGetMission>().Req();
}

void SetMagic(int characterId, const std::vector<AssignedCharacterMagic>& magics) {
    if (!magics.empty()) Global::Instance()._characterMagicManager.SetMagic(characterId, magics);
}

}  // namespace

void WWWTestGold::Ack() {
    TakeChanges(GetAck());
}

void WWWTestAddItem::Ack() {
    TakeChanges(GetAck());
}

void WWWTestResetItem::Ack() {
    Empty(Global::Instance()._inventory._item);
    Empty(Global::Instance()._inventory._itemMoney);
    Refresh();
}

void WWWTestInvenMax::Ack() {
    GetAck();  // also updates the account, which contains the limits
    CloseWindows();
}

void WWWTestStorage::Ack() {
    CloseWindows();
    if (GetReq()._itemId == -1) StorageManager::Instance().ClearStorage();
    WWWGetLastStorage::AddReq();
}

void WWWTestAddChar::Ack() {
    auto& global = Global::Instance();
    for (auto& character : GetAck()._chars) {
        character->_isNew = true;
        global._inventory.Add(character);
        SetMagic(character->_designId, GetAck()._assignedCharacterMagics);
    }
    global.UpdateCharacterEnchantContentsFunction();
    Refresh();
}

void WWWTestSetCharMagic::Ack() {
    SetMagic(GetReq()._charId, GetAck()._assignedCharacterMagics);
    CloseWindows();
}

void WWWTestResetChar::Ack() {
    auto& global = Global::Instance();
    if (GetAck()._idx <= 0) {
        Empty(global._inventory._char);
    } else {
        global._inventory._char.Remove(GetAck()._idx);
        if (auto list = PopupManager::Instance().GetPopupScript<PopupCharacter>()) list->RefreshList();
    }
    global.UpdateCharacterEnchantContentsFunction();
    Refresh();
}

void WWWTestTeamLevelUp::Ack() {
    TakeChanges(GetAck());
}

void WWWTestClearStage::Ack() {
    StageManager::Instance().SetStageList(GetAck()._list, false);
    ReloadMainScene();
}

void WWWTestGetRelic::Ack() {
    StageManager::Instance().SetStageList(GetAck()._list, GetReq()._isReset);
    ReloadMainScene();
}

void WWWTestUpgrade::Ack() {
    auto& global = Global::Instance();
    if (GetReq()._data.empty()) global._upgrades.clear();
    for (auto& upgrade : GetAck()._data) {
        global._upgrades.erase(upgrade._designId);
        if (upgrade._level > 0) global._upgrades[upgrade._designId] = upgrade;
    }
    global.UpdateUpgradeContentsFunction();
    CloseWindows();
}

void WWWTestTutorial::Ack() {
    for (int type : GetReq()._tutorial) Global::Instance()._gameData.RemoveClientSave(type);
    ReloadMainScene();
}

void WWWTestAchievement::Ack() {
    ReloadMissions();
}

void WWWTestMissionClear::Ack() {
    CloseWindows();
    for (auto& task : GetAck()._missionDataList) {
        MissionListManager::Instance().SetMissionProgress(task);
        if (task._curValue >= task.GetMaxValue())
            QuickNotice::Instance().Add(QuickNotice::Mission, task._missionListId);
    }
    if (auto popup = PopupEvent::Find()) popup->UpdateView();
}

void WWWTestMissionReset::Ack() {
    ReloadMissions();
}

void WWWTestCopyUser::Ack() {
    CloseWindows();
    WebConnector::Stop();
    SceneDirector::ChangeScene("Title", SceneDirector::LoadingType::FadeEffect);
}
