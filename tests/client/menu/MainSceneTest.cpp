#include "client/scenes/MainScene.h"

#include "base/time/GameClock.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/screen/ResolutionAdapter.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/results/PopupCharacterGatchaResult.h"
#include "client/menu/AttachTopUI.h"
#include "client/menu/GlobalMenu.h"
#include "client/menu/notices/QuickNotice.h"
#include "client/menu/notices/Tutorial.h"
#include "client/menu/options/PopupOption.h"
#include "client/missions/MissionListManager.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/shop/InstantShopInventory.h"
#include "engine/device/Device.h"
#include "engine/widgets/UIWidget.h"
#include "phone/PhoneCalls.h"
#include "support/client/GameFixture.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/shop/DesignInstantShopCategory.h"

namespace {

class MainSceneTest : public GameFixture {
protected:
    // Marks the stages as cleared on this device, but not on the server.
    void Clear(int worldId, int lastStage) {
        for (auto& [number, row] : TableManager::Get<DesignStage>().GetDataFromWorld(worldId)) {
            ::Stage record;
            record._worldId = worldId;
            record._stage = number;
            record._relicGrade = 1;
            if (number <= lastStage) stages.SetStage(record);
        }
    }

    static void WaitForQuiet() { Play("run 5 seconds\ntap if ShopMonthly_FrontPopup/Close\nwait idle"); }

    // Returns what currently asks for the player's attention, joined by plus signs.
    static std::string Showing() {
        auto& popups = PopupManager::Instance();
        std::vector<std::string> names;
        for (auto* popup : popups.Object().AllBelow<PopupBase>())
            if (!popups.GetPopupName(popup->Object()).empty()) names.push_back(popup->Name());
        if (Tutorial::IsTutorial()) names.push_back(Scenes::Find("TutorialRoot")->ChildAt(0).Name());
        if (MsgBox::Instance().IsMsgBoxOpen()) names.push_back("box");
        return fmt::format("{}", fmt::join(names, "+"));
    }

    StageManager& stages = StageManager::Instance();
    Global& global = Global::Instance();
};

}  // namespace

TEST_F(MainSceneTest, AFailingTopBarReleasesTheResolutionLock) {
    Play("size 1080 2400");
    auto& bar = SceneBase::CurrentRoot().Create("Popup").Add<AttachTopUI>();
    TableManager::ClearData();
    EXPECT_ANY_THROW(bar.InitPopupTopUI(0));
    EXPECT_FALSE(ResolutionAdapter::_lock);
}

TEST_F(MainSceneTest, SimultaneousNoticesShowOneByOne) {
    Clear(1, 25);
    for (auto type : {Tutorial::RelicComplete, Tutorial::First_Character_Inven}) Tutorial::Clear(type);
    stages._clearStageId = StageId{25};
    stages._clearWorldId = 1;
    stages._activeRelic = 5;
    stages._isFirstClearCharacterReward = true;
    stages._openContentType = OpenContentType::openMenu_Dungeon;
    stages._nextOpenStageId = StageId{3};
    global._requestStoreReviewStageIdx = 10;
    global._isRegistered = false;
    EnterMainAgain();

    const std::pair<std::string, std::string> chain[] = {
        {"WorldClear", "back"},
        {"First_WorldMap", "back"},
        {"FxRelicSetComplete", "back"},
        {"Relic", "back"},
        {"Character", "back"},
        {"NameInput", "type NameInput/Input Wren\ntap NameInput/OK"},
        {"First_Character_Summon", "back"},
        {"Item", "back"},
        {"FxMenuButtonOpen", "expect no Globalmenu/Dungeon\nback\nexpect Globalmenu/Dungeon"},
        {"box", "tap Background/Yes\nrun 40\ntap Background/Close"},
    };
    for (auto& [notice, ending] : chain) {
        MainScene::MainNextNotice();  // one call too many
        Play("run 5 seconds");
        ASSERT_EQ(Showing(), notice);
        Play("picture " + notice + "\n" + ending + "\nwait idle");
    }
    Play("run 2 seconds\ntap if ShopMonthly_FrontPopup/Close\nwait popup StageInfo");
    EXPECT_FALSE(Global::IsRequestStoreReview());
}

