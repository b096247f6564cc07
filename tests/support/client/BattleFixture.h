#pragma once

#include <functional>
#include <vector>

#include "client/battle/Battle.h"
#include "client/battle/field/BattleData.h"
#include "client/player/GlobalFacts.h"
#include "support/Edit.h"
#include "support/client/ContentFixture.h"
#include "tables/stages/DesignStage.h"

// A battle with the shipped tables and a fixed random seed, without drawing and without a server. The player has a
// level 1 tower and has seen all tutorials. A frame is 1/60 s.
class BattleFixture : public ContentFixture {
protected:
    BattleFixture();
    ~BattleFixture() override;

    // What the player brings along. Call these before the battle starts.
    void SetParty(const std::vector<int>& heroIds, int level = 1, int grade = 1);
    void SetTower(int level, int skillType = 0, int skillLevel = 1);  // skillType 0: no skill

    // Each starts a battle in a new scene. Build returns before the start notice, Begin once the notice is gone.
    BattleData& Build(int stageId, const std::vector<int>& useItems = {}, uint64_t seed = 1);
    BattleData& Begin(int stageId, const std::vector<int>& useItems = {}, uint64_t seed = 1);
    BattleData& BeginEmpty();  // stage 1 without its waves, on a field 1440 wide

    // Puts a hero or monster on the field, free of charge.
    BattleObjectHero& Place(bool isUser, int characterId, int level = 1);

    static void Seconds(float seconds);
    static bool RunUntil(const std::function<bool()>& isThere, float seconds = 600);  // false if the time ran out
    bool RunToEnd(float seconds = 600);

    Ref<Battle> battle;
    Ref<BattleData> fight;

private:
    GlobalFacts _facts;
};
