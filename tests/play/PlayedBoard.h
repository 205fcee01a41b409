/*
 * Writes a drawn level to a temporary file, has the game load it by its path and reads the board
 * back as rows. Every start of one object reuses the same file, which goes away with the object.
 */
#pragma once

#include <filesystem>
#include <fstream>
#include <string>

#include "play/DrawnLevel.h"
#include "play/GamePlayer.h"

// The real game with drawn levels, one after another.
class PlayedBoard : public GamePlayer {
public:
    explicit PlayedBoard(const std::string& assets = ASSETS) : GamePlayer({.assets = assets, .blind = true}) {}
    ~PlayedBoard() { std::filesystem::remove(file_); }

    void Start(const DrawnLevel::Rows& rows) { Start(DrawnLevel::Write(rows)); }
    void Start(const std::string& level) {
        // The unnamed stream is closed at the end of this statement, so the file is complete
        // before the game is told to load it.
        std::ofstream(file_) << level;
        Do("level " + file_);
    }
    DrawnLevel::Rows Board() { return DrawnLevel::Read(Do("board")); }

private:
    std::string file_ =
        (std::filesystem::temp_directory_path() / ("larkhaven-board-" + std::to_string(getpid()) + ".json")).string();
};
