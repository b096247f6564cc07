#include "engine/EngineComponents.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/objects/Template.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "support/EngineFixture.h"

namespace {

class ClipTest : public EngineFixture {
protected:
    ClipTest() { RegisterEngineComponents(); }

    // Creates an object at (100, 0), at half size, with a clip named "Move".
    ClipPlayer& Make(const std::string& clip) {
        content.Write("Move.clip.xml", clip);
        content.Write("Card.xml", R"(
            <panel at="100 0" scale="0.5" alpha="0.8">
                <ClipPlayer clips="Move"/>
                <object name="Face"> <sprite name="Eye" sprite="Common/open" size="10 10" color="#ff0000"/> </object>
            </panel>)");
        return Templates::Get("Card")->Make(scene).Need<ClipPlayer>();
    }

    TestContent content;
};

TEST_F(ClipTest, MovesTheNamedObjectsFromTheirCurrentPlace) {
    auto& player = Make(R"(
        <clip>
            <key time="0" at="0 10" scale="2" alpha="0"/>
            <key time="0.2" at="0 30" scale="1" alpha="0.5"/>
            <key time="0.1" angle="90"/>
            <child path="Face"> <child path="Eye">
                <key time="0" color="#000000" size="10 10"/> <key time="0.2" color="#0000ff" size="30 20"/>
                <key time="0.1" sprite="shut" active="false"/>
            </child> </child>
        </clip>)");
    auto& object = player.Object();
    auto& eye = object.Child("Face/Eye").Need<UISprite>();
    struct Case {
        Vec2 at, scale, size;
        float alpha;
        Color color;
    } cases[] = {{{100, 10}, {1, 1}, {10, 10}, 0, Color::Hex(0)},
                 {{100, 15}, {0.875f, 0.875f}, {15, 12.5f}, 0.1f, {0, 0, 0.25f}},
                 {{100, 20}, {0.75f, 0.75f}, {20, 15}, 0.2f, {0, 0, 0.5f}},
                 {{100, 25}, {0.625f, 0.625f}, {25, 17.5f}, 0.3f, {0, 0, 0.75f}},
                 {{100, 30}, {0.5f, 0.5f}, {30, 20}, 0.4f, {0, 0, 1}},
                 {{100, 30}, {0.5f, 0.5f}, {30, 20}, 0.4f, {0, 0, 1}}};
    player.Play("Move");
    for (auto& now : cases) {
        EXPECT_LT((object.Position() - now.at).Length(), 1e-2f);
        EXPECT_LT((object.Scale() - now.scale).Length(), 1e-2f);
        EXPECT_LT((eye.Size() - now.size).Length(), 1e-2f);
        EXPECT_NEAR(object.Get<UIPanel>()->Alpha(), now.alpha, 1e-4f);
        EXPECT_NEAR(eye.Tint().b, now.color.b, 1e-4f);
        EXPECT_EQ(eye.SpriteName(), &now < &cases[2] ? "open" : "shut");
        Frame();
    }
    EXPECT_FLOAT_EQ(object.Angles().z, 90);
    EXPECT_EQ(eye.SpriteName(), "shut");
    EXPECT_FALSE(eye.Object().IsActiveSelf());

    // If the clip is played again, it starts from the same place. If something else has moved the object since, it
    // starts from there.
    player.Play("Move");
    EXPECT_EQ(object.Position(), (Vec2{100, 10}));
    object.SetPosition({0, 0});
    player.Play("Move");
    EXPECT_EQ(object.Position(), (Vec2{0, 10}));
}

TEST_F(ClipTest, PlaysOnceLoopsOrSwingsAndFollowsTheTimeScale) {
    struct Case {
        const char* wrap;
        std::vector<float> places;  // one per frame; a pass takes four frames
    } cases[] = {
        {"Once", {5, 10, 15, 20, 20, 20}}, {"Loop", {5, 10, 15, 0, 5, 10}}, {"PingPong", {5, 10, 15, 20, 15, 10}}};
    for (auto& [wrap, places] : cases) {
        auto& player =
            Make("<clip wrap='" + std::string(wrap) + R"('><key at="0 0"/><key time="0.2" at="0 20"/></clip>)");
        player.Play("Move");
        Time::SetScale(0);
        Frame(3);
        EXPECT_NEAR(player.NormalizedTime("Move"), 0, 1e-3f);
        Time::SetScale(1);
        for (size_t i = 0; i < places.size(); ++i) {
            Frame();
            EXPECT_NEAR(player.Object().Position().y, places[i], 1e-2f) << wrap << " " << i;
            EXPECT_EQ(player.NormalizedTime("Move") >= 1, i >= 3) << wrap << " " << i;
        }
        EXPECT_EQ(player.IsPlaying("Move"), player.WrapMode("Move") != Wrap::Once);
        player.Object().Destroy();
        Clips::Clear();
        Templates::Clear();
    }
}

TEST_F(ClipTest, AMissingClipIsLoggedOnceAndEndsAtOnce) {
    auto& player = Make(R"(
        <clip> <key time="1" at="0 1" size="3 3"/> <child path="Nose"><key time="1" angle="1"/></child> </clip>)");
    for (int i = 0; i < 2; ++i) {
        player.Play("Jump");
        EXPECT_EQ(player.NormalizedTime("Jump"), 1);
        player.Play("Move");
        Frame();
        EXPECT_NEAR(player.NormalizedTime("Move"), 0.05f, 1e-3f);
    }
    EXPECT_FALSE(player.Has("Jump"));
    EXPECT_EQ(log.Count("there is no clip \"Jump\""), 1);
    EXPECT_EQ(log.Count("\"Nose\" is missing"), 1);
    EXPECT_EQ(log.Count("has no size"), 1);

    EXPECT_EQ(Clips::Find("Nowhere"), nullptr);
    player.Add("Fall", Clips::Get("Nowhere"));
    Clips::Get("Nowhere");
    EXPECT_EQ(log.Count("there is no clip \"Nowhere\""), 1);
    player.Play("Fall");
    EXPECT_EQ(player.NormalizedTime("Fall"), 1);
}

TEST_F(ClipTest, RestartsWheneverItIsShown) {
    Make(R"(<clip><key at="0 0"/><key time="0.2" at="0 20"/></clip>)").Object().Destroy();
    content.Write("Shown.xml", R"(<object active="false"><ClipPlayer clips="Go=Move" playWhenShown="true"/></object>)");
    auto& object = Templates::Get("Shown")->Make(scene);
    auto& player = object.Need<ClipPlayer>();
    EXPECT_FALSE(player.IsPlaying("Go"));
    for (int i = 0; i < 2; ++i) {
        object.SetActive(true);
        Frame(2);
        EXPECT_NEAR(object.Position().y, 10, 1e-2f);
        object.SetActive(false);
    }
}

TEST_F(ClipTest, AClipMayHideItsOwnPlayerOrStartAnotherClip) {
    auto& player = Make(R"(<clip><key at="0 0"/><key time="0.1" at="0 20" active="false"/></clip>)");
    struct Restarter : Component {
        void Disabled() override { Object().Get<ClipPlayer>()->Play("Other"); }
    };
    player.Object().Add<Restarter>();
    content.Write("Other.clip.xml", R"(<clip><key at="7 0"/><key time="1" at="7 0"/></clip>)");
    player.Add("Other", Clips::Get("Other"));
    player.Play("Move");
    Frame(5);
    EXPECT_TRUE(player.IsPlaying("Other"));
    EXPECT_EQ(player.Object().Position().x, 107);
}

}  // namespace
