#include "client/player/GlobalFacts.h"
#include "client/player/progress/StageManager.h"
#include "support/PlayerFixture.h"
#include "tables/stages/DesignRelicItem.h"

namespace {

class StageManagerTest : public PlayerFixture {
protected:
    StageManagerTest() {
        static const GlobalFacts facts;  // the tables query it
        PlayerFacts::Install(&facts);
    }

    void Clear(int worldId, std::vector<int> stages, int relicGrade = 0) {
        for (int stage : stages) manager.SetStage(Record(worldId, stage, relicGrade));
    }
    static Stage Record(int worldId, int stage, int relicGrade = 0) {
        Stage record;
        record._worldId = worldId;
        record._stage = stage;
        record._relicGrade = relicGrade;
        return record;
    }
    static const DesignStageData& Row(int stageId) { return *TableManager::Get<DesignStage>().GetData(stageId); }

    StageManager& manager = StageManager::Instance();
};

const std::vector<TableFile> noRelics = {{"relic", ""}, {"relicGroup", ""}, {"relicItem", ""}};

std::vector<TableFile> With(std::vector<TableFile> tables, const std::vector<TableFile>& more = noRelics) {
    tables.insert(tables.end(), more.begin(), more.end());
    return tables;
}

TEST_F(StageManagerTest, StagesUnlockOneAfterAnother) {
    Load(With({{"world", "<w id='1' startTime='0' endTime='0'/><w id='2' worldType='4' startTime='0' endTime='0'/>"},
               {"stage",
                "<s id='101' world='1' stage='1' loginGoldBonus='1'/><s id='102' world='1' stage='2' openStage='0'/>"
                "<s id='103' world='1' stage='3' openStage='9,2' loginGoldBonus='2.5'/>"
                "<s id='104' world='1' stage='4' openStage='3,5'/><s id='201' world='2' stage='1'/>"}}));
    EXPECT_EQ(manager.GetMaxLoginGoldBonus(), 0);
    Clear(1, {3, 1, 2});
    struct Case {
        int stage;
        bool isClear, isCurrent, isActive, isOpen;
    } cases[] = {{1, true, false, true, true},
                 {2, true, false, true, true},
                 {3, true, false, true, true},
                 {4, false, true, true, true},
                 {5, false, false, false, true}};
    for (auto [stage, isClear, isCurrent, isActive, isOpen] : cases) {
        EXPECT_EQ(manager.IsClear(1, StageNumber{stage}), isClear) << stage;
        EXPECT_EQ(manager.IsCurrent(1, StageNumber{stage}), isCurrent) << stage;
        EXPECT_EQ(manager.IsActive(1, StageNumber{stage}, true), isActive) << stage;
        if (stage < 5) {
            EXPECT_EQ(manager.IsOpen(Row(100 + stage)), isOpen) << stage;
        }
    }
    EXPECT_TRUE(manager.IsCurrent(2, StageNumber{1}));
    EXPECT_EQ(manager.GetMaxClearStage(1)->_stage, 3);
    EXPECT_EQ(manager.GetMaxLoginGoldBonus(), 2.5);
    EXPECT_EQ(manager.GetLastStage(2), 1);
    EXPECT_FALSE(manager.IsClearWorld(1));

    Clear(1, {4});
    Clear(2, {1});
    EXPECT_TRUE(manager.IsClearWorld(1));
    EXPECT_EQ(manager.GetMaxStage(DesignWorldData::WorldType::Normal)->_stage, 4);
    EXPECT_EQ(manager.GetMaxStage(DesignWorldData::WorldType::Max)->_worldId, 2);
    manager.SetStageList({Record(1, 1)}, true);
    EXPECT_EQ(manager.IsClearCount(1), 1);
    EXPECT_FALSE(manager.IsOpen(Row(103)));
    Clear(1, {9});
    EXPECT_EQ(manager.GetMaxLoginGoldBonus(), 1) << "there is no stage 9 any more";
}

TEST_F(StageManagerTest, WorldsOpenAndCloseOnSchedule) {
    SetNow({2024, 5, 14, 11, 15});  // a Tuesday
    Load(With({{"language", "<t id='57804' english='Over'/><t id='55713' english='{0} hours left'/>"},
               {"stage", "<s id='101' world='1' stage='1'/>"},
               {"world",
                "<w id='1' startTime='0' endTime='0'/>"
                "<w id='2' startTime='0' endTime='0' openWorld='101'/>"
                "<w id='3' startTime='10:00,20:00' endTime='12:00,23:00'/>"
                "<w id='4' startTime='0' endTime='0' openDay='2'/>"
                "<w id='5' startTime='0' endTime='0' openDay='3'/>"
                "<w id='6' startTime='0' endTime='0' startDate='2024-05-10 11:15' endDate='2024-05-15 11:15'/>"
                "<w id='7' eventOpenCondition='3' dayLimit='2' endDate='2024-06-01 00:00'/>"
                "<w id='8' eventOpenCondition='3' timeLimit='40' startDate='2024-05-01 00:00' "
                "endDate='2024-05-14 23:00'/>"
                "<w id='9' eventOpenCondition='3' dayLimit='2'/>"
                "<w id='10'/>"
                "<w id='11' eventOpenCondition='3' dayLimit='2'/>"
                "<w id='12' startTime='0' endTime='0' openDay='0,2,3,6,1'/>"
                "<w id='13' startTime='0' endTime='0' openDay='1,2,3' endDate='2024-05-15 12:00'/>"
                "<w id='14' startTime='10:00' endTime='0' openDay='1,2,3'/>"
                "<w id='15' startTime='0' endTime='0' openDay='0,1,2,3,4,5,6'/>"}}));
    for (int worldId : {7, 8, 11}) {
        Registration registration;
        registration._type = Registration::worldOpen;
        registration._designId = worldId;
        registration._registrationTime = DateTime(2024, 5, 13, 15);
        RegistrationManager::Instance().SetRegistration(registration);
    }
    struct Case {
        const char* what;
        int worldId;
        bool isOpen, isActive;
        double hours = 0, share = 0;
    } cases[] = {
        {"a stage has to be cleared first", 2, false, false},
        {"until noon", 3, true, true, 0.75, 0.625},
        {"until midnight", 4, true, true, 12.75, 11.25 / 24},
        {"on Wednesdays", 5, true, false},
        {"from Saturday to Wednesday", 12, true, true, 36.75, 83.25 / 120},
        {"until it ends on Wednesday at noon", 13, true, true, 24.75, 35.25 / 60},
        {"until midnight, and from ten o'clock again", 14, true, true, 12.75, 11.25 / 24},
        {"until the end date", 6, true, true, 24, 0.8},
        {"for two days and the first one", 7, true, true, 36.75, 20.25 / 57},
        {"for forty hours, but the world closes before", 8, true, true, 11.75, 20.25 / 32},
        {"the player has not begun", 9, true, false},
        {"has no hours", 10, true, false},
    };
    for (auto& [what, worldId, isOpen, isActive, hours, share] : cases) {
        SCOPED_TRACE(what);
        EXPECT_EQ(manager.IsOpen(worldId), isOpen);
        EXPECT_EQ(manager.IsActive(worldId, true), isActive);
        ASSERT_EQ(manager.GetRemainTime(worldId).has_value(), isActive);
        if (!isActive) continue;
        EXPECT_DOUBLE_EQ(manager.GetRemainTime(worldId)->TotalHours(), hours);
        EXPECT_DOUBLE_EQ(manager.GetRemainPercent(worldId).value(), share);
    }
    EXPECT_EQ(manager.GetRemainTimeString(2), "") << "not open yet";
    EXPECT_EQ(manager.GetRemainTimeString(4), "12 hours left");
    EXPECT_EQ(manager.GetRemainTimeString(5), "Over");
    EXPECT_TRUE(manager.IsActive(2, false));
    EXPECT_TRUE(manager.IsActive(1, true));
    for (int always : {1, 15}) {
        EXPECT_FALSE(manager.GetRemainPercent(always)) << "it never closes";
        EXPECT_EQ(manager.GetRemainTimeString(always), "");
    }
    EXPECT_FALSE(manager.GetRemainPercent(11)) << "it closes only for this player";
    EXPECT_TRUE(manager.AlertWorld());
    SetNow({2024, 5, 14, 13});
    EXPECT_FALSE(manager.AlertWorld());
}

TEST_F(StageManagerTest, CountsTheRunsThatAreLeft) {
    Load(With({{"item", "<i id='71' type='2'/>"},
               {"world",
                "<w id='1' clearLimit='0'/><w id='2' clearLimit='1' clearLimitCount='3'/>"
                "<w id='3' clearLimit='2' clearLimitCount='5'/><w id='4' clearLimit='3' clearLimitCount='5'/><w id='5' "
                "clearLimit='9'/>"},
               {"stage",
                "<s id='1' world='1' stage='1' needItemType='71'/><s id='2' world='2' stage='1' needItemType='71'/>"
                "<s id='3' world='3' stage='1' needItemType='71'/><s id='4' world='4' stage='1' needItemType='71'/>"
                "<s id='5' world='5' stage='1' needItemType='71'/>"}}));
    auto once = Record(2, 1);
    once._playCount = 1;
    manager.SetStage(once);
    const DateTime sunday(2024, 5, 5, 12);
    manager.SetWorldList({{3, 4, sunday}, {4, 6, sunday}}, false);
    player._inventory._item.SetLoaded();

    struct Case {
        int worldId;
        DateTime now;
        int items, cost;
        int64_t runs;
    } cases[] = {
        {1, sunday, 100, 10, 1},
        {1, sunday, 0, 0, 1},
        {2, sunday, 25, 10, 2},
        {2, sunday, 15, 10, 1},
        {2, sunday, 5, 10, 0},
        {3, sunday, 100, 10, 1},
        {4, sunday, 100, 10, -1},
        {3, sunday.AddDays(1), 100, 10, 5},
        {4, sunday.AddDays(1), 100, 10, 5},
        {5, sunday, 75, 10, 7},
    };
    for (auto& [worldId, now, items, cost, runs] : cases) {
        SetNow(now);
        player._inventory.Add(Owned(71, items));
        EXPECT_EQ(manager.GetPlayCount(worldId, StageNumber{1}, cost), runs) << worldId << " with " << items;
    }

    once._dailySweepCount = 3;
    once._dailySweepResetTime = sunday;
    EXPECT_EQ(once.DailySweepCount(sunday.AddHours(11)), 3);
    EXPECT_EQ(once.DailySweepCount(sunday.AddHours(12)), 0) << "a new day";
}

TEST_F(StageManagerTest, TheEntryCostCombinesAllDiscounts) {
    Load(With({{"item", "<i id='71' type='2'/>"},
               {"contentsFunction", "<f id='1' functionType='33'/>"},
               {"world", "<w id='1'/><w id='2' worldMakeType='4'/>"},
               {"stage",
                "<s id='1' world='1' stage='1' needItemType='71' needItemValue='10' clearDiscount='0.3'/>"
                "<s id='2' world='1' stage='2' needItemType='71' needItemValue='10' clearDiscount='0.25'/>"
                "<s id='3' world='1' stage='3' needItemType='71' needItemValue='10' clearDiscount='0.3' "
                "noneDiscount='1'/>"
                "<s id='4' world='1' stage='4' needItemType='71' needItemValue='10' clearDiscount='0.3'/>"
                "<s id='5' world='2' stage='1' needItemType='71' needItemValue='10'/>"
                "<s id='6' world='1' stage='6' needItemType='99' needItemValue='10'/>"}}));
    Clear(1, {1, 2, 3});
    auto group = MakeShared<EventBuffGroup>();
    group->_clientBuffList = {
        {._type = EventBuff::type::battle_ap_amount_down, ._valueList = {Decimal(0.5)}, ._conditionList = {}}};
    struct Case {
        int stageId;
        int64_t value, inHotTime, withFunction;
    } cases[] = {{1, 3, 2, 1}, {2, 3, 2, 1}, {3, 10, 10, 10}, {4, 10, 5, 4}, {5, 0, 0, 0}, {6, 0, 0, 0}};
    for (auto [stageId, value, inHotTime, withFunction] : cases) {
        SCOPED_TRACE(stageId);
        player._accountFunctions.Set(AccountFunctions::Upgrade, {});
        EXPECT_EQ(manager.GetEntryCost(Row(stageId), {}, {}).value, value);
        EXPECT_EQ(manager.GetEntryCost(Row(stageId), {group}, {}).value, inHotTime);
        player._accountFunctions.Set(AccountFunctions::Upgrade, {{1, 0, -1}});
        const auto cost = manager.GetEntryCost(Row(stageId), {group}, {});
        EXPECT_EQ(cost.value, withFunction);
        EXPECT_EQ(cost.beforeModifiers, inHotTime);
    }
}

const std::vector<TableFile> relics = {
    {"relicGroup", "<g id='5' worldId='2'/>"},
    {"relic",
     "<r id='50' relicGroup='5' relicItemStartStage='101' relicItemEndStage='102' contentsFunctionType='7' "
     "contentsFunctionCondition='3'/>"},
    {"relicItem", "<i id='9' grade='1,2,3' seed='1,1,1' contentsFunctionValue='0,0.1,0.2,0.3'/>"}};

TEST_F(StageManagerTest, ARelicTakesEffectOnceAllItsStagesHaveGivenAPiece) {
    Load(With({{"world", "<w id='1'/>"},
               {"stage",
                "<s id='101' world='1' stage='1' rewardRelicItem='9'/><s id='102' world='1' stage='2' "
                "rewardRelicItem='9'/><s id='103' world='1' stage='3'/>"}},
              relics));
    Clear(1, {1}, 3);
    Clear(1, {2});
    EXPECT_EQ(manager.GetRelicValue(50), 0);
    EXPECT_EQ(manager.IsActiveRelic(1, StageNumber{1}), 0);
    EXPECT_TRUE(player.GetContentsFunctionList().empty());

    Clear(1, {2}, 1);
    EXPECT_EQ(manager.GetRelicValue(50), 0.4f);
    EXPECT_EQ(manager.IsActiveRelic(1, StageNumber{1}), 50);
    EXPECT_EQ(manager.IsActiveRelic(1, StageNumber{3}), 0);
    ASSERT_EQ(player.GetContentsFunctionList().size(), 1);
    EXPECT_EQ(player.GetContentsFunctionList()[0]._designId, 7);
    EXPECT_EQ(player.GetContentsFunctionList()[0]._condition, 3);
}

// A server's list may name a million stages that don't exist. They are skipped first, because comparing them with each
// other would take too long.
TEST_F(StageManagerTest, AClearedStageClosesOnlyExistingStages) {
    Load(With({{"stage",
                "<s id='101' world='1' stage='1' closeStage='8,3,2,3,9'/><s id='102' world='1' stage='2'/>"
                "<s id='103' world='1' stage='3'/>"}}));
    Clear(1, {1});
    EXPECT_EQ(manager.GetClosed(1), (std::vector{StageNumber{3}, StageNumber{2}}));
}

TEST_F(StageManagerTest, ABattleRecordsWhatTheMapShowsNext) {
    Load(With({{"gameConfig", "<c configName='openMenu_Gatcha' configValue='2,45001,Gatcha'/>"},
               {"world",
                "<w id='1' rewardItemType='1'/><w id='2' openWorld='102'/>"
                "<w id='3' worldMakeType='3' clearLimit='1' clearLimitCount='1'/><w id='4' worldType='4' "
                "worldMakeType='2'/>"},
               {"stage",
                "<s id='101' world='1' stage='1' rewardRelicItem='9' closeStage='7'/>"
                "<s id='102' world='1' stage='2' rewardRelicItem='9' openStage='1'/>"
                "<s id='301' world='3' stage='1'/><s id='302' world='3' stage='2' openStage='1' hidden='1'/>"
                "<s id='303' world='3' stage='3' openStage='2'/>"
                "<s id='401' world='4' stage='1'/><s id='402' world='4' stage='2' openStage='1'/>"}},
              relics));
    manager._openContentType = OpenContentType::openMenu_Tower;
    manager.SetBattleResult(Record(1, 1, 1), {}, false);
    EXPECT_TRUE(manager._isFirstClear);
    EXPECT_EQ(manager._nextStageId, StageId{102});
    EXPECT_EQ(manager._closeStage, std::vector{StageNumber{7}});
    EXPECT_EQ(manager._returnStageId, StageId{101});
    EXPECT_EQ(manager._activeRelic, 0);
    EXPECT_EQ(manager._openContentType, OpenContentType::openMenu_Tower) << "still to be shown";

    manager.SetBattleResult(Record(1, 2, 1), {}, true);
    EXPECT_EQ(manager._nextStageId, StageId{0});
    EXPECT_EQ(manager._clearWorldId, 1);
    EXPECT_EQ(manager._clearStageId, StageId{0});
    EXPECT_EQ(manager._activeRelic, 50);
    EXPECT_EQ(manager._newRelicGroup, std::vector{5});
    EXPECT_EQ(manager._openContentType, OpenContentType::openMenu_Gatcha);
    EXPECT_TRUE(manager._isFirstClearCharacterReward);

    manager.SetBattleResult(Record(1, 2, 2), {{1, 8, {}}}, false);
    EXPECT_FALSE(manager._isFirstClear);
    EXPECT_EQ(manager._clearWorldId, 1) << "still to be shown";

    manager._nextStageId = StageId{7};
    manager.SetBattleResult(Record(3, 1), {}, false);
    EXPECT_EQ(manager._nextStageId, StageId{7}) << "a hidden stage is revealed first";
    EXPECT_EQ(manager._clearStageId, StageId{301}) << "played once, it leaves the map";

    manager.SetBattleResult(Record(4, 1), {}, false);
    EXPECT_EQ(manager._nextStageId, StageId{0}) << "events go on by themselves";
    EXPECT_EQ(manager._activeRelic, 0);
    manager.SetBattleLost(Row(402));
    EXPECT_EQ(manager._returnStageId, StageId{402});
    manager.SetBattleLost(Row(301));
    EXPECT_EQ(manager._returnStageId, StageId{402});

    player.Init();
    EXPECT_EQ(manager._returnStageId, StageId::None) << "the next player sees none of this";
    EXPECT_EQ(manager._clearWorldId, 0);
}

TEST_F(StageManagerTest, StageStatisticsKeepTheirOwnTimestamps) {
    const DateTime monday(2024, 5, 6, 12), tuesday = monday.AddDays(1);
    SetNow(monday);
    manager.SetStageStat({{1, 1, 40, {}}, {1, 2, 30, {}}}, 50);
    SetNow(tuesday);
    manager.SetStageStat({{1, 2, 35, {}}}, 60);
    EXPECT_EQ(manager.GetStageStat(1, StageNumber{1})->_updateTime, monday);
    EXPECT_EQ(manager.GetStageStat(1, StageNumber{2})->_updateTime, tuesday);
    EXPECT_EQ(manager.GetStageStat(1, StageNumber{2})->_clearCount, 35);

    manager.Init();
    EXPECT_EQ(manager.GetStageStat(1, StageNumber{1}), nullptr);
    EXPECT_EQ(manager.TotalUser(), 1);
    EXPECT_EQ(manager.StageStatUpdateTime(), monday);
}

}  // namespace
