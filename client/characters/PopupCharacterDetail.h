#pragma once

#include <vector>

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class CheckConsume;
struct Character;
struct EventBuffGroup;

// Shows one of the player's characters, offers its next level, and leads to everything else that can improve it.
class PopupCharacterDetail : public PopupBase {
public:
    void InitPopup(int64_t idx);
    void ShowLevelUp();

    void Message(UIButton& button) override;
    void UpdateCharacter() override;
    void UpdateEventBuff() override;

private:
    void UpdateDetail();
    void UpdateGrow();
    void UpdateLevelPrice(SceneObject& level);
    void LevelUp(UIButton& button);
    void OpenSkins();
    void Delete(UIButton& button);

    std::vector<Shared<EventBuffGroup>> _buffGroupList;  // hot times included in the price shown
    int64_t _characterIdx = 0;
    Shared<Character> _character;
    Ref<CheckConsume> _checkConsume;
};
