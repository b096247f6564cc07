#pragma once

#include <string>
#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "protocol/requests/AckParam.h"

class UIInput;
class WWWChangeName;
struct ItemReward;

// Lets the player enter their name.
class PopupNameInput : public PopupBase {
public:
    using Claim = std::function<void(const std::string& name, UIButton& button)>;  // redeems a voucher from the mailbox

    void InitPopup(bool isClose);  // isClose: shows a close button
    void InitForVoucher(Claim claim);
    void Message(UIButton& button) override;

    // Called when the server has accepted or refused the name that was sent with a voucher.
    void ChangeSuccessMail();
    void ChangeFailed(AckParam::STATE refusal);

private:
    void OnSubmit();
    void ChangeName(const std::string& name, UIButton& button);
    void OnChangeNameResponse(WWWChangeName& request);
    void ChangeSuccess(const std::vector<ItemReward>& rewards);

    Ref<UIInput> _input;
    Claim _claim;
};