TEST_F(MainSceneTest, TheWorldMapTutorialWaitsForItsButton) {
    Clear(1, 25);
    Tutorial::Clear(Tutorial::First_Character_Summon);
    stages._clearWorldId = 1;
    stages._openContentType = OpenContentType::openMenu_ChangeWorld;
    EnterMainAgain();
    Play(R"(wait popup WorldClear
            back
            wait popup NameInput
            type NameInput/Input Wren
            tap NameInput/OK
            wait popup FxMenuButtonOpen
            expect no ChangeWorld/ChangeWorld
            back
            wait First_WorldMap/Light 3
            run 30
            expect ChangeWorld/ChangeWorld
            picture First_WorldMap
            back
            run 3 seconds)");
    EXPECT_FALSE(Tutorial::IsTutorial());
}

TEST_F(MainSceneTest, TheNextStageOpensAfterTheLastNotice) {
    WaitForQuiet();
    MainScene::AddNotice(MainScene::Notice::ChangeName);
    stages._nextOpenStageId = StageId{1};
    Play("wait popup NameInput\ntype NameInput/Input Wren\ntap NameInput/OK\nwait popup StageInfo 3");
}

TEST_F(MainSceneTest, TheGateOpensTheNextTowerFloorOnlyOnce) {
    WaitForQuiet();
    Clear(1, 25);
    auto goOnFromFirst = [this](int cleared) {
        Clear(16, cleared);
        stages._returnStageId = StageId{1601};
        stages._nextOpenStageId = StageId{1602};
        MainScene::AddNotice(MainScene::Notice::ReturnStage);
    };
    goOnFromFirst(1);
    Play("wait popup StageInfo_EventTower\nwait idle\nback\nrun 3 seconds");
    EXPECT_EQ(Showing(), "WorldDungeonGate");
    Play("back\nwait idle");

    goOnFromFirst(3);
    Play("wait popup StageInfo_EventTower\nexpect text StageInfo/Name has \"2\"\nback\nwait idle\nback\nwait idle");

    goOnFromFirst(5);  // the gate doesn't lead on to a floor that is already won
    Play("wait popup StageInfo 3");
}

TEST_F(MainSceneTest, AnUnavailableInterstitialStaysDueAndBlocksNothing) {
    WaitForQuiet();
    global._User._exp = 1'000'000;
    for (int battle = 0; battle < 100; ++battle) global.AddInterstitialCount();
    MainScene::AddNotice(MainScene::Notice::ShowInterstitial);
    MainScene::AddNotice(MainScene::Notice::ChangeName);
    Play("wait popup NameInput 2");
    EXPECT_TRUE(global.CheckInterstitial());
}

TEST_F(MainSceneTest, RemindersAreScheduledOnlyOnceAfterTheIntro) {
    auto delays = [] {
        std::string all;
        for (auto& call : PhoneCalls::Take())
            if (call.starts_with("reminder \"")) all += call.substr(call.rfind(' '));
        return all;
    };
    EXPECT_EQ(delays(), " 6:00:00 24:00:00 72:00:00");
    EnterMainAgain();
    EXPECT_EQ(delays(), "");
}

TEST_F(MainSceneTest, AnIPhoneOffersBothWaysToLinkAnAccount) {
    WaitForQuiet();
    Play("tap TopUI/Menu\ntap Grid/Option\nwait Google/Off\nexpect no Apple\nback\nwait idle");
    Device::SetIPhone(true);
    Play(R"(tap TopUI/Menu
            tap Grid/Option
            wait idle
            expect Google/Off
            picture Option-iPhone
            tap Apple/Off
            wait text Msg/Msg "unsupported platform")");
}

TEST_F(MainSceneTest, AWorldWithoutAMapIsReplacedByTheLastNormalOne) {
    Clear(1, 25);
    global._User._name = "Wren";
    const struct {
        int last, lastNormal, shown;
    } cases[] = {{2, 1, 2}, {999, 2, 2}, {15, 2, 2}, {999, 998, 1}};
    for (auto [last, lastNormal, shown] : cases) {
        Option::SetOption(Option::OptionType::LastPlayWorld, last);
        Option::SetOption(Option::OptionType::LastPlayNormalWorld, lastNormal);
        EnterMainAgain();
        EXPECT_EQ(MainScene::Current()->WorldId(), shown) << last << " " << lastNormal;
    }
    Play("expect ChangeWorld/ChangeWorld\nexpect no ChangeWorld/Tutorial");  // the player has been in the second world
}

