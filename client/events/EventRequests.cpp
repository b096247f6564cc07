#include "client/events/EventRequests.h"

#include "base/Log.h"
#include "client/connection/RequestRecords.h"
#include "client/events/EventManager.h"
#include "client/events/PopupEvent.h"
#include "client/events/effects/PopupFxGoldEventRewardGet.h"
#include "client/events/effects/PopupFxRandomBoxOpen.h"
#include "client/events/pages/EventViewRandomBox.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/MailRequests.h"
#include "client/mail/PopupMailGet.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/scenes/MainScene.h"
#include "client/services/AnalyticsIntegration.h"
#include "protocol/wire/JsonLists.h"

template class RequestOf<WWWGetEventList, GetEventListReq, GetEventListAck>;
template class RequestOf<WWWEventAccessReward, EventAccessRewardReq, EventRewardAck>;
template class RequestOf<WWWEventAccessKeepReward, EventAccessKeepRewardReq, EventRewardAck>;
template class RequestOf<WWWEventAccessKeep2Reward, EventAccessKeep2RewardReq, EventRewardAck>;
template class RequestOf<WWWEventLoginReward, EventLoginRewardReq, EventRewardAck>;
template class RequestOf<WWWEventLoginRepeatReward, EventLoginRepeatRewardReq, EventRewardAck>;
template class RequestOf<WWWEventTeamLevelReward, EventTeamLevelRewardReq, EventRewardAck>;
template class RequestOf<WWWEventRandomBoxReward, EventRandomBoxRewardReq, EventRandomBoxRewardAck>;
template class RequestOf<WWWGetGoldEventHistory, GetGoldEventHistoryReq, GetGoldEventHistoryAck>;
template class RequestOf<WWWGetGoldEventReward, GetGoldEventRewardReq, GetGoldEventRewardAck>;

namespace {

enum Text { somethingHasChanged = 46017 };

std::optional<GetEventListAck::ConvertJsonData> ReadLists(std::string_view text) try {
    if (text.empty()) return {};
    GetEventListAck::ConvertJsonData lists;
    const JsonLists json(text);
    GetEventListAck::ConvertJsonData::Fields(lists, json);
    return lists;
} catch (const std::exception& error) {
    Log::Warning(std::string("the events cannot be read: ") + error.what());
    return {};
}

void RedrawPage() {
    if (auto popup = PopupEvent::Find()) popup->UpdateView();
}

}  // namespace

// The day's first list adds a login stamp and new time windows, so a page that is open is redrawn too.
void WWWGetEventList::Ack() {
    const auto lists = ReadLists(GetAck()._strList);
    if (!lists) return;
    auto& events = EventManager::Instance();
    events.ClearEventList();
    events.SetEventList<EventBanner>(lists->_listEventBanner, lists->_listEventBannerData);
    events.SetEventList<EventLogin>(lists->_listEventLogin, lists->_listEventLoginData, lists->_listEventLoginUserData);
    events.SetEventList<EventTeamLevel>(lists->_listEventTeamLevel, lists->_listEventTeamLevelData,
                                        lists->_listEventTeameLevelUpUserData);
    events.SetEventList<EventAccess>(lists->_listEventAccess, lists->_listEventAccessData,
                                     lists->_listEventAccessUserData);
    events.SetEventList<EventRandomBox>(lists->_listEventRandomBox, lists->_listEventRandomBoxData,
                                        lists->_listEventRandomBoxUserData);
    MainScene::InvokeUpdateNew();
    RedrawPage();
}

// STATE_NOT_SYNC gets no message of its own here, because the connector's error box follows.
template <class Self, class Kind, class ReqRecord, class AckRecord>
bool EventRewardRequest<Self, Kind, ReqRecord, AckRecord>::GetAckState(AckParam& ack) {
    return ack._result != AckParam::STATE_NOT_SYNC && WWWData::GetAckState(ack);
}

