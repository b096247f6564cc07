#pragma once

#include "phone/PhoneService.h"

// The store's card for rating the game without leaving it.
class AppReview : public Persistent<AppReview, PhoneService> {
public:
    using Answer = Callback<void(bool isWithoutError)>;

    void RequestFlow(Answer answer);
    void LaunchFlow(Answer answer);  // the game never learns whether the card was shown, or what was chosen

private:
    void Pressed(UIButton& button);

    Answer _launched;
};
