#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>

#include "board/config/ILevelData.h"
#include "engine/scene/Ref.h"

namespace pugi {
class xml_node;
}

// A level of a level file or of the editor's store. Its configuration stays text until somebody asks for it; one that
// can't be read becomes its stand-in, or the default level.
class DBLevelData : public ILevelData, public std::enable_shared_from_this<DBLevelData> {
public:
    // The level map's file and the editor's store name the attributes differently.
    enum class Source { LevelMap, Store };

    Event<DBLevelData&> SaveEvent;
    Event<DBLevelData&> FailToSaveEvent;
    bool isHardLevel = false;  // told to the store

    explicit DBLevelData(IHubData* hub);
    DBLevelData(const pugi::xml_node& levelXml, IHubData* hub, Source source);

    void ParseLevelXml(const pugi::xml_node& levelXml);  // the configuration alone

    const std::optional<std::string>& OwnerName() const { return ownerName_; }
    void SetOwnerName(std::string ownerName) { ownerName_ = std::move(ownerName); }
    bool IsProduction() const;
    // Players should get it, but its number is taken or leaves a gap.
    bool IsMissingInGame() const;
    void SetIsInGame(bool isInGame) { isInGame_ = isInGame; }
    // What it shows is the default level, as long as nothing else is saved in its place.
    bool IsUnreadable() { return !Fault().empty(); }
    const std::string& Fault();  // why; empty: it could be read
    void SetStandIn(std::shared_ptr<DBLevelData> standIn) { standIn_ = std::move(standIn); }
    void SetWorldNum(int worldNum) { worldNum_ = worldNum; }
    void SetConfigData(Config data) { configData_ = std::move(data); }

    bool IsPrivate() const override { return isPrivate_; }
    void SetIsPrivate(bool isPrivate) override { isPrivate_ = isPrivate; }
    std::string Name() const override;
    int LevelNum() const override { return levelNum_; }
    void SetLevelNum(int levelNum) override { levelNum_ = levelNum; }
    IHubData* Hub() const override;
    int LevelID() const override { return levelID_; }
    int WorldNum() const override { return worldNum_; }
    int Version() const override { return version_; }
    Config ConfigData() override;

    void Save(Config data, bool requiresPassword) override;
    void Delete() override;
    void LoadConfig(std::function<void(Config)> callback) override;
    void Duplicate(Config data) override;

private:
    void ParseData(const pugi::xml_node& levelXml, Source source);
    void ParseText(const std::string& text);
    void SaveNow(int idOnFailure);
    void OnSaved(std::optional<int> id, int idOnFailure);

    Ref<IHubData> hub_;
    int levelID_ = -1;
    int worldNum_ = 0;
    int levelNum_ = 0;
    int version_ = 0;
    bool isPrivate_ = true;
    bool isInGame_ = true;  // as its store says
    std::optional<std::string> ownerName_;
    std::optional<std::string> levelText_;  // until it is read
    std::string fault_;
    std::shared_ptr<DBLevelData> standIn_;
    Config configData_;
};
