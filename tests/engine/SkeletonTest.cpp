#include <fmt/format.h>

#include "engine/EngineComponents.h"
#include "engine/animation/Animator.h"
#include "engine/animation/UISkeleton.h"
#include "engine/drawing/Picture.h"
#include "engine/files/Files.h"
#include "engine/objects/Template.h"
#include "support/EngineFixture.h"
#include "support/Paths.h"

namespace {

class SkeletonTest : public EngineFixture {
protected:
    // Writes a new figure. Its parts are 10 x 10, with the joint in their middle.
    std::string Write(const std::string& inside, std::initializer_list<const char*> parts = {}) {
        auto path = fmt::format("Figure{}", ++_count);
        for (auto* part : parts) WritePart(path + "/" + part);
        content.Write(path + ".xml", "<figure>" + inside + "</figure>");
        return path;
    }
    Shared<const SkeletonData> Read(const std::string& inside, std::initializer_list<const char*> parts = {}) {
        return SkeletonData::Find(Write(inside, parts));
    }
    void WritePart(const std::string& path, const char* joint = "5 5") {
        content.Write(path + ".svg", fmt::format(R"(<svg width="10" height="10" data-joint="{}"/>)", joint));
    }
    // Returns the parts from back to front, each as slot, look and skin.
    static std::string Drawn(const SkeletonPose& pose) {
        std::string names;
        for (const auto& [part, place, color] : pose.Sheets()) {
            if (!names.empty()) names += ' ';
            names += pose.Data()->Slots()[part->slot].name + part->look + part->skin;
        }
        return names;
    }
    static void ExpectNear(Vec2 actual, Vec2 expected) {
        EXPECT_NEAR(actual.x, expected.x, 1e-3);
        EXPECT_NEAR(actual.y, expected.y, 1e-3);
    }

    TestContent content;

private:
    static inline int _count = 0;  // gives each figure a new name, because some problems are logged only once per name
};

TEST_F(SkeletonTest, BonesCarryTheirChildrenEvenMirroredAndHangingPartsStayUpright) {
    auto path = Write(R"(
        <bone name="root" scale="-1 1"/>
        <bone name="arm" parent="root" x="10" y="20"/>
        <bone name="hand" parent="arm" x="30"/>
        <bone name="lamp" parent="hand" x="5" hangs="true"/>
        <slot name="hand"/> <slot name="lamp"/> <slot name="light" bone="lamp" solid="false"/>
        <animation name="raise" length="1"> <bone name="arm" turn="0 0 | 1 180 linear" move="0 0 2"/> </animation>)",
                      {"light"});
    WritePart(path + "/hand", "2 10");
    WritePart(path + "/lamp", "5 0");
    auto data = SkeletonData::Find(path);
    SkeletonPose pose(data);
    ExpectNear(pose.Sheets()[0].place.origin, {-40, 20});
    ExpectNear(pose.Sheets()[1].place.origin, {-45, 20});
    EXPECT_EQ(pose.Bounds(), (Rect{{-50, 10}, {-38, 30}}));

    pose.Apply(*data->FindAnimation("raise"), 0.5f);
    ExpectNear(pose.Sheets()[0].place.origin, {-10, 52});
    ExpectNear(pose.Sheets()[0].place.right, {0, 1});
    ExpectNear(pose.Sheets()[1].place.origin, {-10, 57});
    ExpectNear(pose.Sheets()[1].place.right, {-1, 0});

    pose.Rest();
    ExpectNear(pose.Sheets()[0].place.origin, {-40, 20});
}

TEST_F(SkeletonTest, SlotsChangeLookColorAndOrderOverTime) {
    auto data = Read(R"(
        <bone name="root"/>
        <slot name="body" bone="root"/> <slot name="face" bone="root"/> <slot name="sword" bone="root"/>
        <animation name="act" length="1">
            <slot name="face" look="0.2 laugh | 0.4 unknown | 0.6 none" color="0 #ffffff | 1 #ff000000 linear"/>
            <order at="0.3" slot="sword" above="body"/>
            <order at="0.5"/>
        </animation>)",
                     {"body", "face", "face_laugh", "sword", "gold/sword"});
    const std::pair<float, const char*> moments[] = {{0, "body face sword"},         {0.2f, "body facelaugh sword"},
                                                     {0.3f, "body sword facelaugh"}, {0.45f, "body sword face"},
                                                     {0.5f, "body face sword"},      {0.6f, "body sword"}};
    SkeletonPose pose(data);
    for (auto [time, expected] : moments) {
        pose.Apply(*data->FindAnimation("act"), time);
        EXPECT_EQ(Drawn(pose), expected) << time;
    }
    pose.Apply(*data->FindAnimation("act"), 0.5f);
    EXPECT_EQ(pose.Sheets()[1].color, (Color{1, 0.5f, 0.5f, 0.5f}));
    EXPECT_EQ(Drawn(SkeletonPose(data, "gold")), "body face swordgold");
}

