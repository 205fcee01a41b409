#pragma once

#include <vector>

#include "engine/base/TimeSpan.h"
#include "engine/scene/Routine.h"
#include "events/GameEventButtons.h"
#include "foundation/types/ElementType.h"

class Armature;
class Image;

// The win streak in the panel beside the dialogs around a level, with the bombs that the next one begins with.
class WinStreakDialogIcon : public GameEventButtonBase {
public:
    Ref<Label> timer;
    Ref<Armature> characterAnimation;
    std::vector<Ref<Image>> boosters;  // each in a holder of its own, with the clip of how it appears

    void Initialize(const std::vector<ElementType>& types, bool newBoosterOpened);
    void SetActive(bool active) const;
    void UpdateTimer(TimeSpan time) const;
    void OnShowEnd() override;

private:
    Routine Appear() const;

    std::vector<Ref<Image>> boostersToAnimate_;  // those that the last level has brought
};
