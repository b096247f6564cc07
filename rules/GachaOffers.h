#pragma once

#include <map>
#include <optional>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/gacha/GachaGroup.h"

// The offers of the box office, combined with one player's records: which offers are on sale for the player now, and
// how many pulls the limits still allow.
class GachaOffers {
public:
    using Groups = std::vector<Shared<GachaGroup>>;

    void ClearGachaGroupList() { _gachaGroupList.clear(); }
    void SetGachaGroupList(const Groups& list);  // adds offers; known ones are replaced
    void SetGachaRecordList(const std::vector<GachaRecord>& list);
    void SetGachaRecord(const GachaRecord& data) { _gachaRecordList[data._gachaGroupIdx] = data; }

    Groups GetGachaList() const;
    Groups GetActiveGachaList() const;  // offers on sale now; only the current step of each chain
    // Return null if there is no such offer, record or step.
    Shared<GachaGroup> GetGachaGroup(int gachaIdx) const;
    const GachaRecord* GetGachaRecord(int gachaIdx) const;

    GachaGroup::StepRecords GetGachaStepRecord(int stepGroup) const;
    Shared<GachaGroup> GetCurrentStep(const GachaGroup& gachaGroup) const;
    Shared<GachaGroup> GetCurrentStep(int gachaGroupIdx) const;
    bool IsCurrent(const GachaGroup& gachaGroup) const;                          // also true for offers outside a chain
    std::optional<int64_t> PullsToNextStep(const GachaGroup& gachaGroup) const;  // nullopt if there is no next step

    bool IsFreeReady(const GachaGroup& gachaGroup, int marginSeconds) const;
    int64_t GetBuyCount(const GachaGroup& gachaGroup) const;
    bool IsWithinLimit(const GachaGroup& gachaGroup, int64_t morePulls) const;

private:
    OrderedMap<int, Shared<GachaGroup>> _gachaGroupList;
    std::map<int, GachaRecord> _gachaRecordList;
    std::map<int, Shared<GachaGroup::Chain>> _gachaStepUpList;  // keyed by _stepGroup
};
