#pragma once

#include <functional>
#include <string>

#include "engine/objects/SingleComponent.h"

class UIButton;

// The texts on the sheets. The game provides them in the player's language.
struct PhoneTexts {
    static inline std::function<std::string_view(int id)> get;
};

// The base of the phone's services. They respond in a later frame, not within the call; only cancelling a sign-in
// answers at once. They keep running while the game's time is stopped, and some show a sheet above the whole game.
class PhoneService : public Component {
protected:
    void Later(std::function<void()> answer);

    // Opens a sheet from the template "Phone/<name>", in place of this service's previous one. All its buttons call
    // `pressed`.
    SceneObject& OpenSheet(const std::string& name, const Callback<void(UIButton&)>& pressed);
    void CloseSheet();

    Ref<SceneObject> _sheet;
};
