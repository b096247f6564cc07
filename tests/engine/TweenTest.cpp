#include "engine/EngineComponents.h"
#include "engine/animation/Tweens.h"
#include "engine/objects/Template.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIWidget.h"
#include "support/EngineFixture.h"

namespace {

class TweenTest : public EngineFixture {
protected:
    SceneObject& object = scene.Create("lamp");
};

TEST_F(TweenTest, EasingsStartAtZeroAndEndAtOne) {
    for (auto& [name, value] : EnumNames<Easing>().Entries()) {
        EXPECT_NEAR(Ease(Easing(value), 0), 0, 1e-5f) << name;
        EXPECT_NEAR(Ease(Easing(value), 1), 1, 1e-5f) << name;
    }
    EXPECT_FLOAT_EQ(Ease(Easing::In, 0.5f), 0.25f);
    EXPECT_GT(Ease(Easing::Back, 0.7f), 1);
}

TEST_F(TweenTest, MovesWaitsAndCallsBackOnce) {
    object.SetPosition({10, 0});
    int ends = 0;
    auto& tween = TweenPosition::Begin(object, 0.2f, {30, 0});
    tween.delay = 0.1f;
    tween.onEnd = {&tween, [&] { ++ends; }};
    std::vector<float> places;
    for (int i = 0; i < 8; ++i) Frame(), places.push_back(object.Position().x);
    std::vector<float> expected{10, 10, 15, 20, 25, 30, 30, 30};
    for (size_t i = 0; i < places.size(); ++i) EXPECT_NEAR(places[i], expected[i], 1e-3f) << i;
    EXPECT_EQ(ends, 1);

    tween.PlayReverse();
    Frame(2);
    EXPECT_NEAR(object.Position().x, 20, 1e-3f);
    Time::SetScale(0);
    Frame(2);
    EXPECT_NEAR(object.Position().x, 20, 1e-3f);
    Time::SetScale(1);
    Frame(2);
    EXPECT_EQ(object.Position().x, 10);
    EXPECT_EQ(ends, 2);
}

TEST_F(TweenTest, ANewTweenShowsItsStartAtOnceAndReplacesTheEarlierOne) {
    auto& widget = object.Add<UIWidget>();
    Ref<TweenAlpha> earlier = TweenAlpha::Begin(object, 5, 0.5f);
    TweenAlpha::Begin(object, 0.1f, 0, 1);
    EXPECT_FALSE(earlier);
    EXPECT_EQ(widget.Alpha(), 0);
    Frame(2);
    EXPECT_EQ(widget.Alpha(), 1);

    RegisterEngineComponents();
    TestContent content;
    content.Write("Glow.xml", R"(<widget><TweenAlpha from="0" to="1" delay="0.3"/></widget>)");
    EXPECT_EQ(Templates::Get("Glow")->Make(scene).Need<UIWidget>().Alpha(), 0);
}

TEST_F(TweenTest, TheEndCallbackMayStartTheNextTween) {
    int ends = 0;
    std::function<void()> again = [&] {
        ++ends;
        auto& next = TweenScale::Begin(object, 0.1f, {1, 1}, {2, 2});
        next.onEnd = {&next, again};
    };
    again();
    Frame(10);
    EXPECT_GE(ends, 4);
}

TEST_F(TweenTest, RotatesEachAxisAndItsUpdateCanBeOverridden) {
    struct Half : TweenRotation {
        void OnUpdate(float factor, bool isFinished) override { TweenRotation::OnUpdate(factor / 2, isFinished); }
    };
    TweenRotation::Begin(object, 0.4f, {0, 0, 0}, {0, 0, 720});
    Frame(6);
    EXPECT_NEAR(object.Angles().z, 540, 1e-2f);
    object.Get<TweenRotation>()->Remove();

    RegisterEngineComponents();
    ComponentTypes::Add<Half>();
    TestContent content;
    content.Write("Wheel.xml",
                  R"(<object angle="5"><Half to="0 0 360" duration="0.1" wrap="Loop" enabled="false"/></object>)");
    auto& wheel = Templates::Get("Wheel")->Make(scene);
    Frame();
    EXPECT_EQ(wheel.Angles().z, 5);
    wheel.Get<TweenRotation>()->Play();
    Frame();
    EXPECT_NEAR(wheel.Angles().z, 5 + 355 / 4.0f, 1e-2f);
}

}  // namespace