TEST_F(MainSceneTest, AClosingWorldSendsThePlayerAwayOnceNoWindowIsOpen) {
    Clear(1, 14);
    Tutorial::Clear(Tutorial::First_Character_Summon);
    Play("date 2024-03-10 23:50");  // the last minutes of its weekend
    Option::SetOption(Option::OptionType::LastPlayWorld, 13);
    EnterMainAgain();
    Play("run 5 seconds\ntap if ShopMonthly_FrontPopup/Close\nexpect ExitButton\npicture weekend-world");
    Play("tap Menu/Item\nskip 20 minutes\nrun 2 seconds");
    EXPECT_EQ(Showing(), "Item");
    Play("back\nwait Background/Yes\ntap Background/Yes\nrun 2 seconds");
    EXPECT_EQ(Showing(), "World");
    EXPECT_EQ(Option::GetOption(Option::OptionType::LastPlayWorld, 0), 1);
}

TEST_F(MainSceneTest, QuickNoticesThatWereHeldBackShowInTheNextMainScene) {
    const int achievement = TableManager::Get<DesignAchievement>()._data.at(0)->_id;
    QuickNotice::Instance().Add(QuickNotice::Achievement, achievement);
    Play("run 30\nexpect no QuickNotice/**/Title");  // their menu is still locked

    Clear(1, 6);
    Tutorial::Clear(Tutorial::First_Character_Summon);
    QuickNotice::Instance().Lock();
    QuickNotice::Instance().Add(QuickNotice::Achievement, achievement);
    Play("run 30\nexpect no QuickNotice/**/Title");
    QuickNotice::Instance().Add(QuickNotice::Achievement, achievement);
    EnterMainAgain();
    Play(R"(
        wait QuickNotice/**/Title 2
        run 30
        picture QuickNotice
        expect no QuickNotice/**/Title#2
        wait no QuickNotice/**/Title 5)");
    PopupManager::Instance().Show<PopupOption>()->InitPopup();
    Play(R"(
        run 2 seconds
        expect no QuickNotice/**/Title  # the window covers their place
        back
        wait QuickNotice/**/Title 2
        wait no QuickNotice/**/Title 5
        tap ADS
        wait Advertisement/Earned
        tap Advertisement/Close
        wait QuickNotice/**/Title 2  # what an advertisement itself has reached)");
}

TEST_F(MainSceneTest, NoNoticeShowsForAnAlreadyClaimedReward) {
    Clear(1, 6);
    for (int id : {2101, 1101}) {  // the first of several steps, and one that repeats
        auto row = TableManager::Get<DesignAchievement>().GetData(id);
        AchievementData record(*row, Util::GetCurrentTime());
        record._curValue = row->_criteriaData._value;
        for (bool isTaken : {false, true}) {
            if (isTaken && row->_repetition) record._curValue = 0;
            if (isTaken && !row->_repetition) record._rewardStep = record._step++;
            MissionListManager::Instance().SetAchievement(record);
            QuickNotice::Instance().Add(QuickNotice::Achievement, id);
            Play(isTaken ? "run 1 second\nexpect no QuickNotice/**/Title"
                         : "wait QuickNotice/**/Title 2\nwait no QuickNotice/**/Title 5");
            EXPECT_FALSE(QuickNotice::IsHolding());
        }
    }
}

TEST_F(MainSceneTest, OnlyAPullResultReleasesHeldNotices) {
    Clear(1, 6);
    Tutorial::Clear(Tutorial::First_Character_Summon);
    QuickNotice::Instance().Lock();
    QuickNotice::Instance().Add(QuickNotice::Achievement, TableManager::Get<DesignAchievement>()._data.at(0)->_id);
    for (int offer : {0, 999}) {  // 0: no pull. 999: an offer that no longer exists.
        PopupManager::Instance().Show<PopupCharacterGatchaResult>()->InitPopup({offer}, {GachaData::normal, 103, 1});
        Play("tap Close1btn\nrun 30");
        EXPECT_EQ(QuickNotice::IsHolding(), offer == 0);
    }
}

TEST_F(MainSceneTest, OnlyOneTutorialShowsAndOnlyThatOneIsCompleted) {
    std::string ended;
    for (auto type : {Tutorial::First_Stage, Tutorial::First_Gatcha, Tutorial::First_Tower})
        Tutorial::AddTutorialTemplate(type, {MainScene::Current(), [&, type] { ended += EnumName(type); }});
    Play("run 5\ndrag 0 0 0 0 0.1");
    EXPECT_TRUE(Tutorial::IsTutorial()) << "a tap that comes too soon was meant for something else";
    Play("run 1 seconds\npicture First_Gatcha\ndrag 0 0 0 0 0.1");
    EXPECT_EQ(ended, "First_Gatcha");
    EXPECT_FALSE(Tutorial::IsClear(Tutorial::First_Stage) || Tutorial::IsClear(Tutorial::First_Tower));

    Tutorial::AddTutorialTemplate(Tutorial::First_Gatcha);
    EXPECT_EQ(Showing(), "");
}

TEST_F(MainSceneTest, ATutorialHighlightsOnlyItsTargetWithinTheScreen) {
    for (auto* size : {"720 1280", "1080 2400", "1280 960"}) {
        Play(fmt::format("size {}\nrun 2", size));
        SceneObject& fire = SceneBase::CurrentRoot().Create("StoneLevelUp");
        fire.Add<UIWidget>().SetSize({110, 84});
        fire.SetPosition(LetterBox::VisibleSize() / 2 - Vec2{55, 42});
        SceneObject& hint = ResManager::GetObject_Inst("Battle/Piece/", "Hint", fire);
        hint.SetPosition({0, -90});
        hint.SetActive(true);

        Tutorial::AddTutorialTemplate(Tutorial::Battle_Tower_LevelUp_One);
        Play("run 2");
        const Rect light = Scenes::Find("TutorialRoot")->FindDeep("Light")->Need<UIWidget>().WorldBounds();
        const Vec2 corner = LetterBox::VisibleSize() / 2;
        EXPECT_EQ(light.max, (corner - Vec2{8, 8})) << size;
        EXPECT_EQ(light.min, (corner - Vec2{118, 92})) << size;
        EXPECT_EQ(hint.Need<UIWidget>().FinalAlpha(), 0);
        fire.Destroy();
        Tutorial::CloseTutorial();
        global._gameData.RemoveClientSave(ClientSave::Tutorial + int(Tutorial::Battle_Tower_LevelUp_One));
    }
}

TEST_F(MainSceneTest, NewOffersArePresentedOnce) {
    auto& offers = InstantShopInventory::Instance()._shopNowOnlyList;
    auto rows = TableManager::Get<DesignInstantShopCategory>()._data;
    offers = InstantShop::CreateInstantShop({rows.at(0), rows.at(1)}, Util::GetCurrentTime().AddSeconds(-1));
    MainScene::AddNotice(MainScene::Notice::ShopNowOnly);
    Play(
        "wait popup FxShopNowOnly\nrun 50\nexpect FxShopNowOnly/**/Name#2\npicture FxShopNowOnly\nwait no "
        "FxShopNowOnly 3");
    EXPECT_TRUE(offers.empty());
}

TEST_F(MainSceneTest, TheTopBarOfAPopupHasATitleAndItsOwnCounters) {
    struct PopupWait : PopupBase {};
    SceneObject& popup = PopupManager::Instance().Show<PopupWait>(PopupAnimation::None)->Object();
    auto& bar = popup.Add<AttachTopUI>();
    bar._title = 45151;
    bar.InitPopupTopUI(300000);
    Play(
        "expect text TitleGroup/Title Shop\nexpect Wait/**/Ruby\nexpect no Wait/**/RedStone\nexpect no "
        "Wait/**/CreateName");
    bar.SetCurrency({2, 0, 1});
    Play(R"(expect text Wait/**/RedStone/**/Count "100"
            expect text Wait/**/Gold/**/Count "3,000"
            expect no Wait/**/Cash
            tap TitleGroup/Close
            wait no Wait)");
}

TEST_F(MainSceneTest, AdvertisementsAreCountedPerDay) {
    Play("date 2024-03-08 23:58");
    GlobalMenu::AddAdsCount();
    GlobalMenu::AddAdsCount();
    EXPECT_EQ(GlobalMenu::CheckAdsCount(), 2);
    Play("skip 3 minutes");
    EXPECT_EQ(GlobalMenu::CheckAdsCount(), 0);

    global._gameData.SetClientSave({._type = ClientSave::AdsWorldUpdateTime, ._value = "soon"});
    EXPECT_EQ(GlobalMenu::CheckAdsCount(), 0);
}

TEST(AutoReward, TheMoneyBoxFillsInFiveSteps) {
    const std::pair<int, int> cases[] = {{0, 1},   {29, 1},  {30, 2},  {59, 2}, {60, 3},
                                         {119, 3}, {120, 4}, {239, 4}, {240, 5}};
    for (auto [minutes, tier] : cases) EXPECT_EQ(GlobalMenu::CalcAutoRewardTier(minutes), tier) << minutes;
}
