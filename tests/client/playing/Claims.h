#pragma once

#include <map>
#include <string>

class Hand;
struct Chronicle;

// The automatic player's round of all that is marked on the main screen. It begins and ends on the map.
class Claims {
public:
    Claims(Hand& hand, Chronicle& chronicle) : _hand(hand), _chronicle(chronicle) {}

    void TakeAll();

private:
    using Errand = bool (Claims::*)();  // tells whether there was anything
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
    std::map<std::string, double> _ignoredUntil;  // marks behind which he found nothing; minutes
};
