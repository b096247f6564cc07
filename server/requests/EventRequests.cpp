#include "base/Log.h"
#include "base/numbers/Random.h"
#include "base/numbers/TruncToInt.h"
#include "protocol/requests/HotTimeRecords.h"
#include "rules/IdleGold.h"
#include "rules/StageProgress.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Events.h"
#include "server/state/HotTimes.h"
#include "server/state/Prices.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignGoldEvent.h"
#include "tables/server/DesignEvent.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr int gold = DesignItem::_moneyId;

void GetEventBuff(Visit& visit, const GetEventBuffReq&, GetEventBuffAck& answer) {
    answer._strBuffGroupList = Json::Write(HotTimes::ForPlayer(visit.now));
}

void List(Visit& visit, const DesignEventData& event, GetEventListAck::ConvertJsonData& lists) {
    using enum EventHead::eventType;
    if (!Events::IsOpen(event, visit.now)) return;
    const EventHead head = Events::HeadOf(event);
    switch (head._eventType) {
        case banner:
            lists._listEventBanner.push_back(head);
            lists._listEventBannerData.push_back(Events::BannerOf(event));
            return;
        case login:
        case loginRepeat:
            lists._listEventLogin.push_back(head);
            lists._listEventLoginData.push_back(Events::CardOf(event));
            lists._listEventLoginUserData.push_back(Events::Stamp(visit, event));
            return;
        case teamLevel:
            lists._listEventTeamLevel.push_back(head);
            lists._listEventTeamLevelData.push_back(Events::RaceOf(event));
            lists._listEventTeameLevelUpUserData.push_back(Events::RaceProgress(visit, event));
            return;
        case access:
        case accessKeep:
        case accessKeep2:
            lists._listEventAccess.push_back(head);
            std::ranges::move(Events::AccessRowsOf(event, visit.now), std::back_inserter(lists._listEventAccessData));
            lists._listEventAccessUserData.push_back(Events::ClaimsOfToday(visit, event));
            return;
        case randomBox:
            lists._listEventRandomBox.push_back(head);
            std::ranges::move(Events::BoxesOf(event), std::back_inserter(lists._listEventRandomBoxData));
            lists._listEventRandomBoxUserData.push_back(Events::Purchases(visit, event));
            return;
        default: Log::Warning(fmt::format("event {} has an unknown kind: {}", event._eventIdx, event._eventType));
    }
}

void GetEventList(Visit& visit, const GetEventListReq&, GetEventListAck& answer) {
    GetEventListAck::ConvertJsonData lists;
    for (auto event : TableManager::Get<DesignEvent>()._data) List(visit, *event, lists);
    answer._strList = Json::Write(lists);
}

// Returns the event that a claim refers to. Refuses if it isn't open, or isn't of the claim's kind.
template <class Req>
const DesignEventData& EventOf(const Visit& visit, const Req& request) {
    const auto event = Require(TableManager::Get<DesignEvent>().GetData(request._eventIdx));
    Require(Events::HeadOf(*event)._eventType == Req::Kind && Events::IsOpen(*event, visit.now));
    return *event;
}

// Returns the index of the claimed entry in its list. Refuses if it isn't there.
size_t PlaceOf(const auto& list, int claimed, auto key) {
    const auto found = std::ranges::find(list, claimed, key);
    Require(found != list.end());
    return found - list.begin();
}

void Give(Visit& visit, ItemReward reward, const auto& userData, EventRewardAck& answer, MailRow row = MailRow::Event) {
    answer._rewardList = {reward};
    answer._strEventUserData = Json::Write(userData);
    visit.player.Mail(answer._rewardList, row);
    visit.player.Put(userData._eventIdx, userData);
}

template <class Req>
void LoginReward(Visit& visit, const Req& request, EventRewardAck& answer) {
    const auto& event = EventOf(visit, request);
    const auto rewards = Events::CardOf(event)._rewardData;
    const auto& reward = rewards[PlaceOf(rewards, request._day, &EventLoginData::LoginEventDataNew::_day)];
    auto card = Events::Stamp(visit, event);
    auto& stamp = card._listData[PlaceOf(card._listData, request._day, &EventLoginDayInfo::_day)];
    Require(stamp.IsClaimable());

    stamp._checkDayReward = true;
    Give(visit, {reward._rewardType, reward._rewardValue}, card, answer);
}

