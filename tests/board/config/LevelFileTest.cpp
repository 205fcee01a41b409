/*
 * Checks how levels get from XML into memory and back to a store. The XML helpers make DBLevelData
 * records, whose configuration is read from their text only when it is first asked for; a
 * LevelsMapHubData holds such records, walks them and fills gaps from a second file. Saving,
 * deleting and loading go through the current LevelStore, a global setting, and answer through
 * callbacks. A text that can't be read leads to a default level and a log entry instead of an
 * exception.
 */
#include <gtest/gtest.h>

#include <pugixml.hpp>

#include "HeardLog.h"
#include "board/config/DBLevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LevelStore.h"
#include "board/config/LevelText.h"
#include "board/config/LevelsMapHubData.h"
#include "board/config/LevlesXmlHelper.h"
#include "board/config/LocationData.h"
#include "board/config/XMLParsingHelper.h"
#include "engine/base/Error.h"

namespace {

std::shared_ptr<pugi::xml_document> Xml(const std::string& text) { return XMLParsingHelper::ParseXml(text, "test"); }

// Expects an element that parses, since the result of Xml is used without a check.
std::shared_ptr<DBLevelData> OneLevel(const std::string& element, IHubData* hub = nullptr) {
    int total = 0;
    return LevlesMapXmlHelper::ParseLevelsXML(*Xml("<data>" + element + "</data>"), hub, total).at(0);
}

TEST(LevelFile, ReadsBothKinds) {
    int total = 0;
    // The total is taken from the count attribute, 500, although there are two levels. Spaces
    // around a number are ignored, missing ids and versions are 0, and a level that doesn't say
    // otherwise is private.
    auto map = LevlesMapXmlHelper::ParseLevelsXML(
        *Xml(R"(<data count="500"><level levelId=" 7 " num="-1" version="3" worldNum="2"/><level num="5"/></data>)"),
        nullptr, total);
    ASSERT_EQ(map.size(), 2u);
    EXPECT_EQ(total, 500);
    EXPECT_EQ(std::tuple(map[0]->LevelID(), map[0]->Version(), map[0]->WorldNum()), std::tuple(7, 3, 2));
    EXPECT_EQ(map[0]->Name(), "Level -1");
    EXPECT_EQ(std::tuple(map[1]->LevelID(), map[1]->Version()), std::tuple(0, 0));
    EXPECT_TRUE(map[1]->IsPrivate());
    EXPECT_FALSE(map[1]->OwnerName());

    // Without a count the total is the number of levels found. In this format only "1" makes a
    // level private, so "True" doesn't.
    auto page = LevlesXmlHelper::ParseLevelsXML(
        *Xml(R"(<data><levelVal levelNum="4" isPrivate="1" author="Production"/><levelVal isPrivate="True"/></data>)"),
        nullptr, total);
    ASSERT_EQ(page.size(), 2u);
    EXPECT_EQ(total, 2);
    EXPECT_EQ(page[0]->LevelNum(), 4);
    EXPECT_TRUE(page[0]->IsPrivate() && page[0]->IsProduction());
    EXPECT_FALSE(page[1]->IsPrivate() || page[1]->IsProduction());
}

TEST(LevelFile, ALevelThatCannotBeReadBecomesTheDefaultOne) {
    // Broken JSON, no text, a JSON null, a packed level that can't be unpacked, and sound JSON
    // with a size but no cells.
    for (const char* text : {"{", "", "null", "#ZipCompressed#?", R"({"GRD":{"SX":9,"SY":9}})"}) {
        auto level = OneLevel("<level num=\"3\">" + std::string(text) + "</level>");
        // Starts listening after the level is made, so what it hears comes from ConfigData.
        HeardLog log;
        auto config = level->ConfigData();
        ASSERT_TRUE(config) << text;
        EXPECT_EQ(config->grid.cells.size(), 64u);
        EXPECT_EQ(config->grid.cells[9]->GetLayerData(Layer::Match)->element, ElementType::Simple);
        // The default is kept after the first failure: the same object comes back and nothing is
        // logged a second time.
        EXPECT_EQ(level->ConfigData(), config);
        EXPECT_EQ(log.lines.size(), 1u) << text;
    }
}

TEST(LevelFile, PackedAndPlainTextAreTheSameLevel) {
    LevelConfigData config;
    config.grid.SetSize(3, 4);
    config.difficulty = 5;
    // The reader isn't told which form it gets; it has to recognise packed text by itself.
    for (bool isCompressed : {false, true}) {
        pugi::xml_document document;
        document.append_child("data").append_child("level").text().set(LevelText::Write(config, isCompressed).c_str());
        int total = 0;
        auto level = LevlesMapXmlHelper::ParseLevelsXML(document, nullptr, total).at(0);
        EXPECT_EQ(level->ConfigData()->difficulty, 5);
        EXPECT_EQ(level->ConfigData()->GetSize(), (Point{3, 4}));
    }
}

TEST(LevelFile, EntitiesOfItsOwnStayText) {
    // The declared entity isn't replaced by 5. The level's text therefore isn't valid JSON, and
    // the default level with difficulty 0 is used.
    auto document = Xml(R"(<!DOCTYPE data [<!ENTITY five "5">]><data><level>{"DF":&five;}</level></data>)");
    ASSERT_TRUE(document);
    int total = 0;
    EXPECT_EQ(LevlesMapXmlHelper::ParseLevelsXML(*document, nullptr, total).at(0)->ConfigData()->difficulty, 0);
}

TEST(Hub, WalksItsLevelsById) {
    LevelsMapHubData hub("Production");
    LevelsMapHubData other("Other");
    auto file =
        Xml(R"(<data><level levelId="7" num="1" version="4"/><level levelId="9" num="2"/><level levelId="4"/></data>)");
    ASSERT_TRUE(hub.InitLevelsFromXML(*file) && other.InitLevelsFromXML(*file));
    const auto& levels = hub.GetLevels();
    // Next and previous follow the order in the file, not the size of the ids: 9 is followed by 4.
    EXPECT_EQ(hub.GetNextLevel(*levels[1]), levels[2]);
    EXPECT_EQ(hub.GetPreviosLevel(*levels[1]), levels[0]);
    EXPECT_FALSE(hub.GetNextLevel(*levels[2]) || hub.GetPreviosLevel(*levels[0]));
    EXPECT_TRUE(hub.IsFirst(*levels[0]) && hub.IsLast(*levels[2]));
    EXPECT_FALSE(hub.IsFirst(*levels[1]) || hub.IsLast(*levels[1]));
    // The other hub's levels have the same ids, but they aren't found here: the hub goes by the
    // level itself.
    EXPECT_FALSE(hub.GetNextLevel(*other.GetLevels()[1]) || hub.IsFirst(*other.GetLevels()[0]));
    EXPECT_EQ(hub.GetLevelVersion(1), 4);
    // The version is looked up by level number; a number that isn't there gives -1.
    EXPECT_EQ(hub.GetLevelVersion(3), -1);
    EXPECT_TRUE(hub.IsProduction());
    EXPECT_THROW(hub.CreateLevel(1), Error);
    EXPECT_EQ(hub.GetLocations().at(1)->Id(), 9);
}

TEST(Hub, AFileWithoutLevelsReplacesNothing) {
    LevelsMapHubData hub("Production");
    ASSERT_TRUE(hub.InitLevelsFromXML(*Xml("<data><level num=\"1\"/></data>")));
    // Both a file with no levels and one with the wrong root element are refused, and the levels
    // read before stay.
    EXPECT_FALSE(hub.InitLevelsFromXML(*Xml("<data/>")));
    EXPECT_FALSE(hub.InitLevelsFromXML(*Xml("<html><level/></html>")));
    EXPECT_EQ(hub.GetLevels().size(), 1u);
    EXPECT_EQ(hub.GetLocations().size(), 1u);
}

TEST(Hub, TakesWhatAFileLacksFromAnother) {
    LevelsMapHubData hub("Production");
    ASSERT_TRUE(hub.InitLevelsFromXML(*Xml(R"(<data>
        <level num="2">{"DF":20}</level>
        <level num="3">{"DF":</level>
        <level num="4">{"DF":40,"GL":{"TS":[{"E":44,"CNT":5}]}}</level>
        <level num="9">{</level>
        <level num="1" worldNum="1">{"DF":110}</level></data>)")));
    // Within a world, missing numbers such as 1 and 5 are added, and the unreadable 3 is replaced.
    // Number 4 gives way too, although its JSON is sound. The readable 2 keeps its own 20, as does
    // level 1 of world 1 with 110.
    hub.FillGapsFrom(*Xml(R"(<data>
        <level num="1">{"DF":1}</level><level num="2">{"DF":2}</level><level num="3">{"DF":3}</level>
        <level num="4">{"DF":4}</level><level num="5">{"DF":5}</level>
        <level num="1" worldNum="1">{"DF":11}</level><level num="2" worldNum="1">{"DF":12}</level></data>)"));
    std::vector<int> difficulties;
    for (const auto& location : hub.GetLocations())
        difficulties.push_back(location->levelData->ConfigData()->difficulty);
    // The locations end up ordered by world and then by number. The ninth can't be read and has no
    // substitute, so it shows the default difficulty 0.
    EXPECT_EQ(difficulties, (std::vector{1, 20, 3, 4, 5, 0, 110, 12})) << "only the ninth has no other";
}

TEST(Hub, ALevelOutlivesIt) {
    auto hub = std::make_unique<LevelsMapHubData>("Production");
    hub->InitLevelsFromXML(*Xml("<data><level/></data>"));
    auto level = hub->GetLevels()[0];
    EXPECT_EQ(level->Hub(), hub.get());
    hub.reset();
    // Levels are shared and may outlive their hub, so the link back must turn to null instead of
    // dangling.
    EXPECT_FALSE(level->Hub());
}

// Keeps what it was asked; the test answers.
struct FakeStore : LevelStore {
    std::function<void()> confirm;
    std::function<void(std::optional<int>)> saved;
    std::function<void(bool)> deleted;
    int idWhenSaved = 0;

    bool IsPrivate() const override { return false; }
    void ConfirmPassword(std::function<void()> confirmed) override { confirm = confirmed; }
    void Save(DBLevelData& level, std::function<void(std::optional<int>)> answer) override {
        // Noted during the call, because Duplicate changes the id only for the time of saving.
        idWhenSaved = level.LevelID();
        saved = answer;
    }
    void Delete(DBLevelData&, std::function<void(bool)> answer) override { deleted = answer; }
    void Load(DBLevelData& level, std::function<void()> answer) override {
        // The parsed document lives only until the end of this statement, so the level has to take
        // what it needs from the node during the call.
        level.ParseLevelXml(Xml(R"(<l>{"DF":8}</l>)")->first_child());
        answer();
    }
};

class StoredLevel : public testing::Test {
protected:
    StoredLevel() {
        // The store must be current before the level uses it, since the level looks it up when it
        // saves, loads or is deleted.
        LevelStore::SetCurrent(store);
        hub.InitLevelsFromXML(*Xml(R"(<data><level levelId="7">{"DF":1}</level></data>)"));
        level = hub.GetLevels()[0];
        listening += level->SaveEvent.Add([this](DBLevelData&) { ++saves; });
        listening += level->FailToSaveEvent.Add([this](DBLevelData&) { ++failures; });
        listening += level->DeleteEvent.Add([this] { ++deletions; });
    }
    // The current store outlasts a single test, so it is taken out again to keep later tests from
    // using this one.
    ~StoredLevel() override { LevelStore::SetCurrent(nullptr); }

    std::shared_ptr<FakeStore> store = std::make_shared<FakeStore>();
    LevelsMapHubData hub{"Production"};
    std::shared_ptr<DBLevelData> level;
    Subscriptions listening;
    int saves = 0, failures = 0, deletions = 0;
};

TEST_F(StoredLevel, SavesBehindThePassword) {
    auto config = std::make_shared<LevelConfigData>();
    // With true as second argument, nothing reaches the store until the password is confirmed;
    // with false, as below, it is called at once.
    level->Save(config, true);
    EXPECT_FALSE(store->saved);
    store->confirm();
    ASSERT_TRUE(store->saved);
    store->saved(12);
    EXPECT_EQ(level->LevelID(), 12);
    EXPECT_EQ(level->ConfigData(), config);
    level->Save(nullptr, false);
    // An empty answer stands for failure: the id from the earlier save stays and only the failure
    // count rises.
    store->saved({});
    EXPECT_EQ(level->LevelID(), 12);
    EXPECT_EQ(std::tuple(saves, failures), std::tuple(1, 1));
}

TEST_F(StoredLevel, ADuplicateThatFailsLeavesTheId) {
    level->Duplicate(std::make_shared<LevelConfigData>());
    // While the copy is being saved, the level carries -1. A failure brings back the old id 7; a
    // success puts the new one, 30, in its place.
    EXPECT_EQ(store->idWhenSaved, -1) << "the store gives a new one";
    store->saved({});
    EXPECT_EQ(level->LevelID(), 7);
    level->Duplicate(nullptr);
    store->saved(30);
    EXPECT_EQ(level->LevelID(), 30);
}

TEST_F(StoredLevel, IsDeletedAndLoaded) {
    level->Delete();
    // The event is raised only when the store confirms the deletion; a refusal is silent.
    store->deleted(false);
    EXPECT_EQ(deletions, 0);
    store->deleted(true);
    EXPECT_EQ(deletions, 1);
    int difficulty = 0;
    level->LoadConfig([&](ILevelData::Config config) { difficulty = config->difficulty; });
    // The fake store answers within Load, so the value is already there.
    EXPECT_EQ(difficulty, 8);
}

// With no store to answer, the failure has to be reported at once, and the id must be back at 7.
TEST_F(StoredLevel, WithoutAStoreSavingFails) {
    LevelStore::SetCurrent(nullptr);
    level->Duplicate(nullptr);
    EXPECT_EQ(std::tuple(saves, failures, level->LevelID()), std::tuple(0, 1, 7));
}

TEST(XmlAttributes, AreReadByTheirKind) {
    auto document = Xml(R"(<a whole="12x" part="1.5" yes="TRUE" one="1" text=""/>)");
    pugi::xml_node node = document->first_child();
    // A number must fill the whole attribute: "12x" isn't read as 12 but gives the default 3.
    EXPECT_EQ(XMLParsingHelper::ParseIntAttr(node, "whole", 3), 3);
    EXPECT_EQ(XMLParsingHelper::ParseFloatAttr(node, "part", 0), 1.5f);
    EXPECT_TRUE(XMLParsingHelper::ParseBoolAttr(node, "yes", false));
    // The two ways to read a boolean don't accept each other's values. ParseBoolAttr knows words
    // in any case and gives the default for "1"; ParseStringBoolAttr takes "1" as true and "TRUE"
    // as false, even when the default is true.
    EXPECT_FALSE(XMLParsingHelper::ParseBoolAttr(node, "one", false));
    EXPECT_TRUE(XMLParsingHelper::ParseStringBoolAttr(node, "one", false));
    EXPECT_FALSE(XMLParsingHelper::ParseStringBoolAttr(node, "yes", true));
    // An attribute that is present but empty is a value; the default is only for one that is
    // missing.
    EXPECT_EQ(XMLParsingHelper::ParseStringAttr(node, "text", "default"), "");
    EXPECT_EQ(XMLParsingHelper::ParseStringAttr(node, "missing", "default"), "default");
    XMLParsingHelper::SetAttr(node, "new", "5");
    EXPECT_EQ(XMLParsingHelper::ParseIntAttr(node, "new", 0), 5);
    // A file that can't be opened gives null, not an exception, so callers have to check.
    EXPECT_FALSE(XMLParsingHelper::GetXmlDocument("/nowhere/levels.xml"));
}

}  // namespace
