// Draws figures at several moments of each of their animations, one picture per figure.

#include <fmt/format.h>

#include <filesystem>

#include "engine/animation/SkeletonPose.h"
#include "engine/drawing/Canvas.h"
#include "engine/files/Files.h"

namespace {

constexpr int momentCount = 8;
constexpr float cellSize = 300, ground = 0.16f;  // ground: the part of a cell below the feet
constexpr Color dusk = Color::Hex(0x974b7c), boards = Color::Hex(0x6f3b7c), gap = Color::Hex(0x4f2f72);

// At rest, every figure faces left. Heroes are mirrored here, because they face right in a fight.
void DrawMoment(Canvas& canvas, const SkeletonPose& pose, bool isHero, Vec2 corner) {
    Rect cell{corner, corner + Vec2{cellSize - 4, cellSize - 4}};
    canvas.SetClip(&cell);
    canvas.DrawBox({}, cell, dusk);
    canvas.DrawBox({}, {cell.min, {cell.max.x, cell.min.y + cellSize * ground}}, boards);
    Affine feet{{isHero ? -1.0f : 1.0f, 0}, {0, 1}, corner + Vec2{cellSize / 2, cellSize * ground}};
    for (const auto& sheet : pose.Sheets()) sheet.Draw(canvas, feet, {});
}

void DrawSheet(const std::string& path, const std::string& skin, const std::string& picture) {
    auto data = SkeletonData::Get(path);
    // The art of heroes faces right, so their first bone mirrors it.
    bool isHero = !data->Bones().empty() && data->Bones()[0].scale.x < 0;
    SkeletonPose pose(data, skin);

    int rows = std::max(1, int(data->Animations().size()));
    Canvas canvas(int(cellSize) * momentCount, int(cellSize) * rows);
    canvas.SetView({{1, 0}, {0, -1}, {0, cellSize * rows}});
    canvas.Begin(gap);
    for (int row = 0; row < rows; row++) {
        for (int i = 0; i < momentCount; i++) {
            if (!data->Animations().empty()) {
                const auto& animation = *data->Animations()[row];
                // The end of a loop looks like its beginning, so it is left out.
                int steps = animation.isLoop ? momentCount : momentCount - 1;
                pose.Apply(animation, animation.duration * i / steps);
            }
            DrawMoment(canvas, pose, isHero, {cellSize * i + 2, cellSize * (rows - 1 - row) + 2});
        }
    }
    canvas.SavePicture(picture);
    canvas.End();
}

}  // namespace

int main(int count, char** arguments) {
    Files::AddRoot("content");
    std::filesystem::create_directories("build/figures");
    for (int i = 1; i < count; i++) {
        std::string path = arguments[i], skin = "normal";
        if (size_t colon = path.find(':'); colon != path.npos) {
            skin = path.substr(colon + 1);
            path.resize(colon);
        }
        auto picture = fmt::format("build/figures/{}_{}.png", path.substr(path.rfind('/') + 1), skin);
        DrawSheet(path, skin, picture);
        fmt::print("{}\n", picture);
    }
}
