#include "client/connection/WebConnector.h"

#include <random>

#include "base/time/Clock.h"
#include "client/connection/RequestRecords.h"
#include "client/core/Config.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupLock.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "engine/device/Device.h"
#include "support/client/ConnectionFixture.h"

struct WorkReq : ReqParam {
    std::string _what;
    float _share = 0;

    MORE_FIELDS(ReqParam, _what, _share)
};
struct WorkAck : AckParam {
    int _done = 3;

    MORE_FIELDS(AckParam, _done)
};

namespace {

class WWWWork : public RequestOf<WWWWork, WorkReq, WorkAck> {
public:
    static inline std::function<void(WWWWork&)> handler;

protected:
    void Ack() override { handler(*this); }
};

class WWWCount : public RequestOf<WWWCount, ReqParam, AckParam> {
public:
    static constexpr auto Channel = WebConnector::mission;
    static constexpr bool DropsDoubleTaps = false;
};

constexpr const char* texts = R"(
    <a id='46019' english='clock'/><a id='46049' english='back at {0}'/><a id='46050' english='retry'/>
    <a id='46051' english='network'/><a id='46052' english='version'/><a id='46054' english='blocked: {0} {1}'/>
    <a id='46055' english='full'/>
    <a id='46064' english='buffs'/><a id='46149' english='other device'/><a id='57519' english='dd HH:mm'/>)";

class WebConnectorTest : public ConnectionFixture {
protected:
    WebConnectorTest() {
        SetTexts(texts);
        WWWWork::handler = [this](auto& work) { Note(fmt::format("done {}", work.GetAck()._done)); };
        hooks.showMaintenance = [this](auto& text, auto& url) { Note(fmt::format("maintenance {} {}", text, url)); };
    }

    static UIButton& Button() { return Scenes::Current().GetOrAdd<UIButton>(); }
    template <class T = WWWWork>
    T& Add() {
        auto& request = WebConnector::Instance().Add<T>();
        request._callBack = {&Button(), [this](T& sent) { Note(sent.IsAcked() ? "called back" : "told"); }};
        return request;
    }
    // Runs frames until the response is handled, but no longer, so a scene change has only just begun.
    std::string CallsOf(WWWData& request) {
        Ref<WWWData> sent = request;
        for (int i = 0; i < 600 && sent; ++i) Frame();
        EXPECT_FALSE(sent);
        return Calls();
    }
    template <class T = WWWWork>
    std::string Send() {
        auto& request = Add<T>();
        request.Req(Button());
        return CallsOf(request);
    }
};

TEST_F(WebConnectorTest, StaleHotTimesAreFetchedAgain) {
    AckParam ack;
    ack._result = AckParam::STATE_EVENT_BUFF_NOT_SYNC;
    Start();
    Answer("Work", ack);
    std::string calls = Send();
    for (int i = 0; i < 20; ++i) Frame();
    calls += Calls();
    EXPECT_TRUE(calls.starts_with("Work sent, toast \"buffs\", told")) << calls;
    EXPECT_EQ(received.back().name, "GetEventBuff");
    EXPECT_TRUE(WebConnector::GetClearState());
}

// Whatever the result, the button is enabled again and the channel stays open, unless the game returns to the title.
TEST_F(WebConnectorTest, EveryResultHasItsEffect) {
    auto check = [&](const AckParam& ack, const std::string& calls) {
        SCOPED_TRACE(fmt::format("{} {}", static_cast<int>(ack._result), static_cast<int>(ack._blockInfo._type)));
        Start();
        Answer("Work", ack);
        EXPECT_EQ(Send(), "Work sent, " + calls);
        EXPECT_TRUE(WebConnector::GetClearState());
        EXPECT_TRUE(Button().IsEnabled());
    };
    const struct {
        int result;
        const char *value, *calls;
    } results[] = {
        {1, "", "done 3, called back"},
        {2, "", "done 3, called back, to Title"},
        {2, "Battle", "done 3, called back, to Battle"},
        {3, "", "done 3, called back"},
        {4, "Hello", "toast \"Hello\", done 3, called back"},
        {5, "Hello", "done 3, called back, box \"Hello\""},
        {26, "", "told, box \"clock\""},
    };
    AckParam ack;
    for (auto& [result, value, calls] : results) {
        ack._result = static_cast<AckParam::STATE>(result);
        ack._resultValue = value;
        check(ack, calls);
    }
    for (int result :
         {0, 6, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 25, 27, 28, 29, 30, 31, 32, 33, 40, -1}) {
        ack._result = static_cast<AckParam::STATE>(result);
        check(ack, "told, box \"network\n ErrorCode : C\"");
    }
    const struct {
        int type;
        const char* calls;
    } blocks[] = {
        {0, "told, box \"network\""},
        {1, "maintenance back at 10 12:00 (UTC+9) why, told"},
        {2, "told, box \"version\""},
        {6, "told, box \"version\""},
        {7, "told, box \"blocked: why 05/10/2024 12:00:00\""},
        {8, "told, box \"network\""},  // has no text of its own
        {9, "told, box \"other device\""},
        {11, "told, box \"\""},
    };
    ack._result = AckParam::STATE_CHECK_BLOCK;
    ack._blockInfo = {._reason = "why", ._dueDate = DateTime(2024, 5, 10, 12)};
    for (auto& [type, calls] : blocks) {
        ack._blockInfo._type = static_cast<BlockInfo::eType>(type);
        check(ack, calls);
    }
}

