#pragma once

#include <memory>
#include <vector>

#include "screens/chests/StarChestsData.h"
#include "views/BaseDialog.h"

class CanvasGroup;
class FireworksAnimation;
class Template;
struct EpisodeData;

// The player opens the full star chest of an episode. Its awards, which are granted as the dialog opens, come out of it
// one by one, and at last the postcard of the next episode. When the player has taken them, that episode begins.
class StarChestRewardDialog : public DataContextDialog<StarChestsData> {
public:
    Ref<SceneObject> chest;  // it is closed or open
    Ref<SceneObject> closedChest;
    Ref<SceneObject> openChest;
    Ref<SceneObject> shine;
    Ref<SceneObject> cards;  // in a row
    std::shared_ptr<const Template> cardTemplate;
    std::shared_ptr<const Template> episodeCardTemplate;
    Ref<Button> receiveButton;
    Ref<CanvasGroup> newEpisode;  // the banner
    Ref<FireworksAnimation> fireworks;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnShowBegin() override;
    void OnShowEnd() override;
    void OnBackButton() override;

private:
    const EpisodeData* NextEpisode() const;
    void AddCards();
    Routine Open();
    void OpenButtonClick();
    Routine Leave();
    Routine ShowEpisodeOpen(const EpisodeData& next);

    std::vector<Ref<SceneObject>> awards_;
    Ref<SceneObject> episodeCard_;
};
