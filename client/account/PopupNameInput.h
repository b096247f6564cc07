#pragma once

#include <string>
#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "protocol/requests/AckParam.h"

class UIInput;
class WWWChangeName;
struct ItemReward;

// Where the player says what he is called.
class PopupNameInput : public PopupBase {
public:
    using Claim = std::function<void(const std::string& name, UIButton& button)>;  // of a voucher in the mailbox

    void InitPopup(bool isClose);  // with a way out, or without
    void InitForVoucher(Claim claim);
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
    Claim _claim;
};
