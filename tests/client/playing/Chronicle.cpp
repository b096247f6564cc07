#include "Chronicle.h"

#include <cmath>

#include <fmt/ranges.h>

#include "base/time/Clock.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/StageManager.h"
#include "engine/controls/UIButton.h"
#include "tables/characters/DesignTeamLevel.h"

namespace {

constexpr int gold = 1, gems = 2, candles = 31;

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
    CountPurse();
    _accounts.clear();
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
    std::string outcome = fight.seconds == 0
                              ? "swept"
                              : fmt::format("{} in {:.0f} s, tower at {:.0f} %", fight.isWon ? "won" : "LOST",
                                            fight.seconds, 100 * fight.towerLeft);
    if (fight.target > 0) outcome += fmt::format(", target for {:.0f} s", fight.target);
    Tell(fmt::format("stage {} {}, then [{}]; {}", fight.stageId, outcome, fmt::join(fight.windows, ", "), Standing()));
}

void Chronicle::Tell(std::string_view text) const {
    const int minutes = static_cast<int>(Minutes());
    fmt::print("day {} {:2}:{:02}  {}\n", DayOf(minutes), minutes / 60 % 24, minutes % 60, text);
    std::fflush(stdout);
}

void Chronicle::LookAtMap() {
    std::vector<std::string> shown, marked;
    for (auto* button : GlobalMenu::Instance().Object().AllBelow<UIButton>(false)) {
        const SceneObject& object = button->Object();
        shown.push_back(object.Name());
        if (auto* mark = object.FindDeep("New"); mark && mark->IsActive()) marked.push_back(object.Name());
    }
    Meet("the map", shown);
    Tell(fmt::format("The map has {} buttons, marked: {}", shown.size(), fmt::join(marked, ", ")));
}

void Chronicle::Meet(std::string_view place, const std::vector<std::string>& things) {
    for (auto& thing : things) {
        if (!_met.insert(fmt::format("{} {}", place, thing)).second) continue;
        Add(openings, thing);
        Tell(fmt::format("finds {} on {}", thing, place));
    }
}

void Chronicle::CountPurse() {
    for (int currency : {gold, gems, candles}) {
        const int64_t count = Global::Instance()._inventory.GetCount(currency);
        const int64_t change = count - std::exchange(_purse[currency], count);
        Account& account = _accounts[currency];
        (change < 0 ? account.spent : isFighting ? account.fromBattles : account.fromElsewhere) += std::abs(change);
    }
    for (auto& hero : Global::Instance()._inventory._char.GetList())
        if (_company.insert(hero->_designId).second) Tell("is joined by " + hero->GetName());
}

void Chronicle::PrintDay() {
    auto& global = Global::Instance();
    std::vector<int> cleared;
    for (int world : {1, 2, 3}) cleared.push_back(StageManager::Instance().IsClearCount(world));
    std::map<int, int> stars;
    for (auto& hero : global._inventory._char.GetList()) ++stars[hero->_grade];
    std::map<std::string, int> bought;
    for (size_t i = std::exchange(_purchasesBefore, purchases.size()); i < purchases.size(); ++i)
        ++bought[purchases[i].what];

    std::string text = fmt::format("TODAY stages {}; heroes by stars {}; bought {}; short of {}",
                                   fmt::join(cleared, " "), stars, bought, isShortOf);
    for (auto [currency, name] : {std::pair(gold, "gold"), std::pair(gems, "gems"), std::pair(candles, "candles")}) {
        const Account account = std::exchange(_accounts[currency], {});
        text += fmt::format("; {} +{} by battles +{} else -{} = {}", name, account.fromBattles, account.fromElsewhere,
                            account.spent, _purse[currency]);
    }
    Tell(text);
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
