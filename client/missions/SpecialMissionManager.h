#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/missions/SpecialMissionData.h"
#include "tables/reading/Row.h"

struct DesignSpecialMissionData;

// The player's passes: how far he has counted in each, and which rewards he has taken on its two tracks.
class SpecialMissionManager {
public:
    using Rewards = std::map<int, SpecialMissionRewardData>;  // by the values of their steps

    static SpecialMissionManager& Instance();
    void Clear();  // what waits to be sent stays

    // From answers. What was counted and not yet sent is kept.
    void SetSpecialMissionGroups(const std::vector<SpecialMissionGroupData>& list);  // in place of all that is held
    void AddSpecialMissionGroup(const std::vector<SpecialMissionGroupData>& list);
    void AddSpecialMissionGroup(SpecialMissionGroupData record);
    void AddSpecialMissionReward(const std::vector<SpecialMissionRewardData>& list);

    const SpecialMissionGroupData* GetSpecialMissionGroup(int id) const;
    bool IsPremium(int id) const;
    const Rewards* GetSpecialMissionRewardData(int id, bool isPremium) const;
    const SpecialMissionRewardData* GetSpecialMissionRewardData(int id, int criteriaValue, bool isPremium) const;
    bool IsCompleteGroup(int id) const;  // all rewards of both tracks were taken
    // Of a pass in steps, the first that is not complete; none when there is no such step.
    Row<DesignSpecialMissionData> GetLastSpecialMissionGroup(int id) const;

    bool IsShowMission(int id) const;
    std::vector<Row<DesignSpecialMissionData>> GetShownList() const;  // what has a tab now, in its order
    std::vector<Row<DesignSpecialMissionData>> GetMissionList(int criteriaType) const;  // open by their own dates

    // Progress comes from MissionProgressManager, and leaves with its batches.
    void UpdateProgress(int criteriaType, int condition, int64_t addCount, bool isFix);
    using Queue = OrderedMap<int, SpecialMissionData>;
    void AddQueue(const SpecialMissionData& data) { _specialMissionReqList[data._missionId] = data; }
    void Req();
    void Confirm(const std::vector<SpecialMissionData>& reported);  // the server has them
    const Queue& GetQueue() const { return _specialMissionReqList; }
    void SetQueue(Queue queue) { _specialMissionReqList = std::move(queue); }

    // Marks on this device: a step was reached that the player has not looked at.
    bool IsNew(int id) const;
    bool IsNew() const;  // in any pass that is shown
    void DoneNew(int id) const;
    void CheckComplete() const;

private:
    void UpdateProgress(const DesignSpecialMissionData& row, int64_t addCount, bool isFix, DateTime now);
    void UpdateGroupClearState();

    OrderedMap<int, SpecialMissionGroupData> _specialMissionGroupList;
    std::map<int, Rewards> _specialMissionNormalRewardList, _specialMissionPremiumRewardList;
    std::set<int> _completeGroups;  // that have a complete pass
    Queue _specialMissionReqList;
};
