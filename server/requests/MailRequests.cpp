#include "protocol/requests/MailRecords.h"

#include "protocol/owned/Skin.h"
#include "rules/Currencies.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Names.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr int daysKeptExpired = 3650, daysOfGrace = 1;

// Returns whether a mailbox is in use. Nothing is ever sent to the auction box.
bool IsInUse(Storage::eType type) {
    RequireValid(type == Storage::eType::NormalStorage || type == Storage::eType::AuctionStorage);
    return type == Storage::eType::NormalStorage;
}

// Expired mails aren't listed, but are kept for ten years, because the computer's clock may be ahead.
void GetStorage(Visit& visit, const GetStorageReq& request, GetStorageAck& answer) {
    if (!IsInUse(request._type)) return;
    auto& list = answer._listData;
    // List no more mails than can be claimed at once. After that, the game asks again.
    for (int64_t below = INT64_MAX; list.size() < GameServer::maxEntries;) {
        const auto mails = visit.player.Newest<Storage>(GameServer::maxEntries - list.size(), below);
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

// Redeems a voucher. Returns false if it has no effect, because the player already has the costume. Refuses a name
// change to the player's current name.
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
        // The game treats a voucher as redeemed whatever the answer contains. So if the game still lists an expired
        // one, it has to be accepted.
        const bool isVoucher = item && Currencies::IsVoucher(*item);
        // Goods may have expired while the mailbox was open, so they can be claimed for another day. Mails that expired
        // earlier by this clock are kept, because it may be ahead.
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
