/*
 * Tests values that keep themselves in the store under a key. A value reads its key when
 * constructed, or takes its default, and writes when it changes. The tests therefore make a second
 * object with the same key to prove that something was stored, or alter the store behind an object
 * to prove that it wasn't written again. Pairs, lists and numbered collections build on the same
 * store, and damaged text costs one log entry.
 */
#include <filesystem>

#include "Stored.h"
#include "engine/base/Folder.h"
#include "foundation/saved/ListToPrefs.h"
#include "foundation/saved/LocalSaveCollection.h"
#include "foundation/saved/LocalSaveKeyValuePair.h"
#include "foundation/saved/LocalSaveObject.h"

using testing::IsEmpty;

namespace {

const Date kEvening(2021, 3, 5, 16, 7, 9);

class SavedValues : public Stored {};

}  // namespace

TEST_F(SavedValues, WriteADefaultOnlyWhenItIsNotZero) {
    LocalSaveInt zero("zero", 0);
    // The earliest date counts as zero too, so neither default reaches the store.
    LocalSaveDateTime start("start", Date::Min());
    EXPECT_FALSE(Store::Has("zero") || Store::Has("start"));

    LocalSaveInt five("five", 5);
    LocalSaveString text("text", "");
    LocalSaveBool yes("yes", true);
    LocalSaveLong minus("minus", -1);
    EXPECT_EQ(Store::Get("five"), Store::Value(5));
    // An empty text isn't treated as zero; it is written like the others.
    EXPECT_EQ(Store::Get("text"), Store::Value(""));
    EXPECT_EQ(Store::Get("yes"), Store::Value(1));
    EXPECT_EQ(Store::Get("minus_highBits"), Store::Value(-1));
    EXPECT_EQ(minus.Value(), -1);
}

TEST_F(SavedValues, AreReadAgain) {
    // The temporary object is gone after this statement, so the value read below can come from
    // nowhere but the store.
    LocalSaveInt("int", 1).SetValue(-7);
    LocalSaveBool("bool", true).SetValue(false);
    LocalSaveFloat("float", 1).SetValue(0.1f);
    LocalSaveString("text", "x").SetValue("");
    LocalSaveLong("long", 1).SetValue(INT64_C(-5) << 33);
    LocalSaveDateTime("date", Date::Min()).SetValue(kEvening.WithKind(DateKind::Utc));
    EXPECT_EQ(LocalSaveInt("int", 1).Value(), -7);
    EXPECT_EQ(LocalSaveBool("bool", true).Value(), false);
    EXPECT_EQ(LocalSaveFloat("float", 1).Value(), 0.1f);
    EXPECT_EQ(LocalSaveString("text", "x").Value(), "");
    EXPECT_EQ(LocalSaveLong("long", 1).Value(), INT64_C(-5) << 33);
    EXPECT_EQ(LocalSaveDateTime("date", Date::Min()).Value(), kEvening);
    // The stored digits have no room for the kind, so a UTC date comes back without one.
    EXPECT_EQ(LocalSaveDateTime("date", Date::Min()).Value().Kind(), DateKind::None);
}

TEST_F(SavedValues, TellAndWriteOnlyChanges) {
    LocalSaveInt lives("lives", 5);
    std::vector<int> seen;
    // Notes what the store holds at the moment of the call, which shows that the value is written
    // before listeners are told.
    Subscription counting = lives.OnUpdate.Add([&] { seen.push_back(Store::GetInt("lives")); });
    lives.SetValue(4);
    // Writes the new value but tells no listener, so 3 is missing from the list of seen values.
    lives.SetValueForced(3);
    EXPECT_EQ(Store::GetInt("lives"), 3);
    // Changed behind the object's back: setting the value it already holds must leave this 9
    // alone, forced or not.
    Store::SetInt("lives", 9);
    lives.SetValue(3);
    lives.SetValueForced(3);
    EXPECT_EQ(Store::GetInt("lives"), 9);
    EXPECT_EQ(seen, std::vector{4});
}

TEST_F(SavedValues, LeaveAnOddBoolUntilItChanges) {
    Store::SetInt("odd", 2);
    LocalSaveBool odd("odd", true);
    EXPECT_FALSE(odd.Value());
    // Reading doesn't tidy up the stored 2; it becomes 1 when the value really changes from false
    // to true.
    EXPECT_EQ(Store::GetInt("odd"), 2);
    odd.SetValue(true);
    EXPECT_EQ(Store::GetInt("odd"), 1);
}

TEST_F(SavedValues, KeepDatesInWholeSeconds) {
    // The 250 milliseconds are dropped from the value in memory as well, so it equals what a later
    // read gives.
    LocalSaveDateTime date("date", kEvening + TimeSpan::FromMilliseconds(250));
    EXPECT_EQ(date.Value(), kEvening);
    EXPECT_EQ(Store::GetText("date"), "20210305160709");
    EXPECT_EQ(date.ToString(), "20210305160709");
    EXPECT_EQ(date.ToString(true), "2021_03_05_16:07");
    EXPECT_THAT(TakeLog(), IsEmpty());

    // The second text is one digit short, and the third names 30 February.
    for (const char* damaged : {"", "2021030516070", "20210230160709", "tomorrow"}) {
        Store::SetText("date", damaged);
        EXPECT_EQ(LocalSaveDateTime("date", kEvening).Value(), kEvening) << damaged;
        EXPECT_EQ(TakeLog().size(), 1u) << damaged;
    }
}

