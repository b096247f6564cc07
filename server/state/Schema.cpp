#include "server/state/Schema.h"

#include <stdexcept>

#include <fmt/format.h>

#include "server/state/Database.h"

namespace {

// Ranking and statistics cover all players at once, so they have tables of their own. Triggers update these whenever
// the record of a stage changes. In a query with MAX, SQLite takes the other columns from the row with the maximum.
constexpr Sql standings[] = {
    "CREATE TABLE stageClears (stageId INTEGER PRIMARY KEY, players INTEGER NOT NULL)",
    R"(CREATE TABLE standings (
        userId INTEGER, worldId INTEGER, stage INTEGER, clearTime TEXT, PRIMARY KEY (userId, worldId)
    ) WITHOUT ROWID)",
    "CREATE INDEX ranking ON standings (worldId, stage DESC, clearTime, userId)",
    R"(CREATE VIEW clears AS
        SELECT userId, json ->> '_worldId' AS worldId, json ->> '_stage' AS stage, json ->> '_clearTime' AS clearTime
        FROM records WHERE kind = 'Stage')",

    "INSERT INTO stageClears SELECT key, COUNT(*) FROM records WHERE kind = 'Stage' GROUP BY key",
    "INSERT INTO standings SELECT userId, worldId, MAX(stage), clearTime FROM clears GROUP BY userId, worldId",

    R"(CREATE TRIGGER stageCleared AFTER INSERT ON records WHEN NEW.kind = 'Stage' BEGIN
        INSERT INTO stageClears VALUES (NEW.key, 1) ON CONFLICT DO UPDATE SET players = players + 1;
        INSERT INTO standings
            VALUES (NEW.userId, NEW.json ->> '_worldId', NEW.json ->> '_stage', NEW.json ->> '_clearTime')
            ON CONFLICT DO UPDATE SET stage = excluded.stage, clearTime = excluded.clearTime
            WHERE excluded.stage > stage;
    END)",
    R"(CREATE TRIGGER stageChanged AFTER UPDATE ON records WHEN NEW.kind = 'Stage' BEGIN
        UPDATE standings SET clearTime = NEW.json ->> '_clearTime'
            WHERE userId = NEW.userId AND worldId = NEW.json ->> '_worldId' AND stage = NEW.json ->> '_stage';
    END)",
    R"(CREATE TRIGGER stageForgotten AFTER DELETE ON records WHEN OLD.kind = 'Stage' BEGIN
        UPDATE stageClears SET players = players - 1 WHERE stageId = OLD.key;
        DELETE FROM standings WHERE userId = OLD.userId;
        INSERT INTO standings
            SELECT userId, worldId, MAX(stage), clearTime FROM clears WHERE userId = OLD.userId GROUP BY worldId;
    END)",
};

void PrepareStandings(Database& database) {
    Database::Transaction transaction(database);  // another server may be doing the same
    if (database.First<int>("SELECT 1 FROM sqlite_schema WHERE name = 'standings'")) return;
    for (auto statement : standings) database.Run(statement);
    transaction.Commit();
}

}  // namespace

void Schema::Prepare(Database& database) {
    constexpr int version = 1;  // 0 had accounts and client saves, but no records
    const int found = *database.First<int>("PRAGMA user_version");
    if (found > version)
        throw std::runtime_error(
            fmt::format("the database has version {}, from a newer server; this server supports versions up to {}",
                        found, version));

    database.Run(R"(
        CREATE TABLE IF NOT EXISTS records (
            userId INTEGER REFERENCES accounts ON DELETE CASCADE, kind TEXT, key INTEGER, json TEXT NOT NULL,
            PRIMARY KEY (userId, kind, key)
        ) WITHOUT ROWID)");
    PrepareStandings(database);
    // Set the version only if necessary, because that always writes to the file. On a full disk, the server would end
    // before it could report the problem.
    if (found < version) database.Run("PRAGMA user_version = 1");
}
