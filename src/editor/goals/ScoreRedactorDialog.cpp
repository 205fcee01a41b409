/*
 * Edits the score settings of the active level. Each change of a text is parsed, stored at once
 * and followed by new labels for the three targets. Text that can't be used is replaced by a
 * fallback in the level but stays in the input, so the labels tell what really holds.
 */
#include "editor/goals/ScoreRedactorDialog.h"

#include <algorithm>

#include "board/config/LevelConfigData.h"
#include "editor/root/ActiveLevelController.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/NumberText.h"

COMPONENT(ScoreRedactorDialog, BaseRedactorDialog)
    .Needs("baseScoreInput", &ScoreRedactorDialog::baseScoreInput)
    .Needs("threeStarsInput", &ScoreRedactorDialog::threeStarsInput)
    .Needs("oneStarLabel", &ScoreRedactorDialog::oneStarLabel)
    .Needs("twoStarsLabel", &ScoreRedactorDialog::twoStarsLabel)
    .Needs("threeStarsLabel", &ScoreRedactorDialog::threeStarsLabel);

namespace {

constexpr int kUnreadableBaseScore = 10000;
constexpr float kUnreadableMultiplier = 1;
constexpr float kMostMultiplier = 100;

// Without a score to reach, each star would be there from the start.
int ReadBaseScore(const std::string& text) {
    // "2500" gives 2500, while "abc", "0" and "-5" all give 10000.
    const int score = ParseInt(text).value_or(kUnreadableBaseScore);
    return score > 0 ? score : kUnreadableBaseScore;
}

// With a comma, too. What would take stars away or ask for more points than there are is as good as unreadable.
float ReadMultiplier(std::string text) {
    std::ranges::replace(text, ',', '.');
    auto multiplier = ParseDouble(text, Culture::kInvariant);
    // "1,5" gives 1.5, while "0.5" and "150" lie outside 1 to 100 and give 1. A value that isn't a
    // number fails both comparisons and gives 1 too.
    bool isOne = multiplier && *multiplier >= kUnreadableMultiplier && *multiplier <= kMostMultiplier;
    return isOne ? static_cast<float>(*multiplier) : kUnreadableMultiplier;
}

}  // namespace

ScoreConfigData& ScoreRedactorDialog::Score() {
    auto& score = ActiveLevelController::ActiveLevel()->score;
    // A level without score settings gets them on first access, which happens as soon as the
    // dialog wakes.
    if (!score) score.emplace();
    return *score;
}

void ScoreRedactorDialog::OnWake() {
    BaseRedactorDialog::OnWake();
    // Both inputs are filled before their handlers are added, so that showing the values doesn't
    // write them back, the multiplier perhaps rounded by its format.
    baseScoreInput->ShowText(std::to_string(Score().baseScore));
    // Written in the same culture in which ReadMultiplier parses, so that the decimal point is
    // understood whatever the machine's language.
    threeStarsInput->ShowText(Number(Score().threeStarsMultiplier).ToText("##.000", Culture::kInvariant).value());
    baseScoreInput->OnChange.Add(this, [this](const std::string& text) {
        Score().baseScore = ReadBaseScore(text);
        UpdateLabels();
    });
    threeStarsInput->OnChange.Add(this, [this](const std::string& text) {
        Score().threeStarsMultiplier = ReadMultiplier(text);
        UpdateLabels();
    });
    UpdateLabels();
}

void ScoreRedactorDialog::UpdateLabels() const {
    oneStarLabel->text = std::to_string(Score().GetTargetScore(1));
    twoStarsLabel->text = std::to_string(Score().GetTargetScore(2));
    threeStarsLabel->text = std::to_string(Score().GetTargetScore(3));
}
