#include "client/connection/WebConnector.h"

#include "ConnectionFixture.h"
#include "client/connection/RequestRecords.h"
#include "client/frame/SceneDirector.h"
#include "tables/TableManager.h"

struct WorkReq : ReqParam {
    int _count = 0;

    MORE_FIELDS(ReqParam, _count)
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

constexpr const char* texts = R"(<a id='46019' english='set your clock'/><a id='46049' english='back at {0}'/>
    <a id='46050' english='retry'/><a id='46051' english='network'/><a id='46052' english='version'/>
    <a id='46054' english='blocked: {0}, {1}'/><a id='46064' english='buffs changed'/>)";

class WebConnectorTest : public ConnectionFixture {
protected:
    WebConnectorTest() {
        SetTexts(texts);
        WWWWork::handler = [this](auto& work) { Note(fmt::format("done {}", work.GetAck()._done)); };
        hooks.showMaintenance = [this](auto& text, auto& url) {
            Note(fmt::format("maintenance \"{}\" {}", text, url));
        };
        hooks.getEventBuff = [this] { Note("buffs asked"); };
    }

    static WWWWork& Add() { return WebConnector::Instance().Add<WWWWork>(); }
    // Sent by a button, as windows do.
    WWWWork& Send() {
        auto& work = Add();
        work._callBack = {&scene.GetOrAdd<UIButton>(),
                          [this](WWWWork& work) { Note(work.IsAcked() ? "called back" : "told"); }};
        work.Req(scene.GetOrAdd<UIButton>());
        return work;
    }
};

// Whatever the code, the button is free again and the channel goes on, unless the player is on his way to the title.
TEST_F(WebConnectorTest, EveryResultHasItsEffect) {
    struct {
        int result;
        const char* value;
        const char* calls;
    } cases[] = {
        {1, "", "done 3, called back"},
        {2, "", "done 3, called back, to Title"},
        {2, "Battle", "done 3, called back, to Battle"},
        {3, "", "done 3, called back"},
        {4, "Hello", "toast \"Hello\", done 3, called back"},
        {5, "Hello", "done 3, called back, box \"Hello\""},
        {24, "", "toast \"buffs changed\", buffs asked, told"},
        {26, "", "told, box \"set your clock\""},
        {40, "", "told, box \"network\n ErrorCode : C\""},
    };
    auto check = [&](int result, const char* value, const char* calls) {
        SCOPED_TRACE(fmt::format("{} {}", result, value));
        Start();
        WorkAck ack;
        ack._result = static_cast<AckParam::STATE>(result);
        ack._resultValue = value;
        Answer("Work", ack);
        Send();
        Frame(4);
        EXPECT_EQ(Calls(), std::string("Work sent, ") + calls);
        EXPECT_TRUE(WebConnector::GetClearState());
        EXPECT_TRUE(scene.Get<UIButton>()->IsEnabled());
    };
    for (auto& [result, value, calls] : cases) check(result, value, calls);
    for (int refused : {0, 6, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 25, 27, 28, 29, 30, 31, 32})
        check(refused, "", "told, box \"network\n ErrorCode : C\"");
}

}  // namespace
