#include "engine/widgets/DrawList.h"

#include "engine/EngineComponents.h"
#include "engine/drawing/Canvas.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"
#include "support/EngineFixture.h"

namespace {

class DrawListTest : public EngineFixture {
protected:
    DrawListTest() { RegisterEngineComponents(); }

    SceneObject& Make(const char* xml) {
        content.Write("Scene.xml", xml);
        return Templates::Get("Scene")->Make(scene);
    }
    static std::string Order() {
        std::string order;
        for (auto& entry : DrawList::Sorted()) order += entry.widget->Name();
        return order;
    }

    TestContent content;
};

TEST_F(DrawListTest, SortsPanelsByDepthThenWidgetsByDepthAndAge) {
    auto& made = Make(R"(
        <panel depth="5">
            <widget name="e" depth="2"/> <widget name="c" depth="1"/> <widget name="d" depth="1"/>
            <panel name="inner" depth="2"> <widget name="a" depth="9"/> </panel>
            <panel name="last" depth="5"> <widget name="f" depth="-1"/> </panel>
            <widget name="b" depth="-3"/>
        </panel>)");
    EXPECT_EQ(Order(), "abcdef");
    made.Child("c").Get<UIWidget>()->SetDepth(3);
    made.Child("inner").Get<UIPanel>()->SetDepth(6);
    made.Child("last").SetActive(false);
    EXPECT_EQ(Order(), "bdeca");
}

TEST_F(DrawListTest, ALiftedObjectIsDrawnJustAboveItsWidget) {
    auto& made = Make(R"(
        <object>
            <panel name="window" depth="3"> <widget name="b" depth="1"/> <widget name="f" depth="2"/> </panel>
            <panel name="other" depth="9"> <widget name="g"/> </panel>
            <object name="far"> <widget name="e" depth="7"/> </object>
            <object name="near"> <widget name="d" depth="4"/> <widget name="c" depth="3"/> </object>
            <widget name="a"/>
        </object>)");
    auto& anchor = made.Child("window/b").Need<UIWidget>();
    DrawAbove::Attach(made.Child("far"), anchor, 5);
    DrawAbove::Attach(made.Child("near"), anchor, 1);
    EXPECT_EQ(Order(), "abcdefg");
    DrawAbove::Attach(made.Child("near"), anchor, DrawAbove::topOffset);
    EXPECT_EQ(Order(), "abefgcd");
    anchor.Object().Destroy();
    EXPECT_EQ(Order(), "acdefg");
}

TEST_F(DrawListTest, NestedPanelsClipEachOtherAndAlphaMultiplies) {
    auto& made = Make(R"(
        <panel clip="100 100" alpha="0.5">
            <panel name="inner" at="40 0" clip="100 20"> <widget name="w" alpha="0.5" size="10 4"/> </panel>
        </panel>)");
    auto& inner = *made.Child("inner").Get<UIPanel>();
    EXPECT_EQ(inner.WorldClip(), (Rect{{-10, -10}, {50, 10}}));
    inner.SetClipOffset({5, 0});
    EXPECT_EQ(inner.WorldClip(), (Rect{{-5, -10}, {50, 10}}));
    auto& widget = *made.Child("inner/w").Get<UIWidget>();
    EXPECT_FLOAT_EQ(widget.FinalAlpha(), 0.25f);
    EXPECT_EQ(widget.WorldBounds(), (Rect{{35, -2}, {45, 2}}));
}

TEST_F(DrawListTest, ConstrainOffsetBringsContentBackIntoView) {
    auto& panel = *Make(R"(<panel clip="100 100"/>)").Get<UIPanel>();
    struct Case {
        Rect content;
        Vec2 shift;
    } cases[] = {
        {{{-60, -200}, {60, 40}}, {0, 10}},   // larger than the region, and moved too far down
        {{{-40, -200}, {90, 60}}, {-10, 0}},  // a gap at the left
        {{{20, 20}, {80, 40}}, {-30, 0}},     // smaller, so it has to fit in completely
        {{{-10, -10}, {10, 10}}, {0, 0}},
    };
    for (auto& [box, shift] : cases) EXPECT_EQ(panel.ConstrainOffset(box), shift);
    EXPECT_EQ(panel.ConstrainOffset({}), Vec2{});
}

}  // namespace
