/*
 * Checks how records get to encrypted files and back. Handles such as kHarbour tie a type to a
 * kind of data and give access to the record in memory; Save hands it to the data manager, which
 * writes it, and a restart or LoadData reads it again. A receipt takes a detour: it first lies as
 * a note in the store, and its file follows only after the store has been flushed. Missing or
 * unreadable files leave the default values.
 */
#include "backend/store/DataManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "data/AppSettings.h"
#include "data/SavedGame.h"

using enum GameDataType;

namespace {

enum class Berth { Free, Taken };

struct Harbour {
    int ships = 3;
    Berth berth = Berth::Free;

    // One list of fields serves both directions. The names are the keys in the file.
    static void Fields(auto& field, auto& harbour) {
        field("ships", harbour.ships);
        field("berth", harbour.berth);
    }
};

const StoredData<Harbour> kHarbour(StarChestsData);
const StoredData<Json> kEntry(Decoration);
// The way of storing belongs to the handle: this one goes through the store's commit, unlike the
// two before it.
const StoredData<Harbour, StoredBy::Receipt> kReceipt(GoldenPotData);
const StoredData<std::vector<std::shared_ptr<Json>>, StoredBy::Copy> kRows(IAPData);

struct Stored : SavedGame {
    void Restart() { StartAgain(Clock::UtcNow()); }
    std::string File(const std::string& name) const { return folder / ("data/" + name); }
    // Takes for granted that the file exists and can be decrypted, so it is only for files a test
    // expects to find.
    std::string Plain(const std::string& name) const { return *Decrypt(*Files::Read(File(name)), Key()); }
    static CipherKey Key() {
        const AppSettings& settings = AppSettings::Instance();
        return {settings.staticDataPrivateKey, settings.staticDataSalt, settings.staticDataVector};
    }
};

}  // namespace

TEST(Cipher, IsTheOneOfOtherTools) {
    CipherKey key{"abcdefghijklmnopqrstuvwxyz", "0123456789abcdef", "fedcba9876543210"};
    // A fixed pair of text and cipher: files written earlier or by other tools stay readable only
    // as long as this holds.
    EXPECT_EQ(Encrypt("harbour", key), "tTH8ODO+Ob5r/5eVQvDkjg==");
    EXPECT_EQ(Decrypt("tTH8ODO+Ob5r/5eVQvDkjg==", key), "harbour");
    key.passPhrase = "another";
    EXPECT_NE(Decrypt("tTH8ODO+Ob5r/5eVQvDkjg==", key), "harbour");
    // Text that is no cipher gives an empty result instead of an exception.
    EXPECT_EQ(Decrypt("no cipher", key), std::nullopt);
}

TEST(DataManager, KeepsRecordsBetweenRuns) {
    Stored game;
    EXPECT_EQ(kHarbour->ships, 3);
    EXPECT_TRUE(kEntry->is_null());
    EXPECT_FALSE(Files::Exists(game.File("starChestsData.dat"))) << "until something is saved";
    *kHarbour = {.ships = 7, .berth = Berth::Taken};
    kHarbour.Save();
    *kEntry = {{"energy", 5}};
    kEntry.Save();
    for (int i = 0; i < 3000; ++i) kRows->push_back(std::make_shared<Json>(i));
    kRows.Save();
    game.Restart();
    EXPECT_EQ(kHarbour->ships, 7);
    EXPECT_EQ(kHarbour->berth, Berth::Taken);
    EXPECT_EQ(*kEntry, Json({{"energy", 5}}));
    ASSERT_EQ(kRows->size(), 3000u);
    EXPECT_EQ(*kRows->back(), 2999);
    // An enum is stored as its number, here 1 for Taken, so reordering Berth would change the
    // meaning of stored files.
    EXPECT_EQ(game.Plain("starChestsData.dat"), "{\n  \"ships\": 7,\n  \"berth\": 1\n}");
}

