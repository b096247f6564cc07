#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/DateTime.h"

struct GachaGroup;

// A player's bonus points. Each threshold of an offer gives a reward, and the last threshold completes a cycle.
struct GachaBonusRecord {
    int _userId = 0;
    int _gachaBonusGroupId = 0;
    int64_t _bonusPoint = 0;        // points since the last reset
    int _bonusStep = 0;             // number of the last threshold that gave a reward, counted from 1; 0 for none
    int64_t _bonusRewardPoint = 0;  // the _bonusPoint at which the last reward was due
    DateTime _changeTime = {};

    static int GetCycle(int64_t point, const GachaGroup& gachaGroup);
    static int GetStep(int64_t point, const GachaGroup& gachaGroup);  // thresholds reached in the current cycle

    bool GetBonusGacha(const GachaGroup& gachaGroup);  // moves on to the next reward; returns false if none is due
    void AddBonusPoint(int addPoint, const GachaGroup& gachaGroup);
    void ResetBonusCount(const GachaGroup& gachaGroup);
    bool IsEnd(const GachaGroup& gachaGroup) const;  // whether no reward is left before the reset

    FIELDS(_userId, _gachaBonusGroupId, _bonusPoint, _bonusStep, _bonusRewardPoint, _changeTime)
};
