#include "protocol/requests/SessionRecords.h"

#include <openssl/rand.h>

#include "base/codes/TextCode.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Accounts.h"
#include "server/state/LoginSetup.h"
#include "server/state/Missions.h"
#include "server/state/StoredTimes.h"

namespace {

std::string NewRequestKey() {
    unsigned char bytes[24];
    if (RAND_bytes(bytes, sizeof bytes) != 1) throw std::runtime_error("no random numbers for a session");
    return Util::ToBase64({reinterpret_cast<char*>(bytes), sizeof bytes});
}

void AddLinks(Visit& visit, ConnectAck& answer) {
    using Link = std::pair<IntegrationReq::LoginType, std::string>;
    auto links = visit.database.All<Link>("SELECT kind, key FROM links WHERE userId = ? ORDER BY rowid", visit.userId);
    for (auto& [kind, key] : links) {
        answer._alreadyIntegrations.push_back(kind);
        answer._alreadyIntegrationKeys.push_back(Accounts::Unseal(key));
    }
}

// Logs a player in. Whoever knows a login id can play its account; a new id gets a new account.
void Connect(Visit& visit, const ConnectReq& request, ConnectAck& answer) {
    RequireValid(!request._userKey.empty() && request._userKey.size() <= maxLoginIdBytes);
    Database& database = visit.database;
    const std::string login = Accounts::Seal(request._userKey);
    auto id = database.First<int>("SELECT id FROM accounts WHERE login = ?", login);
    if (!id)
        database.Run("INSERT INTO accounts (login, createTime, prevConnectTime, lastConnectTime) VALUES (?, ?, ?, ?)",
                     login, visit.now, visit.now, visit.now);
    visit.userId = id ? *id : static_cast<int>(database.LastId());
    const CUser before = Accounts::UserOf(database, visit.userId);

    answer._requestKey = NewRequestKey();
    database.Run(
        "UPDATE accounts SET session = ?, isCreated = ?, prevConnectTime = lastConnectTime, lastConnectTime = ? "
        "WHERE id = ?",
        Util::sha256_hash(answer._requestKey), !id, visit.now, visit.userId);
    Accounts::Identify(visit, answer._requestKey);
    StoredTimes::Correct(visit);
    LoginSetup::GiveStartKit(visit);
    LoginSetup::RemoveDueItems(visit);
    Missions::StartAtLogin(visit);

    answer._userKey = request._userKey;
    answer._bCreated = !id;
    answer._isFirstLogin = !id || before._lastConnectTime.Date() != visit.now.Date();
    answer._accountPermission = visit.permission;
    AddLinks(visit, answer);
}

}  // namespace

void AddSessionRequests(GameServer& server) {
    Accounts::MakeTables(server.GetDatabase());
    server.Add(Connect, GameServer::Access::Anyone);
}
