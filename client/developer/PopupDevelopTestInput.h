#pragma once

#include "base/EnumNames.h"
#include "client/frame/windows/PopupBase.h"

// For developers: a form with up to ten inputs, whose meaning depends on its type. The two forms for guest logins close
// at once when the player logs in, all others when the server responds.
class PopupDevelopTestInput : public PopupBase {
public:
    NESTED_ENUM(InputType, None, GuestLogin, GuestLoginLocal, AddItem, CharTest, AddChar, SetTeamLevelExp,
                AddTeamLevelExp, GetRelic, GetAllRelic, ClearStage, ResetStage, AllUpgradeLevel, UpgradeLevel,
                TutorialReset, AddStorage, MissionReset, MissionClear, SetCharacterMagic, CopyUser);

    void InitPopup(InputType type);
    void Message(UIButton& button) override;

private:
    void Submit(UIButton& button);

    InputType _inputType = InputType::None;
};
