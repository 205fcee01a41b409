/*
 * Keeps key-value pairs in memory and mirrors them to an SQLite table. Reads are answered from the
 * map alone; Set, Delete and DeleteAll alter the map and note what the file lacks, and Flush
 * writes just that in one transaction. Open loads the table, replaces a damaged file, or falls
 * back to reading a temporary copy. A failed write drops the connection but keeps the notes, so a
 * later Flush connects again and repeats them. All functions share the single state behind
 * TheStore, without locks.
 */
#include "engine/base/Store.h"

#include <sqlite3.h>
#include <unistd.h>

#include <cstring>
#include <filesystem>
#include <memory>
#include <set>
#include <type_traits>
#include <unordered_map>
#include <utility>

#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace {

constexpr double kStoreDelay = 1;  // seconds that a change waits at most

// sqlite3_close refuses while statements are still open, so each Statement has to end before its
// Database does.
struct CloseDatabase {
    void operator()(sqlite3* database) const { sqlite3_close(database); }
};
using Database = std::unique_ptr<sqlite3, CloseDatabase>;

struct FinishStatement {
    void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
};
using Statement = std::unique_ptr<sqlite3_stmt, FinishStatement>;

// A key in `changed` that is missing from `values` stands for a deletion; one that is in both is
// to be written with its present value.
struct StoreState {
    std::string file;
    Database database;  // none: in memory only
    std::unordered_map<std::string, Store::Value> values;
    std::set<std::string> changed;  // keys that the file has otherwise
    bool cleared = false;           // all was deleted before those changes
    double waiting = 0;
    bool failing = false;  // the last write failed, and that was logged
    bool toDisk = false;   // the next one waits until the disk has it
};

StoreState& TheStore() {
    static StoreState state;
    return state;
}

Statement Prepare(sqlite3* database, const char* sql) {
    sqlite3_stmt* statement = nullptr;
    // On an error the statement stays null. Run then reports a misuse, as sqlite3_step does for
    // null; ReadValues checks for it and asks the connection instead.
    sqlite3_prepare_v2(database, sql, -1, &statement, nullptr);
    return Statement(statement);
}

std::string ColumnText(sqlite3_stmt* row, int column) {
    // The text is fetched before its byte count, since fetching may convert the value and so
    // change the count. SQL NULL gives a null pointer, which becomes an empty string.
    auto* text = reinterpret_cast<const char*>(sqlite3_column_text(row, column));
    return text ? std::string(text, static_cast<size_t>(sqlite3_column_bytes(row, column))) : std::string();
}

// The value column has no declared type, so SQLite keeps the kind that BindValue stored: a float
// of 2 comes back as a float, not as an int. NULL ends up in the default branch and reads as 0.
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
    // SQLITE_TRANSIENT makes SQLite copy the bytes, so the string needn't outlive this call. The
    // explicit size lets zero bytes inside the text through.
    sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
}

void BindValue(sqlite3_stmt* statement, int place, const Store::Value& value) {
    if (auto* whole = std::get_if<int>(&value)) sqlite3_bind_int(statement, place, *whole);
    if (auto* number = std::get_if<float>(&value)) sqlite3_bind_double(statement, place, *number);
    if (auto* text = std::get_if<std::string>(&value)) BindText(statement, place, *text);
}

