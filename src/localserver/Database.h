#pragma once
#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

// The server's memory: one SQLite file. Each request runs inside one transaction, which is written before the answer
// goes out. Errors throw std::runtime_error; the request is then undone.
//
//   db.Run("UPDATE accounts SET gold = gold - ? WHERE id = ?", price, player);
//   for (const Row& row : db.Query("SELECT card, copies FROM cards WHERE player = ?", player)) row.Int(0) ...
class Database {
public:
    explicit Database(const std::filesystem::path& file);
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    class Row {
    public:
        std::int64_t Big(std::size_t column) const;
        int Int(std::size_t column) const { return int(Big(column)); }
        const std::string& Text(std::size_t column) const { return values.at(column); }

    private:
        friend Database;
        std::vector<std::string> values;
    };
    using Rows = std::vector<Row>;

    template <class... A>
    Rows Query(std::string_view sql, const A&... arguments) {
        sqlite3_stmt* statement = Prepare(sql);
        int place = 0;
        (Bind(statement, ++place, arguments), ...);
        return Step(statement);
    }
    // Gives the number of changed rows.
    template <class... A>
    int Run(std::string_view sql, const A&... arguments) {
        Query(sql, arguments...);
        return Changes();
    }
    std::int64_t LastId() const;  // of the row inserted last
    int TotalChanges() const;     // rows changed since the file was opened

    // Undone unless Commit is called.
    class Transaction {
    public:
        explicit Transaction(Database& database) : database(database) { database.Run("BEGIN IMMEDIATE"); }
        ~Transaction();
        void Commit();

    private:
        Database& database;
        bool open = true;
    };

private:
    sqlite3_stmt* Prepare(std::string_view sql);
    template <class T>
    void Bind(sqlite3_stmt* statement, int place, const T& value) {
        if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
            BindNumber(statement, place, std::int64_t(value));
        else
            BindText(statement, place, value);
    }
    void BindNumber(sqlite3_stmt* statement, int place, std::int64_t value);
    void BindText(sqlite3_stmt* statement, int place, std::string_view value);
    Rows Step(sqlite3_stmt* statement);
    int Changes() const;

    sqlite3* handle = nullptr;
    std::map<std::string, sqlite3_stmt*, std::less<>> statements;
};
