#pragma once

#include <functional>
#include <set>

#include "Chronicle.h"
#include "Claims.h"
#include "Hand.h"
#include "Journey.h"
#include "Spending.h"

// Plays the running game for one sitting, by taps alone, and neither pays real money nor watches an advertisement. He
// goes along the ordinary worlds; after a defeat he earns something elsewhere and tries again. He decides by the
// client's state, as far as a person could read it off the screen.
class AutoPlayer {
public:
    static constexpr int lastStage = 310;

    explicit AutoPlayer(Chronicle& chronicle, Tactic tactic = {});

    void PlayUntil(const std::function<bool()>& isDone);  // or until his candles are gone
    void LookIntoNewWorlds() { _isCurious = true; }       // before he goes on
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
    int _defeats = 0;        // in a row, on the road
    int _detoursLeft = 0;    // before he tries the road again
    std::set<int> _tooHard;  // stages beside the road that he has lost
};
