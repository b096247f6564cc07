#include "protocol/gacha/GachaBonusRecord.h"
#include "protocol/requests/GachaRecords.h"
#include "rules/GachaChances.h"
#include "rules/GachaOffers.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Prices.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignGachaAdditionalRewardGroup.h"

namespace {

std::vector<GachaData> Pool(int groupId) {
    std::vector<GachaData> pool;
    for (auto row : TableManager::Get<DesignGachaData>().GetPool(groupId)) pool.push_back({*row});
    return pool;
}

GachaOffers::Groups ListedGroups() {
    GachaOffers::Groups groups;
    for (auto row : TableManager::Get<DesignGachaGroup>()._data)
        if (row->_isActive)
            groups.push_back(
                MakeShared<GachaGroup>(GachaGroup{*row, Pool(row->_gachaGroupId), Pool(row->_lastGachaGroupId), {}}));
    return groups;
}

void GetGachaList(Visit&, const GetGachaListReq&, GetGachaListAck& answer) {
    answer._list = ListedGroups();
}

void GetFreeGachaList(Visit& visit, const GetFreeGachaListReq&, GetFreeGachaListAck& answer) {
    for (auto& group : ListedGroups()) {
        if (group->_freeSaleCoolTime <= 0) continue;
        answer._list.push_back(group);
        if (auto record = visit.player.Find<GachaRecord>(group->_idx)) answer._recordList.push_back(*record);
    }
}

void GetGachaRecord(Visit& visit, const GetGachaRecordReq&, GetGachaRecordAck& answer) {
    answer._list = visit.player.All<GachaRecord>();
    answer._additionalRewardList = visit.player.All<GachaAdditionalReward>();
}

// Returns the requested offer. Refuses if the player may not make these pulls from it.
Shared<GachaGroup> RequireOffer(Visit& visit, const GachaCharacterReq& request) {
    GachaOffers offers;
    offers.SetGachaGroupList(ListedGroups());
    offers.SetGachaRecordList(visit.player.All<GachaRecord>());

    const auto group = offers.GetGachaGroup(request._gachaIdx);
    Require(group && visit.now < group->_endTime);
    Require(group->IsActiveTime(visit.now), AckParam::STATE_INVALID_TIME_NOT_YET);
    Require(!request._isFree || offers.IsFreeReady(*group, 0), AckParam::STATE_INVALID_TIME_NOT_YET);
    Require(request._gachaChangeId == group->_changeId);
    Require(request._reqStep == group->_step && offers.IsCurrent(*group));
    Require(request._buyCount >= group->MinPulls());
    Require(request._buyCount <= (request._isFree ? 1 : GachaGroup::maxPulls));
    Require(offers.IsWithinLimit(*group, request._buyCount));
    return group;
}

void PayFor(Player& player, const GachaGroup& group, const GachaCharacterReq& request) {
    Require(!request._isItem || (group._itemId > 0 && group._itemCount > 0));
    const int64_t byTicket = request._isItem ? std::clamp<int64_t>(request._isItemCount, 1, request._buyCount) : 0;
    Prices::PayAsOffered(player, {group._itemId, byTicket * group._itemCount});
    Prices::PayAsOffered(player, {group._saleType, (request._buyCount - byTicket) * group._price});
}

// Returns one entry for each pull. If a pull reaches a threshold of the offer's bonus, its prize is drawn from the
// entries for that threshold.
std::vector<const GachaData*> Draw(Visit& visit, const GachaGroup& group, int pulls) {
    visit.player.SeedDraws();
    auto drawn = GachaChances::Draw(group, pulls);
    const int bonusId = group._gachaBonusGroupId;
    if (bonusId <= 0) return drawn;

    auto record = visit.player.Find<GachaBonusRecord>(bonusId).value_or(GachaBonusRecord{visit.userId, bonusId});
    for (auto& entry : drawn) {
        record.AddBonusPoint(1, group);
        if (record.GetBonusGacha(group))
            entry = &GachaChances::DrawBonus(group, group._bonusRewardPoint.at(record._bonusStep - 1));
    }
    record._changeTime = visit.now;
    visit.player.Put(bonusId, record);
    return drawn;
}

Shared<Character> NoNewCharacter(const GachaData& entry, int level) {
    auto result = MakeShared<Character>();
    result->_designId = entry._characterId;
    result->_count = entry._count;
    result->_level = level;
    return result;
}

void GrantGoods(Player& player, const GachaData& entry, GachaCharacterAck& answer) {
    const ItemReward goods{entry._characterId, entry._count};
    player.Grant({goods});
    if (entry._type == GachaData::piece)
        return answer._chars.push_back(NoNewCharacter(entry, GachaCharacterAck::piecesLevel));
    answer._existPieceItems.push_back(goods.GetItem());
    answer._existPieceItems.back()->_gachaEffectGrade = std::max(1, entry._effectGrade);
}

// Grants goods before characters, because the game applies the totals in the answer's lists in this order.
void GrantDrawn(Player& player, const std::vector<const GachaData*>& drawn, GachaCharacterAck& answer) {
    for (auto* entry : drawn)
        if (entry->_type != GachaData::normal) GrantGoods(player, *entry, answer);
    player.TakeChanges(answer);

    for (auto* entry : drawn) {
        if (entry->_type != GachaData::normal) continue;
        const auto character = player.GrantCharacter(entry->_characterId);
        answer._chars.push_back(character ? character : NoNewCharacter(*entry, GachaCharacterAck::ownedLevel));
    }
    player.TakeChanges(answer._existRewardItems, answer._existRewardItemMoneys);
}

GachaRecord CountPulls(Visit& visit, const GachaGroup& group, int pulls, bool isFree) {
    auto record = visit.player.Find<GachaRecord>(group._idx).value_or(GachaRecord{visit.userId, group._idx});
    record._isFree = group._freeSaleCoolTime > 0;
    record._limitCount = static_cast<int>(group._limitCount);
    record._stepCount = record.GetStepCount(group) + pulls;
    record._accumBuyCount = record.GetBuyCount(group) + pulls;
    record._stepLimitChangeTime = record._buyLimitChangeTime = visit.now;
    if (isFree) record._changeTime = visit.now;
    visit.player.Put(group._idx, record);
    return record;
}

void ClimbLadder(Visit& visit, int ladderId, int pulls, GachaCharacterAck& answer) {
    const auto ladder = TableManager::Get<DesignGachaAdditionalRewardGroup>().GetData(ladderId);
    if (!ladder || ladder->RoundLength() <= 0) return;

    Player& player = visit.player;
    auto progress = player.Find<GachaAdditionalReward>(ladderId).value_or(GachaAdditionalReward{ladderId});
    for (int pull = 0; pull < pulls; ++pull) {
        const int rung = static_cast<int>(progress._buyCount++ % ladder->RoundLength()) + 1;
        if (!ladder->_additionalReward.contains(rung)) continue;
        answer._additionalRewardItem.push_back(ladder->_additionalReward.at(rung));
        progress._rewardBuyCount = progress._buyCount;
    }
    progress._updateTime = visit.now;
    player.Put(ladderId, progress);
    answer._additionalReward = progress;
    player.Grant(answer._additionalRewardItem);
    player.TakeChanges(answer._additionalRewardItemList, answer._additionalRewardItemMoneyList);
}

void GachaCharacter(Visit& visit, const GachaCharacterReq& request, GachaCharacterAck& answer) {
    Player& player = visit.player;
    const auto group = RequireOffer(visit, request);
    const int pulls = static_cast<int>(request._buyCount);
    if (!request._isFree) PayFor(player, *group, request);

    GrantDrawn(player, Draw(visit, *group, pulls), answer);
    answer._gachaRecord = CountPulls(visit, *group, pulls, request._isFree);
    ClimbLadder(visit, group->additionalRewardGroupId, pulls, answer);
    answer._eventRewardItemList = group->GetEventItemRewardList(pulls);
    player.Mail(answer._eventRewardItemList, MailRow::Event);
}

}  // namespace

void AddGachaRequests(GameServer& server) {
    server.Add(GetGachaList);
    server.Add(GetFreeGachaList);
    server.Add(GetGachaRecord);
    server.Add(GachaCharacter);
}
