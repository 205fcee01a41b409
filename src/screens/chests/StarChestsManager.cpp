/*
 * Works out from the number of done levels which star chest is filling, whether it is full, and
 * what can be taken from it. The chests lie in kStored, sorted by episode, and each needs its
 * starsGoal on top of the goals before it. Any change of maxDoneLevel runs UpdateStarChestsStatus,
 * which picks the current chest and tells the listeners. Replaced progress first recomputes the
 * unlocked flags. Taking a prize sets a flag, saves, and picks the current chest again.
 */
#include "screens/chests/StarChestsManager.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "analytics/GameEconomy.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "backend/VellCloudMain.h"
#include "backend/store/StoredData.h"
#include "data/LocalSaveData.h"
#include "engine/scene/Resources.h"
#include "screens/episodes/EpisodesManager.h"
#include "shop/items/RewardsManager.h"

APP_PART(StarChestsManager);

namespace {

const StoredData<CachedStarChestsData, StoredBy::Receipt> kStored(GameDataType::StarChestsData);

// A stored value below 0 counts as no level done, so the sums never start from a negative number.
int DoneLevels() { return std::max(App::SaveData().maxDoneLevel.Value(), 0); }

}  // namespace

void StarChestsManager::Init() {
    App::SaveData().maxDoneLevel.OnUpdate.Add(this, [this] { UpdateStarChestsStatus(); });
    App::Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { PlayerForceChange(); });
    VellCloudHelper::Cloud().EventOtherProgressApply.Add(this, [this] { PlayerForceChange(); });

    if (kStored->starChests.empty())
        kStored->starChests = BuiltIn();
    else if (App::SaveData().IsUpdatedVersion())
        MergeSavedAndNew();
    // Read before PlayerForceChange, which marks a full chest as unlocked and overwrites
    // fullChest_. LeaveClosed needs the old value to close that chest again. 0 stands for no full
    // chest.
    int full = fullChest_.Value();
    PlayerForceChange();
    LeaveClosed(full);
}

// The game ended before the player could open it. The map waits there, too.
void StarChestsManager::LeaveClosed(int episode) {
    auto chest = std::ranges::find(kStored->starChests, episode, &StarChestsData::episodeId);
    if (chest == kStored->starChests.end() || !chest->unlocked) return;
    // Once closed, the chest is the first one not unlocked, so the update makes it current and
    // full again and its prizes can still be taken.
    chest->unlocked = false;
    UpdateStarChestsStatus();
    App::EpisodesManager()->SetCurrentEpisodeId(episode);
}

std::vector<StarChestsData> StarChestsManager::BuiltIn() {
    std::vector<StarChestsData> chests;
    if (auto file = Resources::Load<TextFile>("Data/starChestsData")) ReadJson(file->text, chests);
    // The running sums over the goals hold only if the chests stand in the order of their
    // episodes.
    std::ranges::stable_sort(chests, {}, &StarChestsData::episodeId);
    return chests;
}

// A new version of the game may give other awards; what the player has done with the chests stays.
void StarChestsManager::MergeSavedAndNew() {
    // Names, goals and awards come from the built-in list, matched by episode. A saved chest whose
    // episode is no longer in it is dropped, and a new one keeps its own defaults.
    std::vector<StarChestsData> saved = std::exchange(kStored->starChests, BuiltIn());
    for (StarChestsData& chest : kStored->starChests) {
        auto old = std::ranges::find(saved, chest.episodeId, &StarChestsData::episodeId);
        if (old == saved.end()) continue;
        chest.unlocked = old->unlocked;
        chest.middleGiftGot = old->middleGiftGot;
        chest.middleGiftOnLevel = old->middleGiftOnLevel;
    }
}

const std::vector<StarChestsData>& StarChestsManager::StarChests() const { return kStored->starChests; }

StarChestsData* StarChestsManager::Current() {
    auto& chests = kStored->starChests;
    auto current = std::ranges::find(chests, currentEpisode_, &StarChestsData::episodeId);
    return current == chests.end() ? nullptr : &*current;
}

