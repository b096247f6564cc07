#include "server/Control.h"

#include "protocol/requests/AccountRecords.h"
#include "protocol/wire/Json.h"
#include "server/Configuration.h"
#include "server/GameServer.h"
#include "server/HttpServer.h"

void Control::Serve(HttpServer& http, GameServer& game, Configuration& configuration) {
    static constexpr std::string_view requests = "/control/request/";
    http.Route(std::string(requests), [&game](auto& request) {
        game.GetFaults().Add(request.path.substr(requests.size()), Json::Read<Fault>(request.body));
        return HttpAnswer();
    });
    http.Route("/control/environment", [&configuration](auto& request) {
        for (auto& [key, value] : Json::Read<OrderedMap<std::string, std::string>>(request.body))
            configuration.environment[key] = value;
        return HttpAnswer();
    });
    http.Route("/control/notice", [&game](auto& request) {
        game.GetDatabase().Run("INSERT INTO notices (startTime, endTime, msg) VALUES (?, ?, ?)", DateTime::MinValue,
                               DateTime::MaxValue, Json::Read<NoticeInfo>(request.body)._msg);
        return HttpAnswer();
    });
}
