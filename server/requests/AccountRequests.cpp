#include "protocol/requests/AccountRecords.h"

#include "base/codes/SignInToken.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Accounts.h"
#include "server/state/Names.h"

namespace {

// Only the first name is free. Any later change needs the voucher that the shop sells.
void ChangeName(Visit& visit, const ChangeNameReq& request, ChangeNameAck& answer) {
    const std::string name = visit.player.User()._name;
    Require(name.empty() || name == request._userName);
    answer._prevUserName = Names::Change(visit, request._userName);
}

bool IsSignedIn(const IntegrationReq& request) {
    switch (request._integrationType) {
        case IntegrationReq::GoogleSign:
            return SignInToken::IsValid(request._aosAuth, "Google", request._integrationKey);
        case IntegrationReq::AppleSign:
            return SignInToken::IsValid(request._appleSign, "Apple", request._integrationKey);
        default: return false;
    }
}

void Integration(Visit& visit, const IntegrationReq& request, IntegrationAck& answer) {
    RequireValid(request._integrationKey.size() <= maxLoginIdBytes);
    if (!IsSignedIn(request)) throw Refusal{AckParam::STATE_NOT_HAVE_PERMISSION};
    const std::string key = Accounts::Seal(request._integrationKey);
    auto owner =
        visit.database.First<int>("SELECT userId FROM links WHERE kind = ? AND key = ?", request._integrationType, key);
    if (!owner)
        visit.database.Run("INSERT INTO links (kind, key, userId) VALUES (?, ?, ?)", request._integrationType, key,
                           visit.userId);
    else
        answer._result = *owner == visit.userId ? AckParam::STATE_ALREADY_PLATFORM_INTEGRATION_SELF
                                                : AckParam::STATE_ALREADY_PLATFORM_INTEGRATION;
    answer._baseKey = Accounts::LoginIdOf(visit.database, owner.value_or(visit.userId));
}

void ResetAccount(Visit& visit, const ResetAccountReq&, ResetAccountAck&) {
    visit.database.Run("DELETE FROM accounts WHERE id = ?", visit.userId);
}

void MakeTables(Database& database) {
    database.Run(R"(
        CREATE TABLE IF NOT EXISTS links (
            kind INTEGER, key TEXT, userId INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            PRIMARY KEY (kind, key)
        ))");
    database.Run("CREATE INDEX IF NOT EXISTS linksOfUser ON links (userId)");
}

}  // namespace

void AddAccountRequests(GameServer& server) {
    MakeTables(server.GetDatabase());
    Names::MakeTables(server.GetDatabase());
    server.Add(ChangeName);
    server.Add(Integration);
    server.Add(ResetAccount);
}
