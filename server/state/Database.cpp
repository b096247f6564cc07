#include "server/state/Database.h"

#include <stdexcept>

#include <fmt/format.h>

#include <sqlite3.h>

#include "base/Log.h"

namespace {

constexpr int lockTimeout = 5000;  // in milliseconds: how long another program may lock the file
constexpr std::string_view timeFormat = "yyyy-MM-dd HH:mm:ss.FFFFFFF";

[[noreturn]] void Throw(sqlite3* file) {
    const bool isDiskFull = sqlite3_errcode(file) == SQLITE_FULL || sqlite3_system_errno(file) == ENOSPC;
    const char* name = sqlite3_db_filename(file, "main");
    if (isDiskFull) throw std::system_error(std::make_error_code(std::errc::no_space_on_device), name ? name : "");
    throw std::runtime_error(fmt::format("{}: {}", name ? name : "", sqlite3_errmsg(file)));
}

}  // namespace

Database::Database(const std::filesystem::path& path) {
    sqlite3* file = nullptr;
    const int result = sqlite3_open(path.c_str(), &file);
    _file.reset(file);
    if (result != SQLITE_OK) Throw(file);
    // With this journal, killing the server loses nothing that it has answered. A power cut may cost the last moments,
    // but never the whole file.
    constexpr Sql writeAhead = "PRAGMA journal_mode = WAL";
    // If another server starts on the same new file, this statement fails at once instead of waiting, so retry it in a
    // loop. If any other program locks the file, the statement does wait for the timeout. So the timeout is only set
    // after the loop; otherwise each attempt could take that long.
    for (int waited = 0; waited < lockTimeout; waited += sqlite3_sleep(10))
        if (sqlite3_exec(file, writeAhead.text, nullptr, nullptr, nullptr) != SQLITE_BUSY) break;
    sqlite3_busy_timeout(file, lockTimeout);
    Run(writeAhead);
    Run("PRAGMA synchronous = NORMAL");
    Run("PRAGMA foreign_keys = ON");
}

void Database::Close::operator()(sqlite3* file) const {
    sqlite3_close(file);
}

void Database::Close::operator()(sqlite3_stmt* statement) const {
    sqlite3_finalize(statement);
}

int64_t Database::LastId() const {
    return sqlite3_last_insert_rowid(_file.get());
}

int64_t Database::Changes() const {
    return sqlite3_total_changes64(_file.get());
}

sqlite3_stmt* Database::Prepare(Sql sql) {
    auto& kept = _statements[sql.text];
    if (kept) return kept.get();
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v3(_file.get(), sql.text, -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr) != SQLITE_OK)
        Throw(_file.get());
    kept.reset(statement);
    return statement;
}

Database::Transaction::Transaction(Database& database) : _database(database) {
    _database.Run("BEGIN IMMEDIATE");
}

Database::Transaction::~Transaction() {
    if (sqlite3_get_autocommit(_database._file.get())) return;
    try {
        _database.Run("ROLLBACK");
    } catch (const std::exception& error) {
        Log::Error(error.what());
    }
}

void Database::Transaction::Commit() {
    _database.Run("COMMIT");
}

Database::Query::~Query() {
    sqlite3_reset(_statement);
    sqlite3_clear_bindings(_statement);
}

bool Database::Query::Next() {
    const int result = sqlite3_step(_statement);
    if (result != SQLITE_ROW && result != SQLITE_DONE) Throw(sqlite3_db_handle(_statement));
    return result == SQLITE_ROW;
}

void Database::Query::Bind(int64_t value) {
    sqlite3_bind_int64(_statement, ++_parameter, value);
}

void Database::Query::Bind(std::string_view value) {
    // The data of an empty view may be a null pointer, which would make the value NULL.
    const char* text = value.empty() ? "" : value.data();
    sqlite3_bind_text64(_statement, ++_parameter, text, value.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
}

void Database::Query::Bind(DateTime value) {
    Bind(value.ToString(timeFormat));
}

int64_t Database::Query::Integer() {
    return sqlite3_column_int64(_statement, _column++);
}

void Database::Query::Take(std::string& value) {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(_statement, _column));
    value.assign(text ? text : "", sqlite3_column_bytes(_statement, _column));
    ++_column;
}

void Database::Query::Take(DateTime& value) {
    std::string text;
    Take(text);
    auto time = DateTime::TryParse(text, timeFormat);
    if (!time) throw std::runtime_error("database: a time cannot be read");
    value = time->WithMark(DateTime::Mark::Universal);
}
