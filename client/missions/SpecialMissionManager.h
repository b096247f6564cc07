#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/missions/SpecialMissionData.h"
#include "tables/reading/Row.h"

struct DesignSpecialMissionData;

// The player's passes: the progress in each, and the rewards claimed on its normal and premium tracks.
class SpecialMissionManager {
public:
    using Rewards = std::map<int, SpecialMissionRewardData>;  // by the criteria value of the step

    static SpecialMissionManager& Instance();
    void Clear();  // keeps unsent progress

    // Store what a response has brought. Progress that hasn't been sent yet is kept.
    void SetSpecialMissionGroups(const std::vector<SpecialMissionGroupData>& list);  // replaces all records
    void AddSpecialMissionGroup(const std::vector<SpecialMissionGroupData>& list);
    void AddSpecialMissionGroup(SpecialMissionGroupData record);
    void AddSpecialMissionReward(const std::vector<SpecialMissionRewardData>& list);

    const SpecialMissionGroupData* GetSpecialMissionGroup(int id) const;
    bool IsPremium(int id) const;
    const Rewards* GetSpecialMissionRewardData(int id, bool isPremium) const;
    const SpecialMissionRewardData* GetSpecialMissionRewardData(int id, int criteriaValue, bool isPremium) const;
    bool IsCompleteGroup(int id) const;  // whether all rewards on both tracks have been claimed
    // For a pass in steps, returns the first incomplete step, or null if there is none.
    Row<DesignSpecialMissionData> GetLastSpecialMissionGroup(int id) const;

    bool IsShowMission(int id) const;
    std::vector<Row<DesignSpecialMissionData>> GetShownList() const;  // the passes that have a tab now, in tab order
    // Returns the passes of this type that are open now, except those with isHideBeforeComplete. For Lv, returns none.
    std::vector<Row<DesignSpecialMissionData>> GetMissionList(int criteriaType) const;

    // MissionProgressManager reports progress here and sends it with its own batches.
    void UpdateProgress(int criteriaType, int condition, int64_t addCount, bool isFix);
    using Queue = OrderedMap<int, SpecialMissionData>;
    void AddQueue(const SpecialMissionData& data) { _specialMissionReqList[data._missionId] = data; }
    void Req();
    void Confirm(const std::vector<SpecialMissionData>& reported);  // removes what the server has received
    const Queue& GetQueue() const { return _specialMissionReqList; }
    void SetQueue(Queue queue) { _specialMissionReqList = std::move(queue); }

    // Marks, stored on this device, for a step that was reached but not looked at yet.
    bool IsNew(int id) const;
    bool IsNew() const;  // whether any visible pass is marked as new
    void DoneNew(int id) const;
    void CheckComplete() const;

private:
    void UpdateProgress(const DesignSpecialMissionData& row, int64_t addCount, bool isFix, DateTime now);
    void UpdateGroupClearState();

    OrderedMap<int, SpecialMissionGroupData> _specialMissionGroupList;
    std::map<int, Rewards> _specialMissionNormalRewardList, _specialMissionPremiumRewardList;
    std::set<int> _completeGroups;  // groups with a completed pass
    Queue _specialMissionReqList;
};
