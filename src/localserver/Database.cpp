#include "localserver/Database.h"

#include <sqlite3.h>

#include <charconv>
#include <stdexcept>

#include "engine/base/Log.h"

namespace {

[[noreturn]] void Fail(sqlite3* handle, std::string_view doing) {
    throw std::runtime_error(std::string("database: ") + sqlite3_errmsg(handle) + " in " + std::string(doing));
}

}  // namespace

Database::Database(const std::filesystem::path& file) {
    if (sqlite3_open(file.c_str(), &handle) != SQLITE_OK) {
        const std::string why = sqlite3_errmsg(handle);
        sqlite3_close(handle);
        throw std::runtime_error("cannot open " + file.string() + ": " + why);
    }
    constexpr int PATIENCE = 5000;  // milliseconds, while a backup or another tool holds the file
    sqlite3_busy_timeout(handle, PATIENCE);
    Run("PRAGMA journal_mode = WAL");
    // What is committed outlives this process however it ends. Waiting for the disk as well would cost every move some
    // milliseconds, to keep a power cut from undoing the last few seconds.
    Run("PRAGMA synchronous = NORMAL");
    Run("PRAGMA foreign_keys = ON");
    Run("PRAGMA max_page_count = 524288");  // 2 GB: whatever players send, the host's disk keeps room
}

Database::~Database() {
    for (auto& [sql, statement] : statements) sqlite3_finalize(statement);
    sqlite3_close(handle);
}

std::int64_t Database::Row::Big(std::size_t column) const {
    const std::string& text = values.at(column);
    std::int64_t number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

std::int64_t Database::LastId() const { return sqlite3_last_insert_rowid(handle); }
int Database::TotalChanges() const { return sqlite3_total_changes(handle); }
int Database::Changes() const { return sqlite3_changes(handle); }

sqlite3_stmt* Database::Prepare(std::string_view sql) {
    const auto found = statements.find(sql);
    if (found != statements.end()) return found->second;
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(handle, sql.data(), int(sql.size()), &statement, nullptr) != SQLITE_OK) Fail(handle, sql);
    return statements.emplace(sql, statement).first->second;
}

void Database::BindNumber(sqlite3_stmt* statement, int place, std::int64_t value) {
    if (sqlite3_bind_int64(statement, place, value) != SQLITE_OK) Fail(handle, sqlite3_sql(statement));
}

void Database::BindText(sqlite3_stmt* statement, int place, std::string_view value) {
    const char* text = value.data() ? value.data() : "";  // a null pointer would be NULL, not an empty text
    if (sqlite3_bind_text(statement, place, text, int(value.size()), SQLITE_TRANSIENT) != SQLITE_OK)
        Fail(handle, sqlite3_sql(statement));
}

Database::Rows Database::Step(sqlite3_stmt* statement) {
    Rows rows;
    int result;
    while ((result = sqlite3_step(statement)) == SQLITE_ROW) {
        Row row;
        for (int i = 0; i < sqlite3_column_count(statement); ++i) {
            const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, i));
            row.values.emplace_back(text ? text : "", std::size_t(sqlite3_column_bytes(statement, i)));
        }
        rows.push_back(std::move(row));
    }
    const int reset = sqlite3_reset(statement);
    sqlite3_clear_bindings(statement);
    if (result != SQLITE_DONE || reset != SQLITE_OK) Fail(handle, sqlite3_sql(statement));
    return rows;
}

Database::Transaction::~Transaction() {
    if (!open) return;
    try {
        database.Run("ROLLBACK");
    } catch (const std::exception& error) {  // SQLite has undone it already
        engine::Log::Warning("{}", error.what());
    }
}

void Database::Transaction::Commit() {
    database.Run("COMMIT");
    open = false;
}
