#include "phone/GoogleSignIn.h"

#include "base/SignInToken.h"
#include "engine/controls/UIButton.h"
#include "engine/objects/Template.h"
#include "phone/PhoneCalls.h"

void GoogleSignIn::Start(Answer answer) {
    PhoneCalls::Note("Google sign-in");
    _answer = std::move(answer);
    if (_sheet) _sheet->Destroy();
    _sheet = Templates::Get("Phone/GoogleSignIn")->Make(Object());
    _sheet->SetName("GoogleSignIn");
    for (auto* button : _sheet->AllBelow<UIButton>()) button->onClick = {{this, &GoogleSignIn::Choose}};
}

// The buttons go by the names of the accounts.
void GoogleSignIn::Choose(UIButton& button) {
    const std::string userId = button.Name() == "Close" ? "" : "google-" + button.Name();
    _sheet->Destroy();
    _answer(userId.empty() ? Account() : Account{userId, SignInToken::For("Google", userId)});
}
