#include "base/time/Clock.h"
#include "client/core/Option.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/BattleInfo.h"
#include "client/player/GlobalFacts.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/StageStatRequests.h"
#include "client/stages/entry/InGameItemChoice.h"
#include "client/stages/entry/PopupStageInfo.h"
#include "client/stages/entry/PopupStageInfo_EventTower.h"
#include "client/stages/entry/PopupStageItemUse.h"
#include "client/stages/entry/PopupStageRepeatSelect.h"
#include "client/stages/entry/RunCounter.h"
#include "client/stages/entry/StageEntry.h"
#include "client/stages/maps/MakeStage.h"
#include "client/stages/maps/TowerFloors.h"
#include "client/stages/sweep/PopupStageInfo_Sweep.h"
#include "client/stages/worlds/PopupRanking.h"
#include "client/stages/worlds/PopupWorld.h"
#include "client/stages/worlds/WorldSchedule.h"
#include "engine/controls/UISlider.h"
#include "engine/widgets/UILabel.h"
#include "support/Edit.h"
#include "support/client/ContentFixture.h"
#include "tables/characters/DesignCharacter.h"

namespace {

constexpr int candle = 31, speed = 51, autoPlay = 52, polish = 53, fullJar = 57;

class StagesTest : public ContentFixture {
protected:
    StagesTest() {
        PlayerFacts::Install(&_facts);
        Global::Instance()._towerManager._tower._level = 1;
        // All tutorials count as seen, so that none covers the windows.
        for (int type = 1; type < static_cast<int>(Tutorial::Max); ++type) {
            ClientSave seen;
            seen._type = ClientSave::Tutorial + type;
            Global::Instance()._gameData.SetClientSave(seen);
        }
    }
    ~StagesTest() override {
        PlayerFacts::Install(nullptr);
        stages = {};
        PartyManager::Instance() = {};
        BattleInfo::Instance().Init();
    }

    static Stage Record(int stageId, int relicGrade = 0, int sweepsToday = 0) {
        Stage record;
        record._worldId = Edit<DesignStage>(stageId)._worldId, record._stage = Edit<DesignStage>(stageId)._stage;
        record._relicGrade = relicGrade, record._playCount = 1;
        record._dailySweepCount = sweepsToday, record._dailySweepResetTime = Util::GetCurrentTime();
        return record;
    }
    void Clear(int firstId, int lastId) {
        for (int id = firstId; id <= lastId; ++id) stages.SetStage(Record(id));
    }
    void GiveCandles(int64_t count) {
        Edit<DesignItem>(candle)._apChargeType = {};
        GiveItem(candle, count);
    }
    static SceneObject& OpenStage(int stageId) {
        auto popup = PopupManager::Instance().Show<PopupStageInfo>(PopupAnimation::None);
        popup->InitPopup(&Edit<DesignStage>(stageId));
        return popup->Object();
    }
    static void Press(SceneObject& root, std::string_view path) { root.Child(path).Need<UIButton>().OnClick(); }
    static std::string Text(SceneObject& root, std::string_view path) {
        return root.Child(path).Need<UILabel>().Text();
    }
    static bool IsShown(SceneObject& root, std::string_view path) { return root.Child(path).IsActive(); }

