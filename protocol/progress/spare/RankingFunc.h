#pragma once

#include <string>

#include "base/Fields.h"

// Records for a ranking by points. Worlds are ranked by stages instead, with the records of StageStatRecords.h.
struct RankingFunc {
    struct RankingDataBase {
        int _rank = 0;
        int _userId = 0;
        int _point = 0;
        std::string _name;

        FIELDS(_rank, _userId, _point, _name)
    };
    struct RankingDataWithUserName : RankingDataBase {
        std::string _userName;

        MORE_FIELDS(RankingDataBase, _userName)
    };
    struct RankingDataWithoutUserName : RankingDataBase {};
    struct RankingTower : RankingDataWithUserName {};
};
