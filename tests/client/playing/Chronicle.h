#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "base/time/DateTime.h"

// Records what the automatic player experiences, for tests to check and for people to read.
struct Chronicle {
    struct Fight {
        int stageId = 0;
        bool isFirstVisit = false;  // the stage wasn't cleared before
        bool isWon = false;
        double begin = 0, end = 0;              // in minutes since Begin
        float seconds = 0;                      // on the battle's own clock; 0 for a sweep
        float target = 0;                       // how long the player saw the target, in seconds
        float towerLeft = 1;                    // health left, from 0 to 1
        int heroes = 0;                         // number of heroes owned
        std::vector<std::string> windows = {};  // closed on the way from the result to the map
    };
    struct Note {
        std::string what;
        int stagesCleared = 0;  // in the first world, at that time
    };

    // What was earned and spent of one currency in a day.
    struct Account {
        int64_t fromBattles = 0, fromElsewhere = 0, spent = 0;
    };

    void Begin();            // call when the map first shows
    double Minutes() const;  // since Begin, including the time between sittings
    static int DayOf(double minutes) { return 1 + static_cast<int>(minutes / (24 * 60)); }

    void Add(std::vector<Note>& list, std::string what);
    void Add(const Fight& fight);
    void Tell(std::string_view text) const;  // prints the text with the time
    void LookAtMap();                        // prints which buttons are new and which are marked
    void Meet(std::string_view place, const std::vector<std::string>& things);  // prints the things that are new

    void CountPurse();  // also finds new heroes; call it often, or income hides expenses
    void PrintDay();    // prints the progress, what is owned, and today's income and expenses

    const Fight* FirstWin(int stageId) const;
    int Tries(int stageId) const;    // up to the first win
    int Detours(int stageId) const;  // fights in other stages between the first try and the first win

    std::vector<Fight> fights;
    std::vector<Note> openings;  // buttons on the map, and tabs in its windows
    std::vector<Note> purchases;
    std::vector<Note> prompts;  // message boxes, and windows that ask for a missing item
    std::map<std::string, int> tutorials;
    std::vector<std::string> closedWindows;
    int waitsForCandles = 0;
    bool isFighting = false;  // until the player is back on the map
    std::string isShortOf;    // what the next purchase lacks

private:
    DateTime _begin;
    std::map<int, int64_t> _purse;     // by currency, when last counted
    std::map<int, Account> _accounts;  // today's, by currency
    size_t _purchasesBefore = 0;
    std::set<int> _company;  // heroes already seen
    std::set<std::string> _met;
};
