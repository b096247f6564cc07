#include "base/codes/TextCode.h"
#include "base/time/Clock.h"
#include "base/time/GameClock.h"
#include "client/core/DownLoadTexture.h"
#include "client/core/ResManager.h"
#include "client/events/EventManager.h"
#include "client/events/PopupEvent.h"
#include "client/events/kinds/EventKinds.h"
#include "client/frame/windows/PlayerViews.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "engine/device/Device.h"
#include "engine/drawing/Picture.h"
#include "engine/files/Files.h"
#include "engine/web/Web.h"
#include "engine/widgets/UISprite.h"
#include "support/client/GameFixture.h"

namespace {

constexpr int anyText = 45162;

// Covers event lists that the game's own server never sends.
class EventWindowTest : public GameFixture {
protected:
    EventWindowTest() { EventManager::Instance().ClearEventList(); }
    ~EventWindowTest() override { EventManager::Instance().ClearEventList(); }

    static EventHead HeadOf(int eventIdx, EventHead::eventType kind) {
        EventHead head;
        head._eventIdx = eventIdx;
        head._eventEndTime = Util::GetCurrentTime().AddHours(eventIdx);
        head._eventType = kind;
        head._buttonType = EventHead::buttonType::special;
        head._orderNumber = 1000;  // before the missions
        head._tabName = head._name = anyText;
        return head;
    }
    static EventBanner& AddBanner(int eventIdx, const std::string& linkType = "", const std::string& linkValue = "") {
        EventBannerData row;
        row._eventIdx = eventIdx;
        row._buttonList = {{linkType, linkValue, anyText}};
        const EventHead head = HeadOf(eventIdx, EventHead::eventType::banner);
        EventManager::Instance().SetEventList<EventBanner>({head}, {row});
        return *EventManager::Instance().GetEvent<EventBanner>(eventIdx);
    }
    static void Open() {
        PopupManager::Instance().Show<PopupEvent>()->InitPopup(PopupEvent::ButtonType::special);
        Play("run 40");
    }
};

TEST_F(EventWindowTest, AnEndedEventLosesItsTabAndTheLastOneClosesTheWindow) {
    AddBanner(1);
    AddBanner(2);
    Open();
    Clock::Advance(TimeSpan::FromMinutes(61));
    Play("tap Button_Move\nwait no Event1 1\nexpect Event2/On");
    Clock::Advance(TimeSpan::FromHours(1));
    Play("tap Button_Move\nwait no Event/Close 1");
}

TEST_F(EventWindowTest, ALoginCardShowsWhenTheNextDayStartsIfThereIsOne) {
    using Kind = EventHead::eventType;
    const struct {
        Kind kind;
        uint8_t today;
        bool hasNext;
    } cases[] = {{Kind::login, 1, true}, {Kind::login, 2, false}, {Kind::loginRepeat, 2, true}};
    for (auto& [kind, today, hasNext] : cases) {
        EventLoginData card;
        card._eventIdx = 1;
        card._type = EventLoginData::EVENT_TYPE::AccrueDay;
        card._rewardData = {{1, 1, 900}, {2, 1, 900}};
        EventLoginUserData stamps;
        stamps._eventIdx = 1;
        stamps._listData = {{today, true}};
        EventManager::Instance().ClearEventList();
        EventManager::Instance().SetEventList<EventLogin>({HeadOf(1, kind)}, {card}, {stamps});
        Open();
        Play(hasNext ? "expect Page/Label_ResetTime" : "expect no Page/Label_ResetTime");
        PopupManager::Instance().CloseAllPopup();
    }
}

TEST_F(EventWindowTest, ABoxCanBePaidForWithItemsBoughtMeanwhile) {
    constexpr int paper = 172;
    EventRandomBoxData box;
    box._idx = box._eventIdx = 1;
    box._needItemTypeList = {{paper, 5}};
    EventManager::Instance().SetEventList<EventRandomBox>({HeadOf(1, EventHead::eventType::randomBox)}, {box});
    Open();
    Play("expect Grid_Button/0/Short");
    Global::Instance()._inventory._item.Add(paper, ItemReward{paper, 5}.GetItem());
    PlayerViews::ShowAll();
    Play("run 2\nexpect no Grid_Button/0/Short");
}

TEST_F(EventWindowTest, ServerLinksOpenOnlyWindowsMeantForPlayers) {
    AddBanner(1, "open_popup", "DevelopTest");
    AddBanner(2, "4", "gems");
    AddBanner(3, "dance", "HotTime");
    AddBanner(4)._prefabName = "../../../../content/Popup/Prefab_Popup_Option";
    AddBanner(5, "2", "HotTime");
    Open();
    Play(
        "allow error \"cannot open the popup\"\ntap Button_Move\n"
        "tap Event2/Off\ntap Button_Move\ntap Event3/Off\ntap Button_Move\n"
        "allow error \"has no page\"\ntap Event4/Off\nexpect no Button_Move");
    EXPECT_EQ(PopupManager::Instance().CheckOpenPopupCount(), 1);
    Play("tap Event5/Off\ntap Button_Move\nwait popup HotTime\ntap HotTime/Close");
}

TEST_F(EventWindowTest, APictureFromTheServerReplacesThePagesBackgroundAndIsCached) {
    const std::string server = Program::ServerUrl(), url = server + "/banner.png";
    const auto poster = ResManager::GetTexture2D("Prefab/Gacha/Atlas/", "stage_moonlight");
    const auto upload = Web::Post(server + "/control/banner", poster->Png(), {.headers = {"Content-Type: image/png"}});
    Play("run 2");
    ASSERT_TRUE(upload->IsSuccess());

    AddBanner(1)._imgUrl = url;
    AddBanner(2);
    AddBanner(3)._imgUrl = server + "/none.png";
    Open();
    Play("run 90\nexpect Page/Texture\nexpect no Page/Background\npicture Event-Banner-downloaded");
    const auto shown = PopupEvent::Find()->Object().Child("Position_Banner/Page/Texture").Need<UISprite>().Shown();
    ASSERT_TRUE(shown);
    EXPECT_GT(shown->Size().x, 600);
    EXPECT_TRUE(DownLoadTexture::LoadTexture(url));

    Play("tap Event2/Off\nexpect no Page/Texture\nexpect Page/Background");
    Play("tap Event3/Off\nrun 90\npicture Event-Banner-missing");
    EXPECT_FALSE(DownLoadTexture::LoadTexture(server + "/none.png"));
}

// Through the download queue, the picture would be saved again on each visit, and would never get old enough to be
// replaced.
TEST_F(EventWindowTest, ACachedPictureIsShownAtOnceAndKeepsItsAge) {
    const std::string url = "http://pictures/kept.png";
    const auto file = Device::DataFolder() / "downloadTexture" / (Util::sha256_hash(url) + ".png");
    std::filesystem::create_directories(file.parent_path());
    Files::Save(file, Picture("<svg width='8' height='8'/>", "").Png());
    const auto written = std::filesystem::last_write_time(file) - std::chrono::hours(1);
    std::filesystem::last_write_time(file, written);
    AddBanner(1)._imgUrl = url;

    PopupManager::Instance().Show<PopupEvent>()->InitPopup(PopupEvent::ButtonType::special);
    EXPECT_TRUE(ResManager::GetDownloadTexture(url));
    Play("run 40\nexpect Page/Texture");
    EXPECT_EQ(std::filesystem::last_write_time(file), written);
}

}  // namespace
