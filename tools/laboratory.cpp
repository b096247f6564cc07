// Simulates fights of any party in any stage, without drawing. Prints how many were won, how long they took and what
// was left of the tower.

#include <fmt/ranges.h>

#include <iostream>
#include <map>
#include <optional>
#include <sstream>

#include "base/numbers/Random.h"
#include "client/battle/field/BattleEnemySummon.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/playing/Tactic.h"
#include "support/client/BattleFixture.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignUpgrade.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr std::string_view help = R"(stage=11-25,201   those stages
party=101,102,106 heroes; party=6 draws as many at random for each fight
level=9           of every hero, or level=9,9,4 of one after the other; grade=1 their stars, at least what the level needs
tower=3           its level; skill=1 its skill, 0 for none; skillLevel=1
upgrades=2        the level of all of them
habit=AsTaught    or several, or "all"; they are listed in tests/client/playing/Tactic.cpp, and "Auto" is the game's own
drum=1            the drum beats, as it does for a new player: the fight runs half as fast again
fights=20         of each stage and habit; seed=1 of the first one
patience=420      seconds, after which the player gives up
enemyPlusLevel=30 and enemyTowerPlusHp=0 try another value than the row's; "row" goes back to it
each=1            prints a line for every fight

Seconds are the player's. "Fell in" is the shortest time in which a tower went from full health to none, and "target" how
long the enemy that had to be beaten stayed alive after it appeared.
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
    float fall = 0;    // seconds in which the tower went from full health to none
    float target = 0;  // seconds from the target's entrance to the end
    std::vector<int> party = {};
};

constexpr int drum = 51, autoPlay = 52;
constexpr float aGlance = 0.25f;
const std::string byItself = "Auto";

class Laboratory : public BattleFixture {
public:
    void Run(const Words& words) {
        for (auto& [word, value] : words) {
            if (!_words.contains(word))
                throw std::runtime_error(fmt::format("unknown option \"{}\"; \"help\" lists all options", word));
            _words[word] = value;
        }
        for (int stageId : Numbers(_words["stage"])) {
            if (!TableManager::Get<DesignStage>().GetData(stageId)) continue;
            for (auto& [name, tactic] : Tactic::Habits())
                if (IsWanted(name)) Report(stageId, name, tactic);
            if (IsWanted(byItself)) Report(stageId, byItself, {});
        }
    }

private:
    void TestBody() override {}

    int Number(const char* word) { return std::stoi(_words.at(word)); }

    bool IsWanted(const std::string& habit) const {
        const std::string& wanted = _words.at("habit");
        return wanted == "all" || ("," + wanted + ",").find("," + habit + ",") != std::string::npos;
    }

    void Report(int stageId, const std::string& habit, const Tactic& tactic) {
        TryRow(stageId);
        const int count = Number("fights"), seed = Number("seed");
        std::vector<Fight> won;
        float shortestFall = 0;
        for (int i = 0; i < count; ++i) {
            const Fight result = Play(stageId, habit == byItself, tactic, static_cast<uint64_t>(seed + i));
            if (Number("each"))
                fmt::print("{} {} {} {:.0f} {:.2f} {:.0f} {:.0f} {}\n", stageId, habit, result.isWon ? "won" : "lost",
                           result.seconds, result.towerLeft, result.fall, result.target, fmt::join(result.party, ","));
            if (result.fall > 0 && (shortestFall == 0 || result.fall < shortestFall)) shortestFall = result.fall;
            if (result.isWon) won.push_back(result);
        }
        auto mean = [&](float Fight::* value) {
            float sum = 0;
            for (auto& fight : won) sum += fight.*value;
            return won.empty() ? 0 : sum / static_cast<float>(won.size());
        };
        if (!Number("each")) {
            fmt::print("stage {:4} {:16} won {:3.0f} %  in {:3.0f} s  with {:3.0f} % of the tower", stageId, habit,
                       100.0 * static_cast<double>(won.size()) / count, mean(&Fight::seconds),
                       100 * mean(&Fight::towerLeft));
            if (shortestFall > 0) fmt::print("  fell in {:2.0f} s", shortestFall);
            if (mean(&Fight::target) > 0) fmt::print("  target {:2.0f} s", mean(&Fight::target));
            fmt::print("\n");
        }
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

    Fight Play(int stageId, bool isAuto, Tactic tactic, uint64_t seed) {
        Enter("Main");
        Util::SetRandomSeed(seed);
        const auto party = DrawParty();
        SetParty(party);
        const auto levels = Numbers(_words["level"]);
        for (size_t i = 0; i < party.size(); ++i) {
            const int level = levels[std::min(i, levels.size() - 1)];
            GiveHero(party[i], level, std::max(Number("grade"), (level + 9) / 10));
        }
        SetTower(Number("tower"), Number("skill"), Number("skillLevel"));
        SetUpgrades(Number("upgrades"));

        std::vector<int> items;
        if (Number("drum")) items.push_back(drum);
        if (isAuto) items.push_back(autoPlay);
        Begin(stageId, items, seed);
        _pace = Number("drum") ? 1 + BattleHelp::fasterBy : 1;
        _whole = 0;
        _entrance.reset();
        const auto patience = static_cast<float>(Number("patience"));
        const auto [looksOn, press] = tactic.GetPace();
        if (!isAuto) Watch(looksOn);
        while (!fight->_isBattleEnd && Now() < patience)
            Watch(!isAuto && fight->_isPlay && Press(tactic.NextPress(*fight)) ? press : aGlance);

        const BattleObjectTower& tower = *fight->_userTower;
        return {.isWon = fight->_result == BattleData::Result::Win,
                .seconds = Now(),
                .towerLeft = static_cast<float>(tower._hp) / static_cast<float>(tower._hpMax),
                .fall = tower._hp > 0 ? 0 : Now() - _whole,
                .target = _entrance ? Now() - *_entrance : 0,
                .party = party};
    }

    // In seconds of the player's time. The fight's clock stops while a notice is shown.
    float Now() const { return fight->_enemySummon->GetTime() / _pace; }

    void Watch(float seconds) {
        for (float watched = 0; watched < seconds && !fight->_isBattleEnd; watched += aGlance) {
            RunToEnd(aGlance);
            if (fight->_userTower->_hp == fight->_userTower->_hpMax) _whole = Now();
            if (!_entrance && Tactic::HasTargetCome(*fight)) _entrance = Now();
        }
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
        if (!button.empty()) Tactic::Press(*fight, button);
        return !button.empty();
    }

    float _pace = 1;   // speed of the fight's clock
    float _whole = 0;  // when the player's tower last had full health
    std::optional<float> _entrance;
    Words _words{{"stage", "1-25"},
                 {"party", "101,102,103"},
                 {"level", "1"},
                 {"grade", "1"},
                 {"tower", "1"},
                 {"skill", "1"},
                 {"skillLevel", "1"},
                 {"upgrades", "0"},
                 {"habit", "AsTaught"},
                 {"drum", "1"},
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
