#pragma once

#include <functional>
#include <vector>

#include "engine/base/Color.h"
#include "views/BaseDialog.h"

class TextTranslator;

struct CompetitionLeagueInfo {
    int league = 1;
    std::function<void()> onContinue;
};

// The six leagues from the water to the sky, and where the player stands.
class CompetitionLeagueInfoDialog : public DataContextDialog<CompetitionLeagueInfo> {
public:
    Ref<TextTranslator> leagueText;
    Ref<SceneObject> textLeagueDesc1;
    Ref<SceneObject> textLeagueDesc2;  // in the highest league
    Ref<Button> continueButton;
    Color colorActive;
    Color colorPassive;
    std::vector<Ref<SceneObject>> leagues;     // one for each
    std::vector<Ref<SceneObject>> leaguesTop;  // marks the player's

    void Close() override;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }

private:
    bool isLeft_ = false;  // by the player
};
