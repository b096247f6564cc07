#include "server/Control.h"

#include "protocol/requests/AccountRecords.h"
#include "protocol/wire/Envelope.h"
#include "protocol/wire/Json.h"
#include "server/Configuration.h"
#include "server/GameServer.h"
#include "server/HttpServer.h"

void Control::Serve(HttpServer& http, GameServer& game, Configuration& configuration) {
    static constexpr std::string_view requests = "/control/request/", asTester = "/control/as/",
                                      counts = "/control/count/";
    auto& faults = game.GetFaults();
    http.Route(std::string(requests), [&faults](auto& request) {
        faults.Add(request.path.substr(requests.size()), Json::Read<Fault>(request.body));
        return HttpAnswer();
    });
    http.Route(std::string(asTester), [&game](auto& request) {
        auto answer = game.AnswerAsTester(request.path.substr(asTester.size()), Json::Read<Envelope>(request.body));
        return HttpAnswer{.body = std::to_string(Json::Read<AckParam>(answer)._result)};
    });
    http.Route(std::string(counts), [&faults](auto& request) {
        return HttpAnswer{.body = std::to_string(faults.CountOf(request.path.substr(counts.size())))};
    });
    http.Route("/control/seed", [&game](auto& request) {
        game.SetSeed(Json::Read<int64_t>(request.body));
        return HttpAnswer();
    });
    http.Route("/control/environment", [&configuration](auto& request) {
        for (auto& [key, value] : Json::Read<OrderedMap<std::string, std::string>>(request.body))
            configuration.environment[key] = value;
        return HttpAnswer();
    });
    auto banner = std::make_shared<HttpAnswer>(HttpAnswer{.status = 404});
    http.Route("/banner.png", [banner](auto&) { return *banner; });
    http.Route("/control/banner", [banner](auto& request) {
        *banner = {.body = request.body, .type = "image/png"};
        return HttpAnswer();
    });
    http.Route("/control/notice", [&game](auto& request) {
        game.GetDatabase().Run("INSERT INTO notices (startTime, endTime, msg) VALUES (?, ?, ?)", DateTime::MinValue,
                               DateTime::MaxValue, Json::Read<NoticeInfo>(request.body)._msg);
        return HttpAnswer();
    });
}
