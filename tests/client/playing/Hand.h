#pragma once

#include <functional>
#include <string>

#include "engine/objects/Geometry.h"
#include "engine/steps/Steps.h"

class SceneObject;
struct Chronicle;

// The automatic player's only way into the game: a finger that takes two seconds a press. Like a walk, it throws when
// something cannot be tapped and when a warning or an error is logged. Paths are those of engine/steps/Steps.h.
class Hand {
public:
    static constexpr float pressSeconds = 2;

    explicit Hand(Chronicle& chronicle);

    // In windows and on the map: waits for the game's answer, too.
    void Press(const std::string& path);
    bool PressIfShown(const std::string& path);
    // Drags the list or map that lies at that place until the thing, which may not be made yet, can be pressed.
    void Seek(const std::function<SceneObject*()>& find, Vec2 view);
    void SeekCard(int designId, Vec2 view);  // of a hero or an item, in the top window

    void PressInBattle(const std::string& path);  // nothing happens when it is covered
    void Wait(float seconds);
    void Do(const std::string& step) { _steps.Play(step); }

    // Reads and closes tutorials, boxes and windows until that window is the top one; without a name, all of them.
    void ReturnTo(std::string_view window = {});
    void Open(std::string_view window, const std::string& button);  // from the map, unless it is open already
    bool FollowTutorial();                                          // false when none shows

    static std::string TopWindow();
    [[noreturn]] void GiveUp(std::string_view reason);

private:
    void Tap(Vec2 place);
    void AwaitAnswer();
    bool PressBelow(const SceneObject& object, std::string_view name = {});
    void AnswerBox();
    void CloseWindow();

    Chronicle& _chronicle;
    Steps _steps;
};