const StarChestsData* StarChestsManager::CurrentStarChestData() const {
    return const_cast<StarChestsManager*>(this)->Current();
}

// The progress was replaced: chests behind it count as opened, without their awards.
void StarChestsManager::PlayerForceChange() {
    UpdateChestUnlockedState();
    UpdateStarChestsStatus();
    kStored.Save();
}

// Goals add up: with goals 10 and 15 the chests unlock at 10 and 25 done levels, so 12 levels
// unlock just the first. The flag is written both ways, so cleared progress locks chests again.
void StarChestsManager::UpdateChestUnlockedState() {
    int stars = 0;
    for (StarChestsData& chest : kStored->starChests) {
        stars += chest.starsGoal;
        chest.unlocked = DoneLevels() >= stars;
    }
}

void StarChestsManager::UpdateStarChestsStatus() {
    int left = DoneLevels();
    // Stops at the first chest that the stars don't fill or that is still closed. left is captured
    // by reference because its value at the stop decides isFull. With goals 10 and 15 and 12
    // levels done, a closed first chest leaves 2 and is full; an opened one leads on to the
    // second, with -13, not full.
    auto current = std::ranges::find_if(kStored->starChests, [&left](const StarChestsData& chest) {
        left -= chest.starsGoal;
        return left < 0 || !chest.unlocked;
    });
    bool isFull = left >= 0 && current != kStored->starChests.end();
    fullChest_.SetValue(isFull ? current->episodeId : 0);
    if (current == kStored->starChests.end()) return;
    currentEpisode_ = current->episodeId;
    OnCurrentStarChestDataUpdate();
}

int StarChestsManager::StarsBeforeCurrent() const {
    int stars = 0;
    for (const StarChestsData& chest : kStored->starChests)
        if (chest.episodeId < currentEpisode_) stars += chest.starsGoal;
    return stars;
}

// With 12 levels done and 10 stars in the chests before, the current one holds 2.
int StarChestsManager::GetStarsInCurrentChest() const {
    return CurrentStarChestData() ? DoneLevels() - StarsBeforeCurrent() : 0;
}

bool StarChestsManager::IsCurrentChestRewardAvailable() const {
    const StarChestsData* chest = CurrentStarChestData();
    return chest && !chest->unlocked && GetStarsInCurrentChest() >= chest->starsGoal;
}

bool StarChestsManager::IsMiddleGiftAvailable() const {
    const StarChestsData* chest = CurrentStarChestData();
    return chest && !chest->middleGiftGot && DoneLevels() >= chest->middleGiftOnLevel;
}

// middleGiftOnLevel counts done levels from the start of the game, so the earlier chests' stars
// are taken off: level 17 with 10 stars before gives 7.
int StarChestsManager::StarsToMiddleGift() const {
    const StarChestsData* chest = CurrentStarChestData();
    return chest ? chest->middleGiftOnLevel - StarsBeforeCurrent() : 0;
}

void StarChestsManager::CalmRewardsFromOpenedChest() {
    if (!IsCurrentChestRewardAvailable()) return;
    StarChestsData& chest = *Current();
    App::RewardManager()->ClaimAwards(chest.awards);
    GameEconomy::LogGot(GameEconomy::GetStarChestRewardId(chest.episodeId), 1, StatisticLogLocations::LEVEL_MAP);
    // Set before OnTaken, which saves the flag and then moves on to the next chest. It also makes
    // a second call return at the check above, so the awards are granted once.
    chest.unlocked = true;
    OnTaken();
}

void StarChestsManager::CalmRewardsFromMiddleGift() {
    if (!IsMiddleGiftAvailable()) return;
    StarChestsData& chest = *Current();
    App::RewardManager()->ClaimAwards(chest.middleGiftAwards);
    GameEconomy::LogGot(GameEconomy::GetStarChestMiddleRewardId(chest.episodeId), 1, StatisticLogLocations::LEVEL_MAP);
    chest.middleGiftGot = true;
    OnTaken();
}

void StarChestsManager::OnTaken() {
    kStored.Save();
    VellCloudHelper::Cloud().SaveLocalData();
    UpdateStarChestsStatus();
}
