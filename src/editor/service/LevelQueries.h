#pragma once

#include "editor/service/BaseQueryCommand.h"

class DBHubData;
class DBLevelData;

// Hands a page of levels to its hub, unless that has asked for another one since then.
class LoadLevelsFromDB : public BaseQueryCommand {
public:
    LoadLevelsFromDB(DBHubData& hub, int pageNum, int levelsPerPage);

protected:
    std::string Type() const override { return "getAll"; }
    Parameters GetParameters() const override;
    std::string Read(const pugi::xml_document& reply) override;
    bool IsOvertaken() const override;
    void ShowError() const override {}  // the hub has it

private:
    Ref<DBHubData> hub_;
    const int pageNum_;
    const int levelsPerPage_;
};

// A command about one level, which is stored already or is to be.
class LevelQuery : public BaseQueryCommand {
public:
    explicit LevelQuery(std::shared_ptr<DBLevelData> level);

protected:
    Parameters Sender() const;
    std::pair<std::string, std::string> Id() const;

    const std::shared_ptr<DBLevelData> level_;
    const std::string account_;
};

// Reads the level's text anew.
class LoadLevelFromDB : public LevelQuery {
public:
    using LevelQuery::LevelQuery;

protected:
    std::string Type() const override { return "getOne"; }
    Parameters GetParameters() const override;
    std::string Read(const pugi::xml_document& reply) override;
};

class SaveLevelToDB : public LevelQuery {
public:
    using LevelQuery::LevelQuery;

    int DbId() const { return dbId_; }  // of the level, from now on

protected:
    std::string Type() const override { return "save"; }
    Parameters GetParameters() const override;
    std::string Read(const pugi::xml_document& reply) override;

private:
    int dbId_ = -1;
};

class DeleteLevelFromDB : public LevelQuery {
public:
    using LevelQuery::LevelQuery;

protected:
    std::string Type() const override { return "removeOne"; }
    Parameters GetParameters() const override;
};
