/*
 * Keeps the list of episodes and the id of the current one, and loads their pictures. The list
 * lives in stored data that Init fills from a resource file when needed; the lookups search it
 * from the front and return pointers into it. Changes of the current id go through
 * SetCurrentEpisodeId, which tells the listeners. Backgrounds are loaded asynchronously, with the
 * first episode's picture as the fallback.
 */
#include "screens/episodes/EpisodesManager.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "backend/VellCloudMain.h"
#include "backend/store/StoredData.h"
#include "data/LocalSaveData.h"
#include "data/bundles/AssetsLoader.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/Resources.h"

APP_PART(EpisodesManager);

namespace {

// As it was last saved: a new build may bring other episodes, and only then do they change.
struct CachedEpisodesData {
    std::vector<EpisodeData> episodes;
    bool isGameplayBlocked = false;  // nobody reads it

    static void Fields(auto& field, auto& data) {
        field("Episodes", data.episodes);
        field("IsGameplayBlocked", data.isGameplayBlocked);
    }
};
const StoredData<CachedEpisodesData> kStoredEpisodes(GameDataType::EpisodesData);

constexpr const char* kEpisodesFile = "Data/episodesData";
constexpr const char* kDefaultBackground = "Episodes/Episode1";

}  // namespace

void EpisodesManager::Init() {
    bundles->Init();
    // Otherwise the saved list stays in use, even if the file differs from it.
    if (App::SaveData().IsUpdatedVersion() || kStoredEpisodes->episodes.empty()) {
        kStoredEpisodes->episodes.clear();
        // If the file can't be loaded, the list is saved empty, and so the next start tries again.
        if (auto file = Resources::Load<TextFile>(kEpisodesFile)) ReadJson(file->text, kStoredEpisodes->episodes);
        kStoredEpisodes.Save();
    }
    // Needs the list from above to find the episode of the next level.
    UpdateCurrentEpisodeId();
    // Clearing the progress and taking over another one from the cloud both replace the next
    // level, so the id is derived anew.
    App::Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { UpdateCurrentEpisodeId(); });
    VellCloudHelper::Cloud().EventOtherProgressApply.Add(this, [this] { UpdateCurrentEpisodeId(); });
}

const std::vector<EpisodeData>& EpisodesManager::Episodes() const { return kStoredEpisodes->episodes; }

const EpisodeData* EpisodesManager::EpisodeById(int id) const {
    auto found = std::ranges::find(Episodes(), id, &EpisodeData::id);
    // Points into the stored vector: it must not be kept across a refill of the list.
    return found == Episodes().end() ? nullptr : &*found;
}

const EpisodeData* EpisodesManager::EpisodeOf(int level) const {
    auto found = std::ranges::find_if(Episodes(), [level](const EpisodeData& episode) { return episode.Has(level); });
    return found == Episodes().end() ? nullptr : &*found;
}

PicturePtr EpisodesManager::PreviewOf(int level) const {
    const EpisodeData* episode = EpisodeOf(level);
    return episode ? Resources::Load<Picture>(episode->PreviewAddress()) : nullptr;
}

bool EpisodesManager::IsLastEpisode(const EpisodeData& episode) const {
    return !Episodes().empty() && Episodes().back().id == episode.id;
}

const EpisodeData* EpisodesManager::GetNextEpisode(const EpisodeData& episode) const {
    auto found = std::ranges::find(Episodes(), episode.id, &EpisodeData::id);
    // With episodes 1, 2 and 3, episode 2 gives 3 and episode 3 gives none; one that isn't in the
    // list gives the first.
    if (found == Episodes().end()) return Episodes().empty() ? nullptr : &Episodes().front();
    return ++found == Episodes().end() ? nullptr : &*found;
}

void EpisodesManager::SetCurrentEpisodeId(int id) {
    // The id isn't checked. With an unknown one CurrentEpisodeData gives none, and the default
    // background is shown.
    currentEpisodeId_ = id;
    if (!Episodes().empty()) OnEpisodesChange();
}

void EpisodesManager::UpdateCurrentEpisodeId() {
    const EpisodeData* next = EpisodeOf(App::SaveData().NextLevel());
    // When no episode has the next level, also when the list is empty, the id becomes 1.
    SetCurrentEpisodeId(next ? next->id : 1);
}

void EpisodesManager::GetCurrentEpisodeBackground(std::function<void(PicturePtr)> show) const {
    const EpisodeData* current = CurrentEpisodeData();
    Load(current ? current->BackgroundAddress() : kDefaultBackground, std::move(show));
}

// The callbacks run after this has returned, so they hold copies of the address and of `show`.
void EpisodesManager::Load(const std::string& address, std::function<void(PicturePtr)> show) {
    AssetsLoader::Instance().GetAssetAsync<Picture>(
        address,
        [address, show](PicturePtr picture) {
            AssetsLoader::Instance().ReleaseAsset(address);  // whoever shows it keeps it
            show(std::move(picture));
        },
        [address, show] {
            Log::Warning("Could not find {}, the picture of an episode.", address);
            // Ends the chain: a missing picture leads to the default one, and if that is missing
            // too, `show` gets null. Without this check the default would ask for itself for ever.
            if (address == kDefaultBackground)
                show(nullptr);
            else
                Load(kDefaultBackground, show);
        });
}
