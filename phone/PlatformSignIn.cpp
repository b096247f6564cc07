#include "phone/PlatformSignIn.h"

#include "base/Contains.h"
#include "base/codes/SignInToken.h"
#include "base/codes/TextCode.h"
#include "base/program/Settings.h"
#include "base/text/LetterCase.h"
#include "base/text/TextFormat.h"
#include "engine/controls/UIButton.h"
#include "engine/device/Device.h"
#include "engine/files/Files.h"
#include "engine/widgets/UILabel.h"
#include "phone/PhoneAnswers.h"
#include "phone/PhoneCalls.h"

namespace {

using enum PlatformSignIn::Status;

constexpr int signInWith = 100101;

constexpr const char* names[] = {"Wren", "Robin", "Jay"};  // also the names of the sheet's buttons

PlatformSignIn::Result Refusal(const std::string& told) {
    return {.status = told == "fails" ? Failed : Cancelled, .error = "the service is out of reach"};
}

}  // namespace

// The machine's own id is private, so only a hash of it leaves the machine.
void PlatformSignIn::UseIdsPerMachine() {
    const auto id = Files::Load("/etc/machine-id");
    _machine = '-' + Util::sha256_hash("emberstage\n" + (id && !id->empty() ? *id : Device::Id()));
}

PlatformSignIn::Result PlatformSignIn::AccountOf(const std::string& platform, const std::string& name) const {
    const std::string userId = Util::ToLower(platform) + '-' + name + _machine;
    return {Success, userId, Util::ToLower(name) + '@' + Settings::Get("MAIL_DOMAIN"),
            SignInToken::For(platform, userId), Util::md5_hash(userId)};
}

void PlatformSignIn::Start(Method method, const std::string& clientIdOrNonce, Answer answer) {
    Cancel();
    _platform = method == Method::Apple ? "Apple" : "Google";
    _hashedNonce = method == Method::Apple ? clientIdOrNonce : "";
    _answer = std::move(answer);
    PhoneCalls::Note(_platform + " sign-in" + (method == Method::GoogleInBrowser ? " in the browser" : ""));

    const std::string told = clientIdOrNonce.empty() ? "fails" : PhoneAnswers::Get("signIn", "account");
    if (!told.empty()) return Later([this, told] { End(told); });
    SceneObject& sheet = OpenSheet("SignIn", {this, &PlatformSignIn::Pressed});
    sheet.SetName(_platform + "SignIn");
    sheet.Child("Title").Need<UILabel>().SetText(FormatText(PhoneTexts::get(signInWith), _platform));
}

void PlatformSignIn::Cancel() {
    End("cancelled");
}

void PlatformSignIn::Pressed(UIButton& button) {
    End(std::string(button.Name()));
}

void PlatformSignIn::End(const std::string& choice) {
    CloseSheet();
    if (const Answer answer = std::exchange(_answer, {}))
        answer(Util::Contains(names, choice) ? AccountOf(_platform, choice) : Refusal(choice));
}

void PlatformSignIn::CheckDependencies(Callback<void(bool)> answer) {
    Later([answer] { answer(PhoneAnswers::Get("signIn", "start") != "fails"); });
}

void PlatformSignIn::Authenticate(const Credential& credential, Answer answer) {
    PhoneCalls::Note("authentication for " + credential.platform);
    Result result{.error = "the credential is not valid"};
    if (credential.platform != "Apple" || Util::sha256_hash(credential.rawNonce) == _hashedNonce)
        for (auto* name : names)
            if (auto account = AccountOf(credential.platform, name); account.idToken == credential.idToken)
                result = account;
    if (const std::string told = PhoneAnswers::Get("signIn", "authentication"); !told.empty()) result = Refusal(told);
    Later([=] { answer(result); });
}
