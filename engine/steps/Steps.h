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

// Plays the game by a text of steps, one a line, as a person in front of it would. A step fails when it cannot be done,
// and when a warning or an error is logged meanwhile. The game adds steps of its own: client/program/GameSteps.h.
//
//   wait scene Login          every wait takes up to 30 seconds of the game, or as many as stand at its end
//   wait popup BattleEnd 300
//   wait Option/Close
//   wait no Wait
//   wait text Gold "500"      or: has "50"
//   note number Gold          the first that it reads, also for the next start of the game
//   wait number Gold -50      until it has changed by that since, and notes it anew; also +0, -5 +20, more, less
//   wait music Sound/BGM/World_BGM.ogg      until that plays
//   wait sound Sound/SE/SE_Hit.ogg          until that effect has been played, since the last wait for it
//   run 60                    frames
//   run 90 seconds
//
//   tap Policy/Agree          once it stands still, also further down its list; fails when something lies above it
//   tap text "Maren"
//   tap if Tutorial/Next      only if it is there
//   keep tapping Slot#1 Slot#2 until BattleEnd 300      each of them that is free, twice a second
//   hold Skill 1.5            seconds
//   drag 0 -200 0 300 0.5     from place to place, within half a second
//   drag Card#1 to Slot#2
//   scroll to List/Card#40    drags its list until it can be tapped, for a picture
//   scroll List to text "Pim" for a list that makes its rows as they come into view
//   pinch 2                   two fingers end twice as far from each other as they began
//   type Name Maren
//   write Maren               into the field that is selected
//   enter
//   back                      the phone's key
//   monkey 2000 not Quit      taps what is free, but not these, and at times the back key; prints its steps
//
//   expect Option/Close
//   expect no Wait
//   expect text Title "Shop"
//   expect text Msg has "gold"
//   expect off Upgrade        a disabled button; "expect on" is the opposite
//   expect tidy               every text can be read; see StepsTidy.h
//   allow error "is missing"  the next such warning or error is expected; "allow errors": any number of them
//
//   picture shop              saves shop.png, and expects it to be tidy
//   look                      draws the screen and saves nothing
//   tree                      prints what is shown, with places, sizes and texts; * marks what can be tapped
//   tree Shop                 only what is below that
//   size 1080 1920            of the screen, in pixels
//   include parts/new-player.steps      from the folder of this file; with a number behind it, so many times
//
// Rows and wordings change, so steps name them: <text 45101>, <shop 301 price>; the game says what can stand there.
// <noted Gold> is a number that was noted. A * in a text that is expected stands for anything.
//
// Objects are named by the end of their path, in as many names as it takes to tell them apart: Card#3 is the third of
// that name that is shown, and in Shop/**/Close any names lie between. Places are in design units from the middle of
// the screen, y up.
class Steps {
public:
    using Step = std::function<void(Steps& steps, StepsLine& line)>;

    // The step that begins with these words reads the rest from the line. Of several that fit the longest is meant.
    static void Add(std::string words, Step step);

    explicit Steps(std::filesystem::path pictures) : _pictures(std::move(pictures)) {}

    // Each throws a StepsFailure that names the line, the reason and a picture of that moment.
    void Play(std::span<const StepsScript::Line> lines);
    void PlayFile(const std::filesystem::path& file) { Play(StepsScript::Read(file)); }
    void Play(const std::string& text) { Play(StepsScript::Parse(text, "steps")); }

    // For steps.
    void Do(StepsLine line);
    std::filesystem::path SavePicture(const std::string& name) const;  // returns the file
    void AllowError(std::string part, bool isOnce) { _allowed.push_back({std::move(part), isOnce}); }
    int64_t& Tally(const std::string& name) { return _tally[name]; }  // what one step leaves for the next; 0 at first
    static void Wait(const std::function<bool()>& isThere, float seconds = longestWait);

    static constexpr float longestWait = 30;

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
