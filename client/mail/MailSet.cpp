#include "client/mail/MailSet.h"

#include <algorithm>

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/account/PopupNameInput.h"
#include "client/cards/ItemCard.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/mail/MailRequests.h"
#include "client/mail/PopupMailGet.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignMailbox.h"
#include "tables/shop/DesignItem.h"

namespace {

enum Text { keepsForEver = 43002, daysLeft = 54406, hoursLeft = 54407, minutesLeft = 54408, hasCostume = 69005 };

}  // namespace

void MailSet::init(const Storage& data, RecvCallBack callBack) {
    _data = data;
    _callBack = std::move(callBack);
    SceneDirector::BuildButtonMessage(Object(), {this, &MailSet::Message});

    if (auto letter = TableManager::Get<DesignMailbox>().GetData(data._mailBoxId)) {
        Fill::Text(Object(), "FromLabel", letter->_addresser);
        Fill::Text(Object(), "DescLabel", letter->_description);
    }
    Fill::Text(Object(), "PeriodLabel", GetPeriodText(data, Util::GetCurrentTime()));
    if (auto item = ItemReward{data._itemId, data._count}.GetItem()) {
        Fill::Text(Object(), "ItemName", FormatText("{0} x {1:N0}", item->GetName(), data._count));
        ItemCard::Add(Object().Child("IconPosition"), item);
    }
}

std::string MailSet::GetPeriodText(const Storage& mail, DateTime now) {
    if (!mail.GetEndTime()) return std::string(TableManager::String(keepsForEver));
    const TimeSpan left = *mail.GetEndTime() - now;
    if (left.Days() > 0) return FormatText(TableManager::String(daysLeft), left.Days());
    if (left.Hours() > 0) return FormatText(TableManager::String(hoursLeft), left.Hours());
    return FormatText(TableManager::String(minutesLeft), std::max(1, left.Minutes()));
}

void MailSet::Message(UIButton& button) {
    using Use = DesignItemData::UseFunctionType;
    auto item = TableManager::Get<DesignItem>().GetData(_data._itemId);
    if (button.Name() != "GetBtn" || !item || WebConnector::Instance().IsReq<WWWRecvStorage>()) return;
    if (item->_useFunctionType == Use::Name_Change) return AskForName();
    if (item->_useFunctionType == Use::Skin && Global::Instance()._skinManager.IsBought(item->_useFunctionValue))
        return InstanceMsg::AddMsg(hasCostume);
    MakeClaim(_data, _callBack, button).Req(_data._type);
}

// The name window gets a copy of the mail, because this row may be gone before the player has entered a name.
void MailSet::AskForName() const {
    auto claim = [mail = _data, redraw = _callBack](const std::string& name, UIButton& button) {
        auto& request = MakeClaim(mail, redraw, button);
        request.GetReq()._userName = name;
        request.Req(mail._type);
    };
    PopupManager::Instance().Show<PopupNameInput>()->InitForVoucher(claim);
}

WWWRecvStorage& MailSet::MakeClaim(const Storage& mail, const RecvCallBack& redraw, UIButton& button) {
    auto& request = WebConnector::Instance().Add<WWWRecvStorage>();
    request.GetReq()._listData = {mail};
    request.BtnLock(button);
    // The callback belongs to the request, because this row is destroyed with its page.
    auto answered = [redraw](WWWRecvStorage& claim) {
        if (!claim.IsAcked()) return;
        if (redraw) redraw();
        WWWRecvStorageResult(claim);
    };
    request._callBack = {&request, answered};
    return request;
}

void MailSet::WWWRecvStorageResult(WWWRecvStorage& request) {
    if (request.GetReq()._userName) return;
    auto rewards = CountReceived(request);
    if (!rewards.empty()) PopupManager::Instance().Show<PopupMailGet>()->InitPopup(rewards);
    MissionProgressManager::Instance().CountReceivedCharacters(request.GetAck()._chars);
}

std::vector<ItemReward> MailSet::CountReceived(WWWRecvStorage& request) {
    auto rewards = ItemReward::Summed(request.GetAck()._rewardList);
    if (!rewards.empty())
        MissionProgressManager::Instance().AddMissionProgress(DesignCriteriaData::Get_Mail_Count, std::ssize(rewards));
    return rewards;
}
