#include "client/frame/developer/ServerSelect.h"

#include "base/text/LetterCase.h"
#include "client/core/ConfigLoader.h"
#include "client/core/Option.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/SimpleComboBox.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/device/Device.h"

namespace {

// Returns false for live configurations and for those of other platforms, stores and regions.
bool IsForDevelopers(const std::string& name) {
    auto small = Util::ToLower(name);
    for (auto part : {"ios", "onestore", "japan", "global", "live"})
        if (small.find(part) != small.npos) return false;
    return true;
}

std::string Selected() {
    return Option::GetOption(Option::OptionType::SelectedConfig, "");
}

void SetSelected(const std::string& name) {
    Option::SetOption(Option::OptionType::SelectedConfig, name);
}

}  // namespace

void ServerSelect::Created() {
    Object().SetActive(Device::IsEditor());
}

void ServerSelect::init() {
    if (!Object().IsActive()) return;
    for (auto& [name, url] : ConfigLoader::GetConfigURLs(ConfigLoader::eType::Envrionment))
        if (IsForDevelopers(name) && _dicConfig.try_emplace(name, url).second) _comboList.push_back(name);

    if (!_dicConfig.contains(Selected()))
        SetSelected(_comboList.empty() ? ConfigLoader::GetConfigString() : _comboList.front());
    auto current = std::ranges::find(_comboList, Selected());
    Fill::Text(Object(), "URL/Background/Label", _dicConfig[Selected()]);

    auto& box = Object().GetOrAdd<SimpleComboBox>();
    box._prefabObj = Object().Child("DropDown");
    box.InitComboBox(_comboList, {this, &ServerSelect::Select}, int(current - _comboList.begin()));
}

void ServerSelect::Select(int select) {
    auto& name = _comboList.at(size_t(select));
    if (name == Selected()) return;
    SetSelected(name);
    SceneDirector::ChangeScene("Title", SceneDirector::LoadingType::Fade);
}
