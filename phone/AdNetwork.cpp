#include "phone/AdNetwork.h"

#include "base/text/TextFormat.h"
#include "engine/controls/UIButton.h"
#include "engine/widgets/UILabel.h"
#include "phone/PhoneAnswers.h"
#include "phone/PhoneCalls.h"
#include "phone/PhoneSheet.h"

namespace {

enum Text { rewardInSeconds = 100107, rewardEarned = 100108 };

constexpr int secondsToWatch = 5;
constexpr double dollarsPerView = 0.012;

}  // namespace

void AdNetwork::Init(const std::string& appKey, Callback<void()> success, Callback<void(const std::string&)> failure) {
    PhoneCalls::Note("advertisements start");
    const bool fails = appKey.empty() || PhoneAnswers::Get("ads", "start") == "fails";
    Later([=] { fails ? failure("the app is not known") : success(); });
}

void AdNetwork::CreateRewardedAd(std::string adUnitId, AdEvents events) {
    _adUnitId = std::move(adUnitId);
    _events = std::move(events);
}

void AdNetwork::LoadAd() {
    if (std::exchange(_isLoading, true)) return;
    PhoneCalls::Note("advertisement loads");
    Later([this] {
        _isLoading = false;
        _isLoaded = PhoneAnswers::Get("ads", "load") != "fails";
        _isLoaded ? _events.loaded() : _events.loadFailed("no fill");
    });
}

void AdNetwork::ShowAd() {
    const bool fails = !std::exchange(_isLoaded, false) || PhoneAnswers::Get("ads", "show") == "fails";
    Later([this, fails] { fails ? _events.displayFailed("nothing to show") : Display(); });
}

void AdNetwork::Display() {
    PhoneCalls::Note("advertisement plays");
    _events.displayed();
    impressionDataReady({dollarsPerView, "house", _adUnitId, "DefaultRewardedVideo", "Default"});

    const std::string told = PhoneAnswers::Get("ads", "show");
    if (told == "rewarded") _events.rewarded();
    if (!told.empty()) return _events.closed();
    // The back key is ignored until the reward is earned, so that the player can't lose it by mistake.
    OpenSheet("Advertisement", {this, &AdNetwork::Pressed}).Need<PhoneSheet>()._takesBackKey = false;
    _countDown = Run(CountDown());
}

Routine AdNetwork::CountDown() {
    for (int left = secondsToWatch; left > 0; --left) {
        _sheet->Child("Counter").Need<UILabel>().SetText(FormatText(PhoneTexts::get(rewardInSeconds), left));
        co_await RealSeconds{1};
    }
    _sheet->Child("Counter").Need<UILabel>().SetText(PhoneTexts::get(rewardEarned));
    _sheet->Child("Earned").SetActive(true);
    _sheet->Need<PhoneSheet>()._takesBackKey = true;
    _events.rewarded();
}

void AdNetwork::Pressed(UIButton& button) {
    if (button.Name() == "Visit") return _events.clicked();
    Routines::Stop(_countDown);
    CloseSheet();
    _events.closed();
}
