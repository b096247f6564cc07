#include <fmt/format.h>

#include "client/frame/effects/FadeColorView.h"
#include "client/frame/effects/Shaking.h"
#include "client/frame/effects/SpriteFadeEffect.h"
#include "client/frame/effects/TimeBomb.h"
#include "client/frame/effects/TweenJump.h"
#include "client/frame/spare/SpineAnimationSequence.h"
#include "client/frame/widgets/IncreaseGauge.h"
#include "engine/animation/UISkeleton.h"
#include "engine/controls/UISlider.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UILabel.h"
#include "support/client/FrameFixture.h"

namespace {

struct Watcher : Component {
    void Landed(SceneObject&, int value, int) { calls += fmt::format("end {} ", value); }
    void Bounced(SceneObject&, int bounce, int, int) { calls += fmt::format("bounce {} ", bounce); }
    void Full(int64_t value) { calls += fmt::format("level {} ", value); }
    void Done() { calls += "done "; }
    void Played(SceneObject&) { calls += "played "; }
    std::string Calls() { return std::exchange(calls, ""); }
    std::string calls;
};

// Its frames take a sixtieth of a second.
class MotionTest : public FrameFixture {
protected:
    SceneObject& object = scene.Create("Thing");
    Watcher& watcher = scene.Create("Watcher").Add<Watcher>();
};

TEST_F(MotionTest, AJumpFollowsArcsToItsEnd) {
    struct {
        TweenJump::Jump jump;
        int frames;
        Vec2 place;
    } cases[] = {
        {{.end = {100, 0}, .height = 20}, 30, {50, 20}},
        {{.end = {100, 0}, .height = 20, .jumps = 2}, 15, {25, 20}},
        {{.end = {100, 0}, .height = 20, .jumps = 2}, 30, {50, 0}},
        {{.end = {100, 0}, .height = 20, .delay = 0.5f}, 30, {0, 0}},
        {{.end = {100, 0}, .height = 20}, 61, {100, 0}},
        {{.duration = 0, .end = {100, 0}, .height = 20}, 1, {100, 0}},
    };
    for (auto& [jump, frames, place] : cases) {
        TweenJump::Begin(object, jump).SetEndDelegate({&watcher, &Watcher::Landed});
        Frame(frames);
        EXPECT_NEAR(object.Position().x, place.x, 0.1f) << frames;
        EXPECT_NEAR(object.Position().y, place.y, 0.1f) << frames;
    }
    EXPECT_EQ(watcher.Calls(), "end 0 end 0 ");
}

TEST_F(MotionTest, AJumpContinuesWhenItsObjectIsMovedAndBounces) {
    auto& jump = TweenJump::Begin(object, {.end = {10, 0}, .height = 20, .bounce = 1});
    jump._userData1 = 7;
    jump.SetEndDelegate({&watcher, &Watcher::Landed});
    jump.SetBounceDelegate({&watcher, &Watcher::Bounced});
    Frame(10);
    object.SetPosition(object.Position() + Vec2{0, 100});
    Frame(51);
    EXPECT_EQ(watcher.Calls(), "bounce 1 ");
    EXPECT_FALSE(jump.IsDone());
    Frame(40);
    EXPECT_EQ(watcher.Calls(), "end 7 ");
    EXPECT_NEAR(object.Position().x, 10.07f, 0.001f);
    EXPECT_NEAR(object.Position().y, 100, 0.001f);
}

TEST_F(MotionTest, AGaugeReportsEachTimeItFillsUp) {
    content.Write("Burst.xml", "<object name='Burst'/>");
    auto& slider = object.Add<UISlider>();
    auto& label = scene.Create("Label").Add<UILabel>();
    auto& gauge = IncreaseGauge::Add(object);
    gauge.SetLabel(label);
    gauge.SetPrefab(scene, Templates::Get("Burst"));
    gauge.SetCallback({&watcher, &Watcher::Done});
    gauge.SetMaxCallback({&watcher, &Watcher::Full});
    gauge.StartIncrease();
    EXPECT_EQ(watcher.Calls(), "done ") << "there is nothing to fill";

    gauge.AddData({{._start = 0, ._end = 100, ._max = 100, ._value = 5}, {._start = 0, ._end = 30, ._max = 120}});
    // Too large for a float to be exact.
    gauge.AddData({._start = 0, ._end = 9'000'000'001, ._max = 9'000'000'001, ._value = 6});
    gauge.StartIncrease();
    Frame(15);
    EXPECT_EQ(label.Text(), "50 / 100");
    Frame(16);
    EXPECT_EQ(watcher.Calls(), "level 5 ");
    EXPECT_TRUE(scene.Find("Burst"));
    gauge.SetPlay(false);
    Frame(60);
    gauge.SetPlay(true);
    Frame(28);
    EXPECT_NEAR(slider.Value(), 0.25f, 0.02f);
    Frame(34);
    EXPECT_EQ(label.Text(), "9,000,000,001 / 9,000,000,001");
    EXPECT_EQ(watcher.Calls(), "level 6 done ");
    Frame(10);
    EXPECT_EQ(watcher.Calls(), "");
}

TEST_F(MotionTest, ShakingNeverDrifts) {
    object.SetPosition({10, 20});
    Shaking::Add(object).StartShaking(0.5f, 7);
    bool hasMoved = false;
    for (int i = 0; i < 20; ++i) {
        Frame();
        Vec2 away = object.Position() - Vec2{10, 20};
        hasMoved |= away.Length() > 0;
        EXPECT_LE(away.Length(), 7);
    }
    EXPECT_TRUE(hasMoved);
    auto& again = Shaking::Add(object);
    again.Freeze(true, false);
    again.StartShaking(0.2f, 7);
    Frame(5);
    EXPECT_EQ(object.Position().x, 10);
    Frame(20);
    EXPECT_EQ(object.Position(), (Vec2{10, 20}));
}

TEST_F(MotionTest, AFigureFadesOutAndATimeBombDestroysItsObject) {
    struct Figure : FadeColorView {
        void FadeColor(float alpha) override { shown = alpha; }
        float shown = 255;
    };
    auto& figure = object.Create("Figure").Add<Figure>();
    SpriteFadeEffect::Add(object).FadeOut({&watcher, &Watcher::Done});
    Frame(6);
    EXPECT_NEAR(figure.shown, 128, 1);
    Frame(10);
    EXPECT_EQ(figure.shown, 1);
    EXPECT_EQ(watcher.Calls(), "done ");

    Ref<SceneObject> thing = object;
    auto& bomb = object.Add<TimeBomb>();
    bomb.SetTime(0.5f);
    Frame(60);
    EXPECT_TRUE(thing);
    bomb.StartBomb();
    Frame(31);
    EXPECT_FALSE(thing);
}

TEST_F(MotionTest, AReplacedSequenceDoesNotReportItsEnd) {
    auto& figure = object.Create("Figure").Add<UISkeleton>();
    figure.SetFigure("Character/Maren");
    SpineAnimationSequence::Add(object).Play("attack", {&watcher, &Watcher::Played});
    Frame(2);
    SpineAnimationSequence::Add(object).Play("attack", {&watcher, &Watcher::Played});
    Frame(int(figure.Duration("attack") * 60) + 5);
    EXPECT_EQ(watcher.Calls(), "played ");
    Ref<SceneObject> thing = object;
    SpineAnimationSequence::Add(object).Play("attack");
    Frame(int(figure.Duration("attack") * 60) + 5);
    EXPECT_FALSE(thing);
}

}  // namespace
