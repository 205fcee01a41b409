#pragma once

#include <vector>

#include "social/competition/CompetitionConfig.h"
#include "views/BaseDialog.h"

class Label;
class TextTranslator;

// Invites the player to a new event of the competition: what to collect, how long it lasts, and in which league.
class CompetitionWellcomeDialog : public DataContextDialog<CompetitionConfig::Data> {
public:
    Ref<Button> closeButton;
    Ref<Button> continueButton;
    Ref<Label> timerText;
    Ref<TextTranslator> descriptionText;
    Ref<TextTranslator> leagueNameText;
    std::vector<Ref<SceneObject>> leagues;  // one for each
    Ref<SceneObject> elements;
    Ref<SceneObject> prize;  // of the first place, with an icon for each kind of item

    void Close() override;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnFrame() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }

private:
    void ShowPrize(int league) const;

    bool isLeft_ = false;  // by the player
    bool isToPlay_ = false;
};
