#include "phone/EventParameters.h"

#include <fmt/format.h>

#include "base/Contains.h"

namespace {

constexpr std::string_view secrets[] = {"receipt", "signature", "purchased_item", "transactionId",
                                        "UDID",    "UserId",    "user_id",        "publicKey",
                                        "payload", "nonce",     "webClientId"};

}  // namespace

std::string Describe(const EventParameters& parameters) {
    std::string text;
    for (auto& [name, value] : parameters) {
        text += ' ' + name;
        if (!Util::Contains(secrets, name))
            text += std::visit([](auto& shown) { return fmt::format("={}", shown); }, value);
    }
    return text;
}
