#include "engine/animation/Particles.h"

#include "engine/EngineComponents.h"
#include "engine/objects/Template.h"
#include "support/EngineFixture.h"
#include "support/SavedSheet.h"

namespace {

class ParticlesTest : public EngineFixture {
protected:
    ParticlesTest() {
        RegisterEngineComponents();
        content.Write("square.svg", R"(<svg width="8" height="8"><path d="M0 0H8V8H0Z" fill="#ffffff"/></svg>)");
    }
    Particles& Make(const std::string& fields) {
        content.Write("Fx.xml", "<particles picture=\"square\" " + fields + "/>");
        Templates::Clear();
        return Templates::Get("Fx")->Make(scene).Need<Particles>();
    }

    TestContent content;
};

TEST_F(ParticlesTest, AFiniteSystemEndsAndRestartsWhenShown) {
    auto& fx = Make(R"(rate="0" bursts="0 5 0.2 3" duration="0.4" loop="false" life="0.5")");
    for (int round = 0; round < 2; ++round) {
        Frame(2);
        EXPECT_EQ(fx.Count(), 5u);
        Frame(4);
        EXPECT_EQ(fx.Count(), 8u);
        Frame(10);
        EXPECT_EQ(fx.Count(), 0u);
        EXPECT_FALSE(fx.IsAlive());
        fx.Object().SetActive(false);
        fx.Object().SetActive(true);
        EXPECT_TRUE(fx.IsAlive());
    }
}

TEST_F(ParticlesTest, AnEndlessSystemKeepsItsParticleCountAtEveryFrameRate) {
    auto& fx = Make(R"(rate="40" life="0.5" duration="0.3" preWarm="true")");
    for (float seconds : {0.1f, 0.05f, 0.008f}) {
        Frame(100, seconds);
        EXPECT_NEAR(double(fx.Count()), 20, 1.5) << seconds;
    }
    fx.SetEmissionRate(80);
    Frame(20);
    EXPECT_NEAR(double(fx.Count()), 40, 1.5);
    fx.Stop();
    Frame(11);
    EXPECT_FALSE(fx.IsAlive());
}

// A template with hundreds of such systems would hold up the game for minutes.
TEST_F(ParticlesTest, SystemsPreWarmedInOneFrameShareABudget) {
    const std::string fields = R"(rate="9000" life="60" duration="60" preWarm="true")";
    EXPECT_GT(Make(fields).Count(), 1000u);
    EXPECT_EQ(Make(fields).Count(), 0u);
    Frame();
    EXPECT_GT(Make(fields).Count(), 1000u);
}

TEST_F(ParticlesTest, ASystemCatchesUpOnSkippedTime) {
    auto& fx = Make(R"(rate="0" bursts="0 5 2 3" duration="2.2" loop="false" life="0.5")");
    Frame(24, 0.1f);
    EXPECT_EQ(fx.Count(), 3u);
    fx.Play();
    fx.Skip(60);
    EXPECT_FALSE(fx.IsAlive());
}

TEST_F(ParticlesTest, ParticlesWithANegativeLifetimeNeverShow) {
    auto& fx = Make(R"(life="-1e9")");
    Frame(5);
    EXPECT_EQ(fx.Count(), 0u);
}

// The 400 particles cover every place that the system can reach, so single pixels show its shape.
TEST_F(ParticlesTest, FillsItsShapeAndFollowsItsObject) {
    auto& fx = Make(R"(rate="0" bursts="0 400" shape="Line" shapeScale="40 1" startSize="10" color="#ff0000")");
    fx.SetShapeScaleX(200);
    fx.SetStartSizeX(4);
    Frame();
    fx.Object().SetPosition({0, 100});
    fx.Object().SetScale(2);

    const auto sheet = SavedSheet::OfWidgets();
    struct Case {
        Vec2 point;
        float red;
    } cases[] = {{{0, 100}, 1}, {{190, 100}, 1}, {{0, 108}, 1}, {{0, 112}, 0}, {{206, 100}, 0}, {{0, 0}, 0}};
    for (auto& [point, red] : cases) EXPECT_NEAR(sheet.At(point).r, red, 0.05f) << point.x << ", " << point.y;
    EXPECT_EQ(sheet.At({0, 100}).g, 0);
}

TEST_F(ParticlesTest, ParticlesInWorldSpaceStayBehindWhenTheObjectMoves) {
    auto& local = Make(R"(rate="0" bursts="0 1" startSize="10")");
    auto& world = Make(R"(rate="0" bursts="0 1" startSize="10" space="World" color="#00ff00")");
    Frame();
    for (auto* fx : {&local, &world}) fx->Object().SetPosition({50, 0});
    Frame();
    const auto sheet = SavedSheet::OfWidgets();
    EXPECT_EQ(sheet.At({50, 0}), (Color{1, 1, 1}));
    EXPECT_EQ(sheet.At({0, 0}), (Color{0, 1, 0}));
}

}  // namespace
