#pragma once

#include <optional>
#include <string_view>

#include "phone/EventParameters.h"
#include "phone/PhoneService.h"

// The social network's count of what happens in an app.
class AppEvents : public Persistent<AppEvents, PhoneService> {
public:
    void Init(Callback<void()> complete, Callback<void(bool isGameShown)> hideGame);
    bool IsInitialized() const { return _isInitialized; }

    void ActivateApp();
    // The link by which the player came to the game, as JSON. Here nobody came by one.
    void FetchDeferredAppLink(Callback<void(const std::string& raw)> answer);

    void Log(std::string_view event, const EventParameters& parameters, std::optional<float> valueToSum = {});
    void LogPurchase(float amount, std::string_view currency, const EventParameters& parameters);

    void ShowOwnScreen(bool isShown) { _hideGame(!isShown); }

private:
    bool _isInitialized = false;
    Callback<void(bool)> _hideGame;
};
