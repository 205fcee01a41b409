/*
 * Loads records from encrypted files when they are first asked for and writes them back on other
 * threads. StoredData registers a maker for its kind, Find uses it to build and read the record,
 * and SaveData marks the entry stale and calls Write. Write also collects finished writes, so
 * Update calls it each frame to start those that had to wait. Receipts go into the key-value store
 * first, and their file follows once that is committed.
 */
#include "backend/store/DataManager.h"

#include <chrono>
#include <utility>

#include "app/App.h"
#include "app/AppPart.h"
#include "data/AppSettings.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"

APP_PART(DataManager);

namespace {

// A static inside the function is built at its first use, so StoredData constants elsewhere can
// register during start-up in whatever order they are initialised.
std::map<GameDataType, std::unique_ptr<StoredRecord> (*)()>& StoredKinds() {
    static std::map<GameDataType, std::unique_ptr<StoredRecord> (*)()> kinds;
    return kinds;
}

const char* FileOf(GameDataType kind) {
    switch (kind) {
        case GameDataType::GameEventsData:
            return "gameData.dat";
        case GameDataType::LeaderBoardData:
            return "leaderBoardData.dat";
        case GameDataType::EpisodesData:
            return "episodesData.dat";
        case GameDataType::StarChestsData:
            return "starChestsData.dat";
        case GameDataType::ParseCacheData:
            return "parseCacheData.dat";
        case GameDataType::StarterPacksData:
            return "starterPacksData.dat";
        case GameDataType::GoldenPotData:
            return "goldenPotData.dat";
        case GameDataType::FileStorageData:
            return "fileStorageData.dat";
        case GameDataType::ForceTransactionsStorageData:
            return "forceTransactionsData.dat";
        case GameDataType::IAPData:
            return "iapData.dat";
        case GameDataType::SpOffers:
            return "spOffers.dat";
        case GameDataType::Decoration:
            return "decoration.dat";
        case GameDataType::DecorationChristmas:
            return "decorationChristmas.dat";
        case GameDataType::WinStreak:
            return "winStreak.dat";
    }
    return "";
}

}  // namespace

void stored_help::Register(GameDataType kind, std::unique_ptr<StoredRecord> (*make)()) {
    if (!StoredKinds().emplace(kind, make).second) throw Error(std::string(FileOf(kind)) + " has two owners.");
}
void* stored_help::Value(GameDataType kind) { return App::DataManager()->Find(kind)->record->Value(); }
void stored_help::Save(GameDataType kind) { App::DataManager()->SaveData(kind); }

DataManager::~DataManager() {
    for (auto& [kind, entry] : entries_) Finish(kind, entry);
}

// Taken once: what is left to write at the end is written when the settings have gone.
void DataManager::Open() {
    if (!folder_.empty()) return;
    const AppSettings& settings = AppSettings::Instance();
    key_ = {settings.staticDataPrivateKey, settings.staticDataSalt, settings.staticDataVector};
    folder_ = Files::DataFolder();
}

std::string DataManager::Path(GameDataType kind) const { return folder_ + "/" + FileOf(kind); }
std::string DataManager::NoteOf(GameDataType kind) { return std::string("DataManager.") + FileOf(kind); }

DataManager::Entry* DataManager::Find(GameDataType kind) {
    auto known = entries_.find(kind);
    if (known != entries_.end()) return &known->second;
    auto make = StoredKinds().find(kind);
    if (make == StoredKinds().end()) return nullptr;
    Open();
    Entry& entry = entries_[kind];
    entry.record = make->second();
    Read(kind, entry);
    return &entry;
}

void DataManager::LoadAllData() {
    for (const auto& [kind, make] : StoredKinds()) LoadData(kind);
}

void DataManager::LoadData(GameDataType kind) {
    auto known = entries_.find(kind);
    if (known == entries_.end()) {
        Find(kind);
        return;
    }
    // A write under way is waited for, and a pending save is written, so that the file read next
    // isn't older than the last save.
    Finish(kind, known->second);
    Read(kind, known->second);
}

