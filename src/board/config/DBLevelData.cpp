#include "board/config/DBLevelData.h"

#include <fmt/format.h>

#include <algorithm>
#include <pugixml.hpp>
#include <utility>

#include "board/config/IHubData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LevelStore.h"
#include "board/config/LevelText.h"
#include "board/config/XMLParsingHelper.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "foundation/utils/LetterCase.h"

namespace {

// Text may be spread over several nodes, for example around a CDATA section, so the parts are
// joined.
std::string InnerText(const pugi::xml_node& element) {
    std::string text;
    for (const pugi::xml_node& child : element.children())
        if (child.type() == pugi::node_pcdata || child.type() == pugi::node_cdata) text += child.value();
    return text;
}

// It was drawn for a newer game.
bool HasUnknownGoal(const LevelConfigData& level) {
    return std::ranges::any_of(level.goals.tasks,
                               [](const auto& task) { return task && EnumName(task->element).empty(); });
}

}  // namespace

DBLevelData::DBLevelData(IHubData* hub) : hub_(hub) {
    if (auto store = LevelStore::Current()) isPrivate_ = store->IsPrivate();
}

DBLevelData::DBLevelData(const pugi::xml_node& levelXml, IHubData* hub, Source source) : DBLevelData(hub) {
    // An element without attributes keeps the defaults, such as the id -1; parsing it would make
    // the id 0.
    if (levelXml.first_attribute()) ParseData(levelXml, source);
    levelText_ = InnerText(levelXml);
}

void DBLevelData::ParseData(const pugi::xml_node& levelXml, Source source) {
    levelID_ = XMLParsingHelper::ParseIntAttr(levelXml, "levelId", 0);
    worldNum_ = XMLParsingHelper::ParseIntAttr(levelXml, "worldNum", 0);
    // Each source sets its own fields: a level of the map keeps the isPrivate_ that the
    // constructor took from the store, and one of the store keeps version 0.
    if (source == Source::LevelMap) {
        levelNum_ = XMLParsingHelper::ParseIntAttr(levelXml, "num", 0);
        version_ = XMLParsingHelper::ParseIntAttr(levelXml, "version", 0);
    } else {
        levelNum_ = XMLParsingHelper::ParseIntAttr(levelXml, "levelNum", 0);
        isPrivate_ = XMLParsingHelper::ParseStringBoolAttr(levelXml, "isPrivate", false);
        isInGame_ = XMLParsingHelper::ParseStringBoolAttr(levelXml, "isInGame", true);
        if (levelXml.attribute("author")) ownerName_ = XMLParsingHelper::ParseStringAttr(levelXml, "author", "");
    }
}

void DBLevelData::ParseLevelXml(const pugi::xml_node& levelXml) { ParseText(InnerText(levelXml)); }

void DBLevelData::ParseText(const std::string& text) {
    configData_ = LevelText::Read(text, fault_);
    if (configData_ && standIn_ && HasUnknownGoal(*configData_)) fault_ = "it asks for unknown pieces";
    if (fault_.empty()) return;
    Log::Info("{} (id {}, world {}) can't be read and becomes {}: {}", Name(), levelID_, worldNum_,
              standIn_ ? "the built-in one" : "the default level", fault_);
    configData_ = standIn_ ? standIn_->ConfigData() : LevelConfigData::GetDefaultLevel();
}

ILevelData::Config DBLevelData::ConfigData() {
    if (!configData_ && levelText_) {
        ParseText(*levelText_);
        levelText_.reset();
    }
    return configData_;
}

IHubData* DBLevelData::Hub() const { return hub_.Get(); }

std::string DBLevelData::Name() const { return fmt::format("Level {}", levelNum_); }

const std::string& DBLevelData::Fault() {
    // Faults are found while parsing, so the text has to be read first.
    ConfigData();
    return fault_;
}

bool DBLevelData::IsProduction() const { return ownerName_ && ToLowerCase(*ownerName_) == "production"; }

bool DBLevelData::IsMissingInGame() const { return Hub() && Hub()->IsProduction() && !isPrivate_ && !isInGame_; }

void DBLevelData::Save(Config data, bool requiresPassword) {
    if (data) configData_ = std::move(data);
    if (!ConfigData() || !Hub()) return;
    auto store = LevelStore::Current();
    if (store && requiresPassword && Hub()->IsProduction())
        store->ConfirmPassword([self = shared_from_this()] { self->SaveNow(self->levelID_); });
    else
        SaveNow(levelID_);
}

void DBLevelData::Duplicate(Config data) {
    if (data) configData_ = std::move(data);
    if (!ConfigData() || !Hub()) return;
    // The store sees -1, the id of a level that was never saved, while the old id goes along as
    // idOnFailure. With id 7, a failed save puts 7 back, and a successful one leaves this object
    // with the id from the store.
    SaveNow(std::exchange(levelID_, -1));
}

void DBLevelData::SaveNow(int idOnFailure) {
    auto answer = [self = shared_from_this(), idOnFailure](std::optional<int> id) { self->OnSaved(id, idOnFailure); };
    if (auto store = LevelStore::Current()) return store->Save(*this, answer);
    Log::Error("{} can't be saved: there is no store of levels", Name());
    // Answered like a failed save, so that OnSaved still restores the id and fires
    // FailToSaveEvent.
    answer({});
}

void DBLevelData::OnSaved(std::optional<int> id, int idOnFailure) {
    levelID_ = id.value_or(idOnFailure);
    // The saved configuration has taken the place of the unreadable text, so the level no longer
    // counts as unreadable.
    if (id) fault_.clear();
    (id ? SaveEvent : FailToSaveEvent)(*this);
}

void DBLevelData::Delete() {
    auto store = LevelStore::Current();
    if (!ConfigData() || !Hub() || !store) return;
    store->Delete(*this, [self = shared_from_this()](bool success) {
        if (success) self->DeleteEvent();
    });
}

void DBLevelData::LoadConfig(std::function<void(Config)> callback) {
    // ConfigData runs when the store answers, so the callback gets the configuration as it is
    // then.
    auto answer = [self = shared_from_this(), callback = std::move(callback)] { callback(self->ConfigData()); };
    if (auto store = LevelStore::Current()) store->Load(*this, answer);
}
