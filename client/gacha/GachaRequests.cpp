#include "client/gacha/GachaRequests.h"

#include "base/numbers/Random.h"
#include "client/connection/RequestRecords.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/GachaManager.h"
#include "client/gacha/offers/PopupShopGatchaList.h"
#include "client/gacha/results/PopupCharacter10GatchaResult.h"
#include "client/gacha/results/PopupCharacterGatchaResult.h"
#include "client/mail/MailRequests.h"
#include "client/menu/notices/QuickNotice.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/scenes/MainScene.h"
#include "client/services/AnalyticsIntegration.h"

template class RequestOf<WWWGetGachaList, GetGachaListReq, GetGachaListAck>;
template class RequestOf<WWWGetFreeGachaList, GetFreeGachaListReq, GetFreeGachaListAck>;
template class RequestOf<WWWGetGachaRecord, GetGachaRecordReq, GetGachaRecordAck>;
template class RequestOf<WWWGachaCharacter, GachaCharacterReq, GachaCharacterAck>;

namespace {

enum Text { notYet = 46016, outOfStep = 46017 };

void UpdateOpenList() {
    if (auto list = PopupManager::Instance().GetPopupScript<PopupShopGatchaList>()) list->UpdateList();
}

}  // namespace

void WWWGetGachaList::Ack() {
    GachaManager::Instance().ClearGachaGroupList();
    GachaManager::Instance().SetGachaGroupList(GetAck()._list);
    if (!GetReq()._isPoupOpen) return UpdateOpenList();
    PopupManager::Instance().Close<PopupShopGatchaList>();
    PopupManager::Instance().Show<PopupShopGatchaList>()->InitPopup();
}

void WWWGetFreeGachaList::Ack() {
    GachaManager::Instance().SetGachaGroupList(GetAck()._list);
    GachaManager::Instance().SetGachaRecordList(GetAck()._recordList);
}

void WWWGetGachaRecord::Ack() {
    GachaManager::Instance().SetGachaRecordList(GetAck()._list);
    GachaManager::Instance().SetGachaAdditionalReward(GetAck()._additionalRewardList);
}

WWWGachaCharacter& WWWGachaCharacter::Add(const GachaGroup& group, int64_t count) {
    auto& pull = WebConnector::Instance().Add<WWWGachaCharacter>();
    auto& request = pull.GetReq();
    request._gachaIdx = group._idx;
    request._gachaBonusGroupId = group._gachaBonusGroupId;
    request._gachaChangeId = group._changeId;
    request._reqStep = group._step;
    request._buyCount = count;
    return pull;
}

WWWGachaCharacter& WWWGachaCharacter::Add(const GachaGroup& group, int64_t count, const GachaConsumeState& state) {
    auto& pull = Add(group, count);
    const auto first = state.GetData(0);
    pull.GetReq()._isItem = first.itemId == group._itemId;
    if (pull.GetReq()._isItem) pull.GetReq()._isItemCount = std::min(count, first.eachCount);
    return pull;
}

bool WWWGachaCharacter::GetAckState(AckParam& ack) {
    if (ack._result != STATE_INVALID_TIME_NOT_YET && ack._result != STATE_NOT_SYNC) return WWWData::GetAckState(ack);
    const Text reason = std::exchange(ack._result, STATE_SUCCESS) == STATE_NOT_SYNC ? outOfStep : notYet;
    auto& boxes = MsgBox::Instance();  // owns the callback, because this request is gone by then
    boxes.Show(MsgBox::MsgBox_One, reason, {&boxes, [](SceneObject& box, UIButton& button) { OnUpdate(box, button); }});
    return false;
}

void WWWGachaCharacter::OnUpdate(SceneObject& box, UIButton&) {
    GachaResultPopup::CloseAll();
    QuickNotice::Instance().UnLock();
    auto& reload = WebConnector::Instance().Add<WWWGetGachaList>();
    reload.GetReq()._isPoupOpen = true;
    reload.Req();
    MsgBox::Instance().Close(box);
}

void WWWGachaCharacter::Ack() {
    auto& ack = GetAck();
    if (ack._gachaRecord._gachaGroupIdx == 0) return;  // the response only carries a message

    QuickNotice::Instance().Lock();
    StoreResults();
    MainScene::InvokeUpdateInventory();
    UpdateOpenList();
    ShowResults();
    if (!ack._eventRewardItemList.empty()) WWWGetLastStorage::AddReq();
    CountMissions();
    if (auto group = GachaManager::Instance().GetGachaGroup(GetReq()._gachaIdx))
        AnalyticsIntegration::Gacha(group->_idx, GetReq()._isFree, group->_name.empty() ? "" : group->_name.front(),
                                    group->_saleType, group->_price);
}

void WWWGachaCharacter::StoreResults() {
    auto& ack = GetAck();
    auto& inventory = Global::Instance()._inventory;
    inventory.Add(ack._items);
    inventory.Add(ack._itemMoneys);
    StoreNewCharacters(ack._chars);
    // Items with an effect grade are the ones just drawn, not the player's new totals.
    if (!ack._existPieceItems.empty() && ack._existPieceItems.front()->_gachaEffectGrade == 0)
        inventory.Add(ack._existPieceItems);
    inventory.Add(ack._existRewardItems);
    inventory.Add(ack._existRewardItemMoneys);
    inventory.Add(ack._additionalRewardItemList);
    inventory.Add(ack._additionalRewardItemMoneyList);

    auto& manager = GachaManager::Instance();
    manager.SetGachaRecord(ack._gachaRecord);
    if (ack._additionalReward) manager.SetGachaAdditionalReward(*ack._additionalReward);
    manager.SetAdditionalReward(ack._additionalRewardItem);
}

void WWWGachaCharacter::ShowResults() {
    auto& ack = GetAck();
    const auto current = GachaManager::Instance().GetCurrentStep(GetReq()._gachaIdx);
    const GachaResultPopup::Pull pull{ack._gachaRecord._gachaGroupIdx, ack._eventRewardItemList,
                                      GetReq()._reqStep > 0 && current && current->_step != GetReq()._reqStep};
    ShuffleData::Shuffle(ack._chars);
    ShuffleData::Shuffle(ack._existPieceItems);

    GachaResultPopup::CloseAll();
    auto& popups = PopupManager::Instance();
    if (ack._chars.size() + ack._existPieceItems.size() > 1)
        popups.Show<PopupCharacter10GatchaResult>()->InitPopup(pull, ack._chars, ack._existPieceItems);
    else if (!ack._chars.empty())
        popups.Show<PopupCharacterGatchaResult>()->InitPopup(pull, GachaType(*ack._chars.front()));
    else if (!ack._existPieceItems.empty())
        popups.Show<PopupCharacterGatchaResult>()->InitPopup(pull, GachaType(*ack._existPieceItems.front()));
    else
        QuickNotice::Instance().UnLock();
}

void WWWGachaCharacter::CountMissions() {
    using enum DesignCriteriaData::TYPE;
    auto& ack = GetAck();
    auto& missions = MissionProgressManager::Instance();
    const int64_t count = std::ssize(ack._chars);
    missions.AddMissionProgress(Gacha_Buy_Target, count, ack._gachaRecord._gachaGroupIdx);
    if (count > 0) {
        missions.CountReceivedCharacters(ack._chars);
        missions.AddMissionProgress(Gacha_Buy_Count, count);
        missions.CheckCharacterMission();
    }
    if (!ack._existRewardItems.empty() || !ack._existRewardItemMoneys.empty())
        missions.AddMissionProgress(Gacha_Get_Item_Count, 1);
}
