// Fights any stage with any party, undrawn: who wins, when, and with what is left.

#include <fmt/ranges.h>

#include <iostream>
#include <map>
#include <sstream>

#include "base/numbers/Random.h"
#include "client/battle/controls/BattleSummon.h"
#include "client/battle/field/BattleEnemySummon.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/playing/Tactic.h"
#include "support/client/BattleFixture.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignUpgrade.h"

namespace {

constexpr std::string_view help = R"(stage=11-25,201   those stages
party=101,102,106 heroes; party=6 draws as many at random for each fight
level=9           of every hero; grade=1 his stars, by themselves as the level needs them
tower=3           its level; skill=1 its skill, 0 for none; skillLevel=1
upgrades=2        the level of all of them
habit=AsTaught    or several, or "all"; they are listed in tests/client/playing/Tactic.cpp
fights=20         of each stage and habit; seed=1 of the first one
patience=420      seconds, after which he gives up
enemyPlusLevel=30 and enemyTowerPlusHp=0 try another value than the row's; "row" goes back to it
each=1            prints a line for every fight
)";

using Words = std::map<std::string, std::string>;

std::vector<int> Numbers(const std::string& text) {
    std::vector<int> numbers;
    std::istringstream parts(text);
    for (std::string part; std::getline(parts, part, ',');) {
        const size_t dash = part.find('-', 1);
        const int first = std::stoi(part), last = dash == part.npos ? first : std::stoi(part.substr(dash + 1));
        for (int number = first; number <= last; ++number) numbers.push_back(number);
    }
    return numbers;
}

struct Fight {
    bool isWon = false;
    float seconds = 0, towerLeft = 0;
    std::vector<int> party = {};
};

class Laboratory : public BattleFixture {
public:
    void Run(const Words& words) {
        for (auto& [word, value] : words) {
            if (!_words.contains(word)) throw std::runtime_error(fmt::format("There is no word \"{}\".", word));
            _words[word] = value;
        }
        for (int stageId : Numbers(_words["stage"])) {
            if (!TableManager::Get<DesignStage>().GetData(stageId)) continue;
            for (auto& [name, tactic] : Tactic::Habits())
                if (_words["habit"] == "all" ||
                    ("," + _words["habit"] + ",").find("," + name + ",") != std::string::npos)
                    Report(stageId, name, tactic);
        }
    }

private:
    void TestBody() override {}

    int Number(const char* word) { return std::stoi(_words.at(word)); }

    void Report(int stageId, const std::string& habit, const Tactic& tactic) {
        TryRow(stageId);
        const int count = Number("fights"), seed = Number("seed");
        int wins = 0;
        float seconds = 0, towerLeft = 0;
        for (int i = 0; i < count; ++i) {
            const Fight result = Play(stageId, tactic, static_cast<uint64_t>(seed + i));
            if (Number("each"))
                fmt::print("{} {} {} {:.0f} {:.2f} {}\n", stageId, habit, result.isWon ? "won" : "lost", result.seconds,
                           result.towerLeft, fmt::join(result.party, ","));
            if (!result.isWon) continue;
            ++wins;
            seconds += result.seconds;
            towerLeft += result.towerLeft;
        }
        if (!Number("each"))
            fmt::print("stage {:4} {:16} won {:3.0f} %  in {:3.0f} s  with {:3.0f} % of the tower\n", stageId, habit,
                       100.0 * wins / count, wins ? seconds / wins : 0, wins ? 100 * towerLeft / wins : 0);
        std::fflush(stdout);
    }

    void TryRow(int stageId) {
        auto& row = Edit<DesignStage>(stageId);
        const auto& [plusLevel, plusHp] =
            _shipped.try_emplace(stageId, row._enemyPlusLevel, row._enemyTowerPlusHp).first->second;
        auto value = [&](const char* word, auto shipped) {
            return _words[word] == "row" ? shipped : static_cast<decltype(shipped)>(std::stoll(_words[word]));
        };
        row._enemyPlusLevel = value("enemyPlusLevel", plusLevel);
        row._enemyTowerPlusHp = value("enemyTowerPlusHp", plusHp);
    }

    Fight Play(int stageId, Tactic tactic, uint64_t seed) {
        Enter("Main");
        Util::SetRandomSeed(seed);
        const auto party = DrawParty();
        const int level = Number("level");
        SetParty(party, level, std::max(Number("grade"), (level + 9) / 10));
        SetTower(Number("tower"), Number("skill"), Number("skillLevel"));
        SetUpgrades(Number("upgrades"));

        Begin(stageId, {}, seed);
        const auto patience = static_cast<float>(Number("patience"));
        constexpr float aPress = 2, aGlance = 0.25f;
        while (!fight->_isBattleEnd && fight->_enemySummon->GetTime() < patience)
            RunToEnd(Press(tactic.NextPress(*fight)) ? aPress : aGlance);
        const BattleObjectTower& tower = *fight->_userTower;
        return {fight->_result == BattleData::Result::Win, fight->_enemySummon->GetTime(),
                static_cast<float>(tower._hp) / static_cast<float>(tower._hpMax), party};
    }

    std::vector<int> DrawParty() {
        auto party = Numbers(_words["party"]);
        if (party.size() > 1 || party[0] > 100) return party;
        std::vector<int> heroes;
        for (auto hero : TableManager::Get<DesignCharacter>()._data)
            if (hero->_summonPrice > 0 && !hero->_rewardItemType.empty()) heroes.push_back(hero->_id);
        ShuffleData::Shuffle(heroes);
        heroes.resize(static_cast<size_t>(party[0]));
        return heroes;
    }

    void SetUpgrades(int level) {
        auto& global = Global::Instance();
        global._upgrades = {};
        if (level > 0)
            for (auto row : TableManager::Get<DesignUpgrade>()._data)
                global._upgrades[row->_id] = {._designId = row->_id, ._level = level};
        global.UpdateUpgradeContentsFunction();
    }

    bool Press(const std::string& button) {
        if (button.empty()) return false;
        if (button == "StoneLevelUp")
            fight->StoneLevelUp();
        else if (button.starts_with("TowerSkill"))
            fight->_userTower->UseSkill(true);
        else
            fight->GetSummonList().at(button.at(button.find('/') + 1) - '1')->Summon(false);
        return true;
    }

    Words _words{{"stage", "1-25"},
                 {"party", "101,102,103"},
                 {"level", "1"},
                 {"grade", "1"},
                 {"tower", "1"},
                 {"skill", "1"},
                 {"skillLevel", "1"},
                 {"upgrades", "0"},
                 {"habit", "AsTaught"},
                 {"fights", "20"},
                 {"seed", "1"},
                 {"patience", "420"},
                 {"enemyPlusLevel", "row"},
                 {"enemyTowerPlusHp", "row"},
                 {"each", "0"}};
    std::map<int, std::pair<int, int64_t>> _shipped;
};

Words Read(std::istream& line) {
    Words words;
    for (std::string word; line >> word;) {
        const size_t equals = word.find('=');
        words[word.substr(0, equals)] = equals == word.npos ? "" : word.substr(equals + 1);
    }
    return words;
}

}  // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    std::string typed;
    for (int i = 1; i < count; ++i) typed += std::string(arguments[i]) + " ";
    if (typed == "help ") return fmt::print("{}", help), 0;

    Laboratory laboratory;
    std::istringstream only(typed);
    std::istream& input = typed.empty() ? std::cin : only;
    for (std::string line; std::getline(input, line);) {
        std::istringstream words(line);
        laboratory.Run(Read(words));
        fmt::print("\n");
        std::fflush(stdout);
    }
}
