#include "engine/base/Store.h"

#include <sqlite3.h>

#include <filesystem>
#include <memory>
#include <set>
#include <type_traits>
#include <unordered_map>

#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace {

constexpr double kStoreDelay = 1;  // seconds that a change waits at most

struct CloseDatabase {
    void operator()(sqlite3* database) const { sqlite3_close(database); }
};
using Database = std::unique_ptr<sqlite3, CloseDatabase>;

struct FinishStatement {
    void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
};
using Statement = std::unique_ptr<sqlite3_stmt, FinishStatement>;

struct StoreState {
    std::string file;
    Database database;  // none: in memory only
    std::unordered_map<std::string, Store::Value> values;
    std::set<std::string> changed;  // keys that the file has otherwise
    bool cleared = false;           // all was deleted before those changes
    double waiting = 0;
    bool failing = false;  // the last write failed, and that was logged
};

StoreState& TheStore() {
    static StoreState state;
    return state;
}

Statement Prepare(sqlite3* database, const char* sql) {
    sqlite3_stmt* statement = nullptr;
    sqlite3_prepare_v2(database, sql, -1, &statement, nullptr);
    return Statement(statement);
}

std::string ColumnText(sqlite3_stmt* row, int column) {
    auto* text = reinterpret_cast<const char*>(sqlite3_column_text(row, column));
    return text ? std::string(text, static_cast<size_t>(sqlite3_column_bytes(row, column))) : std::string();
}

Store::Value ColumnValue(sqlite3_stmt* row, int column) {
    switch (sqlite3_column_type(row, column)) {
        case SQLITE_INTEGER:
            return sqlite3_column_int(row, column);
        case SQLITE_TEXT:
            return ColumnText(row, column);
        default:
            return static_cast<float>(sqlite3_column_double(row, column));
    }
}

void BindText(sqlite3_stmt* statement, int place, const std::string& text) {
    sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
}

void BindValue(sqlite3_stmt* statement, int place, const Store::Value& value) {
    if (auto* whole = std::get_if<int>(&value)) sqlite3_bind_int(statement, place, *whole);
    if (auto* number = std::get_if<float>(&value)) sqlite3_bind_double(statement, place, *number);
    if (auto* text = std::get_if<std::string>(&value)) BindText(statement, place, *text);
}

// The connection, with the file's values in the store; SQLite's answer tells whether it worked. A write-ahead log makes
// every commit whole or absent, whenever the game is killed.
int OpenDatabase(StoreState& store) {
    std::error_code ignored;  // without its folder the file can't be opened, which is told
    std::filesystem::create_directories(std::filesystem::path(store.file).parent_path(), ignored);
    sqlite3* opened = nullptr;
    int result = sqlite3_open_v2(store.file.c_str(), &opened, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
    store.database.reset(opened);
    if (result != SQLITE_OK) return result;
    sqlite3_busy_timeout(opened, 2000);
    result = sqlite3_exec(opened,
                          "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
                          "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID;",
                          nullptr, nullptr, nullptr);
    if (result != SQLITE_OK) return result;
    Statement rows = Prepare(opened, "SELECT key, value FROM preferences");
    if (!rows) return sqlite3_errcode(opened);
    while ((result = sqlite3_step(rows.get())) == SQLITE_ROW)
        store.values.insert_or_assign(ColumnText(rows.get(), 0), ColumnValue(rows.get(), 1));
    return result == SQLITE_DONE ? SQLITE_OK : result;
}

void ForgetDatabase(StoreState& store) {
    store.database.reset();
    store.values.clear();
}

void PutStoreAside(const std::string& file) {
    std::string aside = file + ".damaged";
    for (int i = 2; Files::Exists(aside); ++i) aside = file + ".damaged" + std::to_string(i);
    std::error_code fault;
    std::filesystem::rename(file, aside, fault);
    if (Files::Exists(file + "-wal")) std::filesystem::rename(file + "-wal", aside + "-wal", fault);
    Files::Delete(file + "-shm");
    Log::Error("The preferences in {} can't be read. They were put aside as {}, and new ones begun.", file, aside);
}

bool IsDamage(int result) {
    int kind = result & 0xFF;
    return kind == SQLITE_CORRUPT || kind == SQLITE_NOTADB || kind == SQLITE_ERROR || kind == SQLITE_FORMAT;
}

bool Run(sqlite3_stmt* statement) {
    bool done = statement && sqlite3_step(statement) == SQLITE_DONE;
    sqlite3_reset(statement);
    return done;
}

bool WriteChanges(StoreState& store) {
    sqlite3* database = store.database.get();
    if (store.cleared && !Run(Prepare(database, "DELETE FROM preferences").get())) return false;
    Statement put = Prepare(database, "REPLACE INTO preferences (key, value) VALUES (?, ?)");
    Statement drop = Prepare(database, "DELETE FROM preferences WHERE key = ?");
    if (!put || !drop) return false;
    for (const std::string& key : store.changed) {
        auto value = store.values.find(key);
        sqlite3_stmt* statement = value == store.values.end() ? drop.get() : put.get();
        BindText(statement, 1, key);
        if (value != store.values.end()) BindValue(statement, 2, value->second);
        if (!Run(statement)) return false;
    }
    return true;
}

bool Commit(StoreState& store) {
    if (!Run(Prepare(store.database.get(), "BEGIN IMMEDIATE").get())) return false;
    if (WriteChanges(store) && Run(Prepare(store.database.get(), "COMMIT").get())) return true;
    Run(Prepare(store.database.get(), "ROLLBACK").get());
    return false;
}

template <class T>
T ReadStore(const std::string& key, const T& absent) {
    const auto& values = TheStore().values;
    auto found = values.find(key);
    if (found == values.end()) return absent;
    if (auto* value = std::get_if<T>(&found->second)) return *value;
    if constexpr (std::is_same_v<T, float>)
        if (auto* whole = std::get_if<int>(&found->second)) return static_cast<float>(*whole);
    return absent;
}

}  // namespace

