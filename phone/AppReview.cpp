#include "phone/AppReview.h"

#include "engine/controls/UIButton.h"
#include "phone/PhoneAnswers.h"
#include "phone/PhoneCalls.h"

void AppReview::RequestFlow(Answer answer) {
    PhoneCalls::Note("review requested");
    Later([answer] { answer(PhoneAnswers::Get("review", "request") != "fails"); });
}

void AppReview::LaunchFlow(Answer answer) {
    if (const std::string told = PhoneAnswers::Get("review", "launch"); !told.empty())
        return Later([=] { answer(told != "fails"); });
    _launched = std::move(answer);
    OpenSheet("Review", {this, &AppReview::Pressed});
}

void AppReview::Pressed(UIButton& button) {
    SceneObject& stars = _sheet->Child("Stars");
    if (button.Object().Parent() != &stars) {
        CloseSheet();
        return _launched(true);
    }
    for (auto* star : stars.Children()) star->Child("On").SetActive(star->Name() <= button.Name());
}
