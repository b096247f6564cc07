#pragma once

#include <functional>
#include <set>

#include "Chronicle.h"
#include "Claims.h"
#include "Hand.h"
#include "Journey.h"
#include "Spending.h"

// An automatic player. It plays the running game for one sitting, by taps alone, without paying real money or watching
// advertisements. It follows the ordinary worlds; after a defeat it earns something elsewhere before it tries again. It
// decides by the client's state, but only by what a person could see on the screen.
class AutoPlayer {
public:
    static constexpr int lastStage = 310;

    explicit AutoPlayer(Chronicle& chronicle, Tactic tactic = {});

    void PlayUntil(const std::function<bool()>& isDone);  // or until the candles run out
    void LookIntoNewWorlds() { _isCurious = true; }       // before going on along the ordinary worlds
    void SpendGems() { _spendsGems = true; }              // on cards

private:
    using StageRow = Row<DesignStageData>;

    StageRow ChooseStage();
    StageRow FirstUncleared(const std::function<bool(const DesignStageData&)>& isWanted) const;
    StageRow BestReplay();
    void Remember(const DesignStageData& stage, bool isWon);

    Chronicle& _chronicle;
    Hand _hand;
    Claims _claims;
    Spending _spending;
    Journey _journey;

    bool _isCurious = false, _spendsGems = false;
    int _defeats = 0;        // in a row, in the ordinary worlds
    int _detoursLeft = 0;    // other stages to play before the next try
    std::set<int> _tooHard;  // detours that were lost, not to be tried again
};
