#include "protocol/requests/MailRecords.h"

#include "protocol/owned/Skin.h"
#include "rules/Currencies.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Names.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr int daysKeptExpired = 3650, daysOfGrace = 1;

// Nothing is ever sent to the auction box.
bool IsInUse(Storage::eType type) {
    RequireValid(type == Storage::eType::NormalStorage || type == Storage::eType::AuctionStorage);
    return type == Storage::eType::NormalStorage;
}

// An expired mail is left out, but kept for ten years: the computer's clock may be ahead.
void GetStorage(Visit& visit, const GetStorageReq& request, GetStorageAck& answer) {
    if (!IsInUse(request._type)) return;
    auto& list = answer._listData;
    // No more than can be claimed at once; the game asks again after that.
    for (int64_t below = INT64_MAX; list.size() < GameServer::mostEntries;) {
        const auto mails = visit.player.Newest<Storage>(GameServer::mostEntries - list.size(), below);
        if (mails.empty()) return;
        for (auto& mail : mails) {
            if (!mail.IsExpired(visit.now))
                list.push_back(mail);
            else if (mail.IsExpired(visit.now.AddDays(-daysKeptExpired)))
                visit.player.Erase<Storage>(mail._idx);
        }
        below = mails.back()._idx;
    }
}

void GetLastStorage(Visit& visit, const GetLastStorageReq&, GetLastStorageAck& answer) {
    answer._normalStorageLastIdx = visit.player.LastKey<Storage>();
}

// False when it brings nothing: a costume that he has already. The name that he has already is refused.
bool Redeem(Visit& visit, const DesignItemData& voucher, const RecvStorageReq& request, RecvStorageAck& answer) {
    RequireValid(request._listData.size() == 1);
    if (voucher._useFunctionType == DesignItemData::UseFunctionType::Name_Change) {
        answer._prevUserName = Names::Change(visit, request._userName.value_or(""));
        Require(answer._prevUserName != request._userName, AckParam::STATE_USERNAME_EXIST);
        return true;
    }
    if (visit.player.Has<Skin>(voucher._useFunctionValue)) return false;
    visit.player.Put(voucher._useFunctionValue, Skin{.designID = voucher._useFunctionValue});
    return true;
}

void RecvStorage(Visit& visit, const RecvStorageReq& request, RecvStorageAck& answer) {
    if (!IsInUse(request._type)) return;
    Player::Rewards goods;
    for (auto& named : request._listData) {
        auto mail = visit.player.Find<Storage>(named._idx);
        if (!mail) continue;
        const ItemReward reward{mail->_itemId, mail->_count};
        auto item = reward.GetDesignItem();
        // The game takes a voucher for redeemed whatever comes back, so one is good until a list has left it out.
        const bool isVoucher = item && Currencies::IsVoucher(*item);
        // Goods may have expired in the open mailbox. A mail that has long been gone by this clock is kept.
        if (!isVoucher && mail->IsExpired(visit.now.AddDays(-daysOfGrace))) continue;
        visit.player.Erase<Storage>(mail->_idx);
        if (!item) continue;
        if (isVoucher && !Redeem(visit, *item, request, answer)) continue;
        if (!isVoucher) goods.push_back(reward);
        answer._rewardList.push_back(reward);
    }
    visit.player.Grant(ItemReward::Summed(goods));
    visit.player.TakeChanges(answer);
}

}  // namespace

void AddMailRequests(GameServer& server) {
    server.Add(GetStorage);
    server.Add(GetLastStorage);
    server.Add(RecvStorage);
}
