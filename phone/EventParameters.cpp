#include "phone/EventParameters.h"

namespace {

constexpr std::string_view secrets[] = {"receipt", "signature", "purchased_item", "transactionId",
                                        "UDID",    "UserId",    "user_id",        "publicKey",
                                        "payload", "nonce",     "webClientId"};

}  // namespace

std::string Describe(const EventParameters& parameters) {
    std::string text;
    for (auto& [name, value] : parameters) {
        text += ' ' + name;
        if (std::ranges::count(secrets, name) == 0)
            text += std::visit([](auto& shown) { return fmt::format("={}", shown); }, value);
    }
    return text;
}
