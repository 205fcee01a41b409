#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

// The button of a live event on the map. The events container binds it to its event and decides whether there is room
// for it.
class BaseEventButton : public Component {
public:
    static Event<BaseEventButton&> OnStateChanged;

    int showPriority = 100;  // the lowest number shows first

    bool IsActive() const { return isActive_; }  // it wants to be shown
    void SetIsActive(bool active);               // shows or hides nothing
    bool ForceDisabled() const { return forceDisabled_; }
    void SetForceDisabled(bool disabled);  // hidden, whatever its event says
    void SetActive(bool active);           // both wants to be and is shown; tells nobody

    virtual void Init() = 0;
    virtual void DeInit() = 0;
    virtual bool FillsFreePlace() const { return false; }  // shown whenever there is room

protected:
    void OnWake() override;

private:
    void Change(bool& flag, bool value);

    bool isActive_ = false;
    bool forceDisabled_ = false;
};
