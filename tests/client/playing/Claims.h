#pragma once

#include <map>
#include <string>

class Hand;
struct Chronicle;

// Collects everything that is marked on the main screen for the automatic player. Starts and ends on the map.
class Claims {
public:
    Claims(Hand& hand, Chronicle& chronicle) : _hand(hand), _chronicle(chronicle) {}

    void TakeAll();

private:
    using Errand = bool (Claims::*)();  // returns whether there was anything to collect
    using Buttons = std::initializer_list<std::string_view>;

    void Visit(const std::string& button, Errand errand);
    bool Take(Buttons buttons);
    bool TakeFromTabs(const std::string& tabs, Buttons buttons);

    bool TakeAchievements() { return TakeFromTabs("Achievement/**/Tab", {"AllGet/On"}); }
    bool TakeEvents() {
        return TakeFromTabs("TabList/Grid", {"AllGet/On", "Position_Banner/**/Active", "Button_Move", "ButtonMove"});
    }
    bool TakePasses() { return TakeFromTabs("TabScrollView/Grid", {"Normal/Active"}); }
    bool TakeBook() { return Take({"BookCharacter/AllGet"}); }
    bool TakeCollections() { return Take({"GetBtn/On"}); }
    bool TakeMail() { return Take({"AllGet/On"}); }
    void TakeIdleGold();

    Hand& _hand;
    Chronicle& _chronicle;
    std::map<std::string, double> _ignoredUntil;  // in minutes, for marks behind which there was nothing
};
