#pragma once

#include <string>

#include "base/OrderedMap.h"
#include "engine/objects/Component.h"

class UIButton;

// The bottom bar. Each button is named after the popup that it opens. A tap switches to that popup, or closes it if it
// is open.
class GlobalMainMenu : public Component {
public:
    void Init();
    void MenuOpen(const std::string& menu);
    void UpdateSelect();
    void IsNewMenu();
    void FitButtons();  // spreads the visible buttons over the bar

private:
    struct MenuIcon {
        Ref<SceneObject> menu, close, newMark;
    };

    void Message(UIButton& button);
    void MenuToggle(const std::string& menu);

    OrderedMap<std::string, MenuIcon> _menuList;
    int _restingDepth = 0;
};
