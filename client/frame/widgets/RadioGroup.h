#pragma once

#include <string>

#include "base/OrderedMap.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UIButton;

// Its object's children are options, such as tabs or filters, and one of them is current: that one shows its child
// "On", the others their "Off". The buttons in them choose.
class RadioGroup : public Component {
public:
    using SelectDelegate = Callback<void(const std::string& name)>;

    // The call comes a frame later, when its owner is complete, and only while the group is shown.
    void Init(int firstIndex, SelectDelegate selectDelegate);
    void Init(const std::string& firstName, SelectDelegate selectDelegate);  // with the options of the last time
    void ManualSelect(const std::string& name);
    void ManualSelectMenu(const std::string& name);  // at once, and without the call

    void FixMenu(const std::string& name);  // hides all others
    void ReleaseFixFilter();

    std::string _curSelect;

private:
    void Bind(SelectDelegate selectDelegate);
    void Message(UIButton& btn);
    void Select();
    void Show();

    SelectDelegate _selectDelegate;
    OrderedMap<std::string, Ref<SceneObject>> _radioList;
};