// SQLite's answer tells whether it worked. A write-ahead log makes every commit whole or absent, whenever the game is
// killed.
int Connect(const std::string& file, Database& database) {
    std::error_code ignored;  // without its folder the file can't be opened, which is told
    std::filesystem::create_directories(std::filesystem::path(file).parent_path(), ignored);
    sqlite3* opened = nullptr;
    int result = sqlite3_open_v2(file.c_str(), &opened, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
    // SQLite usually hands out a connection even when opening fails. It is owned before the result
    // is checked, so that it gets closed and ReasonOf can still ask it.
    database.reset(opened);
    if (result != SQLITE_OK) return result;
    // Another connection's lock is waited for up to 2000 ms before SQLite answers that it is busy.
    sqlite3_busy_timeout(opened, 2000);
    return sqlite3_exec(opened,
                        "PRAGMA journal_mode = WAL;"
                        "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID;",
                        nullptr, nullptr, nullptr);
}

int ReadValues(sqlite3* database, std::unordered_map<std::string, Store::Value>& values) {
    Statement rows = Prepare(database, "SELECT key, value FROM preferences");
    if (!rows) return sqlite3_errcode(database);
    int result;
    // An error halfway leaves the rows read so far in `values`; Open clears them through
    // ForgetDatabase.
    while ((result = sqlite3_step(rows.get())) == SQLITE_ROW)
        values.insert_or_assign(ColumnText(rows.get(), 0), ColumnValue(rows.get(), 1));
    return result == SQLITE_DONE ? SQLITE_OK : result;
}

int OpenDatabase(StoreState& store) {
    int result = Connect(store.file, store.database);
    return result == SQLITE_OK ? ReadValues(store.database.get(), store.values) : result;
}

void ForgetDatabase(StoreState& store) {
    store.database.reset();
    store.values.clear();
}

// Where nothing can be written, a database can't even be read: a copy elsewhere can.
void ReadCopy(StoreState& store) {
    std::error_code fault;
    std::string name = std::filesystem::temp_directory_path(fault) / "larkhaven-XXXXXX";
    // mkdtemp replaces the X's inside `name` itself, so the folder's real name is known only after
    // this call.
    if (!mkdtemp(name.data())) return;
    std::filesystem::path folder = name;
    std::string copy = folder / "store.db";
    // The write-ahead log can hold commits that haven't reached the main file yet, so it is copied
    // along; without it the newest values would be missing.
    for (const char* part : {"", "-wal"})
        if (Files::Exists(store.file + part)) std::filesystem::copy_file(store.file + part, copy + part, fault);
    Database database;
    if (Files::Exists(copy) && Connect(copy, database) == SQLITE_OK) ReadValues(database.get(), store.values);
    // Closed before the folder with its files is removed. The store itself stays without a
    // connection, so the next Flush with changes tries the real file.
    database.reset();
    std::filesystem::remove_all(folder, fault);
}

std::string ReasonOf(sqlite3* database, int result) {
    int system = database ? sqlite3_system_errno(database) : 0;
    return system != 0 ? std::strerror(system) : sqlite3_errstr(result);
}

// An earlier failure may be over.
bool EnsureDatabase(StoreState& store) {
    if (store.database) return true;
    // Only connects and doesn't read: the values in memory are newer than those in the file, and
    // reading would overwrite them.
    int result = Connect(store.file, store.database);
    if (result == SQLITE_OK) return true;
    if (!std::exchange(store.failing, true))
        Log::Error("The preferences can't be written to {}: {}", store.file, ReasonOf(store.database.get(), result));
    // Only after ReasonOf, which needs the connection for the system's error number.
    store.database.reset();
    return false;
}

void PutStoreAside(const std::string& file) {
    std::string aside = file + ".damaged";
    // The first free name is taken, so earlier damaged files survive: ".damaged", then
    // ".damaged2", ".damaged3".
    for (int i = 2; Files::Exists(aside); ++i) aside = file + ".damaged" + std::to_string(i);
    std::error_code fault;
    std::filesystem::rename(file, aside, fault);
    // The log moves along under the matching name. It belongs to the old database and must not lie
    // beside the new one.
    if (Files::Exists(file + "-wal")) std::filesystem::rename(file + "-wal", aside + "-wal", fault);
    Files::Delete(file + "-shm");
    Log::Error("The preferences in {} can't be read. They were put aside as {}, and new ones begun.", file, aside);
}

bool IsDamage(int result) {
    // Extended result codes carry the general kind in their low byte: 267 & 0xFF is 11,
    // SQLITE_CORRUPT.
    int kind = result & 0xFF;
    return kind == SQLITE_CORRUPT || kind == SQLITE_NOTADB || kind == SQLITE_ERROR || kind == SQLITE_FORMAT;
}

// This and those that follow answer as SQLite does.
int Run(sqlite3_stmt* statement) {
    int result = sqlite3_step(statement);
    // The reset lets WriteChanges bind and run the same statement again for the next key.
    sqlite3_reset(statement);
    return result == SQLITE_DONE ? SQLITE_OK : result;
}

// Clearing comes first, since `changed` then holds only what happened after DeleteAll. Must run
// inside the transaction that Commit opens, so that a failure at any key leaves the file as it
// was.
int WriteChanges(StoreState& store) {
    sqlite3* database = store.database.get();
    int result = store.cleared ? Run(Prepare(database, "DELETE FROM preferences").get()) : SQLITE_OK;
    Statement put = Prepare(database, "REPLACE INTO preferences (key, value) VALUES (?, ?)");
    Statement drop = Prepare(database, "DELETE FROM preferences WHERE key = ?");
    for (auto key = store.changed.begin(); key != store.changed.end() && result == SQLITE_OK; ++key) {
        auto value = store.values.find(*key);
        sqlite3_stmt* statement = value == store.values.end() ? drop.get() : put.get();
        BindText(statement, 1, *key);
        if (value != store.values.end()) BindValue(statement, 2, value->second);
        result = Run(statement);
    }
    return result;
}

// What fails is undone when the database closes.
int Commit(StoreState& store) {
    // The pace is set before BEGIN because SQLite doesn't change it within a transaction. With a
    // write-ahead log, FULL syncs the log at each commit, while NORMAL leaves that to checkpoints.
    const char* pace = store.toDisk ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = NORMAL";
    sqlite3_exec(store.database.get(), pace, nullptr, nullptr, nullptr);
    // IMMEDIATE takes the write lock at the start, so a busy database shows here and not midway
    // through the changes.
    int result = Run(Prepare(store.database.get(), "BEGIN IMMEDIATE").get());
    if (result == SQLITE_OK) result = WriteChanges(store);
    return result == SQLITE_OK ? Run(Prepare(store.database.get(), "COMMIT").get()) : result;
}

template <class T>
T ReadStore(const std::string& key, const T& absent) {
    const auto& values = TheStore().values;
    auto found = values.find(key);
    if (found == values.end()) return absent;
    if (auto* value = std::get_if<T>(&found->second)) return *value;
    if constexpr (std::is_same_v<T, float>)
        if (auto* whole = std::get_if<int>(&found->second)) return static_cast<float>(*whole);
    // The kind didn't match. Only int to float is converted: GetInt on a stored float of 2 gives
    // the default.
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
        // The connection must be closed before its file is renamed, and rows read before the
        // damage was met must not mix with the new store.
        ForgetDatabase(store);
        PutStoreAside(file);
        result = OpenDatabase(store);
    }
    if (result == SQLITE_OK) return;
    Log::Error("The preferences in {} can be read only: {}", file, ReasonOf(store.database.get(), result));
    // Marks the trouble as logged, so failing writes stay quiet until one has succeeded.
    store.failing = true;
    ForgetDatabase(store);
    ReadCopy(store);
}

