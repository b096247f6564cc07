#pragma once

#include <map>
#include <optional>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/gacha/GachaGroup.h"

// The offers of the box office beside one player's records: what is on sale for him now, and how often.
class GachaOffers {
public:
    using Groups = std::vector<Shared<GachaGroup>>;

    void ClearGachaGroupList() { _gachaGroupList.clear(); }
    void SetGachaGroupList(const Groups& list);  // beside the known offers; a known one is replaced
    void SetGachaRecordList(const std::vector<GachaRecord>& list);
    void SetGachaRecord(const GachaRecord& data) { _gachaRecordList[data._gachaGroupIdx] = data; }

    Groups GetGachaList() const;
    Groups GetActiveGachaList() const;  // on sale now; of a chain only the current step
    // None when there is no such thing.
    Shared<GachaGroup> GetGachaGroup(int gachaIdx) const;
    const GachaRecord* GetGachaRecord(int gachaIdx) const;

    GachaGroup::StepRecords GetGachaStepRecord(int stepGroup) const;
    Shared<GachaGroup> GetCurrentStep(const GachaGroup& gachaGroup) const;
    Shared<GachaGroup> GetCurrentStep(int gachaGroupIdx) const;
    bool IsCurrent(const GachaGroup& gachaGroup) const;                          // or in no chain
    std::optional<int64_t> PullsToNextStep(const GachaGroup& gachaGroup) const;  // none without a next one

    bool IsFreeReady(const GachaGroup& gachaGroup, int marginSeconds) const;
    int64_t GetBuyCount(const GachaGroup& gachaGroup) const;
    bool IsWithinLimit(const GachaGroup& gachaGroup, int64_t morePulls) const;

private:
    OrderedMap<int, Shared<GachaGroup>> _gachaGroupList;
    std::map<int, GachaRecord> _gachaRecordList;
    std::map<int, Shared<GachaGroup::Chain>> _gachaStepUpList;  // by _stepGroup
};