template <class Self, class Kind, class ReqRecord, class AckRecord>
void EventRewardRequest<Self, Kind, ReqRecord, AckRecord>::Ack() {
    using UserData = typename Kind::UserData;
    const ReqRecord& request = this->GetReq();
    const std::string& json = this->GetAck()._strEventUserData;
    auto& events = EventManager::Instance();
    events.ChangeUserData<Kind>(request._eventIdx, json.empty() ? UserData() : Json::Read<UserData>(json));
    WWWGetLastStorage::AddReq();
    MainScene::InvokeUpdateNew();
    ShowReward();
    const auto event = events.GetEvent(request._eventIdx);
    AnalyticsIntegration::EventListReward(EnumName(ReqRecord::Kind), request._eventIdx, request.Claimed(),
                                          event ? event->_tabName : 0);
}

template <class Self, class Kind, class ReqRecord, class AckRecord>
void EventRewardRequest<Self, Kind, ReqRecord, AckRecord>::ShowReward() {
    const std::vector<ItemReward>& rewards = this->GetAck()._rewardList;
    if (!rewards.empty()) PopupManager::Instance().Show<PopupMailGet>()->InitPopup(rewards, true);
    RedrawPage();
}

template class EventRewardRequest<WWWEventAccessReward, EventAccess, EventAccessRewardReq>;
template class EventRewardRequest<WWWEventAccessKeepReward, EventAccess, EventAccessKeepRewardReq>;
template class EventRewardRequest<WWWEventAccessKeep2Reward, EventAccess, EventAccessKeep2RewardReq>;
template class EventRewardRequest<WWWEventLoginReward, EventLogin, EventLoginRewardReq>;
template class EventRewardRequest<WWWEventLoginRepeatReward, EventLogin, EventLoginRepeatRewardReq>;
template class EventRewardRequest<WWWEventTeamLevelReward, EventTeamLevel, EventTeamLevelRewardReq>;
template class EventRewardRequest<WWWEventRandomBoxReward, EventRandomBox, EventRandomBoxRewardReq,
                                  EventRandomBoxRewardAck>;

void WWWEventAccessKeep2Reward::Ack() {
    MainScene::InvokeUpdateInventory();
    EventRewardRequest::Ack();
}

void WWWEventRandomBoxReward::Ack() {
    AddToInventory(GetAck()._items, GetAck()._itemMoneys);
    EventRewardRequest::Ack();
}

void WWWEventRandomBoxReward::ShowReward() {
    const auto event = EventManager::Instance().GetEvent<EventRandomBox>(GetReq()._eventIdx);
    if (!event) return;
    auto* box = event->GetEventRandomBox(GetReq()._boxId);
    if (box && !GetAck()._rewardList.empty())
        PopupManager::Instance().Show<PopupFxRandomBoxOpen>()->InitPopup(box->Picture(), GetAck()._rewardList.front());
    auto popup = PopupEvent::Find();
    if (auto* page = popup ? dynamic_cast<EventViewRandomBox*>(popup->Page().Get()) : nullptr) page->NextSelect();
}

void WWWGetGoldEventHistory::Ack() {
    Global::Instance().SetGoldEventHistory(GetAck()._list);
}

bool WWWGetGoldEventReward::GetAckState(AckParam& ack) {
    if (ack._result != STATE_TIME_INTERVAL_ABNORMAL && ack._result != STATE_NOT_SYNC) return WWWData::GetAckState(ack);
    ack._result = STATE_SUCCESS;
    PopupManager::Instance().Close<PopupEvent>();
    MsgBox::Instance().Show(MsgBox::MsgBox_One, somethingHasChanged);
    return false;
}

void WWWGetGoldEventReward::Ack() {
    const auto& ack = GetAck();
    AddToInventory(ack._items, ack._itemMoneys);
    if (ack._data._designId == 0) return;  // the response only carries a message

    Global::Instance().SetGoldEventHistory(ack._data);
    RedrawPage();
    PopupManager::Instance()
        .Show<PopupFxGoldEventRewardGet>(PopupAnimation::None)
        ->InitPopup(ack._resultGold, ack._resultMultiplier);
    WWWGetLastStorage::AddReq();
}
