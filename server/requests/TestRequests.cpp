// Requests that change the state of a tester's account. They are free of charge. Rows must exist, and numbers are
// limited to the range of the tables.

#include "protocol/missions/AchievementData.h"
#include "protocol/owned/Party.h"
#include "protocol/progress/World.h"
#include "protocol/requests/TestRecords.h"
#include "rules/CharacterPrices.h"
#include "rules/Currencies.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Accounts.h"
#include "server/state/MagicBoard.h"
#include "server/state/Missions.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignCharacterMagic.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/characters/DesignUpgrade.h"
#include "tables/missions/DesignMailbox.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignRelic.h"
#include "tables/stages/DesignRelicItem.h"
#include "tables/stages/DesignStage.h"

namespace {

constexpr int all = -1;  // stands for all ids

template <class Table>
Row<typename Table::Data> RequireRow(int id) {
    return RequireValid(TableManager::Get<Table>()._dicData.Find(id));
}

// Items

void TestGold(Visit& visit, const TestGoldReq& request, TestGoldAck& answer) {
    for (int itemId : {DesignItem::_moneyId, DesignItem::_cashId, DesignItem::_rubyId}) {
        if (!request._isReset)
            visit.player.Grant({{itemId, 1'000'000}});
        else
            for (int variant : Currencies::VariantsOf(itemId)) visit.player.SetCount(variant, 0);
    }
    visit.player.TakeChanges(answer);
}

void TestAddItem(Visit& visit, const TestAddItemReq& request, TestAddItemAck& answer) {
    RequireValid(request._itemCount >= 0);
    const int64_t count = request._itemCount > 0 ? request._itemCount : 1000;
    if (request._itemId != 0)
        visit.player.Grant({{RequireRow<DesignItem>(request._itemId)->_id, count}});
    else
        for (auto& row : TableManager::Get<DesignItem>()._data)
            if (row->_type == DesignItemData::Type::Normal && !Currencies::IsVoucher(*row))
                visit.player.Grant({{row->_id, count}});
    visit.player.TakeChanges(answer);
}

void TestResetItem(Visit& visit, const TestResetItemReq&, TestResetItemAck&) {
    visit.player.EraseAll<Item>();
    visit.player.EraseAll<ItemMoney>();
}

void TestInvenMax(Visit& visit, const TestInvenMaxReq&, TestInvenMaxAck&) {
    visit.database.Run("UPDATE accounts SET itemInvenMax = 9999, charInvenMax = 9999 WHERE id = ?", visit.userId);
}

void TestStorage(Visit& visit, const TestStorageReq& request, TestStorageAck&) {
    if (request._itemId == all) return visit.player.EraseAll<Storage>();
    RequireValid(request._count > 0);
    visit.player.Mail({{RequireRow<DesignItem>(request._itemId)->_id, request._count}},
                      static_cast<MailRow>(RequireRow<DesignMailbox>(request._mailId)->_id));
}

// Characters

int TopOr(int wanted, int least, int top) {
    return wanted < 0 ? top : std::clamp(wanted, least, top);
}

Shared<Character> SetHero(Player& player, const DesignCharacterData& row, const TestAddCharReq& request) {
    auto owned = player.Find<Character>(row._id);
    auto hero = owned ? MakeShared<Character>(*owned) : player.GrantCharacter(row._id);

    auto& grades = TableManager::Get<DesignCharacterUpgrade>();
    hero->_grade = TopOr(request._grade, 1, grades.GetMax(row._upgradeType));
    const auto grade = RequireValid(hero->GetDesignCharacterUpgrade());
    hero->_level = TopOr(request._level, std::max(1, grade->GetNeedLevel()), grade->_maxLevel);
    hero->_enchantLevel =
        TopOr(request._enchantLevel, 0, TableManager::Get<DesignCharacterEnchant>().GetMax(row._enchantType));
    hero->_equip.assign(DesignCharacterEnchant::_equipSlot, false);
    player.Put(row._id, *hero);
    return hero;
}

std::vector<AssignedCharacterMagic> SetMagic(Player& player, int characterId, const std::vector<int>& magicIds) {
    RequireValid(std::ssize(magicIds) <= CharacterPrices::magicPositions);
    std::vector<AssignedCharacterMagic> assigned;
    for (int position = 0; int magicId : magicIds)
        assigned.push_back(
            MagicBoard(player, characterId).Assign(++position, RequireRow<DesignCharacterMagic>(magicId)->_id));
    return assigned;
}

void TestAddChar(Visit& visit, const TestAddCharReq& request, TestAddCharAck& answer) {
    if (request._charId != 0) RequireRow<DesignCharacter>(request._charId);
    for (auto& row : TableManager::Get<DesignCharacter>()._data) {
        if (request._charId == 0 ? !row->IsInBook(visit.now) : row->_id != request._charId) continue;
        answer._chars.push_back(SetHero(visit.player, *row, request));
        if (!request._magicList.empty())
            answer._assignedCharacterMagics = SetMagic(visit.player, row->_id, request._magicList);
    }
}

void TestSetCharMagic(Visit& visit, const TestSetCharMagicReq& request, TestSetCharMagicAck& answer) {
    Require(visit.player.Has<Character>(request._charId));
    answer._assignedCharacterMagics = SetMagic(visit.player, request._charId, request._magicList);
}

void TestResetChar(Visit& visit, const TestResetCharReq& request, TestResetCharAck& answer) {
    Player& player = visit.player;
    auto parties = player.All<Party>();
    for (auto& character : player.All<Character>()) {
        if (request._idx > 0 && character._idx != request._idx) continue;
        player.Erase<Character>(character._designId);
        SetMagic(player, character._designId, {});
        for (auto& party : parties) std::ranges::replace(party._charIdxList, character._idx, 0);
    }
    for (auto& party : parties) player.Put(party._slot, party);
    answer._idx = request._idx;
}

// Progress

void TestTeamLevelUp(Visit& visit, const TestTeamLevelUpReq& request, TestTeamLevelUpAck&) {
    const int64_t top = TableManager::Get<DesignTeamLevel>().GetMaxLevel()->_teamExp;
    const int64_t exp = std::clamp(request._exp, -top, top) + (request._isAdd ? visit.player.User()._exp : 0);
    visit.player.SetExp(std::clamp<int64_t>(exp, 0, top));
}

Stage Clear(Visit& visit, const DesignStageData& row, int relicGrade) {
    Stage stage = visit.player.Find<Stage>(row._id).value_or(Stage());
    if (stage._idx == 0) {
        stage._idx = visit.player.NextIdx();
        stage._userId = visit.userId;
        stage._worldId = row._worldId;
        stage._stage = row._stage;
        stage._playCount = 1;
        stage._clearTime = visit.now;
    }
    const auto relicItem = TableManager::Get<DesignRelicItem>().GetData(row._rewardRelicItem);
    stage._relicGrade = relicItem ? std::clamp(relicGrade, 0, relicItem->GetMaxGrade()) : 0;
    stage._updateTime = visit.now;
    visit.player.Put(row._id, stage);
    return stage;
}

void TestClearStage(Visit& visit, const TestClearStageReq& request, TestClearStageAck& answer) {
    auto& rows = TableManager::Get<DesignStage>().GetDataFromWorld(request._worldId);
    RequireValid(!rows.empty());
    for (auto& [number, row] : rows)
        if (number <= request._stage) answer._list.push_back(Clear(visit, *row, request._relicGrade));
}

void ForgetWorld(Player& player, int worldId) {
    if (worldId == all) {
        player.EraseAll<Stage>();
        return player.EraseAll<World>();
    }
    auto& rows = TableManager::Get<DesignStage>().GetDataFromWorld(worldId);
    RequireValid(!rows.empty());
    for (auto& [number, row] : rows) player.Erase<Stage>(row->_id);
    player.Erase<World>(worldId);
}

void GiveRelic(Visit& visit, int relicId, int grade) {
    if (relicId != all) RequireRow<DesignRelic>(relicId);
    for (auto& relic : TableManager::Get<DesignRelic>()._data)
        if (relicId == all || relic->_id == relicId)
            for (auto& row : relic->GetStages()) Clear(visit, *row, grade);
}

void TestGetRelic(Visit& visit, const TestGetRelicReq& request, TestGetRelicAck& answer) {
    if (request._isReset)
        ForgetWorld(visit.player, request._relicId);
    else
        GiveRelic(visit, request._relicId, request._relicGrade);
    answer._list = visit.player.All<Stage>();
}

void TestUpgrade(Visit& visit, const TestUpgradeReq& request, TestUpgradeAck& answer) {
    Player& player = visit.player;
    if (request._data.empty()) player.EraseAll<UpgradeData>();
    for (UpgradeData upgrade : request._data) {
        const auto row = RequireRow<DesignUpgrade>(upgrade._designId);
        const auto owned = player.Find<UpgradeData>(row->_id);
        upgrade._idx = owned ? owned->_idx : player.NextIdx();
        upgrade._level = std::clamp(upgrade._level, 0, row->MaxLevel());
        if (upgrade._level > 0)
            player.Put(row->_id, upgrade);
        else
            player.Erase<UpgradeData>(row->_id);
        answer._data.push_back(upgrade);
    }
}

void TestTutorial(Visit& visit, const TestTutorialReq& request, TestTutorialAck&) {
    for (int type : request._tutorial) {
        RequireValid(type >= ClientSave::Tutorial && type <= ClientSave::Tutorial_Max);
        visit.database.Run("DELETE FROM clientSaves WHERE userId = ? AND type = ?", visit.userId, type);
    }
}

// Missions

void TestAchievement(Visit& visit, const TestAchievementReq&, TestAchievementAck&) {
    visit.player.EraseAll<AchievementData>();
}

// Returns one task of a mission, or all of them.
std::vector<Row<DesignMissionListData>> TasksOf(const auto& request) {
    auto tasks = TableManager::Get<DesignMissionList>()._data;
    std::erase_if(tasks, [&](auto& row) {
        return row->_missionId != request._missionGroupId ||
               (request._missionListId != 0 && row->_id != request._missionListId);
    });
    RequireValid(!tasks.empty());
    return tasks;
}

void TestMissionClear(Visit& visit, const TestMissionClearReq& request, TestMissionClearAck& answer) {
    Missions::Renew(visit);
    for (auto& row : TasksOf(request)) {
        MissionProgressData task = Missions::TaskOf(visit, *row);
        task._curValue = task.GetMaxValue();
        task._progressTime = visit.now;
        visit.player.Put(row->_id, task);
        answer._missionDataList.push_back(task);
    }
}

void TestMissionReset(Visit& visit, const TestMissionResetReq& request, TestMissionResetAck&) {
    for (auto& row : TasksOf(request)) visit.player.Put(row->_id, MissionProgressData(*row, visit.now));
}

// The account

void TestCopyUser(Visit& visit, const TestCopyUserReq& request, TestCopyUserAck&) {
    RequireValid(!request._isLive);
    Database& database = visit.database;
    const int from =
        *RequireValid(database.First<int>("SELECT id FROM accounts WHERE id = ? OR login = ? ORDER BY id <> ?",
                                          request._userId, Accounts::Seal(request._userKey), request._userId));
    const int to = visit.userId;
    if (from == to) return;

    database.Run("DELETE FROM records WHERE userId = ?", to);
    database.Run(
        "INSERT INTO records (userId, kind, key, json) "
        "SELECT ?1, kind, key, json_replace(json, '$._userId', ?1) FROM records WHERE userId = ?2",
        to, from);
    database.Run("DELETE FROM clientSaves WHERE userId = ?", to);
    database.Run(
        "INSERT INTO clientSaves (userId, type, value, updateTime, prevValue, prevUpdateTime) "
        "SELECT ?, type, value, updateTime, prevValue, prevUpdateTime FROM clientSaves WHERE userId = ?",
        to, from);
    const CUser original = Accounts::UserOf(database, from);
    visit.player.SetExp(original._exp);
    visit.player.SetPartySlot(original._partySlot);
}

}  // namespace

void AddTestRequests(GameServer& server) {
    auto add = [&](auto... handlers) { (server.Add(handlers, GameServer::Access::Tester), ...); };
    add(TestGold, TestAddItem, TestResetItem, TestInvenMax, TestStorage);
    add(TestAddChar, TestSetCharMagic, TestResetChar);
    add(TestTeamLevelUp, TestClearStage, TestGetRelic, TestUpgrade, TestTutorial);
    add(TestAchievement, TestMissionClear, TestMissionReset);
    add(TestCopyUser);
}
