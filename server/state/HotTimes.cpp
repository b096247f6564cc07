#include "server/state/HotTimes.h"

#include "base/text/SplitList.h"
#include "protocol/requests/ReqParam.h"
#include "server/state/Refusal.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignEventBuff.h"
#include "tables/stages/DesignStage.h"

namespace {

int NameOf(std::string_view nameList) {
    auto names = Util::GetSplitList<int>(nameList);
    return names.empty() ? 0 : names.front();
}

EventBuff MakeBuff(const DesignEventBuffData& row) {
    EventBuff buff;
    buff._name = NameOf(row._strNameList);
    buff._orderNumber = row._orderNumber;
    buff._type = static_cast<EventBuff::type>(row._type);
    buff._valueList = Util::GetSplitList<Decimal>(row._strValueList);
    for (auto& condition : row._conditions)
        if (condition.type != 0)
            buff._conditionList.push_back({._conditionType = static_cast<EventBuff::condition>(condition.type),
                                           ._conditionValueList = Util::GetSplitList<int>(condition.values)});
    return buff;
}

Shared<EventBuffGroup> MakeGroup(const DesignEventBuffGroupData& row) {
    auto group = MakeShared<EventBuffGroup>();
    group->_groupId = row._groupId;
    group->_isInvisible = row._isInvisible;
    group->_orderNumber = row._orderNumber;
    group->_name = NameOf(row._strNameList);
    group->_characterConditionList = row._characterId;
    group->_startTime = row._startTime;
    group->_endTime = row._endTime;
    group->_dayOfWeek = row._dayOfWeek;
    for (auto& buff : TableManager::Get<DesignEventBuff>().GetDataList(row._groupId))
        group->_clientBuffList.push_back(MakeBuff(*buff));
    return group;
}

}  // namespace

HotTimes::Groups HotTimes::Published(DateTime now) {
    Groups groups;
    for (auto& row : TableManager::Get<DesignEventBuffGroup>()._dicData)
        if (row->_isActive && now <= row->_endTime) groups.push_back(MakeGroup(*row));
    return groups;
}

HotTimes::Groups HotTimes::ForPlayer(DateTime now) {
    Groups groups = Published(now);
    std::erase_if(groups, [](auto& group) {
        return !DesignStage::HasPassed(TableManager::Get<DesignEventBuffGroup>().GetData(group->_groupId)->_fromStage);
    });
    return groups;
}

HotTimes::Groups HotTimes::Of(const ReqParam& request, DateTime now) {
    Groups groups = Running(request, now);
    for (auto& named : request._activeBuffGroup) {
        const bool isRunning = std::ranges::count(groups, named._groupId, &EventBuffGroup::_groupId) > 0;
        Require(isRunning || Published(now).empty(), AckParam::STATE_EVENT_BUFF_NOT_SYNC);
    }
    return groups;
}

HotTimes::Groups HotTimes::Running(const ReqParam& request, DateTime now) {
    if (request._activeBuffGroup.empty()) return {};

    Groups groups = Published(now);
    std::erase_if(groups, [&](auto& group) {
        return !group->IsActive(now) ||
               std::ranges::count(request._activeBuffGroup, group->_groupId, &EventBuffGroup::_groupId) == 0;
    });
    return groups;
}

HotTimes::Groups HotTimes::Since(DateTime then, DateTime now) {
    Groups groups = ForPlayer(then);
    std::erase_if(groups, [&](auto& group) {
        // Checks the first and the last moment between `then` and `now` that lie within the group's dates. These
        // moments are less than a day apart, so there is no other weekday between them.
        return !group->IsActive(std::clamp(group->_startTime, then, now)) &&
               !group->IsActive(std::clamp(group->_endTime, then, now));
    });
    return groups;
}
