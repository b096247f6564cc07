#include "client/shop/purchase/Purchase.h"

#include "base/numbers/Numbers.h"
#include "base/text/SplitList.h"
#include "client/battle/Battle.h"
#include "client/core/Config.h"
#include "client/core/ConfigLoader.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/windows/MsgBox.h"
#include "client/services/AdsIntegration.h"
#include "client/services/AdsRewardCoolTime.h"
#include "client/shop/ShopRequests.h"
#include "client/shop/purchase/IAPManager.h"
#include "client/shop/windows/PopupShopNowOnly.h"
#include "tables/TableManager.h"

namespace {

enum Text { storeFailed = 55708, notOffered = 55758 };

using BuyType = DesignShopData::BuyType;

bool TryLoadEnvironment(const std::string& text) {
    try {
        Config::InitEnvironmentConfig(text);
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

// Operators can stop the sale of some or all store products. Returns their message, or "" if this product is for sale.
std::string WhyBlocked(const DesignShopData& product) {
    const std::string list = Config::GetEnvironmentConfig("IAP_BLOCK_IAP_ID");
    auto isThisOne = [&](auto& entry) { return TryParseNumber<int32_t>(entry) == product._androidProductId; };
    const bool isListed = list.empty() || std::ranges::any_of(Util::GetSplitList<std::string>(list), isThisOne);
    return isListed ? Config::GetEnvironmentConfig("IAP_BLOCK_MSG") : "";
}

}  // namespace

bool Purchase::Start(const DesignShopData& product, int count) {
    if (IsLocked()) return false;
    if (product.GetBuyType() == BuyType::IAP && !IAPManager::IsOffered(product)) {
        MsgBox::Instance().Show(MsgBox::MsgBox_One, notOffered);
        return false;
    }
    Purchase& purchase = Instance();
    purchase._shopId = product._id;
    purchase._count = product.GetBuyType() == BuyType::Item ? count : 1;
    Lock();
    switch (product.GetBuyType()) {
        case BuyType::Ads: purchase.WatchAds(); break;
        case BuyType::IAP: purchase.DownLoadEnvironment(); break;
        default: purchase.Send({});
    }
    return true;
}

void Purchase::Lock() {
    WWWData::createShopIndicator();
    Instance()._isLock = true;
}

void Purchase::UnLock() {
    WWWData::removeShopIndicator();
    Instance()._isLock = Instance()._isSent = false;
}

Battle* Purchase::RunningBattle() {
    return Scenes::ActiveName() == "Battle" ? Scenes::Current().GetBelow<Battle>() : nullptr;
}

const DesignShopData& Purchase::Product() const {
    return *TableManager::Get<DesignShop>().GetData(_shopId);
}

void Purchase::WatchAds() {
    auto& ads = AdsIntegration::Instance();
    auto* network = ads.GetReadyAds(AdsObject::REWARD);
    if (!network) return Fail(TableManager::String(AdsIntegration::noneIsReady));
    ads.Show({this, &Purchase::AdsCallBack}, network, fmt::format("shop{}", _shopId));
}

void Purchase::AdsCallBack(AdsOutcome state) {
    if (HasSessionEnded()) return UnLock();
    if (state != AdsOutcome::Success) {
        InstanceMsg::AddMsg(AdsIntegration::notWatched);
        return Fail();
    }
    AdsRewardCoolTime::SaveShop(_shopId);
    Send({});
}

void Purchase::DownLoadEnvironment() {
    ConfigLoader::Instance().GetDownLoadConfig(ConfigLoader::eType::Envrionment, {this, &Purchase::EndEnvironment});
}

void Purchase::EndEnvironment(bool isResult, const std::string& strResult) {
    if (HasSessionEnded()) return UnLock();
    if (!isResult || !TryLoadEnvironment(strResult)) return Fail(TableManager::String(storeFailed));
    if (const std::string reason = WhyBlocked(Product()); !reason.empty()) return Fail(reason);
    IAPManager::Instance().BuyProduct(Product(), {this, &Purchase::BuyByIAP});
}

// A payment that arrives after the session has ended stays pending, and the store reports it again at the next login.
void Purchase::BuyByIAP(bool isResult, const IAPData& iapData) {
    if (!isResult) return Fail();
    HasSessionEnded() ? UnLock() : Send(iapData);
}

bool Purchase::HasSessionEnded() const {
    const std::string& scene = Scenes::ActiveName();
    return !_isLock || WebConnector::IsErrorShown() || scene == "Title" || scene == "Login";
}

void Purchase::Send(const std::optional<IAPData>& proof) {
    auto& request = WebConnector::Instance().Add<WWWBuyItem>();
    BuyItemReq& order = request.GetReq();
    order._buyType = Product().GetBuyType();
    order._iap = proof;
    order._shopId = _shopId;
    order._buyCount = _count;
    // A pass that is paid for with an item counts as a personal offer.
    const bool isPassForItems = Product()._functionType == DesignShopData::FunctionType::SpecialMissionPremium &&
                                order._buyType == DesignShopData::BuyType::Item;
    order._IsInstant = isPassForItems || PopupShopNowOnly::IsInstatntShop();
    request._callBack = {this, &Purchase::WWWBuyCallBack};
    _request = request;
    _isSent = true;
    request.Req();
}

void Purchase::WWWBuyCallBack(WWWBuyItem& request) {
    const bool isRefused = request.GetReq()._iap && request.GetAck()._error != BuyItemAck::eIAPError::succeed;
    request.IsAcked() && !isRefused ? UnLock() : Fail();
}

// If the request disappears without a response, the callback never runs, so the lock has to be released here.
void Purchase::Update() {
    if (_isSent && !_request) UnLock();
}

// If a battle was paused for the purchase, opens its pause window. Otherwise the player would have no way to resume.
void Purchase::Fail(std::string_view reason) {
    UnLock();
    if (auto* battle = RunningBattle()) battle->ShowGamePause();
    if (!reason.empty()) MsgBox::Instance().Show(MsgBox::MsgBox_One, reason);
}
