#pragma once

#include <functional>
#include <vector>

#include "client/battle/Battle.h"
#include "client/battle/field/BattleData.h"
#include "client/player/GlobalFacts.h"
#include "support/Edit.h"
#include "support/client/ContentFixture.h"
#include "tables/stages/DesignStage.h"

// A seeded fight on the shipped rows, undrawn and without a server. The player has a tower of level 1 and has seen all
// tutorials; a frame is 1/60 s.
class BattleFixture : public ContentFixture {
protected:
    BattleFixture();
    ~BattleFixture() override;

    // What the player brings; call these before the fight.
    void SetParty(const std::vector<int>& heroIds, int level = 1, int grade = 1);
    void SetTower(int level, int skillType = 0, int skillLevel = 1);  // 0: no skill

    // In a scene of its own. Build stops before the start notice; Begin runs until that has gone.
    BattleData& Build(int stageId, const std::vector<int>& useItems = {}, uint64_t seed = 1);
    BattleData& Begin(int stageId, const std::vector<int>& useItems = {}, uint64_t seed = 1);
    BattleData& BeginEmpty();  // stage 1 without its waves, on a field of 1440

    // A hero or monster of that row, put on the field for nothing.
    BattleObjectHero& Place(bool isUser, int characterId, int level = 1);

    static void Seconds(float seconds);
    static bool RunUntil(const std::function<bool()>& isThere, float seconds = 600);  // false when the time ran out
    bool RunToEnd(float seconds = 600);

    Ref<Battle> battle;
    Ref<BattleData> fight;

private:
    GlobalFacts _facts;
};
