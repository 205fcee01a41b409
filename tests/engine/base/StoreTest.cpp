/*
 * Checks a store of named values in a database file: the kinds of values, the delay before
 * writing, a killed process, and files that are damaged or can't be written. The store is shared
 * by the whole process, so each test opens it anew and the fixture closes it. A value that was set
 * can be read at once; Flush, enough time passed to Step, or opening again brings it to the file.
 */
#include "engine/base/Store.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "Folder.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace {

class StoreTest : public testing::Test {
protected:
    // The body runs before the members are destroyed, so the database is closed before its folder
    // is removed.
    ~StoreTest() override { Store::Close(); }

    void Reopen() { Store::Open(file_); }

    Folder folder_;
    // Built from folder_, which therefore has to be declared first. The folder new doesn't exist
    // yet and is made on opening.
    std::string file_ = folder_ / "new/preferences.db";
};

}  // namespace

TEST_F(StoreTest, KeepsValuesWithTheirKinds) {
    Reopen();
    Store::SetInt("moves", -12);
    Store::SetFloat("volume", 12.f);
    Store::SetText("name", std::string("Ґ\0x", 4));
    Store::SetText("empty", "");
    Store::SetInt("gone", 1);
    // Writes the doomed value out first, so that its deletion has to reach the file too.
    Store::Flush();
    Store::Delete("gone");
    Reopen();
    EXPECT_EQ(Store::GetInt("moves"), -12);
    EXPECT_EQ(Store::Get("volume"), Store::Value(12.f));
    EXPECT_EQ(Store::GetText("name"), std::string("Ґ\0x", 4));
    EXPECT_TRUE(Store::Has("empty"));
    EXPECT_EQ(Store::GetText("empty", "default"), "");
    EXPECT_FALSE(Store::Has("gone"));
    // An int can be read as a float, but a float isn't read as an int, nor a number as text: those
    // give the default.
    EXPECT_EQ(Store::GetFloat("moves", 5), -12);
    EXPECT_EQ(Store::GetInt("volume", 5), 5);
    EXPECT_EQ(Store::GetText("moves", "default"), "default");

    Store::DeleteAll();
    Store::SetInt("fresh", 1);
    Reopen();
    EXPECT_FALSE(Store::Has("moves"));
    EXPECT_EQ(Store::GetInt("fresh"), 1);
}

