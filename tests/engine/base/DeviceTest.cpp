/*
 * Checks what the engine learns from the machine it runs on, such as language, stored id, network
 * state and memory, and then how files are written and replaced. The tests steer it through
 * environment variables, a data folder and an opener function. These belong to the whole process,
 * so the data folder, the opener and PATH are reset at the end of the test that changed them.
 * Files go to a fresh temporary folder, and expected failures run with the log's echo turned off.
 */
#include "engine/base/Device.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include <cstdlib>

#include "Folder.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"

TEST(Device, TakesTheLanguageOfTheDesktop) {
    // LC_ALL outranks LANG, and the first entry of LANGUAGE replaces the language but not the
    // region: en_US with de:en gives de and US. A locale of C gives en and no region, whatever
    // LANG and LANGUAGE say.
    struct {
        const char *all, *lang, *wished, *language, *region;
    } const cases[] = {
        {"", "uk_UA.UTF-8", "", "uk", "UA"},
        {"ko_KR", "uk_UA.UTF-8", "", "ko", "KR"},
        {"", "en_US.UTF-8", "de:en", "de", "US"},
        {"C.UTF-8", "uk_UA", "de", "en", ""},
        {"", "", "", "en", ""},
        {"", "sr_RS@latin", "", "sr", "RS"},
    };
    // By the usual rules it comes between LC_ALL and LANG, so a value left by the shell could
    // decide the cases where LC_ALL is empty.
    unsetenv("LC_MESSAGES");
    for (const auto& c : cases) {
        setenv("LC_ALL", c.all, 1);
        setenv("LANG", c.lang, 1);
        setenv("LANGUAGE", c.wished, 1);
        EXPECT_EQ(Device::Language(), c.language);
        EXPECT_EQ(Device::Region(), c.region);
    }
    unsetenv("LC_ALL");
}

TEST(Device, KeepsItsIdWithThePlayersData) {
    Folder folder;
    Files::SetDataFolder(folder / "one");
    std::string id = Device::UniqueId();
    EXPECT_EQ(id.size(), 32);
    EXPECT_EQ(Device::UniqueId(), id);
    Files::SetDataFolder(folder / "two");
    EXPECT_NE(Device::UniqueId(), id);
    Files::SetDataFolder("");
}

TEST(Device, OpensOnlyWebMailAndStoreAddresses) {
    std::string opened;
    Device::SetOpener([&](const std::string& address) {
        opened += address + " ";
        return true;
    });
    Log::SetEcho(false);
    // None of these may reach the opener: it would add them to opened, and the comparison further
    // down would fail.
    for (const char* bad :
         {"", "https", "file:///etc/passwd", "-https://a", "javascript:alert(1)", "/bin/sh", " http://a"})
        EXPECT_FALSE(Device::OpenAddress(bad)) << bad;
    Log::SetEcho(true);
    EXPECT_TRUE(Device::OpenAddress("HTTPS://a.example/?b=$(c)"));
    EXPECT_TRUE(Device::OpenAddress("mailto:a@b.example"));
    EXPECT_TRUE(Device::OpenAddress("market://details?id=a.b"));
    EXPECT_EQ(opened, "HTTPS://a.example/?b=$(c) mailto:a@b.example market://details?id=a.b ");
    Device::SetOpener(nullptr);
}

// A stand-in for the desktop's program notes its arguments: one, untouched.
TEST(Device, GivesTheAddressAsOneArgument) {
    Folder folder;
    std::string path = std::getenv("PATH");
    // The script fills got.part and then renames it, because a redirect creates its file before
    // anything is in it and the wait below could find got still empty.
    Files::Write(folder / "xdg-open", "#!/bin/sh\nprintf '%s|' \"$#\" \"$1\" >" + folder / "got.part" + "\nmv " +
                                          folder / "got.part" + " " + folder / "got\n");
    std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
    // First in PATH, so that this xdg-open is found before a real one.
    setenv("PATH", (folder / ":" + path).c_str(), 1);
    EXPECT_TRUE(Device::OpenAddress("https://a.example/?q=a b;$(touch x)'\""));
    // The file may appear after OpenAddress has returned, so this waits up to 500 times 10 ms,
    // which is five seconds.
    for (int i = 0; i < 500 && !Files::Exists(folder / "got"); ++i) usleep(10'000);
    EXPECT_EQ(Files::Read(folder / "got"), "1|https://a.example/?q=a b;$(touch x)'\"|");
    setenv("PATH", path.c_str(), 1);
}

TEST(Device, NetworkCanBeSwitchedOff) {
    Device::SetNetwork(NetworkReach::None);
    EXPECT_EQ(Device::NetworkReachable(), NetworkReach::None);
    Device::SetNetwork({});
}

TEST(Device, KnowsTheMachine) {
    EXPECT_NE(Device::SystemName(), "");
    EXPECT_GT(Device::MemoryMegabytes(), 100);
    EXPECT_GT(Device::FreeDiskSpace("/tmp"), 0);
    EXPECT_EQ(Device::FreeDiskSpace("/no/such/folder"), 0);
}

TEST(Files, NothingButAFileIsReplaced) {
    Folder folder;
    std::string pipe = folder / "pipe";  // as a device would be
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    Log::SetEcho(false);
    EXPECT_FALSE(Files::Write(pipe, "content"));
    Log::SetEcho(true);
    EXPECT_TRUE(std::filesystem::is_fifo(pipe));
}

TEST(Files, AreWrittenWholeOrNotAtAll) {
    Folder folder;
    std::string file = folder / "deep/er/save.dat";
    EXPECT_FALSE(Files::Read(file));
    // The explicit length keeps the zero byte, at which a plain literal would end.
    EXPECT_TRUE(Files::Write(file, std::string("a\0b", 3)));
    EXPECT_EQ(Files::Read(file), std::string("a\0b", 3));
    Log::SetEcho(false);
    std::filesystem::create_directory(file + ".new");  // in the way of the new content
    EXPECT_FALSE(Files::Write(file, "other"));
    Log::SetEcho(true);
    EXPECT_EQ(Files::Read(file), std::string("a\0b", 3));
    EXPECT_TRUE(Files::Delete(file));
    // Deleting what is already gone counts as success.
    EXPECT_TRUE(Files::Delete(file));
    EXPECT_FALSE(Files::Exists(file));
}
