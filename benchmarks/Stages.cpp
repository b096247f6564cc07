#include <fmt/format.h>

#include <cmath>

#include "Bench.h"
#include "ShippedGame.h"
#include "client/frame/scrolling/MapCamera.h"
#include "client/stages/maps/MakeStage.h"
#include "engine/Engine.h"
#include "engine/controls/UIScrollView.h"
#include "engine/drawing/Canvas.h"
#include "engine/drawing/Picture.h"
#include "engine/widgets/DrawList.h"

namespace {

constexpr int Frames = 180;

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

// Of the first time, when each strip of land and each size is still to be rasterised.
void DragAndPinch() {
    SceneObject& map = MakeStage::Build(1, Scenes::Current())->Object();
    Canvas canvas(720, 1280);
    Picture::RasteriseInBackground(true);
    auto longestFrame = [&](auto move) {
        double longest = 0;
        for (int frame = 1; frame <= Frames; ++frame) {
            longest = std::max(longest, Bench::Milliseconds([&] {
                                   move(float(frame) / Frames);
                                   Engine::Frame(1.0f / 60);
                                   canvas.Begin({});
                                   DrawList::Draw(canvas);
                                   canvas.End();
                               }));
        }
        return longest;
    };
    longestFrame([](float) {});  // it comes to rest at the first stage
    auto drag = [&](float) { map.GetBelow<UIScrollView>()->MoveRelative({0, -14}); };
    Bench::Report("map dragged from end to end, longest frame", longestFrame(drag), 33);
    auto pinch = [&](float t) { map.GetBelow<MapCamera>()->SetFieldOfView(15 + 30 * std::abs(2 * t - 1)); };
    Bench::Report("map pinched in and out, longest frame", longestFrame(pinch), 33);
    Picture::RasteriseInBackground(false);
}

const Bench::Topic topic("maps", [] {
    const ShippedGame game;
    Build();
    DragAndPinch();
});

}  // namespace
