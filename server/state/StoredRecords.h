#pragma once

#include <cstdint>
#include <vector>

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "protocol/missions/SpecialMissionData.h"
#include "tables/reading/ItemReward.h"

// Records that only the server uses. The client never receives them in this form.

// A character whose reward in the book has been taken. The key is the id of the character's row.
struct BookPage {
    int _characterId = 0;

    FIELDS(_characterId)
};

// A collection whose reward has been taken. The key is the id of its row.
struct CompletedCollection {
    int _id = 0;

    FIELDS(_id)
};

// The skill that the tower uses in battles. There is only one record.
struct DeployedTowerSkill {
    int64_t _idx = 0;

    FIELDS(_idx)
};

// The stage whose relic was given by the last win, kept as long as an advertisement can still raise its grade. There is
// at most one.
struct RelicOfLastWin {
    int _stageId = 0;

    FIELDS(_stageId)
};

// The next two records hold what may have been taken away too early, because the clock was ahead. Their keys count up
// from 1.

// Festival items that have been removed, and the end of their festival. The list is empty once they have been given
// back.
struct ForfeitedItems {
    DateTime _time = {};
    std::vector<ItemReward> _items = {};

    FIELDS(_time, _items)
};

// A returning player's pass that was replaced by a new one, with the rewards that had been taken.
struct FormerPass {
    SpecialMissionGroupData _pass = {};
    std::vector<SpecialMissionRewardData> _rewards = {};

    FIELDS(_pass, _rewards)
};
