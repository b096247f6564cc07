#pragma once

#include <functional>
#include <string>

#include "engine/objects/Geometry.h"
#include "engine/steps/Steps.h"

class SceneObject;
struct Chronicle;

// The automatic player's only access to the game: a finger that takes two seconds per press. Like a walk, it throws if
// something can't be tapped or if a warning or error is logged. engine/steps/Steps.h describes the paths.
class Hand {
public:
    static constexpr float pressSeconds = 2;

    explicit Hand(Chronicle& chronicle);

    // For windows and the map. Also waits for the game's response.
    void Press(const std::string& path);
    bool PressIfShown(const std::string& path);
    // Drags the list or map at `view` until the object can be pressed. A list may create the object only when it comes
    // into view.
    void Seek(const std::function<SceneObject*()>& find, Vec2 view);
    void SeekCard(int designId, Vec2 view);  // the card of a hero or an item, in the top window

    void PressInBattle(const std::string& path);  // does nothing if the button is covered
    void Wait(float seconds);
    void Do(const std::string& step) { _steps.Play(step); }

    // Reads and closes tutorials, message boxes and windows until `window` is on top. Without a name, closes all of
    // them.
    void ReturnTo(std::string_view window = {});
    // Presses the button on the map, unless the window is already open.
    void Open(std::string_view window, const std::string& button);
    bool FollowTutorial();  // false if there is no tutorial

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
