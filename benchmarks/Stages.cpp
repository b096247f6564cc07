#include <fmt/format.h>

#include <cmath>

#include "Bench.h"
#include "Game.h"
#include "client/frame/scrolling/MapCamera.h"
#include "client/stages/maps/MakeStage.h"
#include "engine/Engine.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"

namespace {

constexpr int frames = 180;

void Build() {
    for (int worldId : {1, 2, 11, 12, 14, 17})
        Bench::Compare(
            fmt::format("map of world {} built", worldId),
            [=] {
                MakeStage::Build(worldId, Scenes::Current())->Object().Destroy();
                Engine::Frame(0);
            },
            100);
}

// Runs once only, while all strips of land and all zoom levels still have to be rasterised.
void DragAndPinch() {
    SceneObject& map = MakeStage::Build(1, Scenes::Current())->Object();
    Bench::LongestFrame(frames);  // until it rests at the first stage
    auto drag = [&](int) { map.GetBelow<UIScrollView>()->MoveRelative({0, -14}); };
    Bench::Report("map dragged from end to end, longest frame", Bench::LongestFrame(frames, drag), 33);
    auto pinch = [&](int frame) {
        map.GetBelow<MapCamera>()->SetFieldOfView(15 + 30 * std::abs(2.0f * float(frame + 1) / frames - 1));
    };
    Bench::Report("map pinched in and out, longest frame", Bench::LongestFrame(frames, pinch), 33);
}

const Bench::Topic topic("maps", [] {
    Bench::LoadShippedGame();
    Build();
    DragAndPinch();
});

}  // namespace