// Each write puts the same number under two keys; a process killed at any moment leaves both alike.
TEST_F(StoreTest, SurvivesAKillAtAnyMoment) {
    int last = 0;
    for (int round = 0; round < 5; ++round) {
        int begun[2];
        ASSERT_EQ(pipe(begun), 0);
        pid_t writer = fork();
        // The child must not return into the test, where it would remove the folder. It loops
        // until it is killed or leaves by _exit.
        if (writer == 0) {
            Reopen();
            for (int i = Store::GetInt("a") + 1;; ++i) {
                Store::SetInt("a", i);
                Store::SetText("b", std::to_string(i));
                // A whole second makes the pair due for writing before the mark is sent. The
                // parent relies on that when it expects a to have grown.
                Store::Step(1);
                if (write(begun[1], "!", 1) != 1) _exit(1);
            }
        }
        // With its own writing end open, the parent would wait forever if the child died before
        // sending a mark.
        close(begun[1]);
        char mark;
        ASSERT_EQ(read(begun[0], &mark, 1), 1);
        usleep(static_cast<useconds_t>(7'000 * round));
        kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        close(begun[0]);
        Reopen();
        EXPECT_GT(Store::GetInt("a"), last);
        last = Store::GetInt("a");
        EXPECT_EQ(Store::GetText("b"), std::to_string(last));
        Store::Close();
    }
}

TEST_F(StoreTest, WritesWithinASecond) {
    Reopen();
    Store::SetInt("a", 1);
    for (int i = 0; i < 61; ++i) Store::Step(1 / 60.);
    // A copy is examined because reopening the original could itself write what is pending. The
    // latest changes may still be in the write-ahead log, so that is copied too.
    std::string copy = folder_ / "copy.db";
    std::filesystem::copy_file(file_, copy);
    std::filesystem::copy_file(file_ + "-wal", copy + "-wal");
    Store::Open(copy);
    EXPECT_EQ(Store::GetInt("a"), 1);
}

TEST_F(StoreTest, PutsAnUnreadableFileAside) {
    Log::SetEcho(false);
    std::string noise(5000, '\x5a');
    Files::Write(file_, noise);
    Reopen();
    EXPECT_FALSE(Store::Has("a"));
    Store::SetInt("a", 3);
    Reopen();
    EXPECT_EQ(Store::GetInt("a"), 3);
    EXPECT_EQ(Files::Read(file_ + ".damaged"), noise);
    Log::SetEcho(true);
}

// A full disk or a folder without rights: here, something stands where the database's helper file belongs.
TEST_F(StoreTest, IsReadWhereNothingCanBeWrittenAndWritesLater) {
    Reopen();
    Store::SetInt("level", 7);
    Store::Close();
    std::filesystem::create_directory(file_ + "-shm");
    Reopen();
    EXPECT_EQ(Store::GetInt("level"), 7);
    Store::SetInt("level", 8);
    // The value stays pending after the failure, and the next Flush writes it.
    EXPECT_FALSE(Store::Flush());
    std::filesystem::remove(file_ + "-shm");
    EXPECT_TRUE(Store::Flush());
    Reopen();
    EXPECT_EQ(Store::GetInt("level"), 8);
}

// As on a full disk: no file may grow.
TEST_F(StoreTest, SaysWhyAWriteFailed) {
    Reopen();
    Store::SetInt("a", 1);
    ASSERT_TRUE(Store::Flush());
    // Growing a file past the limit raises this signal, which would end the process. Ignored, it
    // lets the write fail with an error.
    auto* present = signal(SIGXFSZ, SIG_IGN);
    rlimit usual;
    getrlimit(RLIMIT_FSIZE, &usual);
    // Only the soft limit drops to zero, since a lowered hard limit couldn't be raised again
    // without privileges.
    rlimit none = {0, usual.rlim_max};
    std::string told;
    auto hear = [](void* text, const LogMessage& message) { *static_cast<std::string*>(text) += message.text; };
    int listening = Log::Listen(hear, &told);
    Store::SetInt("a", 2);
    setrlimit(RLIMIT_FSIZE, &none);
    bool isWritten = Store::Flush();
    setrlimit(RLIMIT_FSIZE, &usual);
    signal(SIGXFSZ, present);
    Log::StopListening(listening);
    EXPECT_FALSE(isWritten);
    EXPECT_TRUE(told.ends_with("disk I/O error") || told.ends_with("File too large")) << told;
    EXPECT_TRUE(Store::Flush());
}

// Whose files can't be written either.
TEST_F(StoreTest, ACopyOfAFolderWithoutRightsCanBeWritten) {
    Reopen();
    Store::SetInt("level", 7);
    Store::Close();
    std::filesystem::path data = std::filesystem::path(file_).parent_path();
    // mkdtemp opens the folder to its owner alone, and the other user has to pass through it.
    std::filesystem::permissions(data.parent_path(), std::filesystem::perms(0755));
    std::filesystem::permissions(file_, std::filesystem::perms(0444));
    std::filesystem::permissions(data, std::filesystem::perms(0555));
    auto playOn = [&] {
        constexpr uid_t kNobody = 65534;  // who isn't root
        // Permissions don't hold root back, so the child gives up its rights first.
        if (geteuid() == 0 && setuid(kNobody) != 0) _exit(2);
        Files::SetDataFolder(data);
        Files::ReplaceUnwritableData();
        Store::Open(Files::DataFolder() + "/preferences.db");
        bool isRead = Store::GetInt("level") == 7;
        Store::SetInt("level", 8);
        bool isWritten = Store::Flush();
        Files::UnlockDataFolder();
        _exit(isRead && isWritten ? 0 : 1);
    };
    // Runs in a process of its own, so the changed user and data folder don't reach other tests.
    EXPECT_EXIT(playOn(), testing::ExitedWithCode(0), "");
    // Without write permission the folder's content couldn't be removed afterwards.
    std::filesystem::permissions(data, std::filesystem::perms(0755));
}

TEST_F(StoreTest, WorksInMemory) {
    Store::Open("");
    Store::SetInt("a", 3);
    EXPECT_TRUE(Store::Flush());
    EXPECT_EQ(Store::GetInt("a"), 3);
    Store::Open("");
    EXPECT_FALSE(Store::Has("a"));
}
