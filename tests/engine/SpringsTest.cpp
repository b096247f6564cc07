#include "engine/controls/Springs.h"

#include "engine/widgets/UIPanel.h"
#include "support/EngineFixture.h"

namespace {

class SpringsTest : public EngineFixture {};

TEST_F(SpringsTest, MovesTheSameWayAtEveryFrameRate) {
    Vec2 places[2];
    for (int i = 0; i < 2; ++i) {
        auto& object = scene.Create("list");
        SpringPosition::Begin(object, {100, 40}, 8);
        Frame(6 << i, 0.05f / (1 << i));
        places[i] = object.Position();
        Frame(60);
        EXPECT_EQ(object.Position(), (Vec2{100, 40}));
        EXPECT_FALSE(object.Get<SpringPosition>()->IsEnabled());
    }
    EXPECT_LT((places[0] - places[1]).Length(), 1e-3f);
    EXPECT_NEAR(places[0].x, 91, 1);
}

TEST_F(SpringsTest, APanelsClipRegionStaysInPlaceAndItsTargetMayChange) {
    auto& object = scene.Create("view");
    auto& panel = object.Add<UIPanel>();
    panel.SetClip({0, 0}, {200, 200});
    SpringPanel::Begin(object, {0, 300}, 8);
    Frame(2);
    object.Get<SpringPanel>()->target.y = 50;
    Frame(3);
    EXPECT_EQ(panel.WorldClip().Center(), Vec2{});
    Frame(60);
    EXPECT_EQ(object.Position(), (Vec2{0, 50}));
    EXPECT_EQ(panel.ClipOffset(), (Vec2{0, -50}));

    SpringPanel::Begin(object, {0, -70}, 10000);
    EXPECT_EQ(object.Position(), (Vec2{0, -70}));
    EXPECT_EQ(panel.ClipOffset(), (Vec2{0, 70}));
}

}  // namespace
