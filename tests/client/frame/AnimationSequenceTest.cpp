#include "client/frame/effects/AnimationSequence.h"

#include "client/frame/spare/AnimatorSequence.h"
#include "engine/animation/Clip.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/objects/Template.h"
#include "support/client/FrameFixture.h"

namespace {

class AnimationSequenceTest : public FrameFixture {
protected:
    AnimationSequenceTest() {
        for (std::string wrap : {"Once", "Loop"})
            content.Write(wrap + ".clip.xml", "<clip length='0.1' wrap='" + wrap + "'/>");
    }

    SceneObject& Make() {
        SceneObject& object = scene.Create("Card");
        auto& player = object.Add<ClipPlayer>();
        for (auto name : {"Once", "Loop"}) player.Add(name, Clips::Get(name));
        return object;
    }
};

struct Watcher : Component {
    void Count(SceneObject&) { ++count; }
    int count = 0;
};

TEST_F(AnimationSequenceTest, CallsItsOwnerOnceAfterTheLastClip) {
    auto& watcher = scene.Create("Watcher").Add<Watcher>();
    struct {
        std::vector<std::string> clips;
        float delay;
        int frames;
    } cases[] = {{{"Once"}, 0, 6},    {{"Once", "Once"}, 0, 12},   {{"Once"}, 0.1f, 12},
                 {{"Missing"}, 0, 1}, {{"Missing", "Once"}, 0, 7}, {{"Loop"}, 0, 6}};
    for (auto& [clips, delay, frames] : cases) {
        SceneObject& object = Make();
        watcher.count = 0;
        AnimationSequence::Add(object).PlaySequence(clips, delay, {&watcher, &Watcher::Count});
        Frame(frames - 1);
        EXPECT_EQ(watcher.count, 0) << clips[0] << frames;
        Frame(3);
        EXPECT_EQ(watcher.count, 1) << clips[0] << frames;
        EXPECT_FALSE(object.Get<AnimationSequence>());
        object.Destroy();
    }
}

TEST_F(AnimationSequenceTest, WithoutACallbackTheObjectIsDestroyedUnlessItsClipLoops) {
    Ref<SceneObject> once = Make(), endless = Make(), replaced = Make();
    auto& watcher = scene.Create("Watcher").Add<Watcher>();
    AnimationSequence::Add(*once).PlaySequence({"Once"});
    AnimationSequence::Add(*endless).PlaySequence({"Once", "Loop"});
    AnimationSequence::Add(*replaced).PlaySequence({"Once"}, {&watcher, &Watcher::Count});
    AnimationSequence::Add(*replaced).PlaySequence({"Loop"});
    Frame(20);
    EXPECT_FALSE(once);
    EXPECT_TRUE(endless->Get<ClipPlayer>()->IsPlaying("Loop"));
    EXPECT_FALSE(endless->Get<AnimationSequence>());
    EXPECT_TRUE(replaced);
    EXPECT_EQ(watcher.count, 0);
}

TEST_F(AnimationSequenceTest, AFigureInALoopingStateIsKept) {
    content.Write("Figure.xml", R"(<object><Animator figure="Character/Maren"/></object>)");
    Ref<SceneObject> running = Templates::Get("Figure")->Make(scene), striking = Templates::Get("Figure")->Make(scene);
    AnimatorSequence::Add(*running).PlaySequence({"run"});
    AnimatorSequence::Add(*striking).PlaySequence({"attack"});
    Frame(200);
    EXPECT_FALSE(striking);
    ASSERT_TRUE(running);
    EXPECT_FALSE(running->Get<AnimatorSequence>());
}

}  // namespace
