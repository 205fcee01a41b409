#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "board/config/BaseHubData.h"
#include "engine/scene/Event.h"

class DBLevelData;
class LoadLevelsFromDB;

namespace pugi {
class xml_document;
}

// The levels that one account has stored in one category, a page of them at a time. When one is deleted, the page is
// loaded anew.
class DBHubData : public BaseHubData {
public:
    using Levels = std::vector<std::shared_ptr<DBLevelData>>;

    Event<> LocationsChangedEvent;  // a page request has ended, or a new level is stored

    DBHubData(const std::string& name, int levelPackNum);

    std::string Name() const override { return name_; }
    int LevelPackNum() const override { return levelPackNum_; }
    std::vector<Level> GetILevels() const override;
    const Levels& GetLevels() const { return levels_; }  // by their numbers
    int TotalLevels() const { return totalLevels_; }     // on all pages
    int NextLevelNum() const { return nextLevelNum_; }   // that a new level needs to reach the game; 0: it never does

    bool IsLoaded() const { return isLoaded_; }
    bool IsLoading() const { return loadRequest_ != nullptr; }
    const std::string& Error() const { return error_; }  // of the last request; empty: none

    // These load the page when it is another one, and when nothing is there yet.
    int PageNum() const { return pageNum_; }  // from 1
    void SetPageNum(int pageNum);
    int LevelsPerPage() const { return levelsPerPage_; }
    void SetLevelsPerPage(int levelsPerPage);

    void Refresh() override;
    Level CreateLevel(int levelNum) override;  // stored at once, and here only when that has succeeded
    // Runs it, where players get these levels only after the access code.
    void ConfirmChange(std::function<void()> change) const;

    // For the request, which has the page. One that a newer request has overtaken says nothing any more.
    bool AwaitsLevels(const LoadLevelsFromDB& request) const { return loadRequest_.get() == &request; }
    void InitLevelsFromXML(const pugi::xml_document& xml, int pageNum, int levelsPerPage);

private:
    void SetPage(int pageNum, int levelsPerPage);
    void OnLoaded(bool isSuccess);
    void AddLevel(const std::shared_ptr<DBLevelData>& level);

    const std::string name_;
    const int levelPackNum_;
    Levels levels_;
    Subscriptions deletions_;
    std::shared_ptr<LoadLevelsFromDB> loadRequest_;
    bool isLoaded_ = false;
    std::string error_;
    int pageNum_ = 1;
    int levelsPerPage_ = 10;
    int totalLevels_ = 0;
    int nextLevelNum_ = 0;
};
