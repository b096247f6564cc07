#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/owned/Character.h"

class Hand;
struct Chronicle;

// Spends what the automatic player has earned. It keeps to the first five heroes, and always saves for the step that
// gives the most for its gold. Starts and ends on the map.
class Spending {
public:
    Spending(Hand& hand, Chronicle& chronicle) : _hand(hand), _chronicle(chronicle) {}

    void SpendGems();     // ten cards at a time
    void SummonHeroes();  // with tickets and sketches
    void Grow();
    void SetParty();  // call it in a stage's window

    std::vector<int> LackingMaterials();  // materials for stars first

private:
    struct Wish {
        std::string name;
        OrderedMap<int, int64_t> price;
        int worth = 1;  // how many hero levels it is worth
        std::function<void()> buy;
        int heroId = 0;
    };

    void UseTickets();
    void Pull(int offer, const std::string& button);
    static std::vector<Shared<Character>> Cast();
    std::vector<Wish> Wishes();  // the best value for gold first
    void AddTowerWishes(std::vector<Wish>& wishes);
    void AddUpgradeWishes(std::vector<Wish>& wishes);
    void AddHeroWishes(std::vector<Wish>& wishes);
    void OpenHero(int designId);

    Hand& _hand;
    Chronicle& _chronicle;
    int _shownHero = 0;
};
