#include <gtest/gtest.h>
#include "client/core/Option.h"

#include <signal.h>

#include <filesystem>

#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "support/LogLines.h"
#include "support/TestFolder.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

using enum Option::OptionType;

class OptionTest : public testing::Test {
protected:
    OptionTest() {
        Option::SetAccountHooks({.saveVolumes = [] {}, .resetLanguage = [] {}});
        Preferences::Start(file);
    }
    ~OptionTest() override {
        Option::SetAccountHooks({});
        Preferences::Stop();
    }

    TestFolder folder;
    std::filesystem::path file = folder.path / "preferences.json";
};

// Every later version of the game has to find these keys in stored files.
TEST_F(OptionTest, KeysAndTypesMatchStoredFiles) {
    Option::SetOption(SEVolume, 0.5f);
    Option::SetOption(SummonInfoSwitch, true);
    Option::SetOption("Own", "text");
    Option::SetLanguage(SupportLanguage::Language::Chinese_Simple);
    Option::SetOptionHiddenStageEffectOff(7);
    Option::SetOptionWorldOpen(12);
    Option::SetOpenContent(OpenContentType::openMenu_Tower, true);
    Option::SetOptionAuctionGrade(LowQuality, 3, 9);
    Option::SetSpecialMissionNew(7, 35, true);
    Option::SetTutorialData(Option::TutorialData::ReportCount);
    Option::SetTutorialData(Option::TutorialData::ReportCount);

    EXPECT_EQ(Preferences::GetFloat("Option_SEVolume"), 0.5f);
    EXPECT_EQ(Preferences::GetText("Option_Own"), "text");
    EXPECT_EQ(Preferences::GetText("Option_Language"), "Chinese_Simple");
    EXPECT_EQ(Preferences::GetText("Tutorial_ReportCount"), "2");
    std::pair<const char*, int> numbers[] = {
        {"Option_SummonInfoSwitch", 1}, {"Option_HiddenStageOpenEffectFlag_7", -1},
        {"Option_OpenWorldId_12", 1},   {"Option_OpenContent_openMenu_Tower", 1},
        {"Option_LowQuality3", 9},      {"Option_SpecialMission_7", 10'035},
    };
    for (auto& [key, value] : numbers) EXPECT_EQ(Preferences::GetInt(key), value) << key;
}

TEST_F(OptionTest, ReadsStoredValuesAndFallsBackToTheDefault) {
    EXPECT_EQ(Option::GetOption(BattleStagePinchScale, -10.0f), -10);
    EXPECT_EQ(Option::GetOption(LastPlayWorld, 1), 1);
    EXPECT_EQ(Option::GetOption(ServicesPolicy, ""), "");
    EXPECT_TRUE(Option::GetOptionEnablePush());
    Option::SetOption(SummonInfoSwitch, 2);
    EXPECT_FALSE(Option::GetOption(SummonInfoSwitch, true));
    Option::SetOption(LowQuality, 65'537);
    EXPECT_EQ(Option::GetOption(LowQuality, short{0}), 1);

    EXPECT_EQ(Option::GetLanguage(), SupportLanguage::Language::Unknown);
    Option::SetOption(Language, "Klingon");
    EXPECT_EQ(Option::GetLanguage(), SupportLanguage::Language::Unknown)
        << "every text reads the language, so this must not throw";
    Option::SetLanguage(SupportLanguage::Language::Thai);
    EXPECT_EQ(Option::GetLanguage(), SupportLanguage::Language::Thai);
}

TEST_F(OptionTest, OnlySpeedUpsAreOnByDefault) {
    LogLines log;
    TableManager::Add<DesignItem>();
    TableManager::SetSource([](std::string_view) {
        return std::vector<TableFile>{
            {"Item", R"(<Root><a id="5" useFunctionType="11"/><a id="6" useFunctionType="12"/></Root>)"}};
    });
    TableManager::ClearData();
    TableManager::LoadPreloadData();
    for (auto [item, isUsed] : {std::pair{5, true}, {6, false}, {7, false}}) {
        EXPECT_EQ(Option::GetOptionInGameItem(item), isUsed) << item;
        Option::SetOptionInGameItem(item, !isUsed);
        EXPECT_EQ(Option::GetOptionInGameItem(item), !isUsed) << item;
    }
    TableManager::ClearData();
    EXPECT_FALSE(Option::GetOptionInGameItem(8)) << "without the table";
}

TEST_F(OptionTest, ASpecialMissionKeepsItsCountAndWhetherItWasSeen) {
    for (bool isNew : {true, false}) {
        Option::SetSpecialMissionNew(7, 35, isNew);
        bool read = !isNew;
        EXPECT_EQ(Option::GetNewSpecialMission(7, read), 35);
        EXPECT_EQ(read, isNew);
    }
    bool untouched = true;
    EXPECT_EQ(Option::GetNewSpecialMission(8, untouched), 0);
    EXPECT_TRUE(untouched);
}

TEST_F(OptionTest, StoresWholeObjects) {
    using Offers = OrderedMap<int, std::vector<std::string>>;
    const Offers offers{{3, {"a", "\"b\""}}, {1, {}}};
    Option::Save("InstantShop5", offers);
    EXPECT_EQ(Option::Load<Offers>("InstantShop5"), offers);
    EXPECT_EQ(Option::Load<Offers>("InstantShop6"), std::nullopt);
    Preferences::SetText("InstantShop5", "no Base64");
    EXPECT_ANY_THROW(Option::Load<Offers>("InstantShop5"));
}

TEST_F(OptionTest, ChangingTheAccountKeepsOnlyDeviceOptions) {
    Option::ChangeAccount("first");
    const std::pair<Option::OptionType, int> kept[] = {{Original_Screen_Width, 1080},
                                                       {Original_Screen_Height, 1920},
                                                       {LowQuality, 1},
                                                       {ScreenSleep, 1},
                                                       {EnableSound, 0}};
    for (auto& [option, value] : kept) Option::SetOption(option, value);
    for (auto option : {LoginID, GoogleID, AppleID, ServicesPolicy, FirstOpenDateTime})
        Option::SetOption(option, "kept");
    Option::SetOption(LastPlayWorld, 5);
    Option::SetOption(Android_Permission, "FALSE");
    Option::SetLanguage(SupportLanguage::Language::Thai);
    Preferences::SetInt("of another room", 1);

    for (auto nothingNew : {"first", ""}) {
        Option::ChangeAccount(nothingNew);
        EXPECT_EQ(Option::GetOption(LastPlayWorld, 1), 5);
    }

    Option::SetAccountHooks({.saveVolumes = [] { Option::SetOption(BGMVolume, 0.25f); },
                             .resetLanguage = [] { Option::SetLanguage(SupportLanguage::Language::Korean); }});
    Option::ChangeAccount("second");
    for (auto& [option, value] : kept) EXPECT_EQ(Option::GetOption(option, -1), value);
    for (auto option : {LoginID, GoogleID, AppleID, ServicesPolicy, FirstOpenDateTime})
        EXPECT_EQ(Option::GetOption(option, ""), "kept") << EnumName(option);
    EXPECT_EQ(Option::GetOption(LastPlayWorld, 1), 1);
    EXPECT_EQ(Option::GetOption(Android_Permission, ""), "TRUE");
    EXPECT_EQ(Option::GetOption(BGMVolume, 1.0f), 0.25f);
    EXPECT_EQ(Option::GetLanguage(), SupportLanguage::Language::Korean);
    EXPECT_FALSE(Preferences::Has("of another room"));
}

// The login is a guest's only way back to the account.
TEST_F(OptionTest, AnInterruptedAccountChangeLeavesEitherTheOldOrTheNewState) {
    enum Step { Volumes, Language, Saving, Saved };
    auto changeUntil = [this](Step last) {
        auto killAt = [last](Step step) {
            if (step != last) return;
            if (step != Saving) Preferences::Flush();  // everything so far reaches the disk
            raise(SIGKILL);
        };
        Preferences::Start(file);
        Option::SetAccountHooks({[&] { killAt(Volumes); }, [&] { killAt(Language); }});
        Option::ChangeAccount("new");
        killAt(Saving);
        killAt(Saved);
    };

    for (Step last : {Volumes, Language, Saving, Saved}) {
        Preferences::Start(file);
        Option::ChangeAccount("old");
        Option::SetOption(LoginID, "guest");
        Option::SetOption(LastPlayWorld, 5);
        Preferences::Stop();
        EXPECT_EXIT(changeUntil(last), testing::KilledBySignal(SIGKILL), "");

        Preferences::Start(file);
        EXPECT_EQ(Option::GetOption(LoginID, ""), "guest") << last;
        const bool isNew = Preferences::GetText("SaveUserKey") == "new";
        EXPECT_EQ(Option::GetOption(LastPlayWorld, 1), isNew ? 1 : 5) << last;
        EXPECT_TRUE(last == Saving || isNew == (last == Saved)) << last;
    }
}

TEST_F(OptionTest, AnAccountChangeIsSavedEvenIfAStepFails) {
    Option::SetOption(LoginID, "guest");
    Option::SetAccountHooks({.saveVolumes = [] {}, .resetLanguage = [] { throw std::runtime_error("no language"); }});
    EXPECT_THROW(Option::ChangeAccount("new"), std::runtime_error);
    Preferences::Start(file);
    EXPECT_EQ(Option::GetOption(LoginID, ""), "guest");
    EXPECT_EQ(Preferences::GetText("SaveUserKey"), "new");
}
