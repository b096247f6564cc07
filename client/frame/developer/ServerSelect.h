#pragma once

#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "engine/objects/Component.h"

// For developers: the configurations to choose from, on the login screen. Only in the editor.
class ServerSelect : public Component {
public:
    void init();
    void Select(int select);  // starts anew with that one

    void Created() override;

private:
    OrderedMap<std::string, std::string> _dicConfig;  // addresses by name
    std::vector<std::string> _comboList;              // the names
};
