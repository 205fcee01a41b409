#pragma once

#include <functional>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"
#include "views/BaseDialog.h"

class Canvas;
class CompetitionPredefeat;
class Image;

// Asks once more before a level is given up, and shows what else would be lost: whatever its opener switches on. What
// leads back to the game are the opener's own buttons, which lie above this dialog. So it doesn't close itself.
class PredefeatReAskDialog : public BaseDialog {
public:
    Ref<Button> closeButton;  // gives up
    Ref<CompetitionPredefeat> competition;
    Ref<SceneObject> winStreak;
    std::vector<Ref<Image>> boosterImages;  // each in a holder of its own
    Ref<SceneObject> kitchenIcon;
    Ref<SceneObject> decorIcon;
    Ref<Image> decorImage;
    std::vector<Ref<SceneObject>> normalLevelObjects;
    std::vector<Ref<SceneObject>> hardLevelObjects;

    std::function<void()> OnClose;  // the player gives up

    void SetCompetition(int element, int currentMultiplier, int nextMultiplier);
    void SetWinStreak(const std::vector<ElementType>& boosters);
    void SetDecor();
    void SetKitchen();
    void SetHard(bool isHard) const;                                             // the dress of the level
    void SetCanvasesOverride(const std::vector<Ref<::Canvas>>& canvases) const;  // the opener's buttons

protected:
    void OnWake() override;
    void OnHideBegin() override;
    void OnBackButton() override { CloseAction(); }

private:
    void CloseAction() const;
};
