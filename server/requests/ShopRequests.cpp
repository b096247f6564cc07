#include "protocol/requests/ShopRecords.h"

#include "base/Contains.h"
#include "base/codes/Signature.h"
#include "base/codes/TextCode.h"
#include "base/codes/UserCode.h"
#include "base/text/IdList.h"
#include "protocol/requests/StoreReceipt.h"
#include "rules/BuyCondition.h"
#include "rules/Currencies.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Missions.h"
#include "server/state/Prices.h"
#include "server/state/StoredRecords.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/shop/DesignInstantShopCategory.h"
#include "tables/shop/DesignItem.h"

namespace {

using BuyType = DesignShopData::BuyType;
using Function = DesignShopData::FunctionType;
using enum BuyItemAck::eIAPError;

// Monthly packages

// Mails the goods of every day up to today that the player hasn't received yet.
std::vector<Storage> MailDueDays(Visit& visit, ShopMonthly& package) {
    std::vector<Storage> mails;
    package._rewardByDay.resize(ShopMonthly::MAX_MONTHLY_DATA);
    for (int day = 1; day <= package.GetCurrentDayCount(visit.now); ++day) {
        if (package.IsDelivered(day)) continue;
        package._rewardByDay[day - 1] = true;
        package._lastRewardTime = visit.now;
        if (auto row = TableManager::Get<DesignShopReward>().GetShopReward(package._shopId, day))
            std::ranges::copy(
                visit.player.Mail(MakeRewards(row->_rewardItemType, row->_rewardItemValue), MailRow::Monthly),
                std::back_inserter(mails));
    }
    return mails;
}

// Packages that have ended aren't listed, but are kept, because the computer's clock may be ahead.
void GetShopMonthly(Visit& visit, const GetShopMonthlyReq&, GetShopMonthlyAck& answer) {
    for (auto& package : visit.player.All<ShopMonthly>()) {
        if (!MailDueDays(visit, package).empty()) answer._isReward = true;
        visit.player.Put(package._shopId, package);
        if (visit.now < package._endTime) answer._list.push_back(package);
    }
}

// If the player buys a package while an earlier one is still running, the rest of the earlier one is mailed at once.
void StartPackage(Visit& visit, int shopId, BuyItemAck& answer) {
    if (auto old = visit.player.Find<ShopMonthly>(shopId)) {
        old->_startTime = visit.now.AddDays(-ShopMonthly::MAX_MONTHLY_DATA);
        MailDueDays(visit, *old);
    }
    ShopMonthly package{shopId, visit.now, visit.now.Date().AddDays(ShopMonthly::MAX_MONTHLY_DATA)};
    std::ranges::copy(MailDueDays(visit, package), std::back_inserter(answer._recvStorageList));
    visit.player.Put(shopId, package);
    answer._monthlyList.push_back(package);
}

// Delivering purchases

Row<DesignSpecialMissionData> PassOf(const DesignShopData& product) {
    if (product._functionType != Function::SpecialMissionPremium) return nullptr;
    return TableManager::Get<DesignSpecialMission>().GetData(product._functionValue);
}

void DoubleRewardsOf(Player& player, int randomRewardType) {
    const auto save = player.FindSave(ClientSave::StageRandomRewardDouble);
    auto types = ReadIdList(save ? save->_value : "");
    if (Util::Contains(types, randomRewardType)) return;
    types.push_back(randomRewardType);
    player.Save(ClientSave::StageRandomRewardDouble, WriteIdList(types));
}

void GrantFunction(Visit& visit, const DesignShopData& product, BuyItemAck& answer) {
    if (product._functionType == Function::Montyly) return StartPackage(visit, product._id, answer);
    if (product._noAutoAds) visit.player.Save(ClientSave::NoAutoAds, "1");
    if (product._noAds) visit.player.Save(ClientSave::NoAds, "1");
    if (product._functionType == Function::StageRandomRewardDouble)
        DoubleRewardsOf(visit.player, product._functionValue);
    if (const auto pass = PassOf(product)) {
        answer._specialMissionGroup = Missions::PassOf(visit, *pass);
        answer._specialMissionGroup._isPremium = true;
        visit.player.Put(pass->_id, answer._specialMissionGroup);
        // If the clock is off, the player may have paid for a former copy of this pass, so mark those as paid, too.
        visit.player.Update<FormerPass>([&](FormerPass& former) {
            return former._pass._specialMissionId == pass->_id && !std::exchange(former._pass._isPremium, true);
        });
    }
}

// Returns whether a mail can be claimed right after the purchase. A voucher can only be claimed on its own, and one for
// a name only after the player has entered a name.
bool CanBeTakenAtOnce(const Storage& mail, size_t mailCount) {
    const auto item = TableManager::Get<DesignItem>().GetData(mail._itemId);
    return !Currencies::IsVoucher(*item) ||
           (mailCount == 1 && item->_useFunctionType == DesignItemData::UseFunctionType::Skin);
}

// The goods always go through the mailbox, where they are safe even if the answer gets lost.
void Deliver(Visit& visit, const DesignShopData& product, int count, BuyItemAck& answer) {
    const ShopRecord before = visit.player.Find<ShopRecord>(product._id).value_or(ShopRecord{product._id});
    const ShopRecord record{product._id, visit.now, before._sumCount + count, before.Count(visit.now) + count};
    visit.player.Put(product._id, record);

    auto goods = MakeRewards(product._itemType, product._itemValue);
    for (auto& reward : goods) reward._count *= count;
    auto& mails = answer._recvStorageList = visit.player.Mail(goods, MailRow::Purchase);
    GrantFunction(visit, product, answer);
    const size_t mailCount = mails.size();
    std::erase_if(mails, [&](auto& mail) { return product._mailBoxId > 0 || !CanBeTakenAtOnce(mail, mailCount); });

    answer._error = succeed;
    answer._recordList = {record};
    visit.player.TakeChanges(answer);
}

// Purchases in the store

// Returns the purchase if the store has signed it, otherwise nullopt.
std::optional<PurchaseData> Verify(const IAPData& proof) {
    try {
        const SignedPurchase purchase =
            proof._clientOriginalTransactionId
                ? Json::Read<SignedPurchase>(Util::FromBase64(proof._strReceipt.value_or("")))
                : SignedPurchase{proof._analyticsReceipt.value_or(""), proof._analyticsSignature.value_or("")};
        if (!Signature::IsValid(purchase.signature, purchase.json, "STORE_KEY")) return {};
        return Json::Read<PurchaseData>(purchase.json);
    } catch (const std::exception&) {
        return {};
    }
}

// Anything that was paid for is granted, regardless of limits and dates. An invalid proof is answered with an error
// instead of a refusal: the store delivers it again at every login, and a refusal would end each of these logins.
void BuyInStore(Visit& visit, const IAPData& proof, BuyItemAck& answer) {
    const auto purchase = Verify(proof);
    if (!purchase || UserCode::GetUserIDFromUserCode(purchase->accountId) != visit.userId) return;
    const auto listed =
        TableManager::Get<DesignShopIAP>().GetData(DesignShopIAPData::eMarketType::Google, purchase->productId);
    const auto product = listed ? listed->GetShop() : nullptr;
    if (!product) return;

    visit.isStorePurchase = true;  // even for a repeated delivery: the server may have died after the commit
    answer._shopId = product->_id;
    const std::string hash = Util::sha256_hash(purchase->token);
    if (visit.database.First<int>("SELECT shopId FROM receipts WHERE hash = ?", hash)) {
        answer._error = duplicated;
        return;
    }
    visit.database.Run("INSERT INTO receipts VALUES (?, ?)", hash, product->_id);
    Deliver(visit, *product, 1, answer);
}

// Purchases in the game

bool IsOfferedToPlayer(Visit& visit, int shopId) {
    return std::ranges::any_of(TableManager::Get<DesignInstantShopCategory>().GetList({}), [&](auto& offer) {
        if (!Util::Contains(offer->_productList, shopId)) return false;
        const auto begun =
            visit.player.Find<Registration>(Missions::KeyOf(Registration{Registration::instantShop, offer->_id}));
        return begun && visit.now.AddSeconds(-Visit::clockLeewaySeconds) <
                            begun->_registrationTime.AddMinutes(offer->_remainTimeMinutes);
    });
}

bool IsOnSale(Visit& visit, const DesignShopData& product) {
    if (const auto pass = PassOf(product)) return Missions::IsShown(visit, *pass);
    return (product.IsActive() && product.IsShow(visit.now)) || IsOfferedToPlayer(visit, product._id);
}

void RequireAdsCooldown(Visit& visit, int shopId) {
    const auto last = visit.player.Find<ShopRecord>(shopId);
    Require(!last || visit.now.AddSeconds(Visit::clockLeewaySeconds) >=
                         last->_updateTime.AddMinutes(BuyCondition::adsMinutes),
            AckParam::STATE_TIME_INTERVAL_ABNORMAL);
}

void BuyItem(Visit& visit, const BuyItemReq& request, BuyItemAck& answer) {
    if (request._buyType == BuyType::IAP) return BuyInStore(visit, *RequireValid(request._iap), answer);

    const DesignShopData& product = *RequireValid(TableManager::Get<DesignShop>().GetData(request._shopId));
    const int count = request._buyCount;
    RequireValid(request._buyType == product.GetBuyType() && count >= 1 &&
                 count <= BuyCondition::MaxPerPurchase(product));
    Require(IsOnSale(visit, product));
    Require(BuyCondition::Check(product, count) == BuyCondition::Obstacle::None);
    if (request._buyType == BuyType::Ads)
        RequireAdsCooldown(visit, product._id);
    else
        Prices::PayAsOffered(visit.player, {product._sellType, int64_t{product._price} * count});
    answer._shopId = product._id;
    Deliver(visit, product, count, answer);
}

void GetShopRecord(Visit& visit, const GetShopRecordReq&, GetShopRecordAck& answer) {
    answer._list = visit.player.All<ShopRecord>();
}

}  // namespace

void AddShopRequests(GameServer& server) {
    // Receipts are kept when an account is deleted, so that no purchase counts twice.
    server.GetDatabase().Run(
        "CREATE TABLE IF NOT EXISTS receipts (hash TEXT PRIMARY KEY, shopId INTEGER NOT NULL) WITHOUT ROWID");
    server.Add(BuyItem);
    server.Add(GetShopRecord);
    server.Add(GetShopMonthly);
}
