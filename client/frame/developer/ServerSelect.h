#pragma once

#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "engine/objects/Component.h"

// For developers: a list on the login screen to choose a configuration from. Shown only in the editor.
class ServerSelect : public Component {
public:
    void init();
    void Select(int select);  // restarts at the title with the chosen configuration

    void Created() override;

private:
    OrderedMap<std::string, std::string> _dicConfig;  // URLs by the configuration's name
    std::vector<std::string> _comboList;              // names that the list shows
};
