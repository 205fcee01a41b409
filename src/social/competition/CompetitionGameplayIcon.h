#pragma once

#include "board/turn/LocState.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "social/competition/CompetitionConfig.h"

class Label;

// What a level has brought for the competition by now, counting up.
class CompetitionGameplayIcon : public Component {
public:
    Ref<Label> countText;
    Ref<SceneObject> elements;

    void Init(const CompetitionConfig::Data* data);  // hidden without an event

protected:
    void OnEnable() override;
    void OnDisable() override { hooks_.End(); }

private:
    void OnCollect(int total);
    void OnLevelState(LocState state);
    Routine Count();

    int countNeed_ = 0;
    int countLocal_ = 0;  // shown
    RoutineHandle count_;
    Subscriptions hooks_;
};
