#include "client/frame/widgets/RadioGroup.h"

#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/controls/UIButton.h"
#include "engine/objects/SceneObject.h"

void RadioGroup::Init(int firstIndex, SelectDelegate selectDelegate) {
    _radioList.clear();
    int index = 0;
    for (auto* option : Object().Children()) {
        if (!_radioList.try_emplace(option->Name(), *option).second)
            throw std::invalid_argument("Two options have the same name: " + option->Path());
        if (index++ == firstIndex) _curSelect = option->Name();
    }
    Bind(std::move(selectDelegate));
}

void RadioGroup::Init(const std::string& firstName, SelectDelegate selectDelegate) {
    if (_radioList.contains(firstName)) _curSelect = firstName;
    Bind(std::move(selectDelegate));
}

void RadioGroup::Bind(SelectDelegate selectDelegate) {
    _selectDelegate = std::move(selectDelegate);
    SceneDirector::BuildButtonMessage(Object(), {this, &RadioGroup::Message});
    Invoke(&RadioGroup::Select, 0);
}

void RadioGroup::Message(UIButton& btn) {
    ManualSelect(btn.Object().Parent()->Name());
}

void RadioGroup::ManualSelect(const std::string& name) {
    _curSelect = name;
    Invoke(&RadioGroup::Select, 0);
}

void RadioGroup::ManualSelectMenu(const std::string& name) {
    _curSelect = name;
    Show();
}

void RadioGroup::Select() {
    Show();
    if (Object().IsActive()) _selectDelegate(std::string(_curSelect));
}

void RadioGroup::Show() {
    for (auto& [name, option] : _radioList)
        if (option) Fill::Face(*option, name == _curSelect);
}

void RadioGroup::FixMenu(const std::string& name) {
    for (auto& [other, option] : _radioList)
        if (option && other != name) option->SetActive(false);
    ManualSelect(name);
}

void RadioGroup::ReleaseFixFilter() {
    for (auto& [name, option] : _radioList)
        if (option) option->SetActive(true);
}