void Store::Open(const std::string& file) {
    Close();
    StoreState& store = TheStore();
    store.file = file;
    if (file.empty()) return;
    int result = OpenDatabase(store);
    if (IsDamage(result)) {
        ForgetDatabase(store);
        PutStoreAside(file);
        result = OpenDatabase(store);
    }
    if (result == SQLITE_OK) return;
    ForgetDatabase(store);
    Log::Error("The preferences in {} can't be opened ({}): nothing will be kept.", file, sqlite3_errstr(result));
}

void Store::Close() {
    Flush();
    TheStore() = {};
}

void Store::Step(double realSeconds) {
    StoreState& store = TheStore();
    if (store.changed.empty() && !store.cleared) return;
    store.waiting += realSeconds;
    if (store.waiting >= kStoreDelay) Flush();
}

void Store::FlushSoon() { TheStore().waiting = kStoreDelay; }

bool Store::Flush() {
    StoreState& store = TheStore();
    store.waiting = 0;
    if (store.database && (store.cleared || !store.changed.empty()) && !Commit(store)) {
        if (!store.failing)
            Log::Error("The preferences can't be written to {}: {}", store.file, sqlite3_errmsg(store.database.get()));
        store.failing = true;
        return false;
    }
    store.changed.clear();
    store.cleared = false;
    store.failing = false;
    return true;
}

int Store::GetInt(const std::string& key, int absent) { return ReadStore(key, absent); }
float Store::GetFloat(const std::string& key, float absent) { return ReadStore(key, absent); }
std::string Store::GetText(const std::string& key, const std::string& absent) { return ReadStore(key, absent); }

std::optional<Store::Value> Store::Get(const std::string& key) {
    auto found = TheStore().values.find(key);
    if (found == TheStore().values.end()) return {};
    return found->second;
}

void Store::Set(const std::string& key, Value value) {
    StoreState& store = TheStore();
    auto [entry, added] = store.values.try_emplace(key, value);
    if (!added && entry->second == value) return;
    entry->second = std::move(value);
    store.changed.insert(key);
}

bool Store::Has(const std::string& key) { return TheStore().values.contains(key); }

void Store::Delete(const std::string& key) {
    if (TheStore().values.erase(key) > 0) TheStore().changed.insert(key);
}

void Store::DeleteAll() {
    StoreState& store = TheStore();
    store.values.clear();
    store.changed.clear();
    store.cleared = true;
}
