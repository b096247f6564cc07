#include "client/frame/screen/WebViewHost.h"

#include "client/frame/FrameComponents.h"
#include "engine/EngineComponents.h"
#include "engine/Screen.h"
#include "engine/device/Device.h"
#include "engine/files/Files.h"
#include "engine/web/Web.h"
#include "engine/widgets/UISprite.h"
#include "support/EngineFixture.h"
#include "support/Finger.h"
#include "support/Paths.h"
#include "support/ScriptedTransport.h"

class WebViewHostTest : public EngineFixture {
protected:
    WebViewHostTest() {
        RegisterEngineComponents();
        RegisterFrameComponents();
        Files::AddRoot(SourcePath("content"));
        StartDevice(false);
        Web::Start(std::make_unique<ScriptedTransport>([](const WebRequest& request) -> std::optional<WebAnswer> {
            if (request.Url().ends_with("/never")) return std::nullopt;
            if (request.Url().ends_with("/error")) return WebAnswer{.error = "no such host"};
            return WebAnswer{.status = 404};
        }));
    }
    ~WebViewHostTest() override {
        Web::Stop();
        Files::RemoveRoots();
        Screen::Close();
    }

    void StartDevice(bool isEditor) {
        Device::Start({.dataFolder = folder.path, .isEditor = isEditor, .isOffscreen = true});
        Device::SetUrlOpener([this](const std::string& url) {
            opened += url;
            return true;
        });
    }

    void Open(const std::string& url) {
        WebViewHost::Open(url, {&listener, [this] { heard += "loaded "; }},
                          {&listener, [this](bool isError, const std::string& errorMsg) {
                               heard += isError ? "error " + errorMsg : "closed";
                           }});
    }
    SceneObject* Card() { return scene.Find("WebViewHost/WebView/Card"); }

    TestFolder folder;
    Component& listener = scene.Create("listener").Add<Component>();
    std::string heard, opened;
};

TEST_F(WebViewHostTest, ShowsACardThatOpensThePageInTheBrowser) {
    Open("https://here/board?l=en");
    WebViewHost::WebViewRect(90, 240, 540, 800);
    EXPECT_FALSE(Card()->IsActive()) << "hidden until the page responds";
    Frame(2);
    EXPECT_EQ(heard, "loaded ");
    EXPECT_TRUE(Card()->IsActive());
    EXPECT_EQ(Card()->Child("Background").Get<UISprite>()->WorldBounds(), Rect::Around({0, 0}, {540, 800}));

    Finger().Tap(Card()->Child("Open").WorldPosition());
    EXPECT_EQ(opened, "https://here/board?l=en");

    WebViewHost::Close();
    EXPECT_EQ(Card(), nullptr);
    EXPECT_TRUE(log.lines.empty());
}

TEST_F(WebViewHostTest, ReportsErrorsAndTheClosingOfAPage) {
    Open("https://here/error");
    Frame(2);
    EXPECT_EQ(std::exchange(heard, ""), "error no such host");

    Open("https://here/board");
    EXPECT_FALSE(WebViewHost::TakeBackKey()) << "nothing is shown yet";
    Frame(2);
    EXPECT_TRUE(WebViewHost::TakeBackKey());
    EXPECT_EQ(std::exchange(heard, ""), "loaded closed");

    WebViewHost::Open("https://here/error", {}, {});
    Frame(2);
    EXPECT_EQ(Card(), nullptr) << "nothing else would close it";
}

TEST_F(WebViewHostTest, ANewPageReplacesTheFirst) {
    Open("https://here/error");
    Open("https://here/never");
    Frame(3);
    EXPECT_EQ(heard, "");
    WebViewHost::Load("https://here/board");
    Frame(2);
    EXPECT_EQ(heard, "loaded ");

    StartDevice(true);
    Open("https://here/board");
    Frame(2);
    EXPECT_EQ(heard, "loaded ") << "in the editor";
}