TEST_F(WebConnectorTest, AFullServerIsNotReportedAsABadConnection) {
    Start();
    answer = [game = answer](const WebRequest& request) {
        auto made = game(request);
        if (made && request.Url().ends_with("/Work/")) *made = {.status = 507};
        return made;
    };
    EXPECT_EQ(Send(), "Work sent, box \"full\"");
    PressBox();
    EXPECT_EQ(Calls(), "to Title");
}

TEST_F(WebConnectorTest, ARepeatedClockErrorOpensOnlyOneBox) {
    AckParam ack;
    ack._result = AckParam::STATE_REQUIRED_TIME_SYNC;
    Answer("Work", ack);
    Send();
    EXPECT_EQ(Send(), "Work sent, told, box \"clock\"");
    PressBox();
    EXPECT_EQ(Calls(), "to Title");
}

TEST_F(WebConnectorTest, RequestsUseTheServersSessionKeyAndCompression) {
    Clock::Hold(DateTime(2024, 5, 10, 3));
    hooks.adId = [] { return "secret ad"; };
    Global::Instance()._User._id = 77;
    auto& work = Add();
    work.GetReq()._what = "secret work";
    work.Req();
    Add().Req(Button());
    answers["Work"] = Frame(R"({"_result": 1, "_User": {"_id": 78}})", true);
    Frame(10);
    ASSERT_EQ(received.size(), 2);
    auto record = Json::Read<WorkReq>(received[0].record);
    EXPECT_EQ(record._what, "secret work");
    EXPECT_EQ(record._User._id, 77);
    EXPECT_EQ(record._time.ToString("yyyy-MM-dd HH:mm"), "2024-05-10 12:00");
    EXPECT_EQ(record._ePlatForm, ePlatform::aos);
    EXPECT_EQ(record._adId, "secret ad");
    EXPECT_EQ(record._clientUDID, Device::Id());
    EXPECT_EQ(received[0].requestKey, "");
    EXPECT_FALSE(received[0].isCompressed);
    EXPECT_TRUE(received[1].isCompressed) << "like the last response";
    EXPECT_EQ(Global::Instance()._User._id, 78);

    answers.erase("Work");
    WebConnector::_requestKey = "secret key";
    Send();
    Send();
    EXPECT_EQ(received.back().requestKey, "secret key");
    EXPECT_FALSE(received.back().isCompressed);
}

TEST_F(WebConnectorTest, EachChannelSendsOneRequestAtATime) {
    answers["Work"] = std::nullopt;
    Add().Req(Button());
    Add().Req(Button());
    Add<WWWCount>().Req();
    Frame(10);
    EXPECT_EQ(Calls(), "Work sent, Count sent, called back");
    EXPECT_TRUE(WebConnector::Instance().IsReq<WWWWork>());
    EXPECT_FALSE(WebConnector::GetClearState());
    EXPECT_FALSE(Button().IsEnabled());

    WebConnector::Stop();
    EXPECT_FALSE(WebConnector::Instance().IsReq<WWWWork>());
    EXPECT_TRUE(WebConnector::GetClearState());
    EXPECT_TRUE(Button().IsEnabled());
    Add().Req(Button());
    EXPECT_FALSE(WebConnector::Instance().IsReq<WWWWork>()) << "dropped because the channel is closed";
    Frame(10);
    EXPECT_EQ(Calls(), "");
}

