#include "client/battle/Battle.h"

#include <fmt/format.h>

#include <fstream>
#include <numeric>

#include "Bench.h"
#include "Game.h"
#include "base/numbers/Random.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/frame/scrolling/PinchZoom.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/Global.h"
#include "engine/Engine.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/UIPanel.h"

namespace {

constexpr int framesASecond = 60;
constexpr int untilSidesMeet = 10;  // in seconds

// A fight with `unitCount` units: twelve different heroes against all monsters except the boss. Each side gets at most
// one new unit per frame, also to replace the fallen. The towers never fall.
class Fight {
public:
    explicit Fight(int unitCount) : _unitCount(unitCount) {
        Util::SetRandomSeed(1);
        BattleInfo::Instance().Init();
        _root = Scenes::Current().Create("Root");
        _root->Add<UIPanel>();
        auto& battle = _root->Add<Battle>();
        battle.InitBattle();
        _data = battle.GetBattleData();
        _data->Play(true);
    }
    ~Fight() { _root->Destroy(); }

    void KeepUp() {
        Replace(true, 101, 12);
        Replace(false, 201, 9);
        for (auto tower : {_data->_userTower, _data->_enemyTower}) tower->_hp = tower->_hpMax = 1'000'000;
    }
    void Run(int seconds) {
        for (int frame = 0; frame < seconds * framesASecond; ++frame) KeepUp(), Engine::Frame(Bench::frameTime);
    }
    PinchZoom& Zoom() const { return *_root->GetBelow<PinchZoom>(); }

private:
    void Replace(bool isUser, int firstId, int kinds) {
        if (std::ssize(_data->Side(isUser)) - 1 < _unitCount / 2) {
            Character character;
            character._designId = firstId + _made[isUser]++ % kinds;
            character._level = isUser ? 1 : 20;  // makes the fight even
            _data->CreateHero(isUser, character);
        }
    }

    int _unitCount;
    int _made[2] = {};
    Ref<SceneObject> _root;
    Ref<BattleData> _data;
};

void Undrawn() {
    constexpr int fightSeconds = 60;
    for (int unitCount : {15, 30, 60, 120, 240}) {
        Fight fight(unitCount);
        fight.Run(untilSidesMeet);
        // For 60 units the limit is a thousand times real time. For other numbers it grows with the number of units.
        Bench::Compare(
            fmt::format("a minute of {} units, undrawn", unitCount), [&] { fight.Run(fightSeconds); },
            fightSeconds * unitCount / 60.0);
    }
}

double ResidentMegabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;)
        if (double kilobytes; word == "VmRSS:" && status >> kilobytes) return kilobytes / 1024;
    return 0;
}

void Drawn() {
    constexpr int frames = 2 * framesASecond;
    Fight fight(60);
    auto frame = [&] { fight.KeepUp(), Bench::DrawnFrame(); };
    Bench::DrawnFrame();  // the empty field, which in the game is first drawn behind the curtain
    Bench::Report("60 units come on and meet, nothing rasterised, longest frame",
                  Bench::LongestFrame(untilSidesMeet * framesASecond, [&](int) { fight.KeepUp(); }), 33);
    // Measures each frame, either while zooming all the way out and back in, or without zooming.
    auto times = [&](bool isZooming) {
        std::vector<double> milliseconds;
        for (int i = 1; i <= frames; ++i) {
            if (isZooming) fight.Zoom().SetScale(0.5f + 0.3f * std::abs(2.0f * static_cast<float>(i) / frames - 1));
            milliseconds.push_back(Bench::Milliseconds(frame));
        }
        return milliseconds;
    };
    for (bool isZooming : {false, true}) {
        const std::string name = isZooming ? "60 units drawn while zooming" : "60 units drawn";
        // Measured once only: a second zoom would find all rasters in the cache.
        const auto measured = times(isZooming);
        const double mean = std::accumulate(measured.begin(), measured.end(), 0.0) / frames;
        Bench::Report(name + ", mean frame", mean, 16);
        Bench::Report(name + ", longest frame", std::ranges::max(measured), 33);
    }
    Bench::Report("60 units drawn, memory", ResidentMegabytes(), 200, "MB");
}

void WithTower(void (*cases)()) {
    Bench::LoadShippedGame();
    auto& player = Global::Instance();
    player._towerManager._tower = {._type = 1, ._level = 1};
    ClientSave seen;
    seen._type = ClientSave::Tutorial + static_cast<int>(Tutorial::First_Battle_Attack);
    player._gameData.SetClientSave(seen);
    cases();
}

const Bench::Topic undrawn("battle", [] { WithTower(Undrawn); });
const Bench::Topic drawn("battle-drawn", [] { WithTower(Drawn); });

}  // namespace