template <class Req>
void AccessReward(Visit& visit, const Req& request, EventRewardAck& answer) {
    const auto& event = EventOf(visit, request);
    const auto rows = Events::AccessRowsOf(event, visit.now);
    const size_t place = PlaceOf(rows, request._id, &EventAccessData::_idx);
    auto claims = Events::ClaimsOfToday(visit, event);
    Require(rows[place].Calc(Req::Kind, place, claims, visit.player.LastConnectTime(), visit.now).IsClaimable());

    claims._list.push_back({request._id, visit.now});
    Give(visit, {rows[place]._itemId, rows[place]._itemValue}, claims, answer);
}

void TeamLevelReward(Visit& visit, const EventTeamLevelRewardReq& request, EventRewardAck& answer) {
    const auto& event = EventOf(visit, request);
    const auto race = Events::RaceOf(event);
    const size_t place = PlaceOf(race._rewardList, request._rewardLevel, &EventTeamLevelData::rewardData::_rewardLevel);
    auto progress = Events::RaceProgress(visit, event);
    Require(race.IsClaimable(place, progress, visit.player.TeamLevel()));

    progress._rewardList[place]._result = true;
    progress._progressTime = visit.now;
    Give(visit, {race._rewardList[place]._rewardType, race._rewardList[place]._rewardValue}, progress, answer);
}

ItemReward Draw(Player& player, const EventRandomBoxData& box) {
    std::vector<int> seeds;
    for (auto& thing : box._itemTypeList) seeds.push_back(thing._seed);
    RequireValid(!seeds.empty());
    player.SeedDraws();
    const auto& drawn = box._itemTypeList[Util::getRandomSeedValue(seeds)];
    return {drawn._itemId, drawn._itemCount};
}

void RandomBoxReward(Visit& visit, const EventRandomBoxRewardReq& request, EventRandomBoxRewardAck& answer) {
    const auto& event = EventOf(visit, request);
    const auto boxes = Events::BoxesOf(event);
    const auto& box = boxes[PlaceOf(boxes, request._boxId, &EventRandomBoxData::_idx)];
    auto purchases = Events::Purchases(visit, event);
    Require(request._buyTypeIdx >= 0 && request._buyTypeIdx < std::ssize(box._needItemTypeList));
    Require(!box.IsSoldOut(purchases, visit.now));
    const auto& price = box._needItemTypeList[request._buyTypeIdx];
    Prices::PayAsOffered(visit.player, {price._itemId, price._itemCount});

    std::erase_if(purchases._list, [&](auto& purchase) { return purchase._boxId == box._idx; });
    purchases._list.push_back({box._idx, visit.now});
    Give(visit, Draw(visit.player, box), purchases, answer, MailRow::Purchase);
    visit.player.TakeChanges(answer);
}

void GetGoldEventHistory(Visit& visit, const GetGoldEventHistoryReq&, GetGoldEventHistoryAck& answer) {
    answer._list = visit.player.All<GoldEventHistory>();
}

void GetGoldEventReward(Visit& visit, const GetGoldEventRewardReq& request, GetGoldEventRewardAck& answer) {
    Player& player = visit.player;
    const auto row = Require(TableManager::Get<DesignGoldEvent>().GetData(request._designGoldEventId));
    Require(row->IsActive(visit.now));
    Require(request._reqDayOfYear == visit.now.DayOfYear(), AckParam::STATE_TIME_INTERVAL_ABNORMAL);
    const auto history = player.Find<GoldEventHistory>(row->_id).value_or(GoldEventHistory{._designId = row->_id});
    Require(request._cycle == history.GetCycle() && !history.IsMaxCount());
    Prices::PayAsOffered(player, history.GetCurrentCost());

    player.SeedDraws();
    answer._resultMultiplier = row->GetBonusValue();
    const double usualGold = IdleGold::GoldOf(row->_rewardTime, player.Stages());
    answer._resultGold = TruncToInt(usualGold * answer._resultMultiplier / 100);
    answer._rewardList = {{gold, answer._resultGold}};
    answer._data = {row->_id, visit.now, request._cycle + 1};
    player.Grant(answer._rewardList);
    player.Put(row->_id, answer._data);
    player.TakeChanges(answer);
}

}  // namespace

void AddEventRequests(GameServer& server) {
    server.Add(GetEventBuff);
    server.Add(GetEventList);
    server.Add(LoginReward<EventLoginRewardReq>);
    server.Add(LoginReward<EventLoginRepeatRewardReq>);
    server.Add(AccessReward<EventAccessRewardReq>);
    server.Add(AccessReward<EventAccessKeepRewardReq>);
    server.Add(AccessReward<EventAccessKeep2RewardReq>);
    server.Add(TeamLevelReward);
    server.Add(RandomBoxReward);
    server.Add(GetGoldEventHistory);
    server.Add(GetGoldEventReward);
}
