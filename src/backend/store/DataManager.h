#pragma once

#include <future>
#include <map>
#include <memory>
#include <string>

#include "backend/store/StoredData.h"
#include "foundation/utils/Cipher.h"

// Keeps the game's larger records, each encrypted in a file of the data folder. Owners use theirs through StoredData.
// A kind that nobody has declared keeps its file as it is.
//
// Saving takes what the record holds and writes it beside the game; a record that is saved again meanwhile is written
// once more. Whoever reads or deletes files here, or ends the game, waits for that. The file of a receipt is written
// after the store's commit: so neither can be ahead when the game is killed.
class DataManager {
public:
    DataManager() = default;
    ~DataManager();
    DataManager(const DataManager&) = delete;
    DataManager& operator=(const DataManager&) = delete;

    void Initialize() { LoadAllData(); }  // again after the data folder was wiped
    void LoadAllData();
    void LoadData(GameDataType kind);
    void SaveData(GameDataType kind);
    void SaveAllData();
    void ClearData(GameDataType kind);  // only the file
    void Update();                      // each frame
    void Dispose();

private:
    struct Entry {
        std::unique_ptr<StoredRecord> record;
        std::future<std::string> writing;  // answers what went wrong
        bool isStale = false;              // saved again meanwhile
    };

    void Open();
    Entry* Find(GameDataType kind);  // read by now; none for a kind that nobody has declared
    void Read(GameDataType kind, Entry& entry) const;
    void Write(GameDataType kind, Entry& entry) const;
    void Finish(GameDataType kind, Entry& entry) const;
    static std::string NoteOf(GameDataType kind);  // its key in the store
    std::string Path(GameDataType kind) const;

    CipherKey key_;
    std::string folder_;
    std::map<GameDataType, Entry> entries_;

    friend void* stored_help::Value(GameDataType kind);
};
