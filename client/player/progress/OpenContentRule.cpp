#include "client/player/progress/OpenContentRule.h"

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "base/text/SplitList.h"
#include "client/player/progress/StageManager.h"
#include "tables/TableManager.h"

std::optional<OpenContentRule> OpenContentRule::Find(OpenContentType type) {
    auto fields = Util::GetSplitList<std::string>(TableManager::GameConfig(EnumName(type)));
    if (fields.size() == 3) {
        auto stage = TryParseNumber<int>(fields[0]), language = TryParseNumber<int>(fields[1]);
        if (stage && language) return OpenContentRule{type, *stage, *language, fields[2]};
    }
    Log::Error(fmt::format("open content data error - {}", EnumName(type)));
    return std::nullopt;
}

std::optional<OpenContentRule> OpenContentRule::FindStage(int stage) {
    for (auto& entry : EnumNames<OpenContentType>().Entries()) {
        auto type = static_cast<OpenContentType>(entry.value);
        if (type == OpenContentType::max) break;
        if (auto rule = Find(type); rule && rule->_stage == stage) return rule;
    }
    return std::nullopt;
}

bool OpenContentRule::IsOpen(OpenContentType type) {
    auto rule = Find(type);
    return !rule || rule->_stage <= 0 || StageManager::Instance().IsClear(firstWorld, StageNumber{rule->_stage});
}
