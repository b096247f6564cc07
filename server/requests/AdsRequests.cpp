#include "protocol/requests/AdsRecords.h"

#include "rules/IdleGold.h"
#include "rules/StageProgress.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/StoredRecords.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr int gold = DesignItem::_moneyId, gems = DesignItem::_eventCashId;
constexpr int highestRaisedGrade = 2;
constexpr int idleGoldTimesWithAds = 2;

// Returns the player's timer for a type of reward. For idle gold, it starts at the creation of the account.
AdsRewardTimeData TimerOf(Visit& visit, AdsRewardType type) {
    if (auto timer = visit.player.Find<AdsRewardTimeData>(static_cast<int>(type))) return *timer;
    return {._adsRewardType = type,
            ._rewardTime = type == AdsRewardType::loginBonus ? visit.player.CreateTime() : DateTime::MinValue};
}

void Reward(Visit& visit, AdsRewardType type, ItemReward reward, DateTime time, TimedRewardAck& answer) {
    answer._adsRewardTimeData = {._adsRewardType = type,
                                 ._rewardTime = time,
                                 ._rewardId1 = reward._itemId,
                                 ._rewardCount1 = static_cast<int>(std::min(reward._count, Player::maxItemCount))};
    visit.player.Put(static_cast<int>(type), answer._adsRewardTimeData);
    if (reward._count > 0) answer._rewardList = {reward};
    visit.player.Grant(answer._rewardList);
    visit.player.TakeChanges(answer);
}

// Pays the amount that the window showed when it opened. New gold builds up from that time on.
void PayIdleGold(Visit& visit, DateTime popupOpenTime, int64_t times, TimedRewardAck& answer) {
    answer._adsRewardTimeData = TimerOf(visit, AdsRewardType::loginBonus);
    const DateTime time = std::min(popupOpenTime, visit.now);
    const int minutes = IdleGold::MinutesOf(time - answer._adsRewardTimeData._rewardTime);
    const int amount = IdleGold::GoldOf(minutes, visit.player.Stages());
    if (amount > 0) Reward(visit, AdsRewardType::loginBonus, {gold, amount * times}, time, answer);
}

// The limit is checked against the server's own record. The saves only inform the client.
void PayGems(Visit& visit, TimedRewardAck& answer) {
    auto watched = visit.player.Find<AdsData>().value_or(AdsData());
    const auto waited = visit.now - TimerOf(visit, AdsRewardType::world)._rewardTime;
    Require(watched.GetCount(visit.now) < TableManager::GameConfig("ads_limitedCount", 0));
    Require(waited.TotalSeconds() + Visit::clockLeewaySeconds >= TableManager::GameConfig("ads_worldfreeCoolTime", 0));

    watched.AddCount(1, visit.now);
    visit.player.Put(0, watched);
    visit.player.Save(ClientSave::AdsWorldCount, std::to_string(watched._count));
    visit.player.Save(ClientSave::AdsWorldUpdateTime, visit.now.ToString());
    Reward(visit, AdsRewardType::world, {gems, TableManager::GameConfig("ads_worldReward", 0)}, visit.now, answer);
}

void RaiseRelic(Visit& visit, PlayAdsRewardTimeAck& answer) {
    const int stageId = Require(visit.player.Find<RelicOfLastWin>())->_stageId;
    answer._stage = *Require(visit.player.Find<Stage>(stageId));
    Require(answer._stage._relicGrade >= 1 && answer._stage._relicGrade <= highestRaisedGrade);
    ++answer._stage._relicGrade;
    visit.player.Put(stageId, answer._stage);
    visit.player.Erase<RelicOfLastWin>(0);
    Reward(visit, AdsRewardType::relicGradeUp, {}, visit.now, answer);
}

void AllowBattleItem(Visit& visit, int itemId, TimedRewardAck& answer) {
    using enum DesignItemData::UseFunctionType;
    const auto use = RequireValid(TableManager::Get<DesignItem>().GetData(itemId))->_useFunctionType;
    Require(use == BattlePlay_Speed || use == BattlePlay_Auto);
    Reward(visit, AdsRewardType::battleItem, {}, visit.now, answer);
}

void PlayAdsRewardTime(Visit& visit, const PlayAdsRewardTimeReq& request, PlayAdsRewardTimeAck& answer) {
    switch (request._adsRewardType) {
        case AdsRewardType::world: return PayGems(visit, answer);
        case AdsRewardType::relicGradeUp: return RaiseRelic(visit, answer);
        case AdsRewardType::loginBonus: return PayIdleGold(visit, request._popupOpenTime, idleGoldTimesWithAds, answer);
        case AdsRewardType::battleItem: return AllowBattleItem(visit, request._useItemId, answer);
        default: throw Refusal{AckParam::STATE_ERROR};
    }
}

void LoginReward(Visit& visit, const LoginRewardReq& request, LoginRewardAck& answer) {
    PayIdleGold(visit, request._popupOpenTime, 1, answer);
}

void GetPlayAds(Visit& visit, const GetPlayAdsReq&, GetPlayAdsAck& answer) {
    answer._adsRewardTimeDataList = visit.player.All<AdsRewardTimeData>();
}

void ReadyAdsRewardTime(Visit& visit, const ReadyAdsRewardTimeReq& request, ReadyAdsRewardTimeAck& answer) {
    RequireValid(AdsRewardType::none < request._adsRewardType && request._adsRewardType < AdsRewardType::max);
    answer._adsRewardTimeData = TimerOf(visit, request._adsRewardType);
}

// This server gives no rewards for connecting, and doesn't record how much advertisements earn.
void GetConnectReward(Visit&, const GetConnectRewardReq&, GetConnectRewardAck&) {}
void ReportRevenue(Visit&, const RevenueAdsReq&, RevenueAdsAck&) {}

}  // namespace

void AddAdsRequests(GameServer& server) {
    server.Add(GetPlayAds);
    server.Add(PlayAdsRewardTime);
    server.Add(LoginReward);
    server.Add(ReadyAdsRewardTime);
    server.Add(GetConnectReward);
    server.Add(ReportRevenue);
}
