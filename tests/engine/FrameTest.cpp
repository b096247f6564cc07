#include "engine/objects/Scenes.h"
#include "engine/objects/SingleComponent.h"
#include "engine/objects/Time.h"
#include "support/EngineFixture.h"

namespace {

using Steps = std::vector<std::string>;
Steps steps;

class Recorder : public Component {
public:
    void Created() override { Note("created"); }
    void Enabled() override { Note("enabled"); }
    void FirstFrame() override { Note("first"); }
    void Update() override { Note("update"); }
    void LateUpdate() override { Note("late"); }
    void Disabled() override { Note("disabled"); }
    void Destroyed() override { Note("destroyed"); }

    void Called() { Note("called"); }
    void Other() { Note("other"); }

private:
    void Note(const char* step) { steps.push_back(Name() + " " + step); }
};

class FrameTest : public EngineFixture {
protected:
    FrameTest() { steps.clear(); }

    Recorder& Record(SceneObject& parent, const char* name) { return parent.Create(name).Add<Recorder>(); }
    Steps Taken() { return std::exchange(steps, {}); }
};

TEST_F(FrameTest, LifecycleStepsRunInOrderAndStopWithTheObject) {
    auto& a = Record(scene, "a");
    auto& b = Record(a.Object(), "b");
    EXPECT_EQ(Taken(), (Steps{"a created", "a enabled", "b created", "b enabled"}));
    Frame();
    EXPECT_EQ(Taken(), (Steps{"a first", "b first", "a update", "b update", "a late", "b late"}));

    a.Object().SetActive(false);
    Frame();
    EXPECT_EQ(Taken(), (Steps{"a disabled", "b disabled"}));
    EXPECT_TRUE(b.Object().IsActiveSelf());
    EXPECT_FALSE(b.IsActive());

    a.Object().SetActive(true);
    a.Object().Destroy();
    EXPECT_EQ(Taken(), (Steps{"a enabled", "b enabled", "b disabled", "b destroyed", "a disabled", "a destroyed"}));
    Frame();
    EXPECT_EQ(Taken(), Steps{});
}

TEST_F(FrameTest, ObjectsCreatedDuringAnUpdateStartInTheNextFrame) {
    struct Maker : Component {
        void Update() override {
            if (Object().ChildCount() == 0) Object().Create("made").Add<Recorder>();
        }
    };
    scene.Create("maker").Add<Maker>();
    Frame();
    EXPECT_EQ(Taken(), (Steps{"made created", "made enabled"}));
    Frame();
    EXPECT_EQ(Taken(), (Steps{"made first", "made update", "made late"}));
}

TEST_F(FrameTest, TheFirstFrameOfAHiddenObjectWaitsUntilItIsShown) {
    auto& hidden = scene.Create("hidden");
    hidden.SetActive(false);
    hidden.Add<Recorder>();
    Frame(2);
    EXPECT_EQ(Taken(), (Steps{"hidden created"}));
    hidden.SetActive(true);
    Frame();
    EXPECT_EQ(Taken(), (Steps{"hidden enabled", "hidden first", "hidden update", "hidden late"}));
}

TEST_F(FrameTest, ReferencesToDestroyedObjectsAreEmptyAtOnce) {
    auto& parent = scene.Create("parent");
    Ref<Recorder> component = Record(parent, "child");
    Ref<SceneObject> child = component->Object();
    parent.DestroyChildren();
    EXPECT_EQ(parent.ChildCount(), 0u);
    EXPECT_FALSE(child);
    EXPECT_FALSE(component);
    EXPECT_EQ(parent.Find("child"), nullptr);
    EXPECT_THROW(child->Name(), std::logic_error);

    Ref<Recorder> removed = parent.Add<Recorder>();
    removed->Remove();
    EXPECT_FALSE(parent.Get<Recorder>());
    parent.Add<Recorder>();
    EXPECT_FALSE(removed);
}

TEST_F(FrameTest, AnErrorEndsOnlyItsOwnCall) {
    struct Thrower : Component {
        void Update() override { throw std::runtime_error("no lamp"); }
    };
    scene.Create("thrower").Add<Thrower>();
    Record(scene, "after");
    Taken();
    Frame();
    EXPECT_EQ(Taken(), (Steps{"after first", "after update", "after late"}));
    EXPECT_TRUE(log.Count("thrower: Update ended with: no lamp"));
}

TEST_F(FrameTest, DelayedCallsRunByDueTimeAndCreationOrderEvenWhileHidden) {
    auto& a = Record(scene, "a");
    a.Object().SetActive(false);
    a.Invoke([&] { steps.push_back("0.1"); }, 0.1f);
    a.Invoke([&] { steps.push_back("0"); }, 0);
    a.Invoke([&] { steps.push_back("0 again"); }, 0);
    a.Invoke(&Recorder::Called, 0.15f);
    a.Invoke(&Recorder::Other, 0);
    EXPECT_TRUE(a.IsInvoking(&Recorder::Other));
    a.CancelInvoke(&Recorder::Other);
    EXPECT_FALSE(a.IsInvoking(&Recorder::Other));
    EXPECT_TRUE(a.IsInvoking(&Recorder::Called));
    Taken();

    Frame();
    EXPECT_EQ(Taken(), (Steps{"0", "0 again"}));
    Frame();
    EXPECT_EQ(Taken(), (Steps{"0.1"}));
    Frame();
    EXPECT_EQ(Taken(), (Steps{"a called"}));
}

TEST_F(FrameTest, AZeroDelayCallMadeDuringACallRunsInTheNextFrame) {
    auto& a = Record(scene, "a");
    int calls = 0;
    std::function<void()> again = [&] {
        ++calls;
        a.Invoke(again, 0);
    };
    a.Invoke(again, 0);
    Frame(3);
    EXPECT_EQ(calls, 3);

    a.InvokeRepeating(&Recorder::Called, 0, 0.1f);
    Taken();
    Frame(10);
    EXPECT_EQ(std::count(steps.begin(), steps.end(), "a called"), 6);
    a.Object().Destroy();
    Frame(3);
    EXPECT_EQ(calls, 13);
}

TEST_F(FrameTest, DelayedCallsFollowTheTimeScaleAndLongFramesAreCapped) {
    auto& a = Record(scene, "a");
    int calls = 0;
    a.Invoke([&] { ++calls; }, 0.5f);
    Time::SetScale(0);
    Frame(20);
    EXPECT_EQ(calls, 0);
    Time::SetScale(1);
    Frame(4, 5.0f);
    EXPECT_EQ(calls, 0);
    Frame(1, 5.0f);
    EXPECT_EQ(calls, 1);
}

Routine Wait(std::string name) {
    steps.push_back(name + " begins");
    co_await NextFrame{};
    steps.push_back(name + " next frame");
    co_await EndOfFrame{};
    steps.push_back(name + " end of frame");
    co_await EndOfFrame{};
    steps.push_back(name + " end of next frame");
    co_await Seconds{0.1f};
    steps.push_back(name + " after seconds");
}

Routine WaitForInner() {
    co_await Wait("inner");
    steps.push_back("outer goes on");
    throw std::runtime_error("burnt out");
}

TEST_F(FrameTest, NoWaitEndsInThePassInWhichItStarted) {
    auto& a = scene.Create("a").Add<Component>();
    a.Run(WaitForInner());
    EXPECT_EQ(Taken(), (Steps{"inner begins"}));
    Frame();
    EXPECT_EQ(Taken(), (Steps{"inner next frame", "inner end of frame"}));
    Frame();
    EXPECT_EQ(Taken(), (Steps{"inner end of next frame"}));
    Frame();
    EXPECT_EQ(Taken(), Steps{});
    Frame();
    EXPECT_EQ(Taken(), (Steps{"inner after seconds", "outer goes on"}));
    EXPECT_TRUE(log.Count("a: a routine ended with: burnt out"));
}

Routine DestroyWhileRunning(Ref<Component> self, std::shared_ptr<int> held) {
    co_await NextFrame{};
    self->Object().Destroy();
    *held = 2;  // still valid, because memory is only freed in the sweep
    co_await NextFrame{};
    *held = 3;
}

TEST_F(FrameTest, ARoutineDiesWithItsComponentAndFreesWhatItHeld) {
    auto held = std::make_shared<int>(1);
    auto& a = scene.Create("a").Add<Component>();
    a.Run(DestroyWhileRunning(&a, held));
    Frame(3);
    EXPECT_EQ(*held, 2);
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(FrameTest, ACallbackDiesWithItsOwner) {
    auto& a = Record(scene, "a");
    int sum = 0;
    Callback<void(int)> callback(&a, [&](int value) { sum += value; });
    callback(2);
    a.Object().Destroy();
    callback(3);
    EXPECT_FALSE(callback);
    EXPECT_EQ(sum, 2);
}

// A table from a server may have any number of rows.
TEST_F(FrameTest, TheNumberOfObjectsIsLimited) {
    auto& list = scene.Create("list");
    auto fill = [&] {
        for (int i = 0; i < 500'000; ++i) list.Create("");
    };
    EXPECT_THROW(fill(), std::runtime_error);
    list.DestroyChildren();
    Frame();
    EXPECT_NO_THROW(list.Create("")) << "once they are gone there is room again";
}

TEST_F(FrameTest, WorldPositionsAreAlwaysUpToDate) {
    auto& a = scene.Create("a");
    auto& b = a.Create("b");
    b.SetPosition({10, 0});
    EXPECT_EQ(b.WorldPosition(), (Vec2{10, 0}));
    a.SetPosition({1, 2});
    a.SetAngle(90);
    a.SetScale(2);
    EXPECT_NEAR(b.WorldPosition().x, 1, 1e-4);
    EXPECT_NEAR(b.WorldPosition().y, 22, 1e-4);
    b.SetWorldPosition({1, 2});
    EXPECT_NEAR(b.Position().Length(), 0, 1e-4);
}

struct KeptOne : Persistent<KeptOne> {
    int number = 0;
};
struct ShownOne : PerScene<ShownOne> {
    int number = 0;
};

TEST_F(FrameTest, SingletonsLiveForTheirSceneOrForever) {
    TestContent content;
    content.Write("Scene/Next.xml", "<object/>");
    KeptOne::Instance().number = ShownOne::Instance().number = 7;
    auto load = Scenes::Load("Next");
    EXPECT_FALSE(load->IsDone());
    Frame();
    EXPECT_TRUE(load->IsDone());
    EXPECT_EQ(Scenes::ActiveName(), "Next");
    EXPECT_FALSE(ShownOne::HasInstance());
    EXPECT_EQ(KeptOne::Instance().number, 7);
    EXPECT_EQ(ShownOne::Instance().number, 0);
    EXPECT_EQ(KeptOne::Instance().Name(), "KeptOne");
}

}  // namespace
