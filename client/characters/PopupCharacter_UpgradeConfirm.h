#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class CheckConsume;
struct Character;

// Shows what a character's next grade brings and costs.
class PopupCharacter_UpgradeConfirm : public PopupBase {
public:
    void InitPopup(int64_t idx);
    void Message(UIButton& button) override;

private:
    void GradeUp(UIButton& button);

    Shared<Character> _character;
    Ref<CheckConsume> _checkConsume;  // null at the top grade
};
