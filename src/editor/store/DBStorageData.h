#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Event.h"

class DBHubData;

// The levels of the web service: a hub for each account, all of one category. Which account, category and page are
// shown is stored on this machine.
class DBStorageData {
public:
    Event<> HubsChangedEvent;        // levels of some hub
    Event<> CurrentHubChangedEvent;  // another one

    static std::vector<std::string> Users();           // the accounts
    static int GetUserIndex(const std::string& name);  // in whatever case; -1: there is none
    static std::vector<std::string> Categories();      // by their number in level files

    static int CurrentPageNum();  // that is to be shown, from 1
    static void SetCurrentPageNum(int pageNum);

    bool IsPrivate() const { return isPrivate_; }  // private levels are listed, too
    void SetIsPrivate(bool isPrivate);
    int LevelPackNum() const { return levelPackNum_; }  // the category
    const std::shared_ptr<DBHubData>& CurrentHub() const { return currentHub_; }
    bool CurrentHubLoaded() const;  // with the page that is to be shown

    void Initialize();  // forgets all levels and loads the page that is to be shown
    void ChangeCurrentHub(const std::string& name, int levelPackNum);
    void Refresh();
    void SaveAll();  // of the loaded page

private:
    void BuildHubs();
    std::shared_ptr<DBHubData> FindHub(const std::string& name) const;
    void SetCurrentHub(std::shared_ptr<DBHubData> hub);

    bool isPrivate_ = true;
    int levelPackNum_ = 0;
    std::vector<std::shared_ptr<DBHubData>> hubs_;
    Subscriptions hubChanges_;
    std::shared_ptr<DBHubData> currentHub_;
};
