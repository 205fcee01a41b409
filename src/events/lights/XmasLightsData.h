#pragma once

#include "engine/scene/Event.h"
#include "events/lights/XmasLightsConfigData.h"
#include "foundation/saved/LocalSaveObject.h"

class XmasLightsWelcomeEventDialog;

// The festive lights: they are on for some time, then off, again and again, and each time the player begins with a dark
// wreath.
class XmasLightsData : public Referable {
public:
    enum class EventState {
        NotAvailable,
        Available,  // the player is still to be welcomed
        Active,
    };
    static constexpr int MAX_WINS_COUNT = 3;

    Event<> OnEventUpdate;   // the state or the wins have changed
    Event<> OnEventRestart;  // the wreath is dark again

    void Init(const XmasLightsConfigData& config);
    void UpdateEvent();  // as time goes by
    void BeginAnew();    // with another player

    EventState State() const { return state_; }
    bool IsActive() const { return state_ == EventState::Active; }
    bool IsAvailable() const;
    TimeSpan TimeToExpire() const;  // below 0 once they are off

    int WinsValue() const { return wins_.Value(); }  // the lit lights
    void SetWins(int value);
    void OnWelcomeDialogShown();

private:
    Date GetCurrentStartDate() const;
    XmasLightsWelcomeEventDialog* ShowWelcomeDialog() const;

    XmasLightsConfigData config_;
    EventState state_ = EventState::NotAvailable;
    LocalSaveInt wins_{"XmasLights.currentValue", 0};
    LocalSaveBool isWelcomed_{"XmasLights.firstTimeEvent", false};
    LocalSaveDateTime iterationStart_{"XmasLights.CurrentIterationStartDate", Date::Min()};
};
