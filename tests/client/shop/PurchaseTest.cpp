#include "client/shop/purchase/Purchase.h"

#include "client/frame/windows/MsgBox.h"
#include "client/services/StoreIapHandler.h"
#include "client/shop/ShopRequests.h"
#include "client/shop/purchase/IAPManager.h"
#include "client/shop/spare/AndroidBilling.h"
#include "client/shop/spare/OneStoreBillingV5.h"
#include "engine/device/Device.h"
#include "engine/files/Files.h"
#include "phone/NativePlugins.h"
#include "support/Finger.h"
#include "support/client/PhoneFixture.h"

namespace {

using enum BuyItemAck::eIAPError;

class PurchaseTest : public PhoneFixture {
protected:
    PurchaseTest() {
        answer = [this, game = answer](const WebRequest& request) {
            if (request.Url().starts_with("http://game/") || request.Url() == "http://ping") return game(request);
            return std::optional(WebAnswer{.status = 200, .body = "<Root>" + environment + "</Root>"});
        };
        LogIn();
    }

    void LogIn() {
        IAPManager::Instance().Init();
        Heard();
    }
    static const DesignShopData& Product(int shopId) { return *TableManager::Get<DesignShop>().GetData(shopId); }
    void Grant(int shopId, BuyItemAck::eIAPError error, AckParam::STATE result = AckParam::STATE_SUCCESS) {
        BuyItemAck ack;
        ack._result = result;
        ack._shopId = shopId;
        ack._error = error;
        Answer("BuyItem", ack);
    }
    // Buys a product and returns everything that happens. No purchase may leave its lock or the wait indicator behind.
    std::string Buy(int shopId, const char* choice = "paid", int frames = 60) {
        PhoneAnswers::Tell("store", "purchase", choice);
        Purchase::Start(Product(shopId));
        Frame(frames);
        EXPECT_FALSE(Purchase::IsLocked() || IsWaiting());
        const std::string calls = Calls();
        while (!WebConnector::IsErrorShown() && MsgBox::Instance().CloseTopMsg()) {}
        Frame(30);
        return calls;
    }
    static bool IsPending() {
        const Bytes orders = Files::Load(Device::DataFolder() / "store-orders.txt");
        return orders && ('\n' + *orders).find("\norder-") != std::string::npos;
    }

