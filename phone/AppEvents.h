#pragma once

#include <optional>
#include <string_view>

#include "phone/EventParameters.h"
#include "phone/PhoneService.h"

// The social network's service for reporting what happens in an app.
class AppEvents : public Persistent<AppEvents, PhoneService> {
public:
    void Init(Callback<void()> complete, Callback<void(bool isGameShown)> hideGame);
    bool IsInitialized() const { return _isInitialized; }

    void ActivateApp();
    // Asks for the link that brought the player to the game, as JSON. This stand-in always answers that there was none.
    void FetchDeferredAppLink(Callback<void(const std::string& raw)> answer);

    void Log(std::string_view event, const EventParameters& parameters, std::optional<float> valueToSum = {});
    void LogPurchase(float amount, std::string_view currency, const EventParameters& parameters);

    void ShowOwnScreen(bool isShown) { _hideGame(!isShown); }

private:
    bool _isInitialized = false;
    Callback<void(bool)> _hideGame;
};
