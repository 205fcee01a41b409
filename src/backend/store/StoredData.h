#pragma once

#include <functional>
#include <memory>
#include <string>

#include "backend/store/GameDataType.h"
#include "engine/base/Json.h"

// A record as the store sees it.
class StoredRecord {
public:
    virtual ~StoredRecord() = default;
    virtual void* Value() = 0;
    virtual void Reset() = 0;
    virtual bool Read(const Json& json, std::string& error) = 0;
    virtual std::function<Json()> Writer() const = 0;  // runs on another thread
    virtual bool IsReceipt() const = 0;
};

// What is taken along from the frame that saves: the record's JSON; or a copy of the record, which is for long lists of
// pointers to what never changes. A receipt says what the player was given: so the key-value store has it, too, in one
// commit with the things themselves, until the file has it.
enum class StoredBy { Json, Copy, Receipt };

// A record that is kept in an encrypted file of its own. Whoever owns it declares it once, beside its type:
//
//     inline const StoredData<CachedStarChestsData> kStarChestsData(GameDataType::StarChestsData);
//     ...
//     kStarChestsData->openedCount += 1;
//     kStarChestsData.Save();
//
// A file is read when its record is first asked for. Without one the record is as its constructor leaves it: so a Json
// or an std::optional is none. References to it hold until the run of the game ends.
template <class T, StoredBy by = StoredBy::Json>
class StoredData {
public:
    explicit StoredData(GameDataType kind);

    T& operator*() const;
    T* operator->() const { return &**this; }
    void Save() const;  // to be on disk soon, which holds up no frame

private:
    struct Record;
    GameDataType kind_;
};

namespace stored_help {

void Register(GameDataType kind, std::unique_ptr<StoredRecord> (*make)());
void* Value(GameDataType kind);
void Save(GameDataType kind);

}  // namespace stored_help

template <class T, StoredBy by>
struct StoredData<T, by>::Record : StoredRecord {
    void* Value() override { return &value; }
    void Reset() override { value = T(); }
    bool Read(const Json& json, std::string& error) override { return FromJson(json, value, &error); }
    std::function<Json()> Writer() const override {
        if constexpr (by == StoredBy::Copy)
            return [copy = value] { return ToJson(copy); };
        else
            return [json = ToJson(value)] { return json; };
    }
    bool IsReceipt() const override { return by == StoredBy::Receipt; }
    T value{};
};

template <class T, StoredBy by>
StoredData<T, by>::StoredData(GameDataType kind) : kind_(kind) {
    stored_help::Register(kind, []() -> std::unique_ptr<StoredRecord> { return std::make_unique<Record>(); });
}

template <class T, StoredBy by>
T& StoredData<T, by>::operator*() const {
    return *static_cast<T*>(stored_help::Value(kind_));
}

template <class T, StoredBy by>
void StoredData<T, by>::Save() const {
    stored_help::Save(kind_);
}
