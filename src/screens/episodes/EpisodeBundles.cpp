#include "screens/episodes/EpisodeBundles.h"

#include <algorithm>
#include <charconv>

#include "app/App.h"
#include "data/LocalSaveData.h"
#include "data/bundles/BundlesDataScriptableObject.h"
#include "screens/episodes/EpisodesManager.h"

void EpisodeBundles::Init() {
    isChecking_ = true;
    BundlesDataScriptableObject::Instance().InitEvent.Add(this, [this] { isChecking_ = false; });
}

std::vector<BundleDataModel>* EpisodeBundles::All() {
    return BundlesDataScriptableObject::Instance().GetBundlesDataByType(BundleType::Episodes);
}

BundleDataModel* EpisodeBundles::Current() const {
    auto* all = All();
    const EpisodeData* episode = episodes_.EpisodeOf(App::SaveData().NextLevel());
    if (!all || !episode) return nullptr;
    auto found = std::ranges::find(*all, episode->bundleName, &BundleDataModel::name);
    return found == all->end() ? nullptr : &*found;
}

bool EpisodeBundles::CheckCurrentBundle() const {
    const BundleDataModel* current = Current();
    return !current || current->alreadyDownloaded;
}

bool EpisodeBundles::CheckBundleDownloadingTrigger(const BundleDataModel& bundle, int levelOffset) {
    const std::string& value = bundle.downloadTrigger.value;
    int level = 0;
    auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), level);
    bool isNumber = error == std::errc() && end == value.data() + value.size();
    return isNumber && bundle.downloadTrigger.trigger == BundleTriggerType::CurrentLevel &&
           int64_t{App::SaveData().maxDoneLevel.Value()} + levelOffset >= level;
}

BundleDataModel* EpisodeBundles::NextToLoad() const {
    auto* all = All();
    if (!all) return nullptr;
    const BundleDataModel* current = Current();
    auto later = current ? all->begin() + (current - all->data()) + 1 : all->begin();
    auto found = std::find_if(later, all->end(), [](const BundleDataModel& bundle) {
        return !bundle.alreadyDownloaded && CheckBundleDownloadingTrigger(bundle, 1);
    });
    return found == all->end() ? nullptr : &*found;
}

bool EpisodeBundles::IsGameplayBlocked() const {
    const EpisodeData* episode = episodes_.CurrentEpisodeData();
    return episode && App::SaveData().NextLevel() >= episode->lastLevel && NextToLoad();
}
