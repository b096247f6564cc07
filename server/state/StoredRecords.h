#pragma once

#include <cstdint>
#include <vector>

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "protocol/missions/SpecialMissionData.h"
#include "tables/reading/ItemReward.h"

// What the server keeps of a player, and what travels as no more than a number.

// A character whose reward in the book was taken. Its key is the id of the row.
struct BookPage {
    int _characterId = 0;

    FIELDS(_characterId)
};

// A collection whose reward was taken. Its key is the id of the row.
struct CompletedCollection {
    int _id = 0;

    FIELDS(_id)
};

// The skill that the tower takes into battles. There is one.
struct DeployedTowerSkill {
    int64_t _idx = 0;

    FIELDS(_idx)
};

// The stage whose relic the last win has given, as long as an advertisement may raise it. There is one at most.
struct RelicOfLastWin {
    int _stageId = 0;

    FIELDS(_stageId)
};

// What a clock that was ahead may have taken too early. Both are numbered from 1 on.

// Festival items that have gone, until they come back, and the end of their festival.
struct ForfeitedItems {
    DateTime _time = {};
    std::vector<ItemReward> _items = {};

    FIELDS(_time, _items)
};

// A returning player's pass that another one has replaced, with the rewards that he had taken.
struct FormerPass {
    SpecialMissionGroupData _pass = {};
    std::vector<SpecialMissionRewardData> _rewards = {};

    FIELDS(_pass, _rewards)
};
