#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/DateTime.h"

struct GachaGroup;

// A player's bonus points. They run in cycles as long as an offer's last threshold, with a reward at each threshold.
struct GachaBonusRecord {
    int _userId = 0;
    int _gachaBonusGroupId = 0;
    int64_t _bonusPoint = 0;        // since the last reset
    int _bonusStep = 0;             // the threshold of the last reward, from 1
    int64_t _bonusRewardPoint = 0;  // and the points at which it lay
    DateTime _changeTime = {};

    static int GetCycle(int64_t point, const GachaGroup& gachaGroup);
    static int GetStep(int64_t point, const GachaGroup& gachaGroup);  // thresholds reached within the cycle

    bool GetBonusGacha(const GachaGroup& gachaGroup);  // takes the next reward, when one is due
    void AddBonusPoint(int addPoint, const GachaGroup& gachaGroup);
    void ResetBonusCount(const GachaGroup& gachaGroup);
    bool IsEnd(const GachaGroup& gachaGroup) const;  // no reward is left before the reset

    FIELDS(_userId, _gachaBonusGroupId, _bonusPoint, _bonusStep, _bonusRewardPoint, _changeTime)
};