    std::string environment;
    const std::string didNotWork = "box \"The purchase did not go through.\"";
};

TEST_F(PurchaseTest, OnlyAGrantConfirmsThePurchase) {
    EXPECT_EQ(Buy(101, "cancelled"), didNotWork);
    Grant(0, failed);
    EXPECT_EQ(Buy(101), "BuyItem sent, " + didNotWork);
    const IAPData proof = *Last<BuyItemReq>()._iap;
    EXPECT_TRUE(IsPending());
    EXPECT_EQ(Files::Load(Device::DataFolder() / "store-orders.txt")->find(*proof._strReceipt), std::string::npos);

    Grant(101, duplicated);
    LogIn();
    EXPECT_EQ(Calls(), "BuyItem sent");
    EXPECT_TRUE(Last<BuyItemReq>()._isRestore);
    EXPECT_EQ(Last<BuyItemReq>()._iap->_strReceipt, proof._strReceipt);
    EXPECT_FALSE(IsPending());
    EXPECT_EQ(log.Count(*proof._strReceipt) + log.Count(*proof._analyticsSignature) + log.Count(*proof._orderId), 0);
}

TEST_F(PurchaseTest, AChargeIsRecordedAsSoonAsThePurchaseIsPending) {
    const std::string product = Product(101).GetIAP(DesignShopIAPData::eMarketType::Google)->_productValue;
    Grant(0, failed);
    Buy(101);
    // Leaves only what is on the disk if the game is killed as soon as the purchase is pending.
    for (auto& file : std::filesystem::directory_iterator(Device::DataFolder()))
        if (file.path().filename() != "store-orders.txt" && file.path().filename().string().starts_with("store-"))
            std::filesystem::remove(file);
    EXPECT_EQ(Store::TimesCharged(product), 1);
    Grant(101, duplicated);
    LogIn();
    EXPECT_FALSE(IsPending());
    EXPECT_EQ(Store::TimesCharged(product), 1);
}

TEST_F(PurchaseTest, BuyingAPendingProductAgainDoesNotChargeTwice) {
    Grant(0, failed);
    Buy(101);
    const auto first = Last<BuyItemReq>()._iap->_orderId;
    Grant(101, duplicated);
    Buy(101);
    EXPECT_EQ(Last<BuyItemReq>()._iap->_orderId, first);
    EXPECT_FALSE(IsPending());
}

TEST_F(PurchaseTest, AnotherServerCannotTakeAPendingPurchase) {
    Grant(0, failed);
    Buy(101);
    Grant(101, duplicated);
    Store::Instance().UseOrdersOf("dishonest");
    LogIn();
    EXPECT_EQ(Calls(), "BuyItem sent");
    LogIn();
    EXPECT_EQ(Calls(), "") << "this server has confirmed it";
    EXPECT_TRUE(IsPending()) << "on the server where it was paid";
    Store::Instance().UseOrdersOf("new address of the first server");
    LogIn();
    EXPECT_EQ(Calls(), "BuyItem sent");
}

TEST_F(PurchaseTest, APendingPurchaseArrivesAtEachKnownAddressOfItsServer) {
    Files::Save(Device::DataFolder() / "store-orders-other.txt", "order-1 PRODUCT another-account\n");
    Store::Instance().UseOrdersOf("proxy");
    Store::Instance().UseOrdersOf("home");
    Grant(0, failed);
    Buy(101);
    const auto paid = Last<BuyItemReq>()._iap->_orderId;
    received.clear();
    Store::Instance().UseOrdersOf("proxy");
    LogIn();
    EXPECT_EQ(Calls(), "BuyItem sent, BuyItem sent");
    EXPECT_EQ(Json::Read<BuyItemReq>(received.front().record)._iap->_orderId, paid) << "the account's own order first";
}

TEST_F(PurchaseTest, NothingIsSoldWhileTheOrdersCannotBeRead) {
    const auto file = Device::DataFolder() / "store-orders.txt", aside = Device::DataFolder() / "aside";
    Grant(0, failed);
    Buy(101);
    std::filesystem::rename(file, aside);
    std::filesystem::create_directory_symlink(Device::DataFolder(), file);
    EXPECT_EQ(Buy(104), didNotWork) << "a new file would lose the pending purchases";
    std::filesystem::rename(aside, file);
    EXPECT_TRUE(IsPending());
}

TEST_F(PurchaseTest, ALatePaymentDoesNotPayForAnotherProduct) {
    Grant(0, failed);
    for (bool isIPhone : {false, true}) {
        Device::SetIPhone(isIPhone);
        Buy(101);
        PhoneAnswers::Tell("store", "purchase", "");
        ASSERT_TRUE(Purchase::Start(Product(104)));
        EXPECT_FALSE(Purchase::Start(Product(111))) << "one at a time";
        Frame(20);
        Store::Instance().RestoreTransactions({});
        Frame(20);
        EXPECT_TRUE(Last<BuyItemReq>()._isRestore);
        EXPECT_EQ(Last<BuyItemReq>()._iap->_clientOriginalTransactionId.has_value(), isIPhone);
        EXPECT_TRUE(Purchase::IsLocked());
        Play("tap Store/Close\ntap Background/Yes\nrun 30");
    }
}

TEST_F(PurchaseTest, TheTapThatOpensTheStoreCannotPay) {
    ASSERT_TRUE(Purchase::Start(Product(101)));
    while (!Scenes::Find("Pay")) Frame();
    const Vec2 place = Scenes::Find("Pay")->WorldPosition();
    Finger().Tap(place);
    Frame(20);
    EXPECT_TRUE(Purchase::IsLocked());
    Play("tap Store/Close\ntap Background/Yes\nrun 30");
}

TEST_F(PurchaseTest, OperatorsCanStopTheSale) {
    const std::string message = "<a Environment='IAP_BLOCK_MSG' Value='Closed'/>";
    auto only = [](const std::string& ids) { return "<a Environment='IAP_BLOCK_IAP_ID' Value='" + ids + "'/>"; };
    const std::pair<std::string, std::string> cases[] = {
        {message, "box \"Closed\""},
        {message + only("x,,1"), "box \"Closed\""},
        {message + only("x,10"), "BuyItem sent"},
        {only("1"), "BuyItem sent"},
        {"<broken", didNotWork},
    };
    Grant(101, duplicated);
    for (auto& [text, expected] : cases) {
        environment = text;
        EXPECT_EQ(Buy(101), expected) << text;
    }
}

TEST_F(PurchaseTest, RefusedAndUnansweredPurchasesReleaseTheLock) {
    EXPECT_EQ(Buy(201), "box \"No advertisement is ready. Please try again a little later.\"");
    Grant(0, failed, AckParam::STATE_NOT_SYNC);
    EXPECT_EQ(Buy(303), "BuyItem sent, box \"Nothing was bought: the offer has changed. Please look again.\"");
    answers["BuyItem"] = "";
    Buy(101, "paid", 500);  // long enough for the retries
    EXPECT_TRUE(WebConnector::IsErrorShown());
    EXPECT_TRUE(IsPending());
}

TEST_F(PurchaseTest, AnOutdatedGameIsToldToUpdate) {
    BuyItemAck ack;
    ack._result = AckParam::STATE_CHECK_BLOCK;
    ack._blockInfo._type = BlockInfo::INVALID_XML_VERSION;
    Answer("BuyItem", ack);
    EXPECT_EQ(Buy(303), "BuyItem sent, box \"A new version is here. Please update to go on.\"");
}

TEST_F(PurchaseTest, EachProductShowsItsOwnPrice) {
    content.Write("Phone/StoreProducts.txt", "gem_10 1234.5 1200 1 Ten\ngem_1 0.99 100 1 One\ngem_20 2 2 2 Twenty\n");
    std::vector<DesignShopIAPData> listed;
    for (auto* id : {"gem_10", "gem_20", "gem_1", "gem_2"}) {
        listed.emplace_back()._productValue = id;
        listed.back()._type = DesignShopIAPData::eMarketType::Google;
    }
    auto start = [&](const char* currency) -> StoreIapHandler& {
        PhoneAnswers::Tell("store", "currency", currency);
        StoreIapHandler::Instance().Object().Destroy();
        StoreIapHandler::Instance().InitializePurchasing({&listed[0], &listed[1], &listed[2], &listed[3]});
        Heard();
        return StoreIapHandler::Instance();
    };
    auto& store = start("USD");
    EXPECT_EQ(store.GetProduct("gem_1")->localizedPriceString, "$0.99");
    EXPECT_EQ(store.GetProduct("gem")->id, "gem_10");
    EXPECT_FALSE(store.GetProduct("gem_2"));
    EXPECT_EQ(store.GetPrice("gem_10"), "$ 1,234.5");
    EXPECT_EQ(start("KRW").GetPrice("gem_10"), "KRW 1,200");

    PhoneAnswers::Tell("store", "start", "fails");
    start("");
    EXPECT_EQ(IAPManager::GetCurrentPrice(Product(101)), "Not for sale");
    EXPECT_FALSE(Purchase::Start(Product(101)));
}

TEST_F(PurchaseTest, TheOtherStoresTalkToTheirPlugins) {
    auto& billing = AndroidBilling::Instance();
    AndroidPluginManager::Instance();
    billing.InAppBuyItem("early");
    billing.InAppInit("secret key", "secret payload");
    billing.InAppInit("", "");
    billing.InAppBuyItem("gem");
    EXPECT_EQ(Heard("plug-in InApp"),
              "plug-in InAppInit_U publicKey isDevelopment=0; plug-in InAppBuyItem_U product=gem payload");
    Grant(0, failed);
    for (auto* result : {"secret", R"({"Result": 1})", R"({"Result": 0, "Sku": "gem", "Token": "secret"})"})
        NativePlugins::Instance().Send("AndroidPluginManager", "InAppConsumeResult_J", result);
    Heard();
    EXPECT_EQ(Calls(), "BuyItem sent");
    EXPECT_EQ(Last<BuyItemReq>()._iap->_strReceipt, "secret");

    auto& other = OneStoreBillingV5::Instance();
    Heard();
    other.consume("secret");
    EXPECT_EQ(Heard(), "plug-in connect publicKey; plug-in getPurchase version=5 type=inapp");
    other.consume("secret");
    EXPECT_EQ(Heard(), "plug-in consumeItem version=5 receipt");
}

}  // namespace
