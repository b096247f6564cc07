#include <fmt/format.h>

#include "client/frame/scrolling/MapCamera.h"
#include "client/frame/scrolling/PinchZoom3D.h"
#include "client/frame/scrolling/UIWrapContentReBase.h"
#include "client/frame/widgets/RadioGroup.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/Screen.h"
#include "engine/controls/UIScrollView.h"
#include "engine/files/Files.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/steps/Steps.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "support/Paths.h"
#include "support/client/FrameFixture.h"

namespace {

struct Rows : Component {
    void Show(UIScrollView& view) {
        UIWrapContentReBase::SetupWrapContentItem(view, *Templates::Get("Common/Piece/Row"), 5000, {this, &Rows::Fill});
    }
    void Fill(SceneObject& row, int, int realIndex) {
        row.Child("Label").Get<UILabel>()->SetText(fmt::format("Lantern {}", 1 - realIndex));
        row.Child("Hint").Get<UILabel>()->SetText("Light for one evening");
        row.Child("Slot/Icon").Get<UISprite>()->SetSprite("Common/Icon", "lantern");
    }
};

struct PopupGift : PopupBase {
    void Message(UIButton& button) override {
        if (button.Name() != "Take") return PopupBase::Message(button);
        MsgBox::Instance().Show(MsgBox::MsgBox_Two, "Your bag is full. Shall the rest go to your mail?");
    }
};

struct PopupStall : PopupBase {
    void InitPopup() {
        Object().GetBelow<RadioGroup>()->Init(0, {});
        Object().Add<Rows>().Show(*Object().GetBelow<UIScrollView>());
    }
    void Message(UIButton& button) override {
        if (button.Name() != "Buy") return PopupBase::Message(button);
        PopupManager::Instance().Show<PopupGift>();
    }
};

// Two scenes that lead to each other by every kind of scene change.
struct ShowScene : SceneBase {
    void InitScene() override {
        SceneObject& camera = _root->Child("Camera");
        auto& zoom = camera.Add<PinchZoom3D>();
        zoom.Init(camera.Need<MapCamera>(), camera.GetBelow<UIScrollView>());
        zoom.ChangeValue(15, 45);
        SceneDirector::BuildButtonMessage(_root->Child("Bottom"), {this, &ShowScene::Message});
    }
    void Message(UIButton& button) {
        std::string place = button.Object().Parent()->Name();
        if (auto type = FindEnum<SceneDirector::LoadingType>(place))
            return SceneDirector::ChangeScene(Scenes::ActiveName() == "Evening" ? "Morning" : "Evening", *type);
        PopupManager::Instance().Show<PopupStall>()->InitPopup();
    }
};

class FrameShowTest : public FrameFixture {
protected:
    FrameShowTest() {
        Files::AddRoot(SourcePath("tests/client/frame/show"));
        content.Write("Scene/Morning.xml", "<object like='Scene/Evening'/>");
        ComponentTypes::Add<ShowScene>();
    }

    void PlayShow(int width, int height) {
        Screen::Resize(width, height);
        SceneDirector::Instance().InitSceneDirector();
        Enter("Evening");
        Steps(BuildPath(fmt::format("pictures/{}x{}", width, height)))
            .PlayFile(SourcePath("tests/client/frame/show/show.steps"));
        std::erase_if(log.lines, [](auto& line) { return line.starts_with("Prev Scene"); });
        EXPECT_TRUE(log.lines.empty()) << log.lines[0];
    }
};

TEST_F(FrameShowTest, ManyPiecesOnOnePage) {
    Enter("Pieces");
    for (auto* group : scene.AllBelow<RadioGroup>()) group->Init(0, {});
    scene.Create("Rows").Add<Rows>().Show(*scene.FindDeep("View")->Get<UIScrollView>());
    Play("run 2 \n picture pieces");
    EXPECT_TRUE(log.lines.empty()) << log.lines[0];
}

TEST_F(FrameShowTest, BoxesOverPopupsOverScenes) {
    PlayShow(720, 1280);
}

// For people to look at. Each takes some seconds.
TEST_F(FrameShowTest, DISABLED_OnOtherScreens) {
    PlayShow(1440, 3040);
    PlayShow(1536, 2048);
}

}  // namespace
