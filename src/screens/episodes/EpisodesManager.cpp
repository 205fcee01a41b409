#include "screens/episodes/EpisodesManager.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "backend/VellCloudMain.h"
#include "data/LocalSaveData.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/Resources.h"

APP_PART(EpisodesManager);

namespace {

constexpr const char* kEpisodesFile = "Data/episodesData";
constexpr const char* kBackgrounds = "Episodes/";
constexpr const char* kDefaultBackground = "Episode1";

}  // namespace

void EpisodesManager::Init() {
    auto file = Resources::Load<TextFile>(kEpisodesFile);
    if (file) ReadJson(file->text, episodes_);
    UpdateCurrentEpisodeId();
    App::Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { UpdateCurrentEpisodeId(); });
    VellCloudHelper::Cloud().EventOtherProgressApply.Add(this, [this] { UpdateCurrentEpisodeId(); });
}

const EpisodeData* EpisodesManager::EpisodeById(int id) const {
    auto found = std::ranges::find(episodes_, id, &EpisodeData::id);
    return found == episodes_.end() ? nullptr : &*found;
}

const EpisodeData* EpisodesManager::EpisodeOf(int level) const {
    auto found = std::ranges::find_if(episodes_, [level](const EpisodeData& episode) { return episode.Has(level); });
    return found == episodes_.end() ? nullptr : &*found;
}

bool EpisodesManager::IsLastEpisode(const EpisodeData& episode) const {
    return !episodes_.empty() && episodes_.back().id == episode.id;
}

const EpisodeData* EpisodesManager::GetNextEpisode(const EpisodeData& episode) const {
    auto found = std::ranges::find(episodes_, episode.id, &EpisodeData::id);
    if (found == episodes_.end()) return episodes_.empty() ? nullptr : &episodes_.front();
    return ++found == episodes_.end() ? nullptr : &*found;
}

void EpisodesManager::SetCurrentEpisodeId(int id) {
    currentEpisodeId_ = id;
    if (!episodes_.empty()) OnEpisodesChange();
}

void EpisodesManager::UpdateCurrentEpisodeId() {
    const EpisodeData* next = EpisodeOf(App::SaveData().NextLevel());
    SetCurrentEpisodeId(next ? next->id : 1);
}

void EpisodesManager::GetCurrentEpisodeBackground(std::function<void(PicturePtr)> show) const {
    const EpisodeData* current = CurrentEpisodeData();
    std::string address = current ? current->mainBackgroundName : kDefaultBackground;
    Resources::LoadLater<Picture>(kBackgrounds + address, [address, show = std::move(show)](PicturePtr picture) {
        if (picture || address == kDefaultBackground) return show(std::move(picture));
        Log::Warning("Could not find {}, the picture of an episode.", address);
        Resources::LoadLater<Picture>(std::string(kBackgrounds) + kDefaultBackground, show);
    });
}
