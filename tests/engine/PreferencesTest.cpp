#include <gtest/gtest.h>
#include "engine/device/Preferences.h"

#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <bit>
#include <chrono>
#include <limits>

#include "support/LogLines.h"
#include "support/TestFolder.h"

namespace fs = std::filesystem;

class PreferencesTest : public testing::Test {
protected:
    void SetUp() override { Preferences::Start(file); }
    void TearDown() override { Preferences::Stop(); }
    void Restart() { Preferences::Start(file); }

    TestFolder folder;
    fs::path file = folder.path / "preferences.json";
};

TEST_F(PreferencesTest, AKeyHoldsOneType) {
    Preferences::SetInt("key", 7);
    EXPECT_EQ(Preferences::GetInt("key"), 7);
    EXPECT_EQ(Preferences::GetFloat("key", 0.5f), 0.5f);
    EXPECT_EQ(Preferences::GetText("key", "none"), "none");
    EXPECT_TRUE(Preferences::Has("key"));
    Preferences::SetText("key", "7");
    EXPECT_EQ(Preferences::GetInt("key", -1), -1);
    EXPECT_EQ(Preferences::GetText("key"), "7");
    Preferences::DeleteKey("key");
    Preferences::DeleteKey("never there");
    EXPECT_FALSE(Preferences::Has("key"));
}

TEST_F(PreferencesTest, ValuesReadBackUnchanged) {
    using Float = std::numeric_limits<float>;
    const float floats[] = {0.1f,
                            -0.0f,
                            1.0f,
                            16777216,
                            Float::max(),
                            Float::min(),
                            Float::denorm_min(),
                            1.0f / 3.0f,
                            -10,
                            Float::infinity(),
                            Float::quiet_NaN()};
    const std::string texts[] = {"", "한국어 \"quoted\" \\ \n", std::string("a\0b", 3), "\xff\xfe"};
    for (size_t i = 0; i < std::size(floats); ++i) Preferences::SetFloat("float" + std::to_string(i), floats[i]);
    for (auto& text : texts) Preferences::SetText("text" + text, text);
    Preferences::SetInt("least", std::numeric_limits<int32_t>::min());
    Preferences::SetFloat("zero", 0.0f);
    Preferences::SetFloat("zero", -0.0f);
    Preferences::Save();
    Restart();

    auto bits = [](float value) { return std::bit_cast<uint32_t>(value); };
    for (size_t i = 0; i < std::size(floats); ++i)
        EXPECT_EQ(bits(Preferences::GetFloat("float" + std::to_string(i))), bits(floats[i])) << floats[i];
    for (auto& text : texts) EXPECT_EQ(Preferences::GetText("text" + text, "?"), text);
    EXPECT_EQ(Preferences::GetInt("least"), std::numeric_limits<int32_t>::min());
    EXPECT_EQ(bits(Preferences::GetFloat("zero")), bits(-0.0f));
}

TEST_F(PreferencesTest, OnlySavedValuesSurviveARestart) {
    Preferences::SetInt("saved", 1);
    Preferences::Save();
    Preferences::SetInt("saved", 2);
    Preferences::SetInt("lost", 1);
    Restart();
    EXPECT_EQ(Preferences::GetInt("saved"), 1);
    EXPECT_FALSE(Preferences::Has("lost"));

    Preferences::DeleteAll();
    Preferences::Save();
    Restart();
    EXPECT_FALSE(Preferences::Has("saved"));
    EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST_F(PreferencesTest, AGroupOfChangesIsSavedTogether) {
    {
        Preferences::Group outer;
        {
            Preferences::Group inner;
            Preferences::SetInt("a", 1);
            Preferences::Save();
        }
        Preferences::Save();
        EXPECT_TRUE(Preferences::Flush());
        EXPECT_FALSE(fs::exists(file));
        Preferences::SetInt("b", 1);
    }
    Restart();
    EXPECT_EQ(Preferences::GetInt("a") + Preferences::GetInt("b"), 2);
}

TEST_F(PreferencesTest, ADamagedFileIsSetAsideAndLoggedOnce) {
    for (auto text : {"", "{", "[]", "{\"a\":{}}", "{\"a\":99999999999}", "{\"a\":{\"float\":\"0.5x\"}}", "\xff"}) {
        Preferences::Stop();
        folder.Write("preferences.json", text);
        LogLines log;
        Restart();
        EXPECT_EQ(log.lines.size(), 1u) << text;
        EXPECT_FALSE(Preferences::Has("a"));
        EXPECT_FALSE(fs::exists(file));
        EXPECT_TRUE(fs::exists(file.string() + ".damaged"));
    }
}

TEST_F(PreferencesTest, AnUnreadableFileKeepsItsContent) {
    Preferences::SetInt("saved", 1);
    Preferences::Save();
    Preferences::Stop();
    const fs::path aside = folder.path / "aside";
    fs::rename(file, aside);
    fs::create_directory(file);  // a folder can't be read as a file, not even by root
    EXPECT_THROW(Restart(), std::runtime_error);
    fs::remove(file);
    fs::rename(aside, file);
    Restart();
    EXPECT_EQ(Preferences::GetInt("saved"), 1);
}

TEST_F(PreferencesTest, AKilledProgramLeavesAConsistentFile) {
    Preferences::Stop();
    int reached = 0;
    // On a busy machine, the first write may take a while.
    for (int milliseconds = 3; reached == 0 || milliseconds < 200; milliseconds *= 2) {
        ASSERT_LT(milliseconds, 30'000) << "nothing was ever written";
        auto child = fork();
        if (child == 0) {
            Preferences::Start(file);
            for (int i = Preferences::GetInt("first");; ++i) {
                Preferences::Group group;
                Preferences::SetInt("first", i);
                Preferences::Save();
                Preferences::SetText("long", std::string(20'000, 'a'));
                Preferences::SetInt("last", i);
            }
        }
        usleep(milliseconds * 1000);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);

        LogLines log;
        Restart();
        EXPECT_EQ(Preferences::GetInt("first"), Preferences::GetInt("last"));
        EXPECT_TRUE(log.lines.empty());
        reached = Preferences::GetInt("last");
        Preferences::Stop();
    }
}

TEST_F(PreferencesTest, SavingDoesNotDelayTheFrame) {
    for (int i = 0; i < 2'000; ++i) Preferences::SetText("key" + std::to_string(i), std::string(50, 'a'));
    std::vector<double> times;
    for (int i = 0; i < 200; ++i) {
        auto start = std::chrono::steady_clock::now();
        Preferences::SetInt("count", i);
        Preferences::Save();
        times.push_back(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
    // Checks the median, because the machine may be busy at times.
    std::nth_element(times.begin(), times.begin() + 100, times.end());
    EXPECT_LT(times[100], 0.002);
    Restart();
    EXPECT_EQ(Preferences::GetInt("count"), 199);
}
