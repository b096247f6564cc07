#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "base/time/DateTime.h"

struct sqlite3;
struct sqlite3_stmt;

// An SQL statement. Only a literal in the code can become one. Anything from outside is passed as a value, and takes
// the place of a "?".
struct Sql {
    consteval Sql(const char* text) : text(text) {}
    const char* text;
};

// Everything that the server stores, in one SQLite file. Each statement is prepared only once. Errors throw exceptions,
// whose messages contain no values; a full disk throws std::system_error.
class Database {
public:
    // Creates the file if it doesn't exist. ":memory:" keeps nothing once the database is closed.
    explicit Database(const std::filesystem::path& file);

    template <class... Values>
    void Run(Sql sql, const Values&... values) {
        Query(*this, sql, values...).Next();
    }

    // All returns every row of a query, First only the first row, if there is one. T is a record whose fields are in
    // the order of the columns, a pair or, for a single column, a plain value.
    template <class T, class... Values>
    std::vector<T> All(Sql sql, const Values&... values) {
        std::vector<T> rows;
        for (Query query(*this, sql, values...); query.Next();) rows.push_back(query.Read<T>());
        return rows;
    }
    template <class T, class... Values>
    std::optional<T> First(Sql sql, const Values&... values) {
        Query query(*this, sql, values...);
        return query.Next() ? std::optional(query.Read<T>()) : std::nullopt;
    }

    int64_t LastId() const;   // id of the last inserted row
    int64_t Changes() const;  // number of rows written since the file was opened

    // Combines all changes during its lifetime: they take effect together with Commit, or not at all.
    class Transaction {
    public:
        explicit Transaction(Database& database);
        ~Transaction();
        void Commit();

    private:
        Database& _database;
    };

private:
    class Query {
    public:
        template <class... Values>
        Query(Database& database, Sql sql, const Values&... values) : _statement(database.Prepare(sql)) {
            (Bind(values), ...);
        }
        ~Query();

        bool Next();  // moves to the next row; false if there is none

        template <class T>
        T Read() {
            T value{};
            _column = 0;
            if constexpr (requires { T::Fields(value, *this); }) {
                T::Fields(value, *this);
            } else if constexpr (requires { std::tuple_size<T>::value; }) {
                std::apply([this](auto&... columns) { (Take(columns), ...); }, value);
            } else {
                Take(value);
            }
            return value;
        }
        template <class T>
        void operator()(std::string_view, T& field) {
            Take(field);
        }

    private:
        void Bind(int64_t value);
        void Bind(std::string_view value);
        void Bind(DateTime value);  // as a string that people can read and write, and that sorts by time

        int64_t Integer();
        void Take(std::string& value);
        void Take(DateTime& value);
        template <class T>
            requires std::is_integral_v<T> || std::is_enum_v<T>
        void Take(T& value) {
            value = static_cast<T>(Integer());
        }

        sqlite3_stmt* _statement;
        int _parameter = 0, _column = 0;
    };

    struct Close {
        void operator()(sqlite3* file) const;
        void operator()(sqlite3_stmt* statement) const;
    };

    sqlite3_stmt* Prepare(Sql sql);

    std::unique_ptr<sqlite3, Close> _file;
    std::unordered_map<const char*, std::unique_ptr<sqlite3_stmt, Close>> _statements;
};
