#include <gtest/gtest.h>

#include <fmt/format.h>

#include "engine/files/Files.h"
#include "support/Paths.h"
#include "support/TestFolder.h"

// Plays walks the way ./test does: with the game's own program, for a new player.

namespace {

struct Walk {
    explicit Walk(const std::string& steps) {
        const auto file = folder.Write(
            "walk.steps",
            fmt::format("include \"{}\"\n{}", SourcePath("tests/walks/parts/veteran.steps").string(), steps));
        const auto command =
            fmt::format(R"("{0}" --offscreen --data "{1}/data" --steps "{2}" --pictures "{1}" >"{1}/printed" 2>&1)",
                        BuildPath("emberstage").string(), folder.path.string(), file.string());
        isPassed = std::system(command.c_str()) == 0;
    }
    std::string File(const std::string& name) const { return *Files::Load(folder.path / name); }

    TestFolder folder;
    bool isPassed;
};

TEST(Walk, ProducesTheSamePicturesEveryTimeAndPrintsNothing) {
    const std::string steps = fmt::format(R"(
        include "{}"
        seed 7
        battle 1
        wait scene Battle
        run 5 seconds
        tap Summon/1/SummonIcon
        run 15 seconds
        picture fight
    )",
                                          SourcePath("tests/walks/parts/restart.steps").string());
    const Walk first(steps), second(steps);
    EXPECT_EQ(first.File("printed"), "");
    ASSERT_TRUE(first.isPassed && second.isPassed);
    EXPECT_TRUE(first.File("fight.png") == second.File("fight.png"));
}

TEST(Walk, AFailureBeforeARestartIsReportedWithItsLine) {
    const Walk walk("tap Nothing\nrestart\nrun 1");
    EXPECT_FALSE(walk.isPassed);
    EXPECT_NE(walk.File("printed").find("walk.steps:2: tap Nothing: there is no Nothing"), std::string::npos);
}

}  // namespace
