#include "engine/widgets/UILine.h"

#include "support/EngineFixture.h"
#include "support/SavedSheet.h"

namespace {

class UILineTest : public EngineFixture {};

TEST_F(UILineTest, RunsThroughItsPointsRelativeToItsObject) {
    auto& object = scene.Create("thread");
    object.SetPosition({100, 0});
    auto& line = object.Add<UILine>();
    line.SetPoints({{-80, 0}, {0, 0}, {0, 60}});
    line.SetLineWidth(6);
    line.SetColor({1, 0, 0});

    const auto sheet = SavedSheet::OfWidgets();
    for (Vec2 on : {Vec2{50, 1}, {100, 30}}) EXPECT_EQ(sheet.At(on).r, 1) << on.x;
    for (Vec2 off : {Vec2{50, 5}, {90, 30}, {10, 1}}) EXPECT_EQ(sheet.At(off).r, 0) << off.x;
}

}  // namespace
