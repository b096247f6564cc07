#include "support/client/BattleFixture.h"

#include "base/numbers/Random.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/StageManager.h"
#include "tables/characters/DesignCharacter.h"

BattleFixture::BattleFixture() {
    PlayerFacts::Install(&_facts);
    for (int type = 1; type < static_cast<int>(Tutorial::Max); ++type)
        Global::Instance()._gameData.SetClientSave({._type = ClientSave::Tutorial + type, ._value = "1"});
    SetTower(1);
}

BattleFixture::~BattleFixture() {
    Enter("Main");  // ends the battle while its table rows still exist
    PlayerFacts::Install(nullptr);
    BattleInfo::Instance() = {};
    PartyManager::Instance() = {};
    StageManager::Instance() = {};
}

void BattleFixture::SetParty(const std::vector<int>& heroIds, int level, int grade) {
    Party party{._slot = PartyManager::Instance().GetCurrentPartySlot(), ._charIdxList = {}};
    for (int heroId : heroIds) party._charIdxList.push_back(GiveHero(heroId, level, grade)->_idx);
    PartyManager::Instance().SetParty(party);
}

void BattleFixture::SetTower(int level, int skillType, int skillLevel) {
    auto& owned = Global::Instance()._towerManager;
    owned = {};
    owned._tower = {1, 1, level};
    if (skillType == 0) return;
    owned._towerSkillList.push_back({2, static_cast<TowerSkill::SkillType>(skillType), skillLevel});
    owned.SetDeployTowerSkill(2);
}

BattleData& BattleFixture::Build(int stageId, const std::vector<int>& useItems, uint64_t seed) {
    Enter("Battle");
    Util::SetRandomSeed(seed);
    BattleInfo::Instance().SetStage(stageId, useItems);
    battle = Root().Add<Battle>();
    battle->InitBattle();
    fight = battle->GetBattleData();
    return *fight;
}

BattleData& BattleFixture::Begin(int stageId, const std::vector<int>& useItems, uint64_t seed) {
    Build(stageId, useItems, seed);
    battle->ShowStartBattle();
    EXPECT_TRUE(RunUntil([this] { return fight->_isPlay; }, 10));
    return *fight;
}

BattleData& BattleFixture::BeginEmpty() {
    Edit<DesignStage>(1)._stageSize = 1440;
    return Begin(0);
}

BattleObjectHero& BattleFixture::Place(bool isUser, int characterId, int level) {
    auto character = TableManager::Get<DesignCharacter>().GetData(characterId)->GetCharacter();
    character->_level = level;
    character->_isUser = isUser;
    character->InitAutoPlayInfo(fight->_designStage, fight->GetSummonDPSAverage());
    return fight->CreateHero(isUser, *character);
}

void BattleFixture::Seconds(float seconds) {
    Frame(static_cast<int>(std::lround(seconds * 60)));
}

bool BattleFixture::RunUntil(const std::function<bool()>& isThere, float seconds) {
    for (long frames = std::lround(seconds * 60); frames > 0 && !isThere(); --frames) Frame();
    return isThere();
}

bool BattleFixture::RunToEnd(float seconds) {
    return RunUntil([this] { return fight->_isBattleEnd; }, seconds);
}
