#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "base/time/DateTime.h"

// What the automatic player has met, for tests to judge and for people to read.
struct Chronicle {
    struct Fight {
        int stageId = 0;
        bool isFirstVisit = false;  // it was not cleared before
        bool isWon = false;
        double begin = 0, end = 0;              // minutes
        float seconds = 0;                      // on the battle's own clock; a sweep has none
        float target = 0;                       // how long he saw the one who had to be beaten
        float towerLeft = 1;                    // share of his tower's health
        int heroes = 0;                         // that he owned
        std::vector<std::string> windows = {};  // that he had to close between its result and the map
    };
    struct Note {
        std::string what;
        int stagesCleared = 0;  // of the first world, by then
    };

    // What went through his purse on one day.
    struct Account {
        int64_t fromBattles = 0, fromElsewhere = 0, spent = 0;
    };

    void Begin();            // at the first sight of the map
    double Minutes() const;  // since then, also those that he was away
    static int DayOf(double minutes) { return 1 + static_cast<int>(minutes / (24 * 60)); }

    void Add(std::vector<Note>& list, std::string what);
    void Add(const Fight& fight);
    void Tell(std::string_view text) const;  // prints it with the time
    void LookAtMap();                        // tells what it shows for the first time, and its marks
    void Meet(std::string_view place, const std::vector<std::string>& things);  // tells the new ones among them

    void CountPurse();  // and his heroes; often enough that no income hides an expense
    void PrintDay();    // how far he is, what he has, and what came and went today

    const Fight* FirstWin(int stageId) const;
    int Tries(int stageId) const;    // up to the first win
    int Detours(int stageId) const;  // other fights between the first try and the first win

    std::vector<Fight> fights;
    std::vector<Note> openings;  // buttons of the map, and tabs of its windows
    std::vector<Note> purchases;
    std::vector<Note> prompts;  // boxes, and windows that ask for a missing item
    std::map<std::string, int> tutorials;
    std::vector<std::string> closedWindows;
    int waitsForCandles = 0;
    bool isFighting = false;  // until he is back on the map
    std::string isShortOf;    // for what he wants most

private:
    DateTime _begin;
    std::map<int, int64_t> _purse;     // by currency, as it was counted last
    std::map<int, Account> _accounts;  // of the present day
    size_t _purchasesBefore = 0;
    std::set<int> _company;  // the heroes who have joined
    std::set<std::string> _met;
};
