#include "base/Define.h"
#include "protocol/requests/AccountRecords.h"

#include "base/SignInToken.h"
#include "base/Utf8.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Accounts.h"
#include "tables/TableManager.h"
#include "tables/common/DesignProhibitedWords.h"

namespace {

// Blanks around a name, and letters that nobody can see, would make it look like another's.
bool IsPlain(std::string_view name) {
    if (name.starts_with(' ') || name.ends_with(' ')) return false;
    return std::ranges::none_of(Utf8::Decode(name), [](char32_t letter) {
        return letter < 0x20 || (letter >= 0x7F && letter < 0xA0) || letter == Utf8::Replacement ||
               (letter >= 0x200B && letter <= 0x200F) || (letter >= 0x2028 && letter <= 0x202E) || letter == 0xFEFF;
    });
}

AckParam::STATE CheckName(Visit& visit, const std::string& name) {
    const auto length = static_cast<int>(Utf8::Count16(name));
    if (length < Define::USER_NAME_MIN_LENGTH || length > Define::USER_NAME_LENGTH)
        return AckParam::STATE_USERNAME_IMPOSSIBLE_LENGTH;
    auto* words = TableManager::Find<DesignProhibitedWords>();
    if (words && words->CheckProhibitedWords(name)) return AckParam::STATE_USERNAME_PROHIBITION;
    if (!IsPlain(name)) return AckParam::STATE_USERNAME_IMPOSSIBLE;
    auto owner = visit.database.First<int>("SELECT id FROM accounts WHERE name = ?", name);
    return owner && *owner != visit.userId ? AckParam::STATE_USERNAME_EXIST : AckParam::STATE_SUCCESS;
}

void ChangeName(Visit& visit, const ChangeNameReq& request, ChangeNameAck& answer) {
    const auto state = CheckName(visit, request._userName);
    if (state != AckParam::STATE_SUCCESS) throw Refusal{state};
    answer._prevUserName = Accounts::UserOf(visit.database, visit.userId)._name;
    visit.database.Run("UPDATE accounts SET name = ? WHERE id = ?", request._userName, visit.userId);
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
    server.Add(ChangeName);
    server.Add(Integration);
    server.Add(ResetAccount);
}
