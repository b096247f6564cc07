#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/owned/Character.h"

class Hand;
struct Chronicle;

// What the automatic player does with what he has earned. He keeps to the first five heroes that he gets, and always
// saves for the step that gives most for its gold. It begins and ends on the map.
class Spending {
public:
    Spending(Hand& hand, Chronicle& chronicle) : _hand(hand), _chronicle(chronicle) {}

    void SpendGems();     // on ten cards at a time
    void SummonHeroes();  // from tickets and sketches
    void Grow();
    void SetParty();  // in a stage's window

    std::vector<int> LackingMaterials();  // those for stars first

private:
    struct Wish {
        std::string name;
        OrderedMap<int, int64_t> price;
        int worth = 1;  // in levels of one hero
        std::function<void()> buy;
        int heroId = 0;
    };

    void UseTickets();
    void Pull(int offer, const std::string& button);
    static std::vector<Shared<Character>> Cast();
    std::vector<Wish> Wishes();  // the best bargain first
    void AddTowerWishes(std::vector<Wish>& wishes);
    void AddUpgradeWishes(std::vector<Wish>& wishes);
    void AddHeroWishes(std::vector<Wish>& wishes);
    void OpenHero(int designId);

    Hand& _hand;
    Chronicle& _chronicle;
    int _shownHero = 0;
};
