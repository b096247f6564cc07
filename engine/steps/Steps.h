#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "base/LogWatch.h"
#include "engine/steps/StepsScript.h"

class StepsLine;

// Plays the game from a script with one step per line, as a person would. A step fails if it can't be done, or if a
// warning or an error is logged meanwhile. The game adds steps of its own: client/program/GameSteps.h.
//
//   wait scene Login          every wait lasts up to 30 seconds of game time,
//   wait popup BattleEnd 300  or, except for "wait number", up to the number of seconds at its end
//   wait Option/Close
//   wait no Wait              until no object named Wait is shown
//   wait text Gold "500"      or: has "50"
//   note number Gold          remembers the first number that Gold shows, even after a restart of the game
//   wait number Gold -50      until it has changed by -50 since then, and notes it again; also +0, -5 +20, more, less
//   wait music Sound/BGM/World_BGM.ogg      until this music plays
//   wait sound Sound/SE/SE_Hit.ogg          until this effect has been played since the last wait for it
//   run 60                    frames
//   run 90 seconds
//
//   tap Policy/Agree          waits until it stands still, and scrolls its list to it; fails if something covers it
//   tap text "Maren"
//   tap if Tutorial/Next      only if it is shown
//   keep tapping Slot#1 Slot#2 until BattleEnd 300      taps each one that is free, twice a second
//   hold Skill 1.5            seconds
//   drag 0 -200 0 300 0.5     from one point to another, within half a second
//   drag Card#1 to Slot#2
//   scroll to List/Card#40    drags the list until the card can be tapped, so that a picture shows it
//   scroll List to text "Pim" for a list that creates its rows as they come into view
//   pinch 2                   moves two fingers apart, to twice their distance
//   type Name Maren
//   write Maren               into the selected field
//   enter
//   back                      the phone's back key
//   monkey 2000 not Quit      taps at random, but never on Quit, and prints its steps; see StepsMonkey.h
//
//   expect Option/Close
//   expect no Wait
//   expect text Title "Shop"
//   expect text Msg has "gold"
//   expect off Upgrade        a disabled button; "expect on" is the opposite
//   expect tidy               every text can be read; see StepsTidy.h
//   allow error "is missing"  expects one warning or error with this text; "allow errors" allows any number of them
//
//   picture shop              saves shop.png, and expects it to be tidy
//   look                      draws the screen without saving it
//   tree                      prints the shown objects with positions, sizes and texts; * marks what can be tapped
//   tree Shop                 prints only Shop and everything below it
//   size 1080 1920            sets the size of the screen, in pixels
//   include parts/new-player.steps      path relative to this file; a number after it repeats the file
//
// Table rows and texts change, so steps refer to them by name: <text 45101>, <shop 301 price>. The game defines which
// names there are. <noted Gold> is a number noted before. A * in an expected text matches anything.
//
// Objects are named by the end of their path, with as many names as it takes to tell them apart. Card#3 is the third
// shown object named Card. In Shop/**/Close, the ** stands for any names in between. Positions are in design units from
// the centre of the screen, y up.
class Steps {
public:
    using Step = std::function<void(Steps& steps, StepsLine& line)>;

    // Adds a step that begins with `words` and reads the rest of the line itself. If several steps fit a line, the
    // longest one is used.
    static void Add(std::string words, Step step);

    explicit Steps(std::filesystem::path pictures) : _pictures(std::move(pictures)) {}

    // If a step fails, Play and PlayFile throw a StepsFailure with the line, the reason and the path of a picture of
    // that moment.
    void Play(std::span<const StepsScript::Line> lines);
    void PlayFile(const std::filesystem::path& file) { Play(StepsScript::Read(file)); }
    void Play(const std::string& text) { Play(StepsScript::Parse(text, "steps")); }

    // For the functions that carry out the steps.
    void Do(StepsLine line);
    std::filesystem::path SavePicture(const std::string& name) const;  // returns the path of the picture
    void AllowError(std::string part, bool isOnce) { _allowed.push_back({std::move(part), isOnce}); }
    int64_t& Tally(const std::string& name) { return _tally[name]; }  // a counter that steps share; starts at 0
    static void Wait(const std::function<bool()>& isThere, float seconds = maxWait);

    static constexpr float maxWait = 30;

private:
    struct Allowed {
        std::string part;
        bool isOnce;
    };

    void CheckLog();

    std::filesystem::path _pictures;
    LogWatch _log;
    std::vector<Allowed> _allowed;
    std::map<std::string, int64_t> _tally;
};
