/*
 * Keeps one page of an account's levels in step with the service. SetPage and Refresh start a
 * request; its reply goes first to InitLevelsFromXML, which fills the list, then to OnLoaded,
 * which records the outcome and tells the listeners. loadRequest_ marks the one request whose
 * reply still counts. When a request fails, the levels from before stay in the list.
 */
#include "editor/store/DBHubData.h"

#include <algorithm>
#include <pugixml.hpp>
#include <utility>

#include "board/config/DBLevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LevelStore.h"
#include "board/config/LevlesXmlHelper.h"
#include "board/config/XMLParsingHelper.h"
#include "editor/service/LevelQueries.h"
#include "foundation/utils/LetterCase.h"

namespace {

constexpr int kFirstGoal = 10;

// 8 x 8 simple pieces, of which some are to be collected.
std::shared_ptr<LevelConfigData> NewLevel() {
    auto level = LevelConfigData::GetDefaultLevel();
    auto task = std::make_shared<RemoveTaskConfigData>();
    task->count = kFirstGoal;
    level->goals.tasks = {task};
    level->spawnTypes.Reset();
    return level;
}

}  // namespace

DBHubData::DBHubData(const std::string& name, int levelPackNum)
    : name_(ToLowerCase(name)), levelPackNum_(levelPackNum) {}

std::vector<IHubData::Level> DBHubData::GetILevels() const { return {levels_.begin(), levels_.end()}; }

void DBHubData::SetPageNum(int pageNum) { SetPage(pageNum, levelsPerPage_); }
void DBHubData::SetLevelsPerPage(int levelsPerPage) { SetPage(pageNum_, levelsPerPage); }

void DBHubData::SetPage(int pageNum, int levelsPerPage) {
    bool isSame = pageNum == pageNum_ && levelsPerPage == levelsPerPage_;
    pageNum_ = pageNum;
    levelsPerPage_ = levelsPerPage;
    // The same page is asked for again only if it is neither there nor on its way, as on first use
    // or after a failure.
    if (!isSame || (!isLoaded_ && !IsLoading())) Refresh();
}

void DBHubData::Refresh() {
    isLoaded_ = false;
    // Must be set before Execute, as a reply is dropped unless it belongs to loadRequest_. This
    // also silences an older request.
    loadRequest_ = std::make_shared<LoadLevelsFromDB>(*this, pageNum_, levelsPerPage_);
    loadRequest_->CompleteEvent.Add(this, [this](bool isSuccess) { OnLoaded(isSuccess); });
    loadRequest_->Execute();
}

void DBHubData::OnLoaded(bool isSuccess) {
    isLoaded_ = isSuccess;
    // Emptied before the event, so that listeners find IsLoading() false.
    error_ = std::exchange(loadRequest_, nullptr)->Error();
    LocationsChangedEvent();
}

void DBHubData::InitLevelsFromXML(const pugi::xml_document& xml, int pageNum, int levelsPerPage) {
    deletions_.End();
    levels_.clear();
    pageNum_ = pageNum;
    levelsPerPage_ = levelsPerPage;
    nextLevelNum_ = XMLParsingHelper::ParseIntAttr(xml.child("data"), "nextNum", 0);
    for (const auto& level : LevlesXmlHelper::ParseLevelsXML(xml, this, totalLevels_))
        if (level->WorldNum() == levelPackNum_) AddLevel(level);
}

void DBHubData::AddLevel(const std::shared_ptr<DBLevelData>& level) {
    // Equal numbers are allowed: a new 2 among 1, 2, 3 goes behind the old 2.
    auto place =
        std::ranges::upper_bound(levels_, level->LevelNum(), {}, [](const auto& one) { return one->LevelNum(); });
    levels_.insert(place, level);
    deletions_ += level->DeleteEvent.Add(this, [this] { Refresh(); });
}

// With a password the change may run after this has returned, so it must not refer to the caller's
// locals.
void DBHubData::ConfirmChange(std::function<void()> change) const {
    if (IsProduction())
        LevelStore::Current()->ConfirmPassword(std::move(change));
    else
        change();
}

IHubData::Level DBHubData::CreateLevel(int levelNum) {
    auto level = std::make_shared<DBLevelData>(this);
    level->SetLevelNum(levelNum);
    level->SetOwnerName(name_);
    level->SetWorldNum(levelPackNum_);
    // Shared, so that the handler can end its own subscription: later saves must not add the level
    // again.
    auto first = std::make_shared<Subscription>();
    *first = level->SaveEvent.Add(this, [this, first](DBLevelData& saved) {
        first->End();
        AddLevel(saved.shared_from_this());
        LocationsChangedEvent();
    });
    level->Save(NewLevel(), true);
    return level;
}
