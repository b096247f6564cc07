#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/spare/TextLink.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UILine.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "support/client/FrameFixture.h"

namespace {

class TemplateHelpersTest : public FrameFixture {
protected:
    SceneObject& Make(const std::string& xml) {
        content.Write("Made.xml", xml);
        return Templates::Get("Made")->Make(scene);
    }
};

TEST_F(TemplateHelpersTest, LinesAreSetUpByTheirTemplate) {
    auto& made = Make(R"(
        <object>
            <sprite name="Thread"><TargetLine form="Post" target="Kite"/></sprite>
            <object name="Post"/><object name="Kite" at="30 40"><SpineFadeEffect/></object>
            <object name="Box"><DrawBoxLine color="#ff0000"/></object>
        </object>)");
    EXPECT_EQ(made.Child("Thread").Get<UISprite>()->Width(), 54);
    EXPECT_EQ(made.Child("Box").Get<UILine>()->Tint(), Color::Hex(0xff0000));
}

TEST_F(TemplateHelpersTest, ATextLinkReportsEveryTap) {
    auto& label = Make(R"(<label size="600 80" text="[url=terms]Terms[/url]"><TextLink/></label>)");
    std::vector<std::string> urls;
    label.Get<TextLink>()->_callback = {label.Get<TextLink>(), [&](const std::string& url) { urls.push_back(url); }};
    Play("drag 0 0 0 0 0\ndrag 250 0 250 0 0");
    EXPECT_EQ(urls, (std::vector<std::string>{"terms", ""}));
}

TEST_F(TemplateHelpersTest, AListScrollsFromTheGivenStartWhereverItWas) {
    auto& list = Make(R"(<scroll><widget size="100 2000"/></scroll>)");
    auto& scroll = *list.Get<UIScrollView>();
    scroll.Panel().SetClip({}, {100, 200});
    scroll.MoveRelative({0, 500});
    Util::MoveScrollView(scroll, {0, 100}, {0, 800});
    EXPECT_EQ(list.Position().y, 100);
    Frame(200);
    EXPECT_NEAR(list.Position().y, 800, 1);
}

}  // namespace
