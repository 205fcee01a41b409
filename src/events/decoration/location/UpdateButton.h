#pragma once

#include <optional>

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "events/decoration/DecorationEventModel.h"

class Button;
class Label;
class TextTranslator;

// The sign over an object of the location: it can be bought, hammers are missing, or the player's level is too low. A
// complete object has none.
class UpdateButton : public Component {
public:
    Ref<SceneObject> lockedButton;
    Ref<TextTranslator> lockedLevel;  // from which it opens
    Ref<Button> upgradeButton;
    Ref<Label> upgradeText;
    Ref<SceneObject> lockedUpgradeButton;
    Ref<Label> lockedUpgradeText;
    Ref<TextTranslator> missingHummers;

    Event<> UpdateClickEvent;

    void Initialize(const std::optional<DecorationEventModel::ObjectUpdate>& updateData, int currentLevel,
                    int availableHummers) const;

protected:
    void OnWake() override;
};
