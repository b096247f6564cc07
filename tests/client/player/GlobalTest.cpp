#include <regex>

#include "client/core/Option.h"
#include "support/LogLines.h"
#include "support/PlayerFixture.h"
#include "tables/missions/DesignGoldEvent.h"

namespace {

const TableFile levelTable = {"teamLevel", R"(<l teamLevel="1" teamExp="100"/><l teamLevel="2" teamExp="300"/>
                                          <l teamLevel="3" teamExp="600"/>)"};

class GlobalTest : public PlayerFixture {
protected:
    // Stores a user like the one in a server's response.
    void Answer(int id, int64_t exp) {
        CUser user;
        user._id = id;
        user._exp = exp;
        CUser::SetData(player._User, user);
    }

    std::string Functions() const {
        std::string text;
        for (auto& function : player.GetContentsFunctionList())
            text += fmt::format("{}/{}: {} {}; ", function._designId, function._condition, function._value,
                                function._valuePlus);
        return text;
    }
};

TEST_F(GlobalTest, ALevelUpIsNoticedWhenAResponseBringsIt) {
    Load({levelTable});
    std::string calls;
    hooks.getLastStorage = [&] { calls += fmt::format("mails at {}, ", player._User._exp); };
    hooks.showLevelUp = [&](int64_t exp) { calls += fmt::format("level up {}", exp); };
    const struct {
        const char* what;
        int id;
        int64_t exp;
        const char* calls;
        int64_t held;
    } answers[] = {
        {"the login", 7, 50, "", 50},
        {"no user", 0, 500, "", 50},
        {"the same level", 7, 99, "", 99},
        {"two levels at once", 7, 300, "mails at 300, level up 300", 300},
        {"the top level goes on", 7, 9000, "", 9000},
    };
    for (auto& answer : answers) {
        calls.clear();
        Answer(answer.id, answer.exp);
        EXPECT_EQ(calls, answer.calls) << answer.what;
        EXPECT_EQ(player._User._exp, answer.held) << answer.what;
        EXPECT_EQ(player._User._id, 7) << answer.what;
    }

    CUser request;
    CUser::SetData(request, player._User);
    EXPECT_EQ(request._exp, 9000);
}

// Linking an account can log the device in to a different one.
TEST_F(GlobalTest, SwitchingAccountsIsNotALevelUp) {
    Load({levelTable});
    int rises = 0;
    hooks.getLastStorage = [&] { ++rises; };
    hooks.showLevelUp = [](int64_t) {};
    Answer(7, 50);
    Answer(8, 300);
    EXPECT_EQ(player._User._exp, 300);
    EXPECT_EQ(rises, 0);
}

TEST_F(GlobalTest, TheExperienceGaugeFillsOneLevelAtATime) {
    Load({levelTable});
    using Parts = std::vector<IncreaseGaugeData>;
    const struct {
        int64_t before, gain;
        Parts parts;
    } gains[] = {
        {50, 20, {{50, 70, 100, 0}}},
        {50, 100, {{50, 100, 100, 101}, {0, 50, 200, 0}}},
        {50, 50, {{50, 100, 100, 101}, {0, 0, 200, 0}}},
        {150, 900, {{50, 200, 200, 301}}},
        {300, 10, {}},
    };
    for (auto& gain : gains) EXPECT_EQ(Global::GetExpIncreaseData(gain.before, gain.gain), gain.parts) << gain.before;

    const std::tuple<int64_t, int64_t, int64_t> progress[] = {{30, 30, 100}, {150, 50, 200}, {700, 400, 300}};
    for (auto [exp, current, needed] : progress) {
        player._User._exp = exp;
        int64_t curExp, reqExp;
        player._User.GetReqExp(curExp, reqExp);
        EXPECT_EQ(std::pair(curExp, reqExp), std::pair(current, needed)) << exp;
    }
}

TEST_F(GlobalTest, ModifiersOfTheAccountAreMerged) {
    Load({{"upgrade", R"(<u id="4" contentsFunctionType="9" contentsFunctionCondition="1" contentsFunctionValue="0.1"
                            contentsFunctionPlusValue="0.05"/>)"}});
    player._accountFunctions.Set(AccountFunctions::Collection, {{9, 1, 1, 3}, {7, 0, 2, 0}});
    player._accountFunctions.Set(AccountFunctions::Enchant, {{8, 1, 0.1f, 1}, {8, 2, 5, 0}, {8, 1, 0.2f, 2}});
    player._upgrades = {{4, {._designId = 4, ._level = 5}}, {5, {._designId = 5, ._level = 1}}};
    player.UpdateUpgradeContentsFunction();
    EXPECT_EQ(Functions(), fmt::format("8/1: {} 3; 8/2: 5 0; 9/1: 1.3 3; 7/0: 2 0; ", 0.1f + 0.2f));

    player._upgrades.clear();
    player.UpdateUpgradeContentsFunction();
    EXPECT_EQ(Functions(), fmt::format("8/1: {} 3; 8/2: 5 0; 9/1: 1 3; 7/0: 2 0; ", 0.1f + 0.2f));
}

TEST_F(GlobalTest, UpgradesAreNewUntilSeen) {
    Load({levelTable, {"upgrade", R"(<u id="4" type="1" needTeamLevel="1"/><u id="5" type="1" needTeamLevel="1"/>
                                 <u id="6" type="2" needTeamLevel="2"/><u id="7" type="4" needTeamLevel="1"/>)"}});
    Option::SetOption(Option::OptionType::UpgradeNew, "4,,x,99999999999,8");
    player._upgrades[5] = {._designId = 5, ._level = 1};
    auto tabs = [&] {
        std::string open;
        for (int tab = 0; tab <= 4; ++tab)
            if (player.isUpgradeNews(tab)) open += fmt::format("{} ", tab);
        return open;
    };
    EXPECT_EQ(tabs(), "3 4 ") << "4 was seen, 5 is owned, 6 needs a higher team level";
    player.addUpgradeNew(7);
    player.addUpgradeNew(7);
    EXPECT_EQ(tabs(), "");
    player.delUpgradeNew(4);
    EXPECT_EQ(tabs(), "0 4 ");
    EXPECT_EQ(Option::GetOption(Option::OptionType::UpgradeNew, ""), "8,7");
    player._User._exp = 100;
    EXPECT_EQ(tabs(), "0 1 4 ");
}

TEST_F(GlobalTest, AGuestKeepsTheirId) {
    LogLines log;
    Global::MakeGuestID();
    const auto id = Global::LoginID();
    EXPECT_TRUE(
        std::regex_match(id, std::regex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}")));
    Global::MakeGuestID();
    EXPECT_EQ(Global::LoginID(), id);

    Global::SetLoginID("");
    Global::MakeGuestID();
    EXPECT_NE(Global::LoginID(), id);
}

TEST_F(GlobalTest, TheNextPlayerStartsAfresh) {
    Load({levelTable});
    int forgotten = 0;
    hooks.forget.push_back([&] { ++forgotten; });
    Answer(7, 500);
    player._inventory._char.SetLoaded();
    player._upgrades[4] = {};
    player.AddAdsRewardTimeData({._adsRewardType = AdsRewardType::loginBonus});
    player._accountFunctions.Set(AccountFunctions::Upgrade, {{9, 1, 1, 3}});
    player._gameData.SetClientSave({._type = ClientSave::Intro, ._value = "1"});
    player.Init();
    EXPECT_EQ(player._User._id, 0);
    EXPECT_EQ(forgotten, 1);
    EXPECT_FALSE(player._inventory._char.IsLoaded());
    EXPECT_TRUE(player._upgrades.empty());
    EXPECT_FALSE(player.GetAdsRewardTimeData(AdsRewardType::loginBonus))
        << "otherwise the next player's minutes away would be wrong";
    EXPECT_NE(Functions(), "") << "until the next login brings its own";
    EXPECT_TRUE(player._gameData.IsClientSave(ClientSave::Intro));
    EXPECT_EQ(PlayerFacts::Get().TeamLevel(), 1);
}

TEST_F(GlobalTest, GoldAccumulatesWhileThePlayerIsAway) {
    Load({{"gameConfig", R"(<c configName="ads_logingoldbonusmaxTime" configValue="60"/>
                            <c configName="ads_logingoldbonusminTime" configValue="2"/>
                            <c configName="ads_logingoldbonusdefault" configValue="3"/>)"},
          {"world", R"(<w id="1" worldType="0"/>)"},
          {"relic", ""},
          {"relicGroup", ""},
          {"relicItem", ""},
          {"stage", R"(<s id="11" world="1" stage="1" loginGoldBonus="0.7"/>)"}});
    const DateTime last(2024, 5, 10, 12);
    player._User._createTime = last.AddMinutes(-30);
    EXPECT_EQ(player.GetLoginGoldConnectTime(last), 30) << "never received any";
    player.AddAdsRewardTimeData({._adsRewardType = AdsRewardType::loginBonus, ._rewardTime = last.AddDays(-9)});
    player.AddAdsRewardTimeData({._adsRewardType = AdsRewardType::world, ._rewardTime = last.AddDays(-9)});
    player.AddAdsRewardTimeData({._adsRewardType = AdsRewardType::loginBonus, ._rewardTime = last});
    const std::tuple<int, int, int> away[] = {{119, 0, 0},     {120, 2, 6},        {179, 2, 6},
                                              {3600, 60, 180}, {999'999, 60, 180}, {-600, 0, 0}};
    for (auto [seconds, minutes, gold] : away) {
        EXPECT_EQ(player.GetLoginGoldConnectTime(last.AddSeconds(seconds)), minutes) << seconds;
        EXPECT_EQ(player.GetLoginGoldBonus(last.AddSeconds(seconds)), gold) << seconds;
    }

    Stage stage;
    stage._worldId = stage._stage = 1;
    StageManager::Instance().SetStage(stage);
    EXPECT_EQ(player.GetLoginGoldBonus(last.AddHours(1)), 222);
    DesignGoldEventData event;
    event._rewardTime = 7;
    EXPECT_EQ(player.GetGoldEventDefaultGold(event), 25) << "of 25.9";
    event._rewardTime = INT32_MAX;
    EXPECT_EQ(player.GetGoldEventDefaultGold(event), INT32_MAX);
}

TEST_F(GlobalTest, EnteringTheWorldMapCountsTheLoginDay) {
    Load({{"missionList", R"(<m id="11" missionId="1" criteriaType="92"/><m id="12" missionId="1" criteriaType="92"/>
                             <m id="13" missionId="1" criteriaType="92"/><m id="14" missionId="1" criteriaType="92"/>
                             <m id="15" missionId="1" criteriaType="61" criteriaCondition="1"/>
                             <m id="16" missionId="1" criteriaType="61" criteriaCondition="1"/>
                             <m id="17" missionId="1" criteriaType="61" criteriaCondition="2"/>
                             <m id="21" missionId="2" criteriaType="92"/>)"},
          {"achievement", R"(<a id="31" criteriaType="92" stepGroup="3"/>
                             <a id="41" criteriaType="61" criteriaCondition="1" stepGroup="4"/>)"},
          {"world", R"(<w id="1"/><w id="2"/>)"},
          {"relic", ""},
          {"relicGroup", ""},
          {"relicItem", ""},
          {"stage", R"(<s id="11" world="1" stage="1"/><s id="21" world="2" stage="1"/>)"}});
    Stage stage;
    stage._worldId = stage._stage = 1;
    StageManager::Instance().SetStageList({stage}, true);

    const DateTime today(2024, 5, 10);
    progress.missionIds = {1};
    progress.tasks = {{11, {1, today.AddSeconds(-1)}}, {12, {1, today}}, {13, {0, today}}, {16, {1, today}}};
    progress.achievements = {{3, {5, today.AddHours(3)}}};
    progress.loginPassTimes = {today, today.AddSeconds(-1), DateTime::MinValue};
    int passes = 0;
    hooks.checkDailyMission = [&] { ++passes; };
    player.CheckLoginMission();
    EXPECT_EQ(progress.lines, (std::vector<std::string>{"task 11 +1", "task 13 +1", "task 14 +1", "task 15 +1 (1, 0)",
                                                        "achievement 41 +1 (1, 0)"}));
    EXPECT_EQ(passes, 1) << "one request for all";

    progress.lines.clear();
    progress.missionIds.clear();
    progress.achievements.clear();
    Global::SetGoogleID("someone");
    hooks.isSpecialMissionProgressPending = [] { return true; };
    player.CheckLoginMission();
    EXPECT_EQ(progress.lines, (std::vector<std::string>{"achievement 31 +1", "89 = 1", "achievement 41 +1 (1, 0)"}));
    EXPECT_EQ(passes, 1) << "a request is already pending";
}

TEST_F(GlobalTest, TimesAreFormattedBriefly) {
    Load({{"language", R"(<t id="55402" english="{0} days"/>)"}});
    const std::tuple<int64_t, const char*, const char*> times[] = {
        {-5, "00:00:00", "00:00"},
        {59, "00:00:59", "00:59"},
        {3599, "00:59:59", "59:59"},
        {3600 * 3 + 65, "03:01:05", "03:01"},
        {86400 * 12 + 5, "12 days", "12 days"},
    };
    for (auto [seconds, text, shortText] : times) {
        const TimeSpan span(seconds * TimeSpan::ticksPerSecond);
        EXPECT_EQ(Global::ConvertTimeString(span), text);
        EXPECT_EQ(Global::ConvertTimeStringShort(span), shortText);
    }
}

TEST_F(GlobalTest, GoldEventsAreCountedPerDay) {
    Load({{"goldEvent", R"(<g id="5" needItemType="12,13" needItemValue="10,20"/>)"}});
    EXPECT_EQ(player.GetGoldEventHistory(5).GetCurrentCost()._itemId, 12);

    const DateTime now(2024, 5, 10, 12);
    player.SetGoldEventHistory({{5, now.AddHours(-12), 1}, {6, now, 4}});
    EXPECT_EQ(player.GetGoldEventHistory(5).GetCurrentCost()._count, 20);
    player.SetGoldEventHistory({5, now, 2});
    EXPECT_TRUE(player.GetGoldEventHistory(5).IsMaxCount());
    EXPECT_EQ(player.GetGoldEventHistory(5).GetCurrentCost()._itemId, 0);
    for (auto last : {now.AddHours(-13), DateTime(2023, 5, 10, 12)}) {
        player.SetGoldEventHistory({5, last, 2});
        EXPECT_EQ(player.GetGoldEventHistory(5).GetCycle(), 0) << last.ToString();
    }
    EXPECT_EQ(player.GetGoldEventHistory(6).GetCycle(), 4);
}

TEST_F(GlobalTest, AnAdvertisementComesAfterSomeBattles) {
    Load({levelTable, {"gameConfig", ""}});
    EXPECT_TRUE(player.CheckInterstitial()) << "without settings";
    Load({levelTable, {"gameConfig", R"(<c configName="ads_battleendlevel" configValue="2"/>
                                    <c configName="ads_battleendcount" configValue="1"/>)"}});
    player._User._exp = 100;
    EXPECT_FALSE(player.CheckInterstitial());
    player.AddInterstitialCount();
    EXPECT_TRUE(player.CheckInterstitial());
    player._User._exp = 99;
    EXPECT_FALSE(player.CheckInterstitial());
}

TEST_F(GlobalTest, OnlyStonesOfFullyUpgradedCharactersAreOfferedForSale) {
    Load({{"item", R"(<i id="501" type="2" useFunctionType="1" useFunctionValue="5"/>
                      <i id="502" type="2" useFunctionType="1" useFunctionValue="6"/>
                      <i id="503" type="2" useFunctionType="1" useFunctionValue="7"/>
                      <i id="504" type="2" useFunctionType="3" useFunctionValue="5"/>
                      <i id="505" type="2" useFunctionType="1" useFunctionValue="8"/>)"},
          {"character", R"(<c id="5" enchantType="1" upgradeType="1"/><c id="6" enchantType="1" upgradeType="1"/>
                           <c id="7" enchantType="1" upgradeType="1"/><c id="8" enchantType="1" upgradeType="1"/>)"},
          {"characterEnchant", R"(<e id="1" type="1" enchantLevel="1"/>)"},
          {"characterUpgrade", R"(<u id="1" type="1" grade="1"/><u id="2" type="1" grade="2"/>)"}});
    for (auto [hero, equipment, stars] : {std::tuple{5, 1, 2}, {6, 0, 2}, {8, 1, 1}}) {
        auto character = AddCharacter(hero);
        character->_enchantLevel = equipment, character->_grade = stars;
    }
    player._inventory._item.SetLoaded();
    player._inventory.Add(std::vector{Owned(501, 3), Owned(502, 4), Owned(503, 5), Owned(504, 6), Owned(505, 7)});
    EXPECT_EQ(player.GetCharacterMaxSellList(), (OrderedMap<int, int64_t>{{501, 3}}));
}

}  // namespace