// The store's note is newer than the file.
void DataManager::Read(GameDataType kind, Entry& entry) const {
    StoredRecord& record = *entry.record;
    std::string error = "it is damaged, or was written with another key";
    // Reset on both sides of the attempt: earlier values don't show through missing fields, and a
    // half-read record isn't left behind.
    auto isRead = [&](const std::optional<std::string>& text) {
        record.Reset();
        std::optional<Json> json = text ? ParseJson(*text, &error) : std::nullopt;
        if (json && record.Read(*json, error)) return true;
        record.Reset();
        return false;
    };
    if (Store::Has(NoteOf(kind)) && isRead(Store::GetText(NoteOf(kind)))) return;
    std::optional<std::string> file = Files::Read(Path(kind));
    if (!file) return record.Reset();
    if (!isRead(Decrypt(*file, key_))) Log::Error("{} can't be read: {}", FileOf(kind), error);
}

void DataManager::SaveData(GameDataType kind) {
    Entry* entry = Find(kind);
    if (!entry) return;
    entry->isStale = true;
    if (entry->record->IsReceipt()) {
        Store::SetText(NoteOf(kind), JsonText(entry->record->Writer()(), 2));
        Store::FlushSoon();
    }
    Write(kind, *entry);
}

// Unless the last one is still being written, or the store has yet to commit its note: then later.
void DataManager::Write(GameDataType kind, Entry& entry) const {
    if (entry.writing.valid()) {
        if (entry.writing.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
        // get() empties the future, which makes room for the next write. The note goes only after
        // a write without error and with no newer save; otherwise it still holds what the file
        // lacks.
        if (std::string error = entry.writing.get(); !error.empty())
            Log::Error("{}", error);
        else if (!entry.isStale)
            Store::Delete(NoteOf(kind));
    }
    bool isReceipt = entry.record->IsReceipt();
    if (!entry.isStale || (isReceipt && !Store::IsWritten(NoteOf(kind)))) return;
    entry.isStale = false;
    std::function<std::string()> text;
    // A receipt's file is made from the committed note, not from the record, which may have
    // changed since.
    if (isReceipt)
        text = [note = Store::GetText(NoteOf(kind))] { return note; };
    else
        text = [write = entry.record->Writer()] { return JsonText(write(), 2); };
    // The thread gets its own copies of path, key and text maker, so it doesn't touch the entry
    // while the game goes on.
    entry.writing = std::async(std::launch::async, [text, path = Path(kind), key = key_] {
        std::string error;
        Files::Write(path, Encrypt(text(), key), &error);
        return error;
    });
}

void DataManager::Finish(GameDataType kind, Entry& entry) const {
    // Write holds a receipt back until its note is committed, and the loop below would then end
    // without it.
    if (entry.record->IsReceipt()) Store::Flush();
    Write(kind, entry);
    // With a write running and a newer save waiting, this goes round twice: the first Write starts
    // the second write, the next finds nothing stale and leaves the future empty.
    while (entry.writing.valid()) {
        entry.writing.wait();
        Write(kind, entry);
    }
}

void DataManager::SaveAllData() {
    for (const auto& [kind, make] : StoredKinds()) SaveData(kind);
}

void DataManager::ClearData(GameDataType kind) {
    // Otherwise a running write could put the file back after its deletion. The record in memory
    // stays, so a later save makes the file anew.
    if (auto known = entries_.find(kind); known != entries_.end()) Finish(kind, known->second);
    Open();
    Files::Delete(Path(kind));
    Store::Delete(NoteOf(kind));
}

void DataManager::Update() {
    for (auto& [kind, entry] : entries_) Write(kind, entry);
}

void DataManager::Dispose() {
    // This starts what it can without waiting, so the writes run side by side before the loop
    // waits for them. Records that weren't asked for yet are read and written, too.
    SaveAllData();
    for (auto& [kind, entry] : entries_) Finish(kind, entry);
}
