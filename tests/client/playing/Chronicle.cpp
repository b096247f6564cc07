#include "Chronicle.h"

#include "base/time/Clock.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/StageManager.h"
#include "tables/characters/DesignTeamLevel.h"

namespace {

constexpr int gold = 1, candles = 31;

std::string Standing() {
    auto& global = Global::Instance();
    std::vector<int> levels;
    for (auto& hero : PartyManager::Instance().GetCurrentPartyBattleCharacter()) levels.push_back(hero->_level);
    return fmt::format("team {}, tower {}, heroes {}, {} gold, {} candles", global._User.GetTeamLevel()->_teamLevel,
                       global._towerManager._tower._level, fmt::join(levels, " "), global._inventory.GetCount(gold),
                       global._inventory.GetCount(candles));
}

}  // namespace

void Chronicle::Begin() {
    _begin = Clock::UtcNow();
}

double Chronicle::Minutes() const {
    return (Clock::UtcNow() - _begin).TotalMinutes();
}

void Chronicle::Add(std::vector<Note>& list, std::string what) {
    if (&list == &prompts) Tell("is asked: " + what);
    list.push_back({std::move(what), StageManager::Instance().IsClearCount(1)});
}

void Chronicle::Add(const Fight& fight) {
    fights.push_back(fight);
    const std::string outcome = fight.seconds == 0
                                    ? "swept"
                                    : fmt::format("{} in {:.0f} s, tower at {:.0f} %", fight.isWon ? "won" : "LOST",
                                                  fight.seconds, 100 * fight.towerLeft);
    Tell(fmt::format("stage {} {}, then [{}]; {}", fight.stageId, outcome, fmt::join(fight.windows, ", "), Standing()));
}

void Chronicle::Tell(std::string_view text) const {
    const int minutes = static_cast<int>(Minutes());
    fmt::print("day {} {:2}:{:02}  {}\n", DayOf(minutes), minutes / 60 % 24, minutes % 60, text);
    std::fflush(stdout);
}

const Chronicle::Fight* Chronicle::FirstWin(int stageId) const {
    auto found = std::ranges::find_if(fights, [=](auto& fight) { return fight.stageId == stageId && fight.isWon; });
    return found == fights.end() ? nullptr : &*found;
}

int Chronicle::Tries(int stageId) const {
    return static_cast<int>(
        std::ranges::count_if(fights, [=](auto& fight) { return fight.stageId == stageId && fight.isFirstVisit; }));
}

int Chronicle::Detours(int stageId) const {
    int detours = 0;
    for (auto fight = std::ranges::find(fights, stageId, &Fight::stageId); fight != fights.end(); ++fight) {
        if (fight->stageId != stageId) ++detours;
        if (fight->stageId == stageId && fight->isWon) break;
    }
    return detours;
}