void Store::Close() {
    Flush();
    TheStore() = {};
}

void Store::Step(double realSeconds) {
    StoreState& store = TheStore();
    if (store.changed.empty() && !store.cleared) return;
    // Time counts only while something is unsaved, so the delay runs from the first change and
    // later ones don't prolong it.
    store.waiting += realSeconds;
    if (store.waiting >= kStoreDelay) Flush();
}

void Store::FlushSoon() {
    // Fills up the waiting time, so the next Step that finds a change flushes whatever its
    // duration. With nothing changed the time stays full, and the next change goes out at once.
    TheStore().waiting = kStoreDelay;
    TheStore().toDisk = true;
}

bool Store::IsWritten(const std::string& key) {
    const StoreState& store = TheStore();
    return store.values.contains(key) && !store.changed.contains(key);
}

bool Store::Flush() {
    StoreState& store = TheStore();
    // Reset even if writing fails, which spaces the attempts of Step by kStoreDelay.
    store.waiting = 0;
    bool hasChanges = store.cleared || !store.changed.empty();
    if (hasChanges && !store.file.empty() && !EnsureDatabase(store)) return false;
    // Without a file name there is no database; the result is then OK and the notes below are just
    // cleared.
    int result = hasChanges && store.database ? Commit(store) : SQLITE_OK;
    if (result != SQLITE_OK) {
        if (!store.failing)
            Log::Error("The preferences can't be written to {}: {}", store.file,
                       ReasonOf(store.database.get(), result));
        store.failing = true;
        store.database.reset();  // a connection that once couldn't write never will
        return false;
    }
    store.toDisk = false;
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
    // Setting an equal value causes no write. The kind counts as well: an int 1 replaced by a
    // float 1 is a change.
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
    // The notes so far are covered by deleting everything. Keys set from now on are noted anew and
    // written after the clearing.
    store.changed.clear();
    store.cleared = true;
}
