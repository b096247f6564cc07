#include "engine/steps/StepsMonkey.h"

#include "base/numbers/Random.h"
#include "engine/controls/UIInput.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/Steps.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsWorld.h"

namespace {

constexpr int maxTaps = 10'000'000;
constexpr int maxTapsBack = 500;
constexpr int backOneIn = 25, dragOneIn = 15, holdOneIn = 40, restOneIn = 60, lookOneIn = 200;
// In frames. Mostly too fast for a person, so that taps meet windows that are still opening and requests under way.
constexpr int pauses[] = {1, 1, 2, 5, 15, 15, 30, 30, 60};
constexpr int rest = 900;  // in frames; lets a battle go on for a while
constexpr const char* texts[] = {
    "Wren", "", "7", "-1", "{0} [b]'; --", "등불지기", "Far too long to be anybody's name"};

bool IsOutside() {
    return Scenes::ActiveName() == "Title" || Scenes::ActiveName() == "Login";
}

// Returns the last three names of the object's path, without digits. All rows of a list are thus of one kind, and so is
// a bar that appears in many windows.
std::string KindOf(const SceneObject& object) {
    std::string kind;
    const SceneObject* part = &object;
    for (int names = 0; part && names < 3; ++names, part = part->Parent()) kind += part->Name() + "/";
    std::erase_if(kind, [](char letter) { return letter >= '0' && letter <= '9'; });
    return kind;
}

class Monkey {
public:
    Monkey(Steps& steps, std::vector<std::string> avoided) : _steps(steps), _avoided(std::move(avoided)) {}

    // Gets from the title back into the game, by the same random taps.
    void FindWayBack() {
        for (int taps = 0; Scenes::ActiveName() != "Main"; ++taps) {
            if (taps == maxTapsBack) throw StepsFailure("there is no way back into the game");
            Act();
        }
    }

    void Act() {
        std::vector<SceneObject*> free;
        Steps::Wait([&] { return !(free = Free()).empty(); });
        if (OneIn(backOneIn) && StepsWorld::IsShown("PopupRoot/**/Close"))
            PressBack();
        else
            Touch(Choose(free));
        Do(fmt::format("run {}", OneIn(restOneIn) ? rest : Any(pauses)));
        if (OneIn(lookOneIn)) Do("look");
    }

private:
    bool OneIn(int count) { return _random.Next(count) == 0; }
    template <class T, size_t count>
    T Any(const T (&choices)[count]) {
        return choices[_random.Next(int(count))];
    }

    // Chooses at random, but prefers kinds with a low tally. A kind's tally grows faster if it keeps leading to places
    // where the monkey has often been, so the monkey also finds the remote corners.
    const SceneObject& Choose(const std::vector<SceneObject*>& free) {
        _steps.Tally(_lastKind) += ++_steps.Tally("at " + KindOf(*free.back()));
        std::vector<int64_t> lots;
        for (auto* object : free) lots.push_back((_steps.Tally(KindOf(*object)) + 1) * _random.Next(1, 1000));
        const SceneObject& chosen = *free[std::ranges::min_element(lots) - lots.begin()];
        _lastKind = KindOf(chosen);
        return chosen;
    }

    void Touch(const SceneObject& object) {
        const Vec2 from = StepsWorld::Middle(object);
        if (OneIn(dragOneIn)) {
            const int x = _random.Next(-300, 300), y = _random.Next(-500, 500);
            return Do(fmt::format("drag {:.0f} {:.0f} {} {}", from.x, from.y, x, y));
        }
        const int seconds = OneIn(holdOneIn) ? 1 : 0;
        Do(fmt::format("drag {0:.0f} {1:.0f} {0:.0f} {1:.0f} {2}  # {3}", from.x, from.y, seconds, object.Path()));
        if (UIInput::Selected()) Do("write " + StepsLine::Quoted(Any(texts)));
    }

    std::vector<SceneObject*> Free() const {
        auto free = StepsWorld::Tappable();
        std::erase_if(free, [&](SceneObject* object) {
            const std::string path = "/" + object->Path() + "/";
            return std::ranges::any_of(_avoided, [&](auto& name) { return path.find("/" + name + "/") != path.npos; });
        });
        return free;
    }

    // While a window can't be left yet, the back key may make the game ask whether to quit. Pressing it again declines.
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
    std::string _lastKind;
    // A copy of the game's random number generator: another seed gives another monkey, but the game's own sequence
    // isn't disturbed.
    Random _random = Util::GetRandom();
};

}  // namespace

void PlayMonkey(Steps& steps, StepsLine& line) {
    int taps = line.Count("the number", maxTaps);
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
