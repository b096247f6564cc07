#include "phone/AppEvents.h"

#include <fmt/format.h>

#include "phone/PhoneAnswers.h"
#include "phone/PhoneCalls.h"

void AppEvents::Init(Callback<void()> complete, Callback<void(bool)> hideGame) {
    _hideGame = std::move(hideGame);
    if (PhoneAnswers::Get("appEvents", "start") == "never") return;
    Later([this, complete] {
        _isInitialized = true;
        complete();
    });
}

void AppEvents::ActivateApp() {
    PhoneCalls::Note("app activated");
}

void AppEvents::FetchDeferredAppLink(Callback<void(const std::string&)> answer) {
    Later([answer] { answer(""); });
}

void AppEvents::Log(std::string_view event, const EventParameters& parameters, std::optional<float> valueToSum) {
    const std::string sum = valueToSum ? fmt::format(" sum={}", *valueToSum) : "";
    PhoneCalls::Note(fmt::format("app event {}{}{}", event, Describe(parameters), sum));
}

void AppEvents::LogPurchase(float amount, std::string_view currency, const EventParameters& parameters) {
    PhoneCalls::Note(fmt::format("app purchase {} {}{}", amount, currency, Describe(parameters)));
}