TEST_F(SkeletonTest, AFigureDefinesOnlyWhatDiffersFromItsBase) {
    content.Write("Figures/Biped.xml", R"(<figure>
        <bone name="root"/> <bone name="arm" parent="root" x="10" y="50"/>
        <slot name="body" bone="root"/> <slot name="arm"/>
        <animation name="wave" length="2"> <bone name="root" move="0 1 0"/> <bone name="arm" turn="0 90"/> </animation>
        <animation name="rest" length="1"/> </figure>)");
    content.Write("Figures/Dwarf.xml", R"(<figure like="Biped">
        <bone name="arm" y="30"/>
        <slot name="arm" picture="fist" above="body"/> <slot name="body" above="arm"/>
        <animation name="wave" like="wave"> <bone name="arm" turn="0 180"/> </animation> </figure>)");
    WritePart("Figures/Biped/body");
    WritePart("Figures/Dwarf/fist");
    auto data = SkeletonData::Find("Figures/Dwarf");
    SkeletonPose pose(data);
    EXPECT_EQ(Drawn(pose), "arm body");
    pose.Apply(*data->FindAnimation("wave"), 0);
    ExpectNear(pose.Sheets()[0].place.origin, {11, 30});
    ExpectNear(pose.Sheets()[0].place.right, {-1, 0});
    EXPECT_EQ(data->FindAnimation("wave")->duration, 2);
    EXPECT_TRUE(data->FindAnimation("rest"));
    EXPECT_EQ(SkeletonData::Find("Figures/Dwarf"), data);
    EXPECT_TRUE(log.lines.empty());
}

