#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"
#include "views/dialogs/PoorPopUpDialog.h"

class Label;

// The player's standing in a competition, as it counts in a level.
struct CompetitionLevelData {
    ElementType element = ElementType::Simple;  // the piece that is collected
    int color = 0;                              // of a plain one
    int currentMultiplierValue = 1;
};

// A question with two answers. What follows on them comes when the dialog is gone.
class ConfirmDialog : public PoorPopUpDialog {
public:
    enum class IconType { Default = 0, Lives = 1, WinStreak = 2, Competition = 3, Kitchen = 4, Decoration = 5 };

    Ref<Button> confirmButton;
    Ref<TextTranslator> confirmButtonLabel;
    Ref<Button> cancelButton;
    Ref<TextTranslator> cancelButtonLabel;
    OrderedMap<IconType, Ref<SceneObject>> icons;
    std::vector<Ref<Image>> boosterImages;  // each in a holder of its own
    Ref<Image> competitionElement;
    Ref<Label> currentMultiplier;
    Ref<Image> decorImage;

    // To be set before Initialize. Off, confirming gives something up: the large button is then the one that doesn't.
    bool isPositive = false;
    std::function<void()> confirmAction;
    std::function<void()> cancelAction;

    void SetButtons(const std::string& positiveKey, const std::string& negativeKey);
    void SetIconType(IconType type);  // this one alone
    void DisableAllIcons();
    void ActivateIcon(IconType type);  // beside the others
    void SetWinStreak(const std::vector<ElementType>& boosters);
    void SetCompetition(const CompetitionLevelData& data);

    // Holders without a booster are off.
    static void ShowBoosters(const std::vector<Ref<Image>>& images, const std::vector<ElementType>& boosters);

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideEnd() override;
    void OnBackButton() override { Answer(false); }

private:
    enum class Choice { None, Confirmed, Canceled };
    void Answer(bool confirmed);

    Choice choice_ = Choice::None;
};
