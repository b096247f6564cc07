#include "server/state/HotTimes.h"

#include "base/Contains.h"
#include "base/text/SplitList.h"
#include "protocol/requests/ReqParam.h"
#include "server/state/Refusal.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignEventBuff.h"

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

HotTimes::Groups HotTimes::Of(const ReqParam& request, DateTime now, Stale stale) {
    if (request._activeBuffGroup.empty()) return {};

    const Groups published = Published(now);
    Groups groups;
    for (auto& named : request._activeBuffGroup) {
        auto own = std::ranges::find(published, named._groupId, &EventBuffGroup::_groupId);
        const bool isRunning = own != published.end() && (*own)->IsActive(now);
        Require(isRunning || stale == Stale::LeaveOut || published.empty(), AckParam::STATE_EVENT_BUFF_NOT_SYNC);
        if (isRunning && !Util::Contains(groups, *own)) groups.push_back(*own);
    }
    return groups;
}