TEST_F(SkeletonTest, ALoopReportsEachEventOncePerRound) {
    SkeletonPlayer player;
    player.Show(Read(R"(
        <animation name="run" length="1">
            <event at="0" name="start"/> <event at="0.5" name="step" value="left"/> <event at="1" name="end"/>
        </animation>)"));
    std::string heard;
    int completions = 0;
    player.OnEvent([&](auto& event) { heard += event.name + event.value + ' '; });
    player.OnComplete([&] { completions++; });
    player.Set("run", true);
    player.Update(0.5f);
    EXPECT_EQ(heard, "start stepleft ");
    player.Update(0.25f);
    EXPECT_EQ(heard, "start stepleft ");
    player.Update(0.25f);
    EXPECT_EQ(heard, "start stepleft end start ");
    player.Update(0.25f);
    EXPECT_EQ(heard, "start stepleft end start ");
    EXPECT_FLOAT_EQ(player.Progress(), 1.25f);
    player.Update(0.5f);
    EXPECT_EQ(heard, "start stepleft end start stepleft ");
    EXPECT_EQ(completions, 0);
}

TEST_F(SkeletonTest, ANonLoopingAnimationCompletesOnceAndMayStartTheNext) {
    SkeletonPlayer player;
    player.Show(Read(R"(<animation name="idle" length="1"/> <animation name="attack" length="1"/>)"));
    int completions = 0;
    player.OnComplete([&] { completions++; });
    player.Set("attack", false);
    player.SetTimeScale(2);
    player.Update(0.49f);
    EXPECT_EQ(completions, 0);
    player.Update(0.01f);
    player.Update(1);
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(player.Current(), "attack");

    // Sixty frames add up to slightly less than a second.
    player.SetTimeScale(1);
    player.Set("attack", false);
    for (int i = 0; i < 60; i++) player.Update(1 / 60.0f);
    EXPECT_EQ(completions, 2);

    // The handler may replace itself.
    player.OnComplete([&] {
        player.OnComplete(nullptr);
        player.Set("idle", true);
    });
    player.Set("attack", false);
    player.Update(5);
    EXPECT_EQ(player.Current(), "idle");
    player.Set("attack", false);
    player.Update(5);
    EXPECT_EQ(player.Current(), "attack");
    player.Clear();
    EXPECT_EQ(player.Current(), "");
    EXPECT_EQ(completions, 2);
}

TEST_F(SkeletonTest, FaultsAreLoggedOnceAndHarmless) {
    EXPECT_FALSE(SkeletonData::Find("Nowhere"));
    SkeletonPlayer empty;
    empty.Set("idle", true);
    empty.Update(1);
    EXPECT_TRUE(empty.Pose().Sheets().empty());

    const std::pair<const char*, const char*> faults[] = {
        {R"(<bone name="a" parent="b"/>)", "no bone 'b'"},
        {R"(<slot name="a"/>)", "no bone 'a'"},
        {R"(<bone name="a"/> <animation name="x" length="1"> <bone name="a" turn="0 1 2"/> </animation>)", "0 1 2"},
        {R"(<bone name="a"/> <animation name="x" length="1"> <bone name="a" turn="1 1 | 0 2"/> </animation>)", "1 1 |"},
        {R"(<animation name="x" length="1"> <bone name="b" turn="0 1"/> </animation>)", "no bone 'b'"}};
    for (auto [text, expected] : faults) {
        log.lines.clear();
        EXPECT_TRUE(Read(text)) << text;
        ASSERT_EQ(log.lines.size(), 1u) << text;
        EXPECT_NE(log.lines[0].find(expected), std::string::npos) << log.lines[0];
    }

    log.lines.clear();
    SkeletonPlayer player;
    player.Show(Read(R"(<animation name="idle" length="1"/>)"));
    player.Set("idle", true);
    player.Set("fly", true);
    player.Set("fly", true);
    EXPECT_EQ(player.Current(), "idle");
    EXPECT_EQ(log.lines.size(), 1u);

    player.Show(Read(R"(<animation name="idle" length="1e-12"/>)"));
    player.Set("idle", true);
    for (int frame = 0; frame < 3; ++frame) player.Update(0.1f);
    EXPECT_GT(player.Progress(), 1e10f);

    log.lines.clear();
    Read("", {"hat"});
    EXPECT_EQ(log.Count("no slot 'hat'"), 1);
}

TEST_F(SkeletonTest, EveryShippedFighterCanFight) {
    Files::AddRoot(SourcePath("content"));
    int fighters = 0;
    for (const auto& file : Files::List("Character")) {
        if (!file.ends_with(".xml") || file.find('/') != file.rfind('/')) continue;
        if (file.starts_with("Character/Prefab_")) continue;  // a template made of sprites
        fighters++;
        auto data = SkeletonData::Find(file.substr(0, file.size() - 4));
        ASSERT_TRUE(data) << file;
        EXPECT_GT(SkeletonPose(data).Bounds().Size().y, 50) << file;
        for (const char* name : {"idle", "run", "attack", "attack2", "attack3", "victory", "death"}) {
            auto* animation = data->FindAnimation(name);
            EXPECT_TRUE(animation && animation->duration > 0) << file << ' ' << name;
        }
    }
    EXPECT_GT(fighters, 0);
    EXPECT_EQ(log.lines, std::vector<std::string>());
}

TEST_F(SkeletonTest, AMissingFigureIsLoggedOnceAndItsStandInCanFight) {
    for (int i = 0; i < 2; i++) {
        auto data = SkeletonData::Get("Figures/Nobody");
        EXPECT_TRUE(data->FindAnimation("attack"));
        EXPECT_EQ(SkeletonPose(data).Sheets().size(), 1u);
    }
    ASSERT_EQ(log.lines.size(), 1u);
    EXPECT_EQ(log.Count("Figures/Nobody"), 1);
}

TEST_F(SkeletonTest, AWidgetAnimatesItsFigureEachFrame) {
    RegisterEngineComponents();
    auto figure = Write(R"(
        <bone name="root" x="5"/> <slot name="body" bone="root"/>
        <animation name="idle" length="1" loop="true"/>
        <animation name="attack" length="0.2"> <event at="0.1" name="Sound_Key" value="SE_Hit"/> </animation>)",
                        {"body"});
    content.Write("Window.xml", fmt::format(R"(<skeleton figure="{}" animation="idle" mirrored="true"/>)", figure));
    auto& skeleton = Templates::Get("Window")->Make(scene).Need<UISkeleton>();
    EXPECT_EQ(skeleton.WorldBounds(), (Rect{{-10, -5}, {0, 5}}));
    skeleton.SetMirrored(false);
    EXPECT_EQ(skeleton.WorldBounds(), (Rect{{0, -5}, {10, 5}}));
    Frame(30);
    EXPECT_EQ(skeleton.Current(), "idle");

    std::string heard;
    skeleton.OnEvent({&skeleton, [&](const SkeletonAnimation::Event& event) { heard = event.name + event.value; }});
    skeleton.OnComplete({&skeleton, [&] { skeleton.Play("idle", true); }});
    skeleton.Play("attack", false);
    Frame(2);
    EXPECT_EQ(heard, "Sound_KeySE_Hit");
    EXPECT_EQ(skeleton.Current(), "attack");
    Frame(2);
    EXPECT_EQ(skeleton.Current(), "idle");
    EXPECT_TRUE(log.lines.empty());
}

TEST_F(SkeletonTest, AnAnimatorMakesEachPartItsOwnObject) {
    RegisterEngineComponents();
    auto figure = Write(R"(
        <bone name="root"/> <slot name="body" bone="root"/> <slot name="head" bone="root"/>
        <animation name="Ox_idle" length="1" loop="true"/>
        <animation name="Ox_attack" length="0.2"> <order at="0.1" slot="body" above="head"/> </animation>)",
                        {"body", "head"});
    content.Write("Ox.xml", fmt::format(R"(<object> <Animator figure="{}" prefix="Ox_"/> </object>)", figure));
    auto& object = Templates::Get("Ox")->Make(scene);
    auto& animator = object.Need<Animator>();
    auto& body = object.Child("body").Need<UIWidget>();
    auto& head = object.Child("head").Need<UIWidget>();
    EXPECT_LT(body.Depth(), head.Depth());
    animator.Play("attack");
    Frame(3);
    EXPECT_EQ(animator.State(), "attack");
    EXPECT_LT(animator.NormalizedTime(), 1);
    EXPECT_GT(body.Depth(), head.Depth());
    Frame(2);
    EXPECT_GE(animator.NormalizedTime(), 1);
    EXPECT_EQ(animator.Clips()[1]->name, "Ox_attack");
    EXPECT_TRUE(log.lines.empty());
}

}  // namespace
