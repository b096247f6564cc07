#include "phone/Attribution.h"

#include <fmt/format.h>

#include "base/codes/TextCode.h"
#include "engine/device/Device.h"
#include "phone/PhoneAnswers.h"
#include "phone/PhoneCalls.h"

namespace {

bool IsOutOfReach() {
    return PhoneAnswers::Get("attribution", "session") == "fails";
}

std::string Adid() {
    return Util::md5_hash("attribution " + Device::Id());
}

Attribution::Outcome Failure() {
    return {"out of reach", "", "", true};
}

}  // namespace

void Attribution::Start(Config config) {
    _config = std::move(config);
    PhoneCalls::Note(fmt::format("attribution starts in {}", _config.isProduction ? "production" : "the sandbox"));
    Later([this] { IsOutOfReach() ? _config.sessionFailure(Failure()) : _config.sessionSuccess({"", "", Adid()}); });
}

void Attribution::SetEnabled(bool isEnabled) {
    PhoneCalls::Note(isEnabled ? "attribution on" : "attribution off");
}

void Attribution::Track(const Event& event) {
    const std::string revenue = event.revenue ? fmt::format(" revenue {} {}", *event.revenue, event.currency) : "";
    PhoneCalls::Note(fmt::format("attribution event{}{}", Describe(event.callbackParameters), revenue));
    Later([this] { IsOutOfReach() ? _config.eventFailure(Failure()) : _config.eventSuccess({}); });
}

void Attribution::Track(const AdRevenue& ad) {
    PhoneCalls::Note(fmt::format("attribution ad revenue {} {} from {}", ad.revenue, ad.currency, ad.source));
}

void Attribution::GetAdid(Callback<void(const std::string&)> answer) {
    PhoneCalls::Note("attribution is asked for its id");
    if (!IsOutOfReach()) Later([answer] { answer(Adid()); });
}
