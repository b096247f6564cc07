#pragma once

#include "base/EnumNames.h"
#include "client/frame/windows/PopupBase.h"

// For developers: up to ten inputs, whose meaning is that of the type. The answer to its request closes it.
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
