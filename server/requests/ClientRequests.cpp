// Values that the server stores for the client, and settings and notices from the person who runs the server.

#include "base/Contains.h"
#include "protocol/requests/AccountRecords.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"

namespace {

constexpr size_t maxSaveBytes = 1000;

// Returns whether the client may write this type of save. The other types record purchases, counts and times, which
// only the server may write.
bool IsOfClient(int type) {
    switch (type) {
        case ClientSave::ChangeName:
        case ClientSave::Intro:
        case ClientSave::AdsCoolTimeShopId:
        case ClientSave::AdsCoolTimeLastUpdateTime: return true;
        default:
            return (type >= ClientSave::Tutorial && type <= ClientSave::Tutorial_Max) ||
                   (type >= ClientSave::AdsRewardTime_Start && type <= ClientSave::AdsRewardTime_End);
    }
}

void SaveForClient(Visit& visit, const ClientSaveReq& request, ClientSaveAck&) {
    for (auto& save : request._clientSaves) {
        if (!IsOfClient(save._type)) throw Refusal{AckParam::STATE_NOT_HAVE_PERMISSION};
        RequireValid(save._value.size() <= maxSaveBytes);
        visit.player.Save(save._type, save._value);
    }
}

void ClientSaveGet(Visit& visit, const ClientSaveGetReq& request, ClientSaveGetAck& answer) {
    answer._clientSaves = visit.database.All<ClientSave>(
        "SELECT userId, type, value, updateTime, prevValue, prevUpdateTime FROM clientSaves WHERE userId = ?",
        visit.userId);
    if (!request._types.empty())
        std::erase_if(answer._clientSaves, [&](auto& save) { return !Util::Contains(request._types, save._type); });
}

void GetDBGameConfig(Visit& visit, const GetDBGameConfigReq&, GetDBGameConfigAck& answer) {
    answer._list = visit.database.All<DBGameConfigData>(
        "SELECT isActive, startTime, endTime, type, key, rawValue FROM gameConfig ORDER BY rowid");
}

void GetNotice(Visit& visit, const GetNoticeReq&, GetNoticeAck& answer) {
    answer._list = visit.database.All<NoticeInfo>(
        "SELECT idx, startTime, endTime, msg FROM notices WHERE ? BETWEEN startTime AND endTime ORDER BY idx",
        visit.now);
}

// Accepted but ignored, because this server doesn't monitor its clients.
void AddMonitHistory(Visit&, const AddMonitHistoryReq&, AddMonitHistoryAck&) {}

void MakeTables(Database& database) {
    database.Run(R"(
        CREATE TABLE IF NOT EXISTS clientSaves (
            userId INTEGER REFERENCES accounts ON DELETE CASCADE, type INTEGER, value TEXT NOT NULL,
            updateTime TEXT NOT NULL, prevValue TEXT NOT NULL, prevUpdateTime TEXT NOT NULL,
            PRIMARY KEY (userId, type)
        ) WITHOUT ROWID)");
    // The next two tables are filled in by the person who runs the server.
    database.Run(R"(
        CREATE TABLE IF NOT EXISTS gameConfig (
            isActive INTEGER NOT NULL, startTime TEXT NOT NULL, endTime TEXT NOT NULL, type INTEGER NOT NULL,
            key TEXT NOT NULL, rawValue TEXT NOT NULL
        ))");
    database.Run(R"(
        CREATE TABLE IF NOT EXISTS notices (
            idx INTEGER PRIMARY KEY, startTime TEXT NOT NULL, endTime TEXT NOT NULL, msg TEXT NOT NULL
        ))");
}

}  // namespace

void AddClientRequests(GameServer& server) {
    MakeTables(server.GetDatabase());
    server.Add(SaveForClient);
    server.Add(ClientSaveGet);
    server.Add(GetDBGameConfig);
    server.Add(GetNotice);
    server.Add(AddMonitHistory);
}