TEST_F(WebConnectorTest, AnAccidentalSecondPressSendsNothing) {
    Clock::Hold(DateTime(2024, 5, 10));
    const struct {
        const char* what;
        int milliseconds;
        const char* calls;
    } presses[] = {
        {"the first", 0, "Work sent, done 3, called back"},
        {"too soon", 300, ""},
        {"counted from the last accepted press", 100, "Work sent, done 3, called back"},
        {"the clock was set back", -3600'000, "Work sent, done 3, called back"},
    };
    for (auto& [what, milliseconds, calls] : presses) {
        // The time of the last press. Kept apart from the clock, because the frames below move that on as well.
        static DateTime now;
        now = now == DateTime() ? Clock::UtcNow() : now;
        now = now + TimeSpan::FromMilliseconds(milliseconds);
        Clock::Hold(now);
        auto& work = Add();
        work.Req();
        EXPECT_EQ(CallsOf(work), calls) << what;
        EXPECT_TRUE(WebConnector::GetClearState());
    }
    for (int i = 0; i < 2; ++i) {
        Clock::Hold(DateTime(2024, 5, 11));
        EXPECT_EQ(Send(), "Work sent, done 3, called back") << "its button is locked";
        Clock::Hold(DateTime(2024, 5, 11));
        EXPECT_EQ(Send<WWWCount>(), "Count sent, called back");
    }
}

TEST_F(WebConnectorTest, FailedRequestsAreTriedThreeTimes) {
    hooks.logTimeOut = [this](auto request, int tries) { Note(fmt::format("{} {}", request, tries)); };
    answers["Work"] = "";
    const char* const tries = "Work sent, WorkReq 1, Work sent, WorkReq 2, Work sent, box \"network\n ErrorCode : N\"";
    EXPECT_EQ(Send(), tries);
    const auto game = answer;
    answer = [&](const WebRequest& request) {
        auto made = game(request);
        if (request.Url().ends_with("/Work/")) made->status = 503;
        return made;
    };
    Start();
    answers["Work"] = "\uFEFF<html>Not now</html>";
    EXPECT_EQ(Send(), tries);
    Start();
    answers.erase("Work");
    EXPECT_EQ(Send(), "Work sent, done 3, called back") << "a valid response counts whatever its status";
    answer = game;
    std::string endless = "[]";
    while (endless.size() < 2'000'000) endless += ",[]";
    for (std::string rubbish : {std::string("x"), std::string("<html>secret</html>"), std::string("\1secret"),
                                Frame(R"({"_result": 1, "more": [)" + endless + "]}", true)}) {
        answers["Work"] = rubbish;
        EXPECT_EQ(Send(), "Work sent, box \"network\"");
        Start();
    }
    answers["Work"] = Frame(R"({"_result": 1, "_done": "secret"})");
    EXPECT_EQ(Send(), "Work sent, box \"network\"");
}

// A refused connection fails at once, so the retries are spread over some time. After a timeout, the player has already
// waited long enough, so the retries follow immediately.
TEST_F(WebConnectorTest, RetriesGiveTheConnectionTimeToRecover) {
    answers["Work"] = "";
    auto& work = Add();
    work.Req(Button());
    Frame(90);
    EXPECT_EQ(Calls(), "Work sent");
    Frame(60);
    EXPECT_EQ(Calls(), "Work sent");
    Frame(270);
    EXPECT_EQ(Calls(), "");
    answers.erase("Work");
    EXPECT_EQ(CallsOf(work), "Work sent, done 3, called back");
    EXPECT_EQ(received.front().record, received.back().record) << "a changed request could be carried out twice";

    answer = [this, game = answer](const WebRequest& request) {
        if (request.Url().ends_with("/Work/")) Clock::Advance(TimeSpan(7 * TimeSpan::ticksPerSecond));
        return game(request);
    };
    answers["Work"] = "";
    Add().Req(Button());
    Frame(10);
    EXPECT_EQ(Calls(), "Work sent, Work sent, Work sent, box \"network\n ErrorCode : N\"");
}

// If a response handler throws, the bug is in the game and not in the connection.
TEST_F(WebConnectorTest, AnErrorInAHandlerLeavesTheChannelOpen) {
    WWWWork::handler = [](auto&) { throw std::runtime_error("broken"); };
    EXPECT_EQ(Send(), "Work sent, told");
    EXPECT_EQ(log.Count("broken"), 1);
    EXPECT_EQ(Send<WWWCount>(), "Count sent, called back");
}

TEST_F(WebConnectorTest, ARequestThatCannotBeSerialisedDoesNotBlockTheChannel) {
    auto& work = Add();
    work.GetReq()._share = std::numeric_limits<float>::infinity();
    work.Req(Button());
    EXPECT_EQ(CallsOf(work), "box \"network\n ErrorCode : C\"");
    EXPECT_TRUE(WebConnector::GetClearState());
}

// Switching accounts does this.
TEST_F(WebConnectorTest, AHandlerMayRestartTheConnector) {
    WWWWork::handler = [this](auto&) {
        WebConnector::Start();
        Add<WWWCount>().Req();
    };
    Send();
    Frame(10);
    EXPECT_EQ(Calls(), "Count sent, called back");
    EXPECT_TRUE(WebConnector::GetClearState());
}

TEST_F(WebConnectorTest, ANetworkErrorReturnsToTheTitle) {
    answers["Work"] = "";
    for (bool isCovered : {false, true}) {
        if (isCovered) PopupLock::Show(0);
        Send();
        EXPECT_EQ(MsgBox::Instance().GetNextPopupDepth(), isCovered ? 300020 : 80010);
        PressBack();
        EXPECT_EQ(MsgBox::Instance().CheckOpenPopupCount(), 2) << "it asks whether to quit instead";
        PressBack();
        PressBox();
        EXPECT_EQ(Calls(), "to Title");
        Start();
    }
}

// The scene director waits for the request. If it fails, the player can still read why.
TEST_F(WebConnectorTest, AnErrorCancelsTheSceneChange) {
    answers["Work"] = "";
    auto& work = Add();
    work.Req();
    SceneDirector::ChangeScene("Battle");
    EXPECT_EQ(CallsOf(work), "Work sent, Work sent, Work sent, box \"network\n ErrorCode : N\"");
    Frame(100);
    PressBox();
    Frame(100);
    EXPECT_EQ(Scenes::ActiveName(), "Title");

    // If the old scene can't stay, the title comes next.
    Start();
    SceneDirector::ChangeScene("Battle");
    Frame(3);
    WebConnector::OnError("late");
    while (SceneDirector::Instance().IsChangeScene() && !MsgBox::Instance().IsMsgBoxOpen()) Frame();
    EXPECT_NE(Scenes::ActiveName(), "Battle");
}

TEST_F(WebConnectorTest, RandomFaultsLeaveNothingBehind) {
    std::mt19937 random(1);
    auto draw = [&](int count) { return static_cast<int>(random() % count); };
    for (int i = 0; i < 1000; ++i) {
        std::string answer =
            Frame(fmt::format(R"({{"_result": {}, "_blockInfo": {{"_type": {}}}}})", draw(34), draw(11)));
        const int fault = draw(5);
        if (fault == 0) answer.resize(draw(answer.size()));
        if (fault == 1) answer[draw(answer.size())] ^= 1 << draw(8);
        answers["Work"] = fault == 2 ? std::nullopt : std::optional(answer);
        for (int sent = draw(4); sent >= 0; --sent) Add().Req(Button());
        Frame(draw(12));
        WebConnector::Start();
        ASSERT_TRUE(WebConnector::GetClearState());
        ASSERT_FALSE(WebConnector::Instance().IsReq<WWWWork>());
        ASSERT_TRUE(Button().IsEnabled());
        if (draw(10) == 0) Start();
    }
}

TEST_F(WebConnectorTest, ARequestCanHaveItsOwnServerAddress) {
    Config::_dicConnectConfig = {{"WorkReq_IP", "shop:{0}/"}, {"WorkReq_PORT", "81"}};
    WebConnector::setConnectInfo(true, "game:{0}/", 80);
    EXPECT_EQ(WebConnector::getConnectURL("WorkReq", "api/Work/"), "https://shop:81/api/Work/");
    EXPECT_EQ(WebConnector::getConnectURL("CountReq", "api/Count/"), "https://game:80/api/Count/");
    Config::_dicConnectConfig["WorkReq_IP"] = "shop:{0}/api/Other/?";
    EXPECT_THROW(WebConnector::getConnectURL("WorkReq", "api/Work/"), std::exception);
    Config::_dicConnectConfig.clear();
}

}  // namespace