TEST_F(SavedValues, StandInCollectionsByNumber) {
    Store::SetInt("Seen2", 1);
    // Numbers with the same last digit share a key, so 14 and 4 both stand for "Seen4".
    LocalSaveCollection<LocalSaveBool, bool> seen([](int index) { return "Seen" + std::to_string(index % 10); }, false);
    EXPECT_TRUE(seen.Get(2));
    EXPECT_FALSE(seen.Get(3));
    EXPECT_FALSE(Store::Has("Seen3"));
    seen.Set(14, true);
    EXPECT_TRUE(seen.Get(4));
    seen.Set(2, false);
    // The default of -1 tells a stored 0 from a key that is absent.
    EXPECT_EQ(Store::GetInt("Seen2", -1), 0);

    Store::SetInt("Seen5", 0);
    // Reaches the entries used so far, here 2, 3 and 4. Number 5 is in the store but wasn't asked
    // for yet, so it stays false.
    seen.SetAll(true);
    EXPECT_TRUE(seen.Get(2) && seen.Get(3) && seen.Get(4));
    EXPECT_FALSE(seen.Get(5));
}

TEST_F(SavedValues, KeepAPairInOneText) {
    using Pair = LocalSaveKeyValuePair<Date, int>;
    Pair pair("pair", kEvening, 1);
    EXPECT_EQ(pair.GetValue(), std::pair(kEvening, 1));
    // Unlike the single values above, a pair doesn't write its default.
    EXPECT_FALSE(Store::Has("pair"));
    pair.SetValue(2);
    // Changing one half writes both again, joined by "+:+", with the date in US form.
    EXPECT_EQ(Store::GetText("pair"), "3/5/2021 4:07:09 PM+:+2");
    pair.SetKey(Date(2021, 12, 31));
    EXPECT_EQ(Store::GetText("pair"), "12/31/2021 12:00:00 AM+:+2");
    EXPECT_EQ(Pair("pair", {}, 0).GetValue(), std::pair(Date(2021, 12, 31), 2));
    EXPECT_THAT(TakeLog(), IsEmpty());

    // Broken texts lack a part, have one too many or hold a part that can't be read. They give the
    // empty pair, not the default passed to the constructor.
    for (const char* damaged : {"", "3/5/2021", "+:+2", "3/5/2021+:+2+:+3", "soon+:+2", "3/5/2021+:+many"}) {
        Store::SetText("pair", damaged);
        EXPECT_EQ(Pair("pair", kEvening, 1).GetValue(), std::pair(Date::Min(), 0)) << damaged;
        EXPECT_EQ(TakeLog().size(), 1u) << damaged;
    }
}

TEST_F(SavedValues, KeepAListAsJson) {
    DateTimeListPrefs ends("ends");
    EXPECT_FALSE(Store::Has("ends"));
    ends.Add(kEvening.WithKind(DateKind::Utc) + TimeSpan::FromMilliseconds(500));
    ends.Add(kEvening);
    // Fractions and the UTC mark survive here, unlike in a single saved date.
    EXPECT_EQ(Store::GetText("ends"), R"(["2021-03-05T16:07:09.5Z","2021-03-05T16:07:09"])");
    DateTimeListPrefs again("ends");
    EXPECT_TRUE(again.Contains(kEvening));
    // Dates must match to the smallest step; a difference of one is enough to miss.
    EXPECT_FALSE(again.Contains(kEvening + TimeSpan(1)));

    // One wrong element spoils the whole list: the third text holds the date that is looked for
    // and still doesn't find it.
    for (const char* damaged : {"", "{}", R"(["2021-03-05T16:07:09", 5])", "["}) {
        Store::SetText("ends", damaged);
        EXPECT_FALSE(DateTimeListPrefs("ends").Contains(kEvening)) << damaged;
        EXPECT_EQ(TakeLog().size(), 1u) << damaged;
    }
}

TEST_F(SavedValues, HaveAListOnDiskAtOnce) {
    Folder folder;
    std::string file = folder / "preferences.db";
    Store::Open(file);
    DateTimeListPrefs("ends").Add(kEvening);
    std::string copy = folder / "copy.db";
    std::filesystem::copy_file(file, copy);
    // The store is still open, so recent changes may be in SQLite's write-ahead log and not yet in
    // the main file. Copying both shows what would be left if the game ended now.
    std::filesystem::copy_file(file + "-wal", copy + "-wal");
    Store::Open(copy);
    EXPECT_TRUE(DateTimeListPrefs("ends").Contains(kEvening));
    // Closed here because the folder goes out of scope before the fixture's destructor runs.
    Store::Close();
}
