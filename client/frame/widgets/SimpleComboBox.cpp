#include "client/frame/widgets/SimpleComboBox.h"

#include "base/numbers/Numbers.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/controls/UIButton.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "engine/input/Touches.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

void SimpleComboBox::InitComboBox(const std::vector<int>& comboList, ComboBoxMessage del, int initIndex) {
    std::vector<std::string> names;
    for (int id : comboList) names.emplace_back(TableManager::String(id));
    InitComboBox(names, std::move(del), initIndex);
}

void SimpleComboBox::InitComboBox(const std::vector<std::string>& comboList, ComboBoxMessage del, int initIndex) {
    if (_listRoot) _listRoot->Destroy();
    _list.clear();
    _delegate = std::move(del);
    if (!_curButton) {
        _curButton = Object().GetBelow<UIButton>();
        _curButtonLabel = Object().GetBelow<UILabel>();
        if (_curButton) _curButton->onClick.push_back({this, &SimpleComboBox::onCurButton});
    }
    _listRoot = Object().Create("ComboList");
    for (auto& name : comboList) AddItem(int(_list.size()), name);
    if (comboList.empty()) return;
    SoundManager::Instance().UpdateButtonSound(*_listRoot);
    SetItem(initIndex);
}

void SimpleComboBox::AddItem(int index, int languageID) {
    AddItem(index, std::string(TableManager::String(languageID)));
}

void SimpleComboBox::AddItem(int index, const std::string& name) {
    if (_list.contains(index)) return;
    SceneObject& entry = _prefabObj->Copy(*_listRoot);
    float height = entry.Need<BoxCollider>().Size().y;
    _list[index] = name;
    entry.SetName(std::to_string(index));
    entry.SetActive(true);
    entry.SetPosition({0, -height * float(_list.size())});
    SceneDirector::BuildButtonMessage(entry, {this, &SimpleComboBox::onListSel});
    if (auto* label = entry.GetBelow<UILabel>()) label->SetText(name);
}

void SimpleComboBox::onListSel(UIButton& button) {
    SetItem(ParseNumber<int32_t>(button.Name()));
}

void SimpleComboBox::SetItem(int index) {
    ShowList(false);
    if (index == _curIndex) return;
    _curIndex = index;
    ShowName(index);
    _delegate(index);
}

void SimpleComboBox::SetItem(const std::string& name) {
    ShowList(false);
    auto found = std::ranges::find(_list, name, [](auto& entry) { return entry.second; });
    if (found != _list.end()) ShowName(found->first);
    _delegate(found != _list.end() ? found->first : 0);
}

void SimpleComboBox::ShowName(int index) {
    if (auto name = _list.find(index); name != _list.end() && _curButtonLabel) _curButtonLabel->SetText(name->second);
}

void SimpleComboBox::ShowList(bool isShow) {
    _isListShow = isShow;
    if (_listRoot) _listRoot->SetActive(isShow);
}

// A tap elsewhere closes the list.
void SimpleComboBox::Update() {
    if (!_isListShow || Touches::All().empty()) return;
    auto& touch = Touches::All()[0];
    auto* hit = touch.phase == Touch::Ended ? HitTest::At(touch.point) : nullptr;
    if (hit && &hit->Object() != &_curButton->Object()) ShowList(false);
}
