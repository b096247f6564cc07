#include "client/frame/windows/VLNotice.h"

#include "base/program/Settings.h"
#include "client/core/Config.h"
#include "client/core/ResManager.h"
#include "client/frame/screen/WebView.h"
#include "client/frame/spare/PopupWebViewStart.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "engine/device/Device.h"
#include "engine/files/Files.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "support/Finger.h"
#include "support/client/FrameFixture.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"

class VLNoticeTest : public FrameFixture {
protected:
    VLNoticeTest() {
        Settings::Load();
        Device::Start({.dataFolder = folder.path, .locale = "ko_KR", .isOffscreen = true});
        Device::SetUrlOpener([this](const std::string& url) {
            opened = url;
            return true;
        });
        answer = [](auto&) { return WebAnswer{.status = 200}; };
        SetBoard("http://board");
        Enter("Main");
    }
    ~VLNoticeTest() override {
        Config::InitEnvironmentConfig("<Root/>");
        TableManager::ClearData();
    }

    static void SetBoard(const std::string& url) {
        Config::InitEnvironmentConfig(R"(<Root><a Environment="VorlithAnnouncer_Url" Value=")" + url + R"("/>
            <a Environment="VorlithAnnouncer_ProjectPublicKey" Value="key"/></Root>)");
    }
    static Ref<PopupWebView> Popup() { return PopupManager::Instance().GetPopupScript<PopupWebView>(); }
    static SceneObject* Card() { return Scenes::Current().Find("WebViewHost/WebView/Card"); }
    static std::string ShownUrl() { return Card()->Parent()->Get<WebView>()->Url(); }

    TestFolder folder;
    std::string opened;
};

TEST_F(VLNoticeTest, OpensTheNoticeBoardOrASingleNotice) {
    VLNotice::Show();
    Frame(2);
    EXPECT_EQ(ShownUrl(), "http://board?ppk=key&l=ko");
    for (auto board : {"http://board", "http://board/"}) {
        SetBoard(board);
        VLNotice::Show("17");
        Frame(3);
        EXPECT_EQ(ShownUrl(), "http://board/a/?ppk=key&l=ko&gid=17")
            << "closing the previous popup left this page open";
    }
    // The page covers the white part of the window.
    auto& white = Popup()->Object().Child("BG/White");
    auto page = Card()->Child("Background").Get<UISprite>()->WorldBounds();
    EXPECT_EQ(page, white.Get<UISprite>()->WorldBounds());

    PopupManager::Instance().CloseAllPopup();
    Frame(2);
    EXPECT_EQ(Card(), nullptr) << "the page closes however the popup is closed";
}

TEST_F(VLNoticeTest, TheBackKeyClosesThePageOnlyAfterABoxAboveIt) {
    VLNotice::Show();
    Frame(2);
    MsgBox::Instance().Show(MsgBox::MsgBox_One, "");
    PressBack();
    Frame(10);
    EXPECT_FALSE(MsgBox::Instance().IsMsgBoxOpen());
    EXPECT_TRUE(Popup());
    PressBack();
    Frame(10);
    EXPECT_FALSE(Popup());
}

TEST_F(VLNoticeTest, APageThatCannotBeLoadedShowsAnError) {
    answer = [](auto&) { return WebAnswer{.error = "no such host"}; };
    RegisterTables();
    TableManager::SetSource(&ResManager::GetTexts);
    TableManager::LoadPreloadData();
    VLNotice::Show();
    Frame(2);
    EXPECT_TRUE(Popup());
    Frame(10);
    EXPECT_FALSE(Popup());
    auto* box = Scenes::Current().FindDeep("Msg");
    ASSERT_TRUE(box);
    EXPECT_EQ(box->Get<UILabel>()->Text(), "Web Open Error\nno such host");
}

TEST_F(VLNoticeTest, AnEmailToSupportContainsTheUserCode) {
    RegisterTables();
    TableManager::SetSource([](std::string_view) {
        return std::vector<TableFile>{{"Language", R"(<Root><a id="58051" english="Question"/>
            <a id="58052" english="{0}|{1}|{2}|{3}"/></Root>)"}};
    });
    TableManager::ClearData();
    TableManager::LoadPreloadData();
    VLNotice::ShowMailForm();
    EXPECT_TRUE(opened.starts_with("mailto:" + Settings::Get("SUPPORT_ADDRESS") +
                                   "?subject=Question&body=" + Global::Instance()._User.GetUserCode() + "%7CAndroid"))
        << opened;
}

TEST_F(VLNoticeTest, EachTabOpensItsOwnPage) {
    RegisterTables();
    TableManager::SetSource([](std::string_view) {
        constexpr auto links = R"(<Root><a configName="LINK_EVENT" configValue="http://event"/>
            <a configName="LINK_NOTICE" configValue="http://news"/></Root>)";
        return std::vector<TableFile>{{"GameConfig", links}, {"Language", *Files::Read("XmlConvert/language.xml")}};
    });
    TableManager::ClearData();
    TableManager::LoadPreloadData();

    auto popup = PopupManager::Instance().Show<PopupWebViewStart>(PopupAnimation::None);
    popup->InitPopup(PopupWebViewStart::Tab::Event, {});
    Frame(3);
    EXPECT_EQ(ShownUrl(), "http://event");
    auto& tabs = popup->Object().Child("Buttons/Grid");
    EXPECT_FALSE(tabs.Child("Game8").IsActive()) << "it has no page";

    Finger().Tap(tabs.Child("News/Off").WorldPosition());
    Frame(3);
    EXPECT_EQ(ShownUrl(), "http://news");
    EXPECT_TRUE(tabs.Child("News/On").IsActive());
    EXPECT_FALSE(tabs.Child("Event/On").IsActive());
    Play("run 30\npicture WebViewStart");
}
