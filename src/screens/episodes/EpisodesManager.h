#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/draw/Picture.h"
#include "engine/scene/Event.h"
#include "screens/episodes/EpisodeBundles.h"
#include "screens/episodes/EpisodeData.h"

// The episodes of the game, and the one that the map shows. That doesn't follow the player's progress by itself: it
// goes on when its star chest is opened.
class EpisodesManager : public Referable {
public:
    Event<> OnEpisodesChange;  // the current episode was set, also to the same one
    const std::shared_ptr<EpisodeBundles> bundles = std::make_shared<EpisodeBundles>(*this);

    void Init();  // once, when the game starts

    const std::vector<EpisodeData>& Episodes() const;
    const EpisodeData* EpisodeById(int id) const;  // none when there is no such episode
    const EpisodeData* EpisodeOf(int level) const;
    PicturePtr PreviewOf(int level) const;  // a small picture of its place; none behind the last
    bool IsLastEpisode(const EpisodeData& episode) const;
    const EpisodeData* GetNextEpisode(const EpisodeData& episode) const;  // none behind the last

    int CurrentEpisodeId() const { return currentEpisodeId_; }
    const EpisodeData* CurrentEpisodeData() const { return EpisodeById(currentEpisodeId_); }
    void SetCurrentEpisodeId(int id);
    void UpdateCurrentEpisodeId();  // to that of the player's next level: the progress was replaced

    // Answers in a later frame; with none when not even the first episode's picture is there.
    void GetCurrentEpisodeBackground(std::function<void(PicturePtr)> show) const;

private:
    static void Load(const std::string& address, std::function<void(PicturePtr)> show);

    int currentEpisodeId_ = 0;
};
