#pragma once

#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "events/decoration/DecorationEventModel.h"

class RepairAnimation;
class UpdateButton;

// An object of the location, in the picture of its stage and with its sign. When it is bought, it is repaired before
// the player's eyes.
class ObjectToUpdate : public Component {
public:
    std::string animationName;                   // the object's, as the model has it
    std::vector<Ref<SceneObject>> updateStages;  // one picture each
    Ref<UpdateButton> updateButton;
    Ref<RepairAnimation> repair;

    Event<const std::string&> UpdateEvent;  // the player wants to have it
    Event<> RepairedEvent;

    void InitStage(const DecorationEventModel::ObjectData& data, int currentLevel, int availableHummers);

protected:
    void OnWake() override;

private:
    void OnUpdateEvent();
    void ShowStage(int stage);
    void ShowRepair(int before);

    int stage_ = -1;  // none was shown yet
    bool clicked_ = false;
};
