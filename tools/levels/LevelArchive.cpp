/*
 * Keeps levels in two places: those of the game as drawings in numbered text files, one folder per
 * world, and all others as JSON records named by their id. The id alone tells which is which, and
 * for a drawing it also holds world and number. Save picks the place, and may turn a record into a
 * drawing when it continues the game. Text and Draw share known_, the drawings as last read or
 * written here, so that changes made elsewhere aren't overwritten unnoticed.
 */
#include "levels/LevelArchive.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "assets/Levels.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LevelText.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "levels/DrawnLevel.h"

namespace {

constexpr int kFirstOther = 1'000'000;  // ids below are those of the game's level file
constexpr int kLastWorld = 2;

struct Record {
    std::string account;
    int number = 0;
    int world = 0;
    bool isPrivate = false;
    std::string level;

    // These names are the keys in the files, for reading and for writing, so renaming one changes
    // the format of records already stored.
    static void Fields(auto& field, auto& record) {
        field("account", record.account);
        field("levelNum", record.number);
        field("worldNum", record.world);
        field("isPrivate", record.isPrivate);
        field("level", record.level);
    }
};

bool IsDrawing(const StoredLevel& level) { return LevelArchive::IsInGame(level.id); }

// A drawing that went elsewhere would leave a gap in the game.
void CheckPlace(const StoredLevel& level, const StoredLevel& before) {
    if (level.isPrivate || level.number != before.number || level.world != before.world)
        throw std::runtime_error(fmt::format(
            "Level {} is part of the game, so it stays public and keeps its number. A duplicate can have another one.",
            before.number));
}

void Write(const fs::path& file, const std::string& text) {
    std::string error;
    if (!Files::Write(file, text, &error)) throw std::runtime_error("The level couldn't be written: " + error);
}

Record ReadRecord(const fs::path& file) {
    Record record;
    std::string error;
    auto text = Files::Read(file, &error);
    if (!text || !ReadJson(*text, record, &error))
        throw std::runtime_error(fmt::format("{} can't be read: {}", file.string(), error));
    return record;
}

bool CanBeRead(const std::string& drawing, const Legend& legend) {
    try {
        ReadLevelText(drawing, "", legend);
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

}  // namespace

LevelArchive::LevelArchive(fs::path drawings, fs::path others)
    : drawings_(std::move(drawings)), others_(std::move(others)) {
    // Others goes through this folder without asking whether it exists, and a missing one would
    // throw.
    fs::create_directories(others_);
}

fs::path LevelArchive::FolderOf(int world) const {
    return world == 0 ? drawings_ : drawings_ / fmt::format("world{}", world);
}

// The number is what the file name starts with, so "007.txt" is 7, while "legend.txt" gives 0 and
// is left out. Folders come in no certain order, and IsNextDrawing and Remove take the last entry
// for the highest number, so the result has to be sorted.
std::vector<LevelArchive::Drawing> LevelArchive::DrawingsOf(int world) const {
    std::vector<Drawing> drawings;
    if (fs::exists(FolderOf(world)))
        for (const auto& file : fs::directory_iterator(FolderOf(world)))
            if (int number = std::atoi(file.path().filename().c_str()); number > 0 && file.path().extension() == ".txt")
                drawings.push_back({number, file.path()});
    std::ranges::sort(drawings, {}, &Drawing::number);
    return drawings;
}

std::optional<LevelArchive::Drawing> LevelArchive::FindDrawing(int world, int number) const {
    for (const Drawing& drawing : DrawingsOf(world))
        if (drawing.number == number) return drawing;
    return {};
}

// True for a public level of the game's account that directly follows the last drawing: after 41
// only 42 will do, and in an empty world only 1.
bool LevelArchive::IsNextDrawing(const StoredLevel& level) const {
    if (level.account != kProduction || level.isPrivate) return false;
    auto drawings = DrawingsOf(level.world);
    return level.number == (drawings.empty() ? 1 : drawings.back().number + 1);
}

fs::path LevelArchive::FileOf(int id) const { return others_ / fmt::format("{}.json", id); }

std::vector<StoredLevel> LevelArchive::Others() const {
    std::vector<StoredLevel> levels;
    for (const auto& file : fs::directory_iterator(others_)) {
        int id = std::atoi(file.path().filename().c_str());
        // The leading digits alone would also accept "1000000 copy.json", so the whole path has to
        // be the one that FileOf gives.
        if (id < kFirstOther || file.path() != FileOf(id)) continue;
        Record record = ReadRecord(file.path());
        levels.push_back({id, record.account, record.number, record.world, record.isPrivate});
    }
    return levels;
}

std::vector<StoredLevel> LevelArchive::List(const std::string& account, int world, bool withPrivate) const {
    std::vector<StoredLevel> levels;
    if (account == kProduction)
        for (const Drawing& drawing : DrawingsOf(world))
            levels.push_back({world * kIdsOfWorld + drawing.number, account, drawing.number, world, false});
    for (StoredLevel& level : Others())
        if (level.account == account && level.world == world && (withPrivate || !level.isPrivate))
            levels.push_back(std::move(level));
    // Where numbers are equal, a drawing comes before the records, as its id is lower.
    std::ranges::sort(levels, {}, [](const StoredLevel& level) { return std::pair(level.number, level.id); });
    return levels;
}

// An id of 2 * kIdsOfWorld + 5 means drawing 5 of world 2. That is only arithmetic, so the file
// must be there, too. Throws when neither a drawing nor a record has the id.
StoredLevel LevelArchive::Find(int id) const {
    if (StoredLevel drawing{id, kProduction, id % kIdsOfWorld, id / kIdsOfWorld, false};
        IsDrawing(drawing) && FindDrawing(drawing.world, drawing.number))
        return drawing;
    for (const StoredLevel& level : Others())
        if (level.id == id) return level;
    throw std::runtime_error("This level isn't there any more.");
}

bool LevelArchive::IsInGame(int id) { return id >= 0 && id < kFirstOther; }

int LevelArchive::NextNumberOfGame(int world) const {
    int next = 1;
    // Finds the lowest free number, and relies on the order of List: 1, 2, 2, 4 gives 3, as the
    // second 2 and the 4 don't match the number looked for.
    for (const StoredLevel& level : List(kProduction, world, true)) next += level.number == next ? 1 : 0;
    return next;
}

// Expects a level that is still there, as Find returns it. For a drawing, it notes the file's
// content as what the editor has seen, which Draw compares later.
std::string LevelArchive::Text(const StoredLevel& level) {
    if (!IsDrawing(level)) return ReadRecord(FileOf(level.id)).level;
    const fs::path file = FindDrawing(level.world, level.number)->file;
    known_[file] = ReadFile(file);
    return ReadLevelText(known_[file], file.string(), Legend::Read(drawings_ / "legend.txt"));
}

void LevelArchive::Draw(const fs::path& file, const std::string& text) {
    std::string error;
    auto level = LevelText::Read(text, error);
    if (!level) throw std::runtime_error("The level can't be read: " + error);
    const Legend legend = Legend::Read(drawings_ / "legend.txt");
    std::string before = fs::exists(file) ? ReadFile(file) : "";
    // An old drawing that can't be read counts as blank, so the level is drawn afresh instead of
    // along its lines.
    std::string drawing = DrawLevel(*level, CanBeRead(before, legend) ? before : "", legend);
    // A file that Text hasn't read yet counts as known in its present state, so its first save
    // doesn't complain.
    std::string& known = known_.try_emplace(file, before).first->second;
    // Say the editor read A, the file now says B, and C is saved: B becomes known and this throws.
    // The next save finds B as expected and writes C, unless the file has changed yet again. A new
    // file, or one that would stay the same, needs no warning.
    if (drawing != before && !before.empty() && before != known) {
        known = before;  // who saves again has been told
        throw std::runtime_error(fmt::format(
            "{} has been changed since the editor read it. Save again to replace what it says now.", file.string()));
    }
    if (drawing != before) Write(file, drawing);
    known = drawing;
}

int LevelArchive::Save(StoredLevel level, const std::string& text) {
    if (level.world < 0 || level.world > kLastWorld) throw std::runtime_error("There is no such category of levels.");
    std::optional<StoredLevel> before;
    // An id of -1 stands for a new level. Any other must still exist, so saving doesn't bring back
    // a level that was deleted meanwhile.
    if (level.id != -1) before = Find(level.id);
    if (before && IsDrawing(*before)) {
        CheckPlace(level, *before);
        // CheckPlace has made sure that world and number are those of the existing drawing, so it
        // is found.
        Draw(FindDrawing(level.world, level.number)->file, text);
        return level.id;
    }
    if (IsNextDrawing(level)) {
        Draw(FolderOf(level.world) / fmt::format("{:03}.txt", level.number), text);
        // The record goes only after the drawing is written, so a failure in Draw loses nothing.
        // The level has a new id from here on, which the caller gets back.
        if (before) fs::remove(FileOf(before->id));
        return level.world * kIdsOfWorld + level.number;
    }
    if (!before) level.id = NextOther();
    Write(FileOf(level.id), WriteJson(Record{level.account, level.number, level.world, level.isPrivate, text}));
    return level.id;
}

// One above the highest id, so gaps aren't filled: 1000000 and 1000004 give 1000005. Without
// records it is kFirstOther.
int LevelArchive::NextOther() const {
    int next = kFirstOther;
    for (const StoredLevel& other : Others()) next = std::max(next, other.id + 1);
    return next;
}

void LevelArchive::Remove(int id) {
    StoredLevel level = Find(id);
    if (!IsDrawing(level)) {
        fs::remove(FileOf(id));
        return;
    }
    // Find has just seen a drawing in this world, so the list isn't empty.
    Drawing last = DrawingsOf(level.world).back();
    if (last.number != level.number)
        throw std::runtime_error(fmt::format(
            "The game has no gaps between its levels: only the last one, {}, can be deleted.", last.number));
    fs::remove(last.file);
}
