#include "server/state/Schema.h"

#include "server/state/Database.h"

void Schema::Prepare(Database& database) {
    constexpr int version = 1;  // 0 had accounts and client saves, but no records
    const int found = *database.First<int>("PRAGMA user_version");
    if (found > version)
        throw std::runtime_error(fmt::format(
            "the database is of version {}, written by a newer server; this one knows up to {}", found, version));

    database.Run(R"(
        CREATE TABLE IF NOT EXISTS records (
            userId INTEGER REFERENCES accounts ON DELETE CASCADE, kind TEXT, key INTEGER, json TEXT NOT NULL,
            PRIMARY KEY (userId, kind, key)
        ) WITHOUT ROWID)");
    database.Run("PRAGMA user_version = 1");
}
