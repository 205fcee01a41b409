#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Date.h"
#include "engine/scene/Event.h"
#include "foundation/pools/MonoSingleton.h"
#include "foundation/types/GameEventType.h"
#include "notifications/LocalNotificationData.h"

class LocalNotifications;
struct UpdateDiamondsData;

// Plans the reminders that bring players back. A fixed set always waits; leaving the game adds what fits the player's
// situation, and coming back withdraws everything and plans the fixed set anew. Nothing is planned for a player who
// doesn't want reminders.
class NotificationCenter : public MonoSingleton<NotificationCenter> {
public:
    NotificationCenter();
    ~NotificationCenter() override;

    // What the player has looked at and not bought, until the next time when he leaves the game.
    bool specialSeenButNotPurchased = false;
    bool boostersSeenButNotPurchased = false;
    bool diamondsSeenButNotPurchased = false;

    Event<> OnScheduleGameEvents;  // live events answer with their own below

    struct CompetitionDates {  // in UTC; the first date for none
        Date nextStart;
        Date nearestEnd;
    };
    std::function<CompetitionDates()> competitionDates;  // by the competition

    void ScheduleNotifications();  // the fixed set, in place of all that is pending

    void ScheduleDefeatLevel(int level);  // it was just lost
    void CancelDefeatLevel(int level);
    void ScheduleSmartDailyBonus();

    void ScheduleGameEventNotifications(GameEventType type, TimeSpan delayStart, TimeSpan delayEnd);
    void CancelGameEventNotifications(GameEventType type);
    void CancelAllGameEventsNotifications();
    // In place of pending ones with the same ids.
    void ScheduleCustomNotifications(const std::vector<LocalNotificationData>& list);
    void CancelNotificationById(const std::vector<int>& ids);

protected:
    void Init() override;
    void OnPause(bool paused) override;

private:
    static bool Allowed();
    void OneTime(const LocalNotificationData& data);
    void CancelOnPhones(int id);

    void ScheduleLivesRefilled();
    void ScheduleHaveDiamonds(const UpdateDiamondsData& data);
    void ScheduleReplayTries();
    void ScheduleHaveBoosters();
    void ScheduleSeenButNotPurchased();
    void ScheduleLastPurchase();
    void ScheduleCompetitionEvent();

    std::unique_ptr<LocalNotifications> notificationsManager_;
};
