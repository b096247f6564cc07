#include "phone/Store.h"

#include <fmt/format.h>

#include <boost/json/object.hpp>
#include <boost/json/serialize.hpp>
#include <random>
#include <sstream>

#include "base/Log.h"
#include "base/codes/Signature.h"
#include "base/codes/TextCode.h"
#include "base/numbers/Numbers.h"
#include "base/text/TextFormat.h"
#include "base/text/Trim.h"
#include "engine/controls/UIButton.h"
#include "engine/device/Device.h"
#include "engine/files/Files.h"
#include "engine/widgets/UILabel.h"
#include "phone/PhoneAnswers.h"
#include "phone/PhoneCalls.h"

namespace {

constexpr std::string_view confirmed = "confirmed";  // written before the id of a confirmed order

struct Currency {
    std::string_view code, country, format;
};
// In the order of the price columns in StoreProducts.txt.
constexpr Currency currencies[] = {{"USD", "US", "${0:N2}"}, {"KRW", "KR", "₩{0:N0}"}, {"JPY", "JP", "¥{0:N0}"}};

const Currency& LocalCurrency() {
    const std::string told = PhoneAnswers::Get("store", "currency");
    for (auto& currency : currencies)
        if (told.empty() ? currency.country == Device::Country() : currency.code == told) return currency;
    return currencies[0];
}

Store::Product LookUp(const std::string& productId, const std::string& catalogue) {
    const Currency& currency = LocalCurrency();
    std::istringstream lines(catalogue);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream columns(line);
        std::string id, prices[std::size(currencies)];
        int title = 0;
        if (!(columns >> id >> prices[0] >> prices[1] >> prices[2]) || id != productId) continue;
        columns >> title;
        const auto price = ParseNumber<Decimal>(prices[&currency - currencies]);
        return {id, true, title, std::string(currency.code), FormatText(currency.format, price), price};
    }
    return {productId};
}

std::string NewOrderId() {
    std::random_device chance;
    return fmt::format("order-{:08x}{:08x}{:08x}", chance(), chance(), chance());
}

std::string JsonOf(const boost::json::object& fields) {
    return boost::json::serialize(fields);
}

}  // namespace

void Store::StartServices(const std::string& environment, Callback<void(const std::string&)> answer) {
    PhoneCalls::Note("store services start in " + environment);
    Later([this, answer] {
        _hasServices = PhoneAnswers::Get("store", "services") != "fails";
        answer(_hasServices ? "" : "the services are out of reach");
    });
}

void Store::UseOrdersOf(std::string_view server) {
    _orderFile = fmt::format("store-orders-{}.txt", server);
    auto orders = LoadOrders();
    if (!orders) return;
    // The same server may be known by another address, too, so add every order that is still pending in another file,
    // even if a third file has it as confirmed: a dishonest host may confirm an order without delivering anything.
    const size_t known = orders->size();
    std::error_code error;
    for (auto& entry : std::filesystem::directory_iterator(Device::DataFolder(), error)) {
        const std::string name = entry.path().filename();
        if (!name.starts_with("store-orders") || !name.ends_with(".txt")) continue;
        for (auto& order : ReadOrders(name).value_or(Orders()))
            if (!order.isConfirmed && std::ranges::find(*orders, order.id, &Order::id) == orders->end())
                orders->push_back(order);
    }
    if (orders->size() > known) SaveOrders(*orders);
}

void Store::SetAccount(std::string accountId, std::string profileId) {
    _accountId = std::move(accountId);
    _profileId = std::move(profileId);
    if (_isInitialized) Later([this] { HandOverPending(); });
}

void Store::Initialize(const std::vector<std::string>& productIds, Listener listener) {
    PhoneCalls::Note(fmt::format("store starts with {} products", productIds.size()));
    _listener = std::move(listener);
    Later([this, productIds] {
        const Bytes catalogue = Files::Read("Phone/StoreProducts.txt");
        if (!catalogue || PhoneAnswers::Get("store", "start") == "fails")
            return _listener.initializeFailed("PurchasingUnavailable");
        _products.clear();
        for (auto& id : productIds) _products.push_back(LookUp(id, *catalogue));
        _listener.initialized();
        _isInitialized = true;
        HandOverPending();
    });
}

