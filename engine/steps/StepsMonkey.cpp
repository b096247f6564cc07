#include "engine/steps/StepsMonkey.h"

#include "base/numbers/Random.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/Steps.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsWorld.h"

namespace {

constexpr int mostTaps = 10'000'000;
constexpr int longestWayBack = 500;  // taps
constexpr int backOneIn = 25, dragOneIn = 15;
// Mostly too fast for a person, so that it meets windows that open and answers under way.
constexpr int pauses[] = {1, 1, 2, 5, 15, 15, 30, 30, 60};

bool IsOutside() {
    return Scenes::ActiveName() == "Title" || Scenes::ActiveName() == "Login";
}

class Monkey {
public:
    Monkey(Steps& steps, std::vector<std::string> avoided) : _steps(steps), _avoided(std::move(avoided)) {}

    // From the title, by the same blind taps.
    void FindWayBack() {
        for (int taps = 0; Scenes::ActiveName() != "Main"; ++taps) {
            if (taps == longestWayBack) throw StepsFailure("there is no way back into the game");
            Act();
        }
    }

    void Act() {
        std::vector<SceneObject*> free;
        Steps::Wait([&] { return !(free = Free()).empty(); });
        const SceneObject& object = *free[_random.Next(int(free.size()))];
        const Vec2 from = StepsWorld::Middle(object);
        if (_random.Next(backOneIn) == 0 && StepsWorld::IsShown("PopupRoot/**/Close")) {
            PressBack();
        } else if (_random.Next(dragOneIn) == 0) {
            const int x = _random.Next(-300, 300), y = _random.Next(-500, 500);
            Do(fmt::format("drag {:.0f} {:.0f} {} {}", from.x, from.y, x, y));
        } else {
            Do(fmt::format("drag {0:.0f} {1:.0f} {0:.0f} {1:.0f} 0  # {2}", from.x, from.y, object.Path()));
        }
        Do(fmt::format("run {}", pauses[_random.Next(std::size(pauses))]));
    }

private:
    std::vector<SceneObject*> Free() const {
        auto free = StepsWorld::Tappable();
        std::erase_if(free, [&](SceneObject* object) {
            const std::string path = "/" + object->Path() + "/";
            return std::ranges::any_of(_avoided, [&](auto& name) { return path.find("/" + name + "/") != path.npos; });
        });
        return free;
    }

    // A window that cannot be left yet hands the key on, and the game asks whether it shall end. It shall not.
    void PressBack() {
        Do("back");
        Do("run 2");
        if (StepsWorld::IsShown("Background/Yes")) Do("back");
    }

    void Do(const std::string& step) {
        fmt::print("{}\n", step);
        std::fflush(stdout);
        _steps.Do(StepsLine(step));
    }

    Steps& _steps;
    std::vector<std::string> _avoided;
    // Begins with the game's numbers, so that a seed gives another monkey, but takes none of them.
    Random _random = Util::GetRandom();
};

}  // namespace

void PlayMonkey(Steps& steps, StepsLine& line) {
    int taps = line.Count("the number", mostTaps);
    const bool isOnward = line.Take("onward");
    std::vector<std::string> avoided;
    if (line.Take("not"))
        while (!line.IsAtEnd()) avoided.push_back(line.Word("the name"));
    for (Monkey monkey(steps, std::move(avoided)); taps > 0; --taps) {
        monkey.Act();
        if (!IsOutside()) continue;
        if (!isOnward) throw StepsFailure("the game is back at its title");
        monkey.FindWayBack();
    }
}
