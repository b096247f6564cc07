#include "client/battle/view/BattleLog.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/RadioGroup.h"
#include "engine/controls/UITextList.h"
#include "engine/objects/SceneObject.h"

BattleLog& BattleLog::Get(SceneObject& target) {
    if (auto* log = target.Get<BattleLog>()) return *log;
    auto& log = target.Add<BattleLog>();
    log.Init();
    return log;
}

void BattleLog::Init() {
    SceneObject& panel = ResManager::GetObject_Inst("Battle/", "Prefab_BattleLog", Object());
    _textList = panel.Child("Log").GetBelow<UITextList>();
    auto selectFilter = [this](const std::string& name) { ChangeTab(Util::FindEnumValue<Filter>(name)); };
    panel.Child("Filter").Need<RadioGroup>().Init(0, {this, selectFilter});
}

void BattleLog::Log(bool isUser, std::string_view message) {
    const Filter side = isUser ? Filter::User : Filter::Enemy;
    const std::string line = fmt::format("{}  {}", isUser ? "|U|" : "|E|", message);
    Lines(Filter::All).push_back(line);
    Lines(side).push_back(line);
    if (_textList->IsActive() && (_curFilter == Filter::All || _curFilter == side)) _textList->Add(line);
}

// Adds the lines that were logged while the panel was hidden.
void BattleLog::Enabled() {
    if (_textList) UpdateList();
}

void BattleLog::ChangeTab(Filter filter) {
    _curFilter = filter;
    UpdateList();
}

void BattleLog::UpdateList() {
    _textList->Clear();
    auto& lines = Lines(_curFilter);
    const size_t shown = std::min<size_t>(lines.size(), _textList->mostLines);
    for (auto& line : std::span(lines).last(shown)) _textList->Add(line);
}
