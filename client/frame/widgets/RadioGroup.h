#pragma once

#include <string>

#include "base/OrderedMap.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UIButton;

// A group of options, such as tabs or filters, which are the children of its object. The selected option shows its
// child "On", the others show their child "Off". Buttons inside the options select them.
class RadioGroup : public Component {
public:
    using SelectDelegate = Callback<void(const std::string& name)>;

    // The delegate is called a frame later, when its owner is complete, and only if the group is visible then.
    void Init(int firstIndex, SelectDelegate selectDelegate);
    void Init(const std::string& firstName, SelectDelegate selectDelegate);  // keeps the options found by the last call
    void ManualSelect(const std::string& name);
    void ManualSelectMenu(const std::string& name);  // selects at once, without calling the delegate

    void FixMenu(const std::string& name);  // selects this option and hides all others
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
