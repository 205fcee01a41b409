#include "foundation/utils/Archive.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/base/Files.h"
#include "engine/base/Folder.h"

using testing::HasSubstr;

namespace {

std::string Pack(const Folder& folder, const std::string& options) {
    std::string command = "cd " + folder / "" + " && tar --format=ustar -czf packed.tgz " + options;
    EXPECT_EQ(std::system(command.c_str()), 0);
    return *Files::Read(folder / "packed.tgz");
}

}  // namespace

TEST(Archive, IsUnpackedAsItWasPacked) {
    Folder folder;
    std::string large(700'000, 'x');
    std::string deep = "from/" + std::string(90, 'd') + "/" + std::string(60, 'f');
    Files::Write(folder / "from/empty", "");
    Files::Write(folder / "from/large.bin", large);
    Files::Write(folder / deep, "deep");
    std::string error;
    ASSERT_TRUE(Unpack(Pack(folder, "from"), folder / "to", error)) << error;
    EXPECT_EQ(Files::Read(folder / "to/from/empty"), "");
    EXPECT_EQ(Files::Read(folder / "to/from/large.bin"), large);
    EXPECT_EQ(Files::Read(folder / ("to/" + deep)), "deep");
}

TEST(Archive, IsThereOnlyWhenItIsWhole) {
    Folder folder;
    Files::Write(folder / "one", std::string(5000, 'x'));
    Files::Write(folder / "below/two", "2");
    std::string whole = Pack(folder, "one below");
    std::string outside = Pack(folder, "-P one --transform=s,one,../one,");
    for (const std::string& archive :
         {whole.substr(0, whole.size() / 2), std::string(), std::string("text"), outside}) {
        std::string error;
        EXPECT_FALSE(Unpack(archive, folder / "to", error));
        EXPECT_NE(error, "");
        EXPECT_FALSE(Files::Exists(folder / "to") || Files::Exists(folder / "to.new"));
    }
}

TEST(Archive, Sha256IsThatOfOtherTools) {
    EXPECT_EQ(Sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}
