#pragma once

#include "Chronicle.h"
#include "Tactic.h"
#include "tables/stages/DesignStage.h"

class Hand;
class Spending;

// Takes the automatic player from the map of any world into a stage, through its battle, and back to a map.
class Journey {
public:
    Journey(Hand& hand, Chronicle& chronicle, Spending& spending, Tactic tactic)
        : _hand(hand), _chronicle(chronicle), _spending(spending), _tactic(tactic) {}

    static bool MayEnter(const DesignStageData& stage);  // with the current party, candles not considered
    static bool CanPay(const DesignStageData& stage);
    static bool MaySweep(const DesignStageData& stage);

    bool Play(const DesignStageData& stage);  // returns whether the stage was won

private:
    void OpenStage(const DesignStageData& stage);
    void EnterWorld(const DesignWorldData& world);
    void Sweep();
    void StartBattle();
    void Fight(Chronicle::Fight& record);
    void LeaveResult();

    Hand& _hand;
    Chronicle& _chronicle;
    Spending& _spending;
    Tactic _tactic;
};
