/*
 * Holds a hub for each account and decides which of them is current. Choosing another account or
 * category stores the choice, rebuilds the hubs if the category differs, and makes the chosen hub
 * load its first page. What the hubs report is passed on as HubsChangedEvent. Initialize has to
 * come first, since it makes the first hubs.
 */
#include "editor/store/DBStorageData.h"

#include <algorithm>
#include <utility>

#include "board/config/DBLevelData.h"
#include "data/AppConfig.h"
#include "data/AppSettings.h"
#include "editor/store/DBHubData.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Store.h"
#include "foundation/types/WorldType.h"
#include "foundation/utils/LetterCase.h"

namespace {

constexpr const char* kHubKey = "currentHubName";
constexpr const char* kPackKey = "CurrentPackIndex";
constexpr const char* kPageKey = "editor_currentPageNum";
// The categories are numbered from 0 to cookie, both included.
constexpr int kPackCount = static_cast<int>(WorldType::cookie) + 1;

std::vector<std::string> AllUsers() {
    std::vector<std::string> users = AppSettings::Instance().editorDesignerAccounts;
    users.insert(users.begin(), "Guest");
    users.emplace_back("Production");
    return users;
}

}  // namespace

// Never empty, so Initialize can fall back on the first hub.
std::vector<std::string> DBStorageData::Users() {
    return AppConfig::GUEST_BUILD ? std::vector<std::string>{"Guest"} : AllUsers();
}

int DBStorageData::GetUserIndex(const std::string& name) {
    // Searches all accounts, even in a guest build. With two designers, guest is 0 and production
    // 3.
    std::vector<std::string> users = AllUsers();
    auto found = std::ranges::find(users, ToLowerCase(name), &ToLowerCase);
    return found == users.end() ? -1 : static_cast<int>(found - users.begin());
}

std::vector<std::string> DBStorageData::Categories() {
    std::vector<std::string> names;
    for (int i = 0; i < kPackCount; ++i) names.emplace_back(EnumName(static_cast<WorldType>(i)));
    return names;
}

int DBStorageData::CurrentPageNum() { return Store::GetInt(kPageKey, 1); }
void DBStorageData::SetCurrentPageNum(int pageNum) { Store::SetInt(kPageKey, pageNum); }

void DBStorageData::SetIsPrivate(bool isPrivate) {
    if (AppConfig::GUEST_BUILD || isPrivate == isPrivate_) return;
    isPrivate_ = isPrivate;
    Refresh();
}

bool DBStorageData::CurrentHubLoaded() const {
    // The hub may still hold another page than the stored one, which doesn't count.
    return currentHub_ && currentHub_->PageNum() == CurrentPageNum() && currentHub_->IsLoaded();
}

void DBStorageData::Initialize() {
    // A stored number outside the categories is brought back into range, -1 to 0 for instance.
    levelPackNum_ = std::clamp(Store::GetInt(kPackKey), 0, kPackCount - 1);
    BuildHubs();
    auto saved = FindHub(Store::GetText(kHubKey));
    SetCurrentHub(saved ? saved : hubs_.front());
    // This loads even if the stored page is 1, where a new hub starts, because nothing has been
    // loaded yet.
    currentHub_->SetPageNum(CurrentPageNum());
}

void DBStorageData::BuildHubs() {
    // The current hub outlives the clearing, as currentHub_ shares it; its events must not be
    // passed on any more.
    hubChanges_.End();
    hubs_.clear();
    for (const std::string& name : Users()) {
        hubs_.push_back(std::make_shared<DBHubData>(name, levelPackNum_));
        hubChanges_ += hubs_.back()->LocationsChangedEvent.Add([this] { HubsChangedEvent(); });
    }
}

std::shared_ptr<DBHubData> DBStorageData::FindHub(const std::string& name) const {
    auto found = std::ranges::find(hubs_, ToLowerCase(name), &DBHubData::Name);
    return found == hubs_.end() ? nullptr : *found;
}

void DBStorageData::SetCurrentHub(std::shared_ptr<DBHubData> hub) {
    if (hub == currentHub_) return;
    currentHub_ = std::move(hub);
    CurrentHubChangedEvent();
}

void DBStorageData::ChangeCurrentHub(const std::string& name, int levelPackNum) {
    bool isSamePack = levelPackNum == levelPackNum_;
    bool isSameName = currentHub_ && currentHub_->Name() == ToLowerCase(name);
    // An unknown name changes nothing, not even what is stored.
    if (!FindHub(name) || (isSamePack && isSameName)) return;
    Store::SetText(kHubKey, name);
    Store::SetInt(kPackKey, levelPackNum);
    // The old page number belongs to another list. A hub that was left on page 3 goes back to 1,
    // too.
    SetCurrentPageNum(1);
    if (!isSamePack) {
        levelPackNum_ = levelPackNum;
        BuildHubs();
    }
    SetCurrentHub(FindHub(name));
    currentHub_->SetPageNum(CurrentPageNum());
}

void DBStorageData::Refresh() {
    if (currentHub_) currentHub_->Refresh();
}

void DBStorageData::SaveAll() {
    if (!currentHub_) return;
    // The hub is captured, so its levels are the ones saved even if another hub becomes current
    // before the confirmation. The loop walks a copy of the list, which may change while levels
    // are saved.
    currentHub_->ConfirmChange([hub = currentHub_] {
        for (const auto& level : DBHubData::Levels(hub->GetLevels()))
            if (!level->IsUnreadable()) level->Save(nullptr, false);
    });
}
