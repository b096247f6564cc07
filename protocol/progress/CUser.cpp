#include "protocol/progress/CUser.h"

#include <algorithm>

#include "base/codes/UserCode.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"

namespace {

Row<DesignTeamLevelData> LevelOf(int64_t exp) {
    return TableManager::Get<DesignTeamLevel>().GetLevel(exp);
}

}  // namespace

Row<DesignTeamLevelData> CUser::GetTeamLevel() const {
    return LevelOf(_exp);
}

int CUser::TeamLevel() const {
    return GetTeamLevel()->_teamLevel;
}

bool CUser::IsLevelUp(int64_t beforeExp) const {
    return LevelOf(beforeExp)->_teamLevel < TeamLevel();
}

void CUser::GetReqExp(int64_t& curExp, int64_t& reqExp) const {
    auto level = GetTeamLevel();
    const int64_t start = level->StartExp();
    curExp = std::max<int64_t>(0, _exp - start);
    reqExp = std::max<int64_t>(0, level->_teamExp - start);
}

float CUser::GetReqExpPercent() const {
    int64_t curExp, reqExp;
    GetReqExp(curExp, reqExp);
    return static_cast<float>(curExp) / static_cast<float>(reqExp);
}

std::string CUser::GetUserCode() const {
    return UserCode::GetUserCode(_id, _createTime);
}