    StageManager& stages = StageManager::Instance();

private:
    GlobalFacts _facts;
};

TEST_F(StagesTest, ASweepIsLimitedByCostWorldAndDay) {
    Clear(1, 1);
    using Limit = DesignWorldData::ClearLimit;
    struct Case {
        const char* what;
        int64_t held, cost;
        int perDay, used;
        Limit limit;
        int bound;
    } cases[] = {
        {"what the player can pay", 25, 10, 10, 0, Limit::None, 2},
        {"one run, even if the player can't pay", 3, 10, 10, 0, Limit::None, 1},
        {"the world's three runs", 100, 10, 10, 0, Limit::Daily, 3},
        {"the day's sweeps", 100, 10, 10, 6, Limit::None, 4},
        {"more used than there are", 100, 10, 10, 12, Limit::None, 0},
        {"more than 32 bits hold", 1LL << 33, 1, 999, 0, Limit::None, 300},
        {"a free stage", 100, 0, 10, 0, Limit::None, 0},
    };
    for (auto& [what, held, cost, perDay, used, limit, bound] : cases) {
        GiveCandles(held);
        stages.SetStage(Record(1, 0, used));
        Edit<DesignStage>(1)._dailySweepCount = perDay;
        Edit<DesignWorld>(1)._clearLimit = limit, Edit<DesignWorld>(1)._clearLimitCount = 3;
        EXPECT_EQ(StageEntry::MaxSweeps(Edit<DesignStage>(1), cost), bound) << what;
    }
}

TEST_F(StagesTest, AChangedPriceKeepsTheChosenNumberOfRuns) {
    Clear(1, 1);
    GiveCandles(1000);
    auto sweep = PopupManager::Instance().Show<PopupStageInfo_Sweep>(PopupAnimation::None);
    sweep->InitPopup(&Edit<DesignStage>(1));
    auto& counter = sweep->Object().Child("CountSlider").Need<RunCounter>();
    const int most = counter.Count();
    counter.Step(2 - most);
    Edit<DesignStage>(1)._needItemValue += 10;
    sweep->UpdateEventBuff();
    EXPECT_EQ(counter.Count(), 2) << "of " << most;
}

TEST_F(StagesTest, TheSliderRoundsHalvesToEven) {
    auto& counter = Make("<object like='Prefab/Stage/Piece/CountSlider'/>").Add<RunCounter>();
    for (auto [most, value, count] : {std::tuple{3, 0.5f, 2}, {5, 0.5f, 2}, {5, 0.0f, 1}, {0, 1.0f, 0}}) {
        counter.Init(1, most, {});
        counter.Object().GetBelow<UISlider>()->SetValue(value);
        EXPECT_EQ(counter.Count(), count) << most;
    }
}

TEST_F(StagesTest, ASinglePartyMemberCanBreakAStartCondition) {
    Edit(GiveHero(101)->GetDesignCharacter())._nation = 1;
    Edit(GiveHero(102)->GetDesignCharacter())._nation = 2;
    Party party;
    party._charIdxList = {1010, 77, 1020};  // the player no longer owns 77
    PartyManager::Instance().SetParty(party);
    using enum DesignStageData::Condition;
    for (auto [condition, value, isBroken] :
         {std::tuple{Nation, 1, true}, {NationBan, 2, true}, {NationBan, 3, false}, {None, 1, false}}) {
        Edit<DesignStage>(1)._startCondition = condition, Edit<DesignStage>(1)._startConditionValue = value;
        EXPECT_EQ(StageEntry::CheckStartCondition(Edit<DesignStage>(1)), isBroken) << value;
    }

    GiveCandles(100);
    Edit<DesignStage>(1)._startCondition = Nation;
    SceneObject& window = OpenStage(1);
    Press(window, "Normal/BattleStart");
    EXPECT_TRUE(IsShown(window, "StartCondition/Warning"));
    EXPECT_EQ(BattleInfo::Instance()._stageId, 0);
}

TEST_F(StagesTest, EveryStageWindowIsTidyBeforeAndAfterTheFirstClear) {
    for (auto& row : TableManager::Get<DesignStage>()._data) {
        for (bool isClear : {false, true}) {
            if (isClear) stages.SetStage(Record(row->_id, 1));
            OpenStage(row->_id);
            Play("run 2\nexpect tidy");
        }
    }
}

TEST_F(StagesTest, ALockedWorldNamesTheOneToClearFirst) {
    Clear(1, TableManager::Get<DesignStage>().GetLastStage(1));
    auto popup = PopupManager::Instance().Show<PopupWorld>(PopupAnimation::None);
    popup->InitPopup();
    stages.SetStageList({}, true);
    for (const char* face : {"On", "Off"}) Press(popup->Object(), fmt::format("ScrollView/2/AniRoot/{}/Icon", face));
    Play("wait text Msg/Msg \"Light up this one first: Lampwick Vale\"");
    EXPECT_EQ(Option::GetOption(Option::OptionType::LastPlayWorld, 1), 1);
}

TEST_F(StagesTest, TheDiscountLabelShowsHowMuchIsSaved) {
    Clear(1, 1);
    Edit<DesignStage>(1)._needItemValue = 10;
    for (auto [factor, price, label] :
         {std::tuple{0.3f, "3", "-70%"}, {0.25f, "3", "-75%"}, {0.95f, "10", ""}, {1.0f, "10", ""}}) {
        Edit<DesignStage>(1)._clearDiscount = factor;
        SceneObject& start = OpenStage(1).Child("Normal/BattleStart");
        EXPECT_EQ(Text(start, "MoneyLabel"), price);
        EXPECT_EQ(IsShown(start, "ClearDiscount") ? Text(start, "ClearDiscount/DiscountLabel") : "", label);
    }
}

TEST_F(StagesTest, TheWindowShowsTheChangeInEmberSpeed) {
    for (auto [factor, sign] : {std::pair{0.6f, "-40%"}, {1.5f, "+50%"}}) {
        Edit<DesignStage>(1)._getStoneVariable = factor;
        EXPECT_EQ(Text(OpenStage(1), "Normal/StageInfo/StageConvert/GetStoneSpeed/Value"), sign);
    }
}

TEST_F(StagesTest, ATowerFloorShowsNothingOfThePreviousOne) {
    Clear(1, Edit<DesignWorld>(16)._openWorld);
    Clear(1601, 1602);
    Edit<DesignStage>(1601)._needItemType = 0;
    Edit<DesignStage>(1602)._randomRewardItemType.clear();
    auto popup = PopupManager::Instance().Show<PopupStageInfo_EventTower>(PopupAnimation::None);
    popup->InitPopup(16);
    SceneObject &window = popup->Object(), &floors = window.Child("Tower/ScrollView/Grid");
    GiveItem(autoPlay, 1);
    auto& choice = window.Child("Normal/FunctionItem").Need<InGameItemChoice>();
    Press(floors, "1602");
    Press(window, "Normal/FunctionItem/FunctionIcon1Grid/52");
    EXPECT_EQ(choice.Selected(), (std::vector{speed, autoPlay}));
    EXPECT_TRUE(IsShown(window, "Normal/BattleStart/ClearDiscount"));
    EXPECT_FALSE(IsShown(window, "Normal/RewardInfo/Reward"));
    Press(floors, "1603");
    EXPECT_EQ(choice.Selected(), std::vector{speed});
    EXPECT_FALSE(IsShown(window, "Normal/BattleStart/ClearDiscount"));
    EXPECT_TRUE(IsShown(window, "Normal/RewardInfo/Reward"));

    GiveCandles(0);
    GiveItem(speed, 1);
    Press(floors, "1601");
    Press(window, "Normal/BattleStart");
    EXPECT_EQ(BattleInfo::Instance()._stageId, 1601) << "it is free";
}

TEST_F(StagesTest, FourSpecialRewardsFitInTheirPanel) {
    Clear(1302, 1302);
    SceneObject& window = OpenStage(1302);
    window.Need<PopupStageInfo>().UpdateUI();  // as when a happy hour begins
    SceneObject &reward = window.Child("Normal/RewardInfo/Reward"), &cards = reward.Child("ItemIconGrid");
    EXPECT_EQ(cards.ChildCount(), 4u);
    const Rect row = WidgetBounds(cards, reward);
    EXPECT_GE(row.min.x, WidgetBounds(reward.Child("Labels"), reward).max.x);
    EXPECT_LE(row.max.x, reward.Need<UIWidget>().Box().max.x);
}

TEST_F(StagesTest, OnlyAllowedAndUsefulItemsArePreselected) {
    stages.SetStage(Record(1, 3));
    Edit<DesignStage>(1)._banItem = {fullJar};
    for (int item : {polish, fullJar}) Option::SetOptionInGameItem(item, true);
    for (int item : {autoPlay, polish, fullJar}) GiveItem(item, 12'000);
    SceneObject& items = OpenStage(1).Child("Normal/FunctionItem");
    auto& choice = items.Need<InGameItemChoice>();
    EXPECT_EQ(choice.Selected(), std::vector{speed});
    EXPECT_EQ(Text(items, "FunctionIcon1Grid/52/Value_ItemCount"), "9999+");

    for (const char* card : {"FunctionIcon1Grid/51", "FunctionIcon1Grid/52", "FunctionIcon2Grid/57"})
        Press(items, card);
    EXPECT_EQ(choice.Selected(), std::vector{autoPlay}) << "an item the player doesn't have can still be deselected";
    EXPECT_EQ(Text(items, "Label"), TableManager::Get<DesignItem>().GetData(fullJar)->GetEffect());
    choice.SetAutoSetting(true);
    choice.SetAutoSetting(false);
    EXPECT_EQ(choice.Selected(), std::vector{speed});
}

TEST_F(StagesTest, TheLineAboveTheItemsDescribesTheOneJustSelected) {
    stages.SetStage(Record(1, 3));
    for (int item : {speed, autoPlay}) GiveItem(item, 1);
    SceneObject& items = OpenStage(1).Child("Normal/FunctionItem");
    const std::string title(TableManager::String(63006)), effect = Edit<DesignItem>(autoPlay).GetEffect();
    auto tap = [&](const char* button) {
        Press(items, button);
        return Text(items, "Label");
    };
    const char* item = "FunctionIcon1Grid/52";
    for (bool isAlways : {false, true}) {
        EXPECT_EQ(tap(item), effect);
        EXPECT_EQ(tap(item), title);
        EXPECT_EQ(tap(item), effect);
        EXPECT_EQ(tap(isAlways ? "FunctionItemSetting/Off" : "FunctionItemSetting/On"), title);
    }
}

TEST_F(StagesTest, PolishIsUselessWhenOnlyTheTopRelicGradeIsLeft) {
    enum Reason { none, noRelic = 46093, relicIsAtTop = 46094 };
    for (auto [grade, reason] : {std::pair{0, none}, {1, none}, {2, noRelic}, {3, relicIsAtTop}}) {
        stages.SetStage(Record(1, grade));
        EXPECT_EQ(StageEntry::WhyItemIsUseless(Edit<DesignItem>(polish), Edit<DesignStage>(1)), reason) << grade;
    }
}

TEST_F(StagesTest, ARedrawKeepsThePlayersChoice) {
    stages.SetStage(Record(1, 1));
    for (int item : {speed, autoPlay, polish}) GiveItem(item, 1);
    SceneObject& window = OpenStage(1);
    auto& choice = window.Child("Normal/FunctionItem").Need<InGameItemChoice>();
    for (const char* card : {"51", "52", "53"}) Press(choice.Object().Child("FunctionIcon1Grid"), card);
    auto redraw = [&] {
        window.Need<PopupStageInfo>().UpdateUI();
        return choice.Selected();
    };
    EXPECT_EQ(redraw(), (std::vector{autoPlay, polish}));
    stages.SetStage(Record(1, 2));
    EXPECT_EQ(redraw(), std::vector{autoPlay}) << "polish has become useless";
    choice.SetAutoSetting(true);
    redraw();
    choice.SetAutoSetting(false);
    EXPECT_EQ(choice.Selected(), std::vector{speed});

    GiveItem(speed, 0);
    Press(window, "Normal/BattleStart");
    EXPECT_EQ(redraw(), std::vector<int>()) << "the player has already been asked";
    GiveItem(speed, 1);
    EXPECT_EQ(redraw(), std::vector{speed}) << "the player has bought one";
}

TEST_F(StagesTest, PlayAsksOnceAboutAUsedUpItem) {
    GiveCandles(100);
    for (bool buysOne : {true, false}) {
        GiveItem(speed, 0);
        BattleInfo::Instance().Init();
        SceneObject& window = OpenStage(1);
        Press(window, "Normal/BattleStart");
        EXPECT_TRUE(PopupManager::Instance().IsOpenPopup<PopupStageItemUse>());
        EXPECT_EQ(BattleInfo::Instance()._stageId, 0);
        if (buysOne) GiveItem(speed, 1);
        window.Need<PopupStageInfo>().UpdateItem();
        Press(window, "Normal/BattleStart");
        EXPECT_EQ(BattleInfo::Instance()._stageId, 1);
        const auto used = BattleInfo::Instance()._useItem;
        EXPECT_EQ(used, buysOne ? std::vector{speed} : std::vector<int>());
        EXPECT_EQ(OpenStage(2).Child("Normal/FunctionItem").Need<InGameItemChoice>().Selected(), used)
            << "the answer also holds for the next stage";
    }
    GiveItem(speed, 1);
    EXPECT_EQ(OpenStage(2).Child("Normal/FunctionItem").Need<InGameItemChoice>().Selected(), std::vector{speed})
        << "an item that is always used is selected again once the player has some";
}

TEST_F(StagesTest, TwoUsedUpItemsAreSelectedAgainOnceThePlayerHasSome) {
    GiveCandles(100);
    Option::SetOptionInGameItem(fullJar, true);
    for (int item : {speed, fullJar}) GiveItem(item, 0);
    Press(OpenStage(1), "Normal/BattleStart");
    SceneObject& next = OpenStage(2);
    Press(next, "Normal/BattleStart");  // asks about the other item
    for (int item : {speed, fullJar}) GiveItem(item, 1);
    next.Need<PopupStageInfo>().UpdateItem();
    EXPECT_EQ(next.Child("Normal/FunctionItem").Need<InGameItemChoice>().Selected(), (std::vector{speed, fullJar}));
}

TEST_F(StagesTest, StartingAFightChangesNoItemSetting) {
    GiveCandles(100);
    for (int item : {autoPlay, fullJar}) GiveItem(item, 1);
    Option::SetOptionInGameItem(fullJar, true);
    SceneObject& window = OpenStage(1);
    Press(window, "Normal/FunctionItem/FunctionIcon1Grid/52");
    for (int item : {autoPlay, fullJar}) GiveItem(item, 0);
    Press(window, "Normal/BattleStart");
    EXPECT_TRUE(Option::GetOptionInGameItem(speed));
    EXPECT_TRUE(Option::GetOptionInGameItem(fullJar));
    GiveItem(autoPlay, 1);
    window.Need<PopupStageInfo>().UpdateItem();
    EXPECT_EQ(window.Child("Normal/FunctionItem").Need<InGameItemChoice>().Selected(), std::vector{autoPlay});
    EXPECT_FALSE(Option::GetOptionInGameItem(autoPlay)) << "it was chosen only for this fight";
}

TEST_F(StagesTest, ATrialShowsHowManyPlayersHaveClearedIt) {
    constexpr int trial = 1401;
    const struct {
        bool isClear;
        int64_t clears, players;
        const char* text;
    } cases[] = {{false, 0, 100, "Nobody has lit this yet."},
                 {true, 0, 100, ""},
                 {true, 1, 1, ""},
                 {false, 1, 9000, ""},
                 {false, 6, 10000, "0.1% of all players have lit this."},
                 {true, 50, 100, "50.0% of all players have lit this."}};
    for (auto& [isClear, clears, players, text] : cases) {
        stages.SetStageList({}, true);
        if (isClear) Clear(trial, trial);
        stages.SetStageStat({{14, 1, clears, {}}}, players);
        EXPECT_EQ(Text(OpenStage(trial), "Trial/RewardInfo/Reward/UserCount"), text) << clears << " of " << players;
    }
}

TEST_F(StagesTest, TheRepeatWindowStartsTheChosenRuns) {
    stages.SetStage(Record(1, 2));
    GiveCandles(250);
    GiveItem(speed, 1), GiveItem(autoPlay, 1);
    Edit<DesignStage>(1)._needItemValue = 10, Edit<DesignStage>(1)._clearDiscount = 1;
    SceneObject& window = OpenStage(1);
    window.Child("StageRepeat").SetActive(true);
    Press(window, "StageRepeat/ButtonImg");
    Press(window, "Normal/BattleStart");
    SceneObject& select = *PopupManager::Instance().GetPopup<PopupStageRepeatSelect>();
    Press(select, "CountSlider/Left");
    Press(select, "RelicStopSelect/Silver");  // the player already has this grade
    Play("run 30\npicture StageRepeatSelect");
    Press(select, "Ok");
    auto& info = BattleInfo::Instance();
    EXPECT_EQ(info._repeatCount, 24);
    EXPECT_FALSE(info._isRelicSilverStop);
    EXPECT_TRUE(info._isRelicGoldStop);
}

TEST_F(StagesTest, AnIncompleteRelicShowsTheEffectItWillHave) {
    constexpr int firstMatch = 1;
    for (auto [grade, effect] : {std::pair{0, "6%"}, {1, "6%"}, {2, "7%"}, {3, "8%"}}) {
        stages.SetStage(Record(1, grade));
        EXPECT_EQ(stages.GetRelicDesc(firstMatch), fmt::format("Attack {} higher", effect)) << "grade " << grade;
    }
}

TEST_F(StagesTest, ATowerShowsTwentyFloorsUpAndDown) {
    EXPECT_EQ(TowerFloors::Range(1, 100), std::pair(1, 21));
    EXPECT_EQ(TowerFloors::Range(50, 100), std::pair(30, 70));
    EXPECT_EQ(TowerFloors::Range(90, 100), std::pair(70, 100));
}

TEST_F(StagesTest, MapStagesAreNeverCutOffAndThePlayButtonIsUncovered) {
    constexpr float signFoot = 376, noticesTop = -444, besideButtons = 245;
    const int count = TableManager::Get<DesignStage>().GetLastStage(1);
    for (int cleared : {0, 1, 2, count / 2, count - 5, count - 4, count - 3, count - 2}) {
        SCOPED_TRACE(cleared);
        Clear(1, cleared);
        MakeStage& map = *MakeStage::Build(1, Root());
        Play("run 3 seconds");
        int shown = 0;
        for (int stage = 1; stage <= count; ++stage) {
            SceneObject& mark = *map.GetStage(StageNumber{stage});
            const bool isNext = stage == cleared + 1;
            EXPECT_TRUE(mark.IsActive() || !isNext);
            EXPECT_TRUE(mark.IsActive() || stage < count || mark.WorldPosition().y > signFoot)
                << "the last stage is hidden although its place is in view";
            if (isNext) {
                const Rect play = WidgetBounds(mark.Child("Name/BG_New/Play"), Root());
                EXPECT_GT(play.min.y, noticesTop);
                EXPECT_LT(std::max(-play.min.x, play.max.x), besideButtons);
            }
            if (isNext || !mark.IsActive()) continue;
            const Rect bounds = WidgetBounds(mark, Root());
            EXPECT_LT(bounds.max.y, signFoot + 4) << stage;
            EXPECT_GT(bounds.min.y, -514) << stage;
            ++shown;
        }
        EXPECT_GE(shown, 2);
        map.Object().Destroy();
    }
}

TEST_F(StagesTest, AFightWithoutAMapLeavesTheLeaderInPlace) {
    constexpr int fair = 1501;
    GiveHero(101);
    Party party;
    party._charIdxList = {1010};
    PartyManager::Instance().SetParty(party);
    Clear(1, 9);
    for (auto [fought, place] : {std::pair{fair, 10}, {4, 4}}) {
        BattleInfo::Instance()._stageId = fought;
        MakeStage& map = *MakeStage::Build(1, Root());
        EXPECT_TRUE(map.GetStage(StageNumber{place})->FindDeep("UICharacter")) << fought;
        map.Object().Destroy();
    }
}

TEST_F(StagesTest, AClearedStageDisappearsAndTheNextIsRevealed) {
    stages.SetBattleResult(Record(1201), {}, false);
    MakeStage& map = *MakeStage::Build(12, Root());
    SceneObject& next = *map.GetStage(StageNumber{2});
    EXPECT_TRUE(IsShown(next, "Disable"));
    map.ClearStage(std::exchange(stages._clearStageId, {}));
    Play("run 96");
    EXPECT_TRUE(IsShown(next, "Disable")) << "still under the effect";
    Play("run 2 seconds");
    EXPECT_FALSE(IsShown(next, "Disable"));
    EXPECT_EQ(next.Child("Fx_Position").ChildCount(), 0);
    EXPECT_EQ(stages._nextStageId, StageId::None);
}

TEST_F(StagesTest, TheScheduleCountsDownToTheNextOpening) {
    auto& world = Edit<DesignWorld>(13);
    Clear(1, world._openWorld);
    world._schedule = 9, world._scheduleShowTime = 4, world._openDayOfWeek = {1, 3};  // Monday and Wednesday
    world._startHour = {{DateTime(1, 1, 1, 12)}}, world._endHour = {{DateTime(1, 1, 1, 14)}};
    struct Case {
        DateTime now;
        const char* listed;
    } cases[] = {{{2024, 5, 14, 10}, "in 26"},
                 {{2024, 5, 15, 10}, "in 2"},
                 {{2024, 5, 15, 13}, "for 1"},
                 {{2024, 5, 15, 15}, ""},  // more than four days away
                 {{2024, 5, 16, 15}, "in 93"}};
    auto listedAt = [](DateTime now) {
        Clock::Hold(now.AddHours(-9));
        std::string listed;
        for (auto& entry : WorldSchedule::List(9))
            listed += (entry._isActive ? "for " : "in ") + std::to_string(int(entry._sp.TotalHours()));
        return listed;
    };
    for (auto& [now, expected] : cases) EXPECT_EQ(listedAt(now), expected);

    const DateTime sunday{2024, 5, 19, 9};
    world._startDate = {2024, 5, 20, 13};
    EXPECT_EQ(listedAt(sunday), "in 28");
    world._startDate = {2024, 5, 20, 15};
    EXPECT_EQ(listedAt(sunday), "in 75") << "on Monday it has already closed by then";
    world._endDate = {2024, 5, 22, 9};
    EXPECT_EQ(listedAt(sunday), "");
}

TEST_F(StagesTest, MarkupInRankingNamesIsShownAsText) {
    auto& request = Root().Create("Request").Add<WWWGetWorldRanking>();
    request.GetReq().worldId = 11;
    request.GetAck().rankingResult.rankings = {{1, "[ff0000]Red\nFox", 9}, {2, "Pim", 8}, {3, "", 8}, {4, "Oswin", 2}};
    auto popup = PopupManager::Instance().Show<PopupRanking>(PopupAnimation::None);
    popup->InitPopup(request);
    SceneObject& ranking = popup->Object().Child("Ranking");
    auto& name = ranking.Child("ScrollView/Grid/1/NameLabel").Need<UILabel>();
    EXPECT_EQ(name.Text(), "[ff0000]Red Fox");
    EXPECT_FALSE(name.Style().markup);
    EXPECT_EQ(Text(ranking, "MyRanking/StageLabel"), "-");
    Play("picture Ranking-of-four");

    request.GetAck().rankingResult.rankings->pop_back();
    popup = PopupManager::Instance().Show<PopupRanking>(PopupAnimation::None);
    popup->InitPopup(request);
    SceneObject& three = popup->Object().Child("Ranking");
    EXPECT_FALSE(WidgetBounds(three.Child("Room/Snufflet"), Root())
                     .Overlaps(WidgetBounds(three.Child("ScrollView/Grid/3"), Root())));
}

TEST_F(StagesTest, AnAlwaysUsedItemIsSelectedAgainOnceRestocked) {
    GiveCandles(100);
    for (bool isAlways : {true, false}) {
        GiveItem(speed, 0);
        Press(OpenStage(1), "Normal/BattleStart");
        SceneObject& next = OpenStage(2);
        auto& items = next.Child("Normal/FunctionItem").Need<InGameItemChoice>();
        EXPECT_TRUE(items.Selected().empty());
        if (!isAlways) {
            items.SetAutoSetting(true);
            Option::SetOptionInGameItem(speed, false);
            items.SetAutoSetting(false);
        }
        GiveItem(speed, 5);
        next.Need<PopupStageInfo>().UpdateItem();
        EXPECT_EQ(items.Selected(), isAlways ? std::vector{speed} : std::vector<int>());
    }
}

}  // namespace
