#pragma once

#include <functional>
#include <string>

#include "engine/objects/SingleComponent.h"

class UIButton;

// The words on the sheets, which the game brings in the player's language.
struct PhoneTexts {
    static inline std::function<std::string_view(int id)> get;
};

// What the services have in common: they never answer within the call, they go on while the game's time stands still,
// and some show a sheet above the whole game.
class PhoneService : public Component {
protected:
    void Later(std::function<void()> answer);

    // From the template "Phone/<name>", in place of the one that is open. All its buttons lead to the one call.
    SceneObject& OpenSheet(const std::string& name, const Callback<void(UIButton&)>& pressed);
    void CloseSheet();

    Ref<SceneObject> _sheet;
};