void Store::InitiatePurchase(const std::string& productId) {
    PhoneCalls::Note("store sells " + productId);
    auto refuse = [&](FailureReason reason) { Later([=, this] { _listener.purchaseFailed(productId, reason); }); };
    const auto product = std::ranges::find(_products, productId, &Product::id);
    if (product == _products.end() || !product->isAvailable) return refuse(FailureReason::ProductUnavailable);
    if (!_buying.empty()) return refuse(FailureReason::ExistingPurchasePending);
    // If the player has already paid for this product but not received it, deliver that purchase, so that they don't
    // pay twice.
    auto orders = LoadOrders();
    if (!orders) return refuse(FailureReason::Unknown);
    if (const auto paid = FindUnconfirmed(*orders, productId); paid != orders->end())
        return Later([this, order = *paid] { HandOver(order); });

    _buying = productId;
    if (const std::string told = PhoneAnswers::Get("store", "purchase"); !told.empty())
        return Later([this, told] { EndPurchase(told); });
    SceneObject& sheet = OpenSheet("Store", {this, &Store::Pressed});
    sheet.Child("Product").Need<UILabel>().SetText(PhoneTexts::get(product->title));
    sheet.Child("Price").Need<UILabel>().SetText(product->localizedPriceString);
}

void Store::Pressed(UIButton& button) {
    EndPurchase(std::string(button.Object().Tag()));
}

void Store::EndPurchase(const std::string& choice) {
    CloseSheet();
    const Order order{NewOrderId(), std::exchange(_buying, {}), _accountId};
    if (choice == "cancelled") return _listener.purchaseFailed(order.productId, FailureReason::UserCancelled);
    if (choice == "declined") return _listener.purchaseFailed(order.productId, FailureReason::PaymentDeclined);

    auto orders = LoadOrders();
    if (orders) orders->push_back(order);
    if (!orders || !SaveOrders(*orders)) return _listener.purchaseFailed(order.productId, FailureReason::Unknown);
    PhoneCalls::Note("store was paid for " + order.productId);
    // After "paidUnheard", the game doesn't hear of the payment until the store delivers its pending orders again.
    if (choice != "paidUnheard") HandOver(order);
    if (choice == "paidTwice") HandOver(order);
}

void Store::HandOver(const Order& order) const {
    const std::string data = JsonOf({{"orderId", order.id},
                                     {"productId", order.productId},
                                     {"purchaseToken", Signature::Of(order.id, "STORE_KEY")},
                                     {"obfuscatedAccountId", order.accountId},
                                     {"obfuscatedProfileId", _profileId}});
    const std::string payload = JsonOf({{"json", data}, {"signature", Signature::Of(data, "STORE_KEY")}});
    _listener.processPurchase(
        {order.productId, order.id,
         JsonOf({{"TransactionID", order.id}, {"Payload", Device::IsIPhone() ? Util::ToBase64(payload) : payload}})});
}

void Store::HandOverPending() const {
    auto orders = LoadOrders().value_or(Orders());
    // The server refuses other accounts' orders, so this account's own go first.
    std::stable_partition(orders.begin(), orders.end(), [this](auto& order) { return order.accountId == _accountId; });
    for (auto& order : orders)
        if (!order.isConfirmed) HandOver(order);
}

void Store::ConfirmPendingPurchase(const std::string& productId) {
    auto orders = LoadOrders().value_or(Orders());
    const auto order = FindUnconfirmed(orders, productId);
    if (order == orders.end() || PhoneAnswers::Get("store", "confirm") == "lost") return;
    order->isConfirmed = true;
    SaveOrders(orders);
    PhoneCalls::Note("store confirms " + productId);
}

void Store::RestoreTransactions(Callback<void(bool)> answer) {
    PhoneCalls::Note("store restores");
    Later([this, answer] {
        HandOverPending();
        answer(true);
    });
}

int Store::TimesCharged(const std::string& productId) {
    return int(std::ranges::count(Instance().LoadOrders().value_or(Orders()), productId, &Order::productId));
}

Store::Orders::iterator Store::FindUnconfirmed(Orders& orders, const std::string& productId) const {
    return std::ranges::find_if(orders, [&](const Order& order) {
        return !order.isConfirmed && order.productId == productId && order.accountId == _accountId;
    });
}

std::optional<Store::Orders> Store::ReadOrders(const std::string& file) try {
    const Bytes text = Files::LoadIfAny(Device::DataFolder() / file);
    std::istringstream lines(text ? *text : "");
    Orders orders;
    for (Order order; lines >> order.id; orders.push_back(order)) {
        order.isConfirmed = order.id == confirmed;
        if (order.isConfirmed) lines >> order.id;
        lines >> order.productId;
        std::getline(lines, order.accountId);
        order.accountId = std::string(Trim(order.accountId));
    }
    return orders;
} catch (const std::exception& error) {
    Log::Error(error.what());
    return {};
}

bool Store::SaveOrders(const Orders& orders) const {
    std::string lines;
    for (auto& order : orders)
        lines += fmt::format("{}{} {} {}\n", order.isConfirmed ? std::string(confirmed) + ' ' : "", order.id,
                             order.productId, order.accountId);
    return Files::Save(Device::DataFolder() / _orderFile, lines);
}
