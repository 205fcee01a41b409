#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "assets/Files.h"

struct StoredLevel {
    int id = -1;  // none yet
    std::string account;
    int number = 0;
    int world = 0;
    bool isPrivate = false;
};

// Where the level web service keeps levels. Public ones of the account "production" are the drawings that the game is
// built from, one for each number of a world and without a gap. All others, such as a second one with a number, lie in
// a folder of their own as JSON. Errors are thrown in sentences for designers.
class LevelArchive {
public:
    static constexpr const char* kProduction = "production";

    LevelArchive(fs::path drawings, fs::path others);

    // Of one account and world, by their numbers.
    std::vector<StoredLevel> List(const std::string& account, int world, bool withPrivate) const;
    StoredLevel Find(int id) const;
    static bool IsInGame(int id);           // the next build has it
    int NextNumberOfGame(int world) const;  // that nobody has yet
    // As the game reads it. Drawings are read anew each time: designers change them by hand, too.
    std::string Text(const StoredLevel& level);

    // Answers its id from now on. A drawing that somebody else has changed since it was read here is only replaced when
    // that is wanted once more.
    int Save(StoredLevel level, const std::string& text);
    void Remove(int id);

private:
    struct Drawing {
        int number;
        fs::path file;
    };
    fs::path FolderOf(int world) const;
    std::vector<Drawing> DrawingsOf(int world) const;  // by their numbers
    std::optional<Drawing> FindDrawing(int world, int number) const;
    bool IsNextDrawing(const StoredLevel& level) const;
    fs::path FileOf(int id) const;
    std::vector<StoredLevel> Others() const;
    int NextOther() const;  // id

    void Draw(const fs::path& file, const std::string& text);

    const fs::path drawings_;
    const fs::path others_;
    std::map<fs::path, std::string> known_;  // drawings as they were read or written here
};
