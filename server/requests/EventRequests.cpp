#include "protocol/requests/HotTimeRecords.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/HotTimes.h"

namespace {

void GetEventBuff(Visit& visit, const GetEventBuffReq&, GetEventBuffAck& answer) {
    answer._strBuffGroupList = Json::Write(HotTimes::Published(visit.now));
}

}  // namespace

void AddEventRequests(GameServer& server) {
    server.Add(GetEventBuff);
}
