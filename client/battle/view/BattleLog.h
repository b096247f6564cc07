#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

class UITextList;

// The developer's panel with everything that happened in the fight, for both sides or for one.
class BattleLog : public Component {
public:
    NESTED_ENUM(Filter, All, User, Enemy);

    static BattleLog& Get(SceneObject& target);  // adds the component if it is missing

    void Log(bool isUser, std::string_view message);
    void ChangeTab(Filter filter);
    void UpdateList();

    void Enabled() override;

private:
    void Init();
    std::vector<std::string>& Lines(Filter filter) { return _logList[static_cast<size_t>(filter)]; }

    Filter _curFilter = Filter::All;
    std::array<std::vector<std::string>, 3> _logList;
    Ref<UITextList> _textList;
};
