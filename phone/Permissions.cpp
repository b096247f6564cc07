#include "phone/Permissions.h"

#include "engine/controls/UIButton.h"
#include "engine/widgets/UILabel.h"
#include "phone/PhoneAnswers.h"
#include "phone/PhoneCalls.h"

namespace {

enum Text { mayReadFiles = 100113, mayTakePictures = 100114 };

}  // namespace

bool Permissions::IsGranted(const std::string& permission) const {
    return _results.contains(permission) && _results.at(permission) == Result::Granted;
}

void Permissions::Request(const std::string& permission, Callback<void(Result)> answer) {
    PhoneCalls::Note("asked for " + permission);
    _asked = permission;
    _answer = std::move(answer);
    const bool isSettled = _results.contains(permission) && _results.at(permission) == Result::Denied;
    const std::string told = isSettled ? "never" : PhoneAnswers::Get("permissions", "request");
    if (!told.empty()) return Later([this, told] { End(told); });

    SceneObject& sheet = OpenSheet("Permission", {this, [this](UIButton& button) { End(button.Object().Tag()); }});
    sheet.Child("Question")
        .Need<UILabel>()
        .SetText(PhoneTexts::get(permission.ends_with("CAMERA") ? mayTakePictures : mayReadFiles));
}

void Permissions::End(const std::string& choice) {
    CloseSheet();
    const Result result = choice == "granted" ? Result::Granted
                          : choice == "never" ? Result::Denied
                                              : Result::ShouldAsk;
    _results[_asked] = result;
    std::exchange(_answer, {})(result);
}

void Permissions::OpenSettings() {
    PhoneCalls::Note("the game's settings open");
}
