#pragma once

#include <memory>
#include <vector>

#include "views/BaseDialog.h"

class EpisodeViewItem;
class ScrollView;
class Template;

// All places of the road, on cards. Choosing one changes nothing.
class EpisodesDialog : public BaseDialog {
public:
    Ref<ScrollView> scrollRect;
    Ref<SceneObject> episodesPanel;  // the cards' parent
    std::shared_ptr<Template> cardTemplate;
    Ref<Button> closeButton;
    Ref<Button> closeOverlayButton;

    void Close() override;

protected:
    void OnWake() override;
    void OnStart() override;
    void OnBackButton() override { Close(); }

private:
    void FillEpisodes();
    Routine ShowCards();
    void CenterOnActiveEpisode(int id) const;
    void AnimateEpisodes(bool show) const;  // the cards in view, one after the other from the left
    size_t FirstVisible() const;

    std::vector<std::unique_ptr<EpisodeViewItem>> items_;
};