TEST(DataManager, WritesWhatWasSavedLast) {
    Stored game;
    for (int i = 0; i <= 50; ++i) {
        kHarbour->ships = i;
        kHarbour.Save();
    }
    // Loading right after 51 saves must not meet an older state, so pending writes have to be done
    // or superseded first.
    App::DataManager()->LoadData(StarChestsData);
    EXPECT_EQ(kHarbour->ships, 50);
}

// Whenever the game is killed, what was given and the word that it was are of the same moment.
TEST(DataManager, AReceiptIsInOneCommitWithTheThings) {
    Stored game;
    constexpr const char* kNote = "DataManager.goldenPotData.dat";
    // Fifty updates with at least 100 milliseconds of real time, enough for a write to show if one
    // was going to happen.
    auto frames = [] {
        for (int i = 0; i < 50; ++i) {
            App::DataManager()->Update();
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
    };
    kReceipt->ships = 8;
    kReceipt.Save();
    // Save has fixed the state with 8. This later change must not slip into the file, which is
    // checked below.
    kReceipt->ships = 9;  // not saved yet
    frames();
    EXPECT_TRUE(Store::Has(kNote));
    EXPECT_FALSE(Files::Exists(game.File("goldenPotData.dat"))) << "it would be ahead of the things";
    // Now the note is committed together with everything else in the store, and the file may
    // follow. Once it is written the note goes.
    Store::Flush();
    frames();
    EXPECT_EQ(game.Plain("goldenPotData.dat"), "{\n  \"ships\": 8,\n  \"berth\": 0\n}");
    EXPECT_FALSE(Store::Has(kNote));

    // The state after a kill between commit and file: the note says 10, the file still 8. The note
    // is newer and wins.
    Store::SetText(kNote, "{\"ships\": 10}");
    game.Restart();
    EXPECT_EQ(kReceipt->ships, 10) << "the file wasn't written any more";
    // Clears the note's record as well as the file, otherwise loading would bring the 10 back
    // instead of the default 3.
    App::DataManager()->ClearData(GoldenPotData);
    App::DataManager()->LoadData(GoldenPotData);
    EXPECT_EQ(kReceipt->ships, 3);
}

TEST(DataManager, ADamagedFileIsAMissingOne) {
    Stored game;
    // Each content fails one stage later: no cipher, the wrong key, no JSON, and JSON whose field
    // has the wrong type.
    for (const std::string& content : {std::string("no cipher"), Encrypt("{\"ships\": 8}", {"another key"}),
                                       Encrypt("no JSON", game.Key()), Encrypt("{\"ships\": []}", game.Key())}) {
        Files::Write(game.File("starChestsData.dat"), content);
        // Neither the default nor a value from the file, so a 3 afterwards proves that loading has
        // reset the record.
        kHarbour->ships = 1;
        App::DataManager()->Initialize();
        EXPECT_EQ(kHarbour->ships, 3) << content;
    }
}

TEST(DataManager, WritesAllItKnowsAtTheEndAndNothingElse) {
    Stored game;
    Files::Write(game.File("winStreak.dat"), "of somebody else");
    // No handle was declared for this kind, so there is no record to write and the foreign file
    // stays.
    App::DataManager()->SaveData(WinStreak);
    App::DataManager()->Dispose();
    // Records that were never changed are written too, with their defaults.
    EXPECT_EQ(game.Plain("decoration.dat"), "null");
    EXPECT_EQ(game.Plain("iapData.dat"), "[]");
    EXPECT_EQ(Files::Read(game.File("winStreak.dat")), "of somebody else");
    App::DataManager()->ClearData(StarChestsData);
    EXPECT_FALSE(Files::Exists(game.File("starChestsData.dat")));
    kHarbour.Save();
    // The save just before hasn't necessarily reached the disk. Loading everything must let it
    // finish first.
    App::DataManager()->LoadAllData();
    EXPECT_TRUE(Files::Exists(game.File("starChestsData.dat")));
}
