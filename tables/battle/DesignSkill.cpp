#include "tables/battle/DesignSkill.h"

#include "tables/TableManager.h"
#include "tables/battle/DesignSkillFunction.h"

std::vector<DesignSkillData::Function> DesignSkillData::GetSkillFunction() const {
    auto& table = TableManager::Get<DesignSkillFunction>();
    std::vector<Function> functions;
    for (size_t i = 0; i < std::min(_skillFunctionId.size(), _skillFunctionLevel.size()); ++i)
        for (auto& row : table.GetData(_skillFunctionId[i])) functions.push_back({row, _skillFunctionLevel[i]});
    return functions;
}

MAKE_TABLE(DesignSkill)
