#include "server/state/Accounts.h"

#include "base/codes/TextCode.h"
#include "protocol/wire/Crypto.h"
#include "server/state/Visit.h"

void Accounts::MakeTables(Database& database) {
    // The columns for CUser are in the order of its fields. Ids are never reused.
    database.Run(R"(
        CREATE TABLE IF NOT EXISTS accounts (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            createTime TEXT NOT NULL,
            exp INTEGER NOT NULL DEFAULT 0,
            name TEXT NOT NULL DEFAULT '' COLLATE NOCASE,
            itemInvenMax INTEGER NOT NULL DEFAULT 1000,
            charInvenMax INTEGER NOT NULL DEFAULT 1000,
            partySlot INTEGER NOT NULL DEFAULT 1,
            isCreated INTEGER NOT NULL DEFAULT 1,
            prevConnectTime TEXT NOT NULL,
            lastConnectTime TEXT NOT NULL,
            permission INTEGER NOT NULL DEFAULT 0,
            login TEXT NOT NULL UNIQUE,
            session TEXT UNIQUE
        ))");
    database.Run("CREATE UNIQUE INDEX IF NOT EXISTS accountNames ON accounts (name) WHERE name <> ''");

    // The number of accounts is stored, because counting them would take longer the more there are.
    database.Run("CREATE TABLE IF NOT EXISTS population (players INTEGER NOT NULL)");
    database.Run(
        "INSERT INTO population SELECT (SELECT COUNT(*) FROM accounts) WHERE NOT EXISTS (SELECT 1 FROM population)");
    database.Run(
        "CREATE TRIGGER IF NOT EXISTS accountMade AFTER INSERT ON accounts "
        "BEGIN UPDATE population SET players = players + 1; END");
    database.Run(
        "CREATE TRIGGER IF NOT EXISTS accountForgotten AFTER DELETE ON accounts "
        "BEGIN UPDATE population SET players = players - 1; END");
}

void Accounts::Identify(Visit& visit, const std::string& requestKey) {
    if (requestKey.empty()) return;
    auto account = visit.database.First<std::pair<int, accountPermission::eType>>(
        "SELECT id, permission FROM accounts WHERE session = ?", Util::sha256_hash(requestKey));
    if (!account) return;
    visit.userId = account->first;
    visit.permission = std::max(visit.permission, account->second);
}

CUser Accounts::UserOf(Database& database, int userId) {
    auto user = database.First<CUser>(
        "SELECT id, createTime, exp, name, itemInvenMax, charInvenMax, partySlot, isCreated, prevConnectTime, "
        "lastConnectTime FROM accounts WHERE id = ?",
        userId);
    return user.value_or(CUser());
}

std::string Accounts::LoginIdOf(Database& database, int userId) {
    return Unseal(database.First<std::string>("SELECT login FROM accounts WHERE id = ?", userId).value());
}

std::string Accounts::Seal(const std::string& id) {
    return Crypto::AES::EncryptToBase64(id);
}

std::string Accounts::Unseal(const std::string& sealed) {
    return Crypto::AES::DecryptFromBase64(sealed);
}
