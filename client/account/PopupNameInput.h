#pragma once

#include <string>
#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "protocol/requests/AckParam.h"

class MailSet;
class UIInput;
class WWWChangeName;
struct ItemReward;

// Where the player says what he is called.
class PopupNameInput : public PopupBase {
public:
    void InitPopup(bool isClose);      // with a way out, or without
    void InitPopup(MailSet& mailSet);  // for the voucher in that mail
    void Message(UIButton& button) override;

    // What the server has said to a name.
    void ChangeSuccessMail();
    void ChangeFailed(AckParam::STATE refusal);

private:
    void OnSubmit();
    void ChangeName(const std::string& name, UIButton& button);
    void ChangeAnswer(WWWChangeName& request);
    void ChangeSuccess(const std::vector<ItemReward>& rewards);

    Ref<UIInput> _input;
    Ref<MailSet> _mailSet;
};
