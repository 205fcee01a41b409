/*
 * Gives a test a game with its data in folder: the constructor empties the store and calls
 * StartAgain, which drops the running game, sets clock and version and loads what is stored.
 */
#pragma once

#include "app/App.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "engine/base/Files.h"
#include "engine/base/Folder.h"
#include "engine/base/Store.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/build/BuildConfig.h"

// A game with an empty save, which can be ended and started again on what it has stored.
struct SavedGame {
    explicit SavedGame(Date start = Date(2024, 12, 20, 18, 0, 0, 0, DateKind::Utc)) {
        Files::SetDataFolder(folder / "data");
        Store::Open("");
        Store::DeleteAll();
        StartAgain(start);
    }
    ~SavedGame() {
        // The game ends first, while the store is still open.
        FrameLoop::ResetAll();
        Store::Close();
        Files::SetDataFolder("");
    }

    void StartAgain(Date now, int version = 5) {
        FrameLoop::ResetAll();
        Clock::SetDate(now);
        BuildConfig::Instance().versionAndroid = {0, 0, version};
        save = &App::SaveData();
        // Added before InitData, or the day that InitData reports would be missed.
        save->OnDayActive.Add(nullptr, [this] { ++daysActive; });
        save->InitData();
    }

    Folder folder;
    LocalSaveData* save = nullptr;
    int daysActive = 0;
};
