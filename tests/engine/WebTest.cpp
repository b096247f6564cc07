#include <gtest/gtest.h>

#include <stdexcept>
#include "engine/web/Web.h"

#include <httplib.h>

#include <chrono>
#include <thread>

#include "support/LogLines.h"
#include "support/ScriptedTransport.h"

namespace {

double Seconds(const std::function<void()>& work) {
    auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

}  // namespace

// Sends real requests to a server on this machine.
class WebTest : public testing::Test {
protected:
    void SetUp() override {
        server.set_tcp_nodelay(true);
        server.set_keep_alive_max_count(10'000);
        server.Get("/text", [](auto&, auto& answer) { answer.set_content("hello", "text/plain"); });
        server.Get("/long", [](auto&, auto& answer) { answer.set_content(std::string(100'000, 'a'), "text/plain"); });
        server.Get("/refused", [](auto&, auto& answer) { answer.status = 503; });
        server.Get("/moved", [](auto&, auto& answer) { answer.set_redirect("/text"); });
        server.Post("/moved", [](auto&, auto& answer) { answer.set_redirect("/new/moved/", 301); });
        server.Post("/new/moved/", [](auto& request, auto& answer) { answer.set_content(request.body, "text/plain"); });
        server.Post("/turned", [](auto&, auto& answer) { answer.set_redirect("/echo", 307); });
        server.Get("/file", [](auto&, auto& answer) { answer.set_redirect("file:///etc/hostname"); });
        server.Get("/never", [this](auto&, auto&) {
            while (server.is_running() && !isOver) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        });
        server.Post("/echo", [](auto& request, auto& answer) {
            answer.set_content(request.get_header_value("X-Mark") + request.body, "application/octet-stream");
        });
        url = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"));
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();
        Web::Start();
    }

    void TearDown() override {
        isOver = true;
        Web::Stop();
        server.stop();
        thread.join();
    }

    Shared<WebRequest> Done(Shared<WebRequest> request) {
        EXPECT_TRUE(Web::WaitAll(5));
        EXPECT_TRUE(request->IsDone());
        return request;
    }

    httplib::Server server;
    std::atomic<bool> isOver = false;
    std::string url;
    std::thread thread;
};

TEST_F(WebTest, ReturnsStatusBodyAndLength) {
    auto get = Done(Web::Get(url + "/text"));
    EXPECT_EQ(get->Body(), "hello");
    EXPECT_EQ(get->Status(), 200);
    EXPECT_TRUE(get->IsSuccess());
    EXPECT_EQ(get->Progress(), 1);

    auto head = Done(Web::Head(url + "/long"));
    EXPECT_EQ(head->ContentLength(), 100'000);
    EXPECT_EQ(head->Body(), "");

    std::string bytes("\0\xff binary", 9);
    auto post = Done(Web::Post(url + "/echo", bytes, {.headers = {"X-Mark: m"}}));
    EXPECT_EQ(post->Body(), "m" + bytes);

    auto refused = Done(Web::Get(url + "/refused"));
    EXPECT_EQ(refused->Error(), "") << "a response with an error status is still a response";
    EXPECT_EQ(refused->Status(), 503);
    EXPECT_FALSE(refused->IsSuccess());

    EXPECT_EQ(Done(Web::Get(url + "/moved"))->Body(), "hello");
    EXPECT_EQ(Done(Web::Post(url + "/moved", "hi"))->Body(), "hi");
    EXPECT_NE(Done(Web::Post(url + "/turned", "hi"))->Error(), "") << "a redirect can't make it another request";
}

TEST_F(WebTest, FailedRequestsHaveAnErrorText) {
    struct {
        std::string url;
        WebOptions options;
    } cases[] = {
        {"file:///etc/hostname", {}},
        {url + "/file", {}},
        {"ftp://127.0.0.1/x", {}},
        {"http://127.0.0.1:1/closed", {}},
        {"no address", {}},
        {"", {}},
        {url + "/long", {.maxAnswer = 99'999}},
        {url + "/never", {.timeout = 0.05}},
    };
    for (auto& [address, options] : cases) {
        auto request = Done(Web::Get(address, options));
        EXPECT_NE(request->Error(), "") << address;
        EXPECT_EQ(request->Body(), "") << address;
        EXPECT_FALSE(request->IsSuccess()) << address;
    }
    EXPECT_TRUE(Done(Web::Get(url + "/long", {.maxAnswer = 100'000}))->IsSuccess());
}

TEST_F(WebTest, ACancelledOrDroppedRequestCallsNoHandler) {
    int answers = 0;
    WebOptions counting{.whenDone = [&] { ++answers; }};
    auto cancelled = Web::Get(url + "/text", counting);
    cancelled->Cancel();
    EXPECT_TRUE(cancelled->IsDone());
    EXPECT_NE(cancelled->Error(), "");
    Web::Get(url + "/text", counting);
    auto waiting = Web::Get(url + "/never", counting);
    EXPECT_FALSE(Web::WaitAll(0.02));
    EXPECT_LT(Seconds([&] { waiting = nullptr; }), 0.01);
    EXPECT_TRUE(Web::WaitAll(1));
    EXPECT_EQ(answers, 0);
}

TEST_F(WebTest, NeverBlocksAFrameAndReusesItsConnection) {
    auto waiting = Web::Get(url + "/never");
    // Takes the quickest of many calls, because the machine may be busy.
    auto quickest = [](int count, auto&& call) {
        double best = 1;
        for (int i = 0; i < count; ++i) best = std::min(best, Seconds(call));
        return best;
    };
    EXPECT_LT(quickest(20, [] { Web::Update(); }), 0.002);
    waiting = nullptr;

    // Each delayed packet would cost 40 ms.
    Done(Web::Get(url + "/text"));
    EXPECT_LT(quickest(50, [&] { Done(Web::Get(url + "/text")); }), 0.01);
}

TEST(WebScript, HandlersMaySendOrDropRequestsAndThrow) {
    LogLines log;
    std::vector<std::string> asked;
    Web::Start(std::make_unique<ScriptedTransport>([&](const WebRequest& request) -> std::optional<WebAnswer> {
        asked.push_back(request.Url());
        if (request.Url() == "never") return std::nullopt;
        return WebAnswer{.status = 200, .body = request.Url()};
    }));

    Shared<WebRequest> first, second, third, fourth;
    first = Web::Get("first", {.whenDone = [&] {
                         EXPECT_EQ(first->Body(), "first");
                         first = second = nullptr;
                         fourth = Web::Get("fourth");
                         throw std::runtime_error("broken handler");
                     }});
    second = Web::Get("second");
    third = Web::Get("third");
    auto never = Web::Get("never");
    Web::Update();
    EXPECT_TRUE(third->IsDone());
    EXPECT_FALSE(fourth->IsDone()) << "no request finishes in the pass in which it started";
    EXPECT_TRUE(Web::WaitAll(10));
    EXPECT_TRUE(fourth->IsDone());
    EXPECT_FALSE(never->IsDone());
    EXPECT_EQ(asked, (std::vector<std::string>{"first", "third", "never", "fourth"}));
    EXPECT_EQ(log.Count("broken handler"), 1);

    Web::Stop();
    EXPECT_TRUE(never->IsDone());
}
