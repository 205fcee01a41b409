/*
 * Decides which reminders are due and hands them to the device's notification service. Constant
 * reminders hold id, delay and text key; the methods check the player's saved data, fill in delays
 * that depend on the situation, and pass the result through OneTime, which settles the final
 * moment. Ids are the shared state: planning under an id replaces what is pending there, so a
 * reminder can be planned again and again without piling up. Returning to the game starts from an
 * empty list, leaving it adds to what is there.
 */
#include "notifications/NotificationCenter.h"

#include <algorithm>
#include <array>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "backend/ServerTime.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/DevicePlatform.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "foundation/localisation/Language.h"
#include "notifications/LocalNotifications.h"

COMPONENT(NotificationCenter, Component);

namespace {

using Reminder = LocalNotificationData;

// Stands above the reminders because they copy it, and globals of one file are set up in their
// order.
const TimeSpan kEvening(18, 0, 0);
TimeSpan Days(double days) { return TimeSpan::FromDays(days); }
TimeSpan Hours(double hours) { return TimeSpan::FromHours(hours); }
TimeSpan Minutes(double minutes) { return TimeSpan::FromMinutes(minutes); }

const std::array<Reminder, 6> kNotifications = {{
    {1, Days(2), "notify_days1", kEvening},
    {2, Days(3), "notify_days2", kEvening},
    {3, Days(5), "notify_days3", kEvening},
    {4, Days(10), "notify_days4", kEvening},
    {5, Days(20), "notify_days5", kEvening},
    {6, Days(30), "notify_days6", kEvening},
}};
const Reminder kDefeat20Level{12, Hours(24), "notify_not_finished", kEvening};
const Reminder kReplayTries{13, Hours(4), "notify_lose"};
// Without a delay here; After fills it in when the time is known.
const Reminder kLivesRefilled{21, {}, "notify_lives_refilled"};  // when they are
const Reminder kSmartDailyBonus{22, Hours(24), "notify_sdb"};
const Reminder kSpecialOffer{23, Minutes(10), "notify_awesome_deal"};
const Reminder kDiamonds{24, Minutes(10), "notify_shop_diamonds"};
// Shares its id with the one for players who haven't paid, so the two can't both be pending.
const Reminder kDiamondsPaid{24, Minutes(10), "notify_shop_diamonds_paid"};
const Reminder kBoosters{25, Minutes(10), "notify_shop_boosters"};
const Reminder kBoostersPaid{25, Minutes(10), "notify_shop_boosters_paid"};
const Reminder kLastPurchase{26, Days(9), "notify_purchase", kEvening};
const Reminder kHaveDiamonds{27, Days(7), "notify_have_diamonds", kEvening};
const Reminder kHaveBoosters{28, Days(8), "notify_have_boosters", kEvening};
const Reminder kCompetitionBegin{41, {}, "notif_compet_start"};
const Reminder kCompetitionEnd{42, {}, "notif_compet_end"};

// The two reminders of one live event. Their delays stay empty until the event tells its times.
struct EventReminders {
    GameEventType type;
    Reminder start;
    Reminder end;
};
const std::array<EventReminders, 2> kGameEvents = {{
    {GameEventType::IceSculpture, {31, {}, "topiary_notif_start"}, {32, {}, "topiary_notif_end"}},
    {GameEventType::LevelUp, {33, {}, "level_up_notif_start"}, {34, {}, "level_up_notif_end"}},
}};

// Null for an event without reminders, which the callers take as nothing to do.
const EventReminders* RemindersOf(GameEventType type) {
    auto found = std::ranges::find(kGameEvents, type, &EventReminders::type);
    return found == kGameEvents.end() ? nullptr : &*found;
}

// Reminders that move out of the night. The ones of events and competitions aren't among them and
// keep their moment, whatever the hour.
constexpr std::array kIdsToFixNightTime = {13, 21, 22, 23, 24, 25};
constexpr int kLevelWithReminder = 20;
constexpr int kManyLosses = 3;
constexpr int kManyBoosters = 5;
constexpr int kManyDiamonds = 20;
constexpr double kDaysAfterPurchase = 7;
// Reminders of an end come this much earlier, and are left out when no more than this remains.
const TimeSpan kBeforeTheEnd = Hours(2);

// Works on a copy, so the constant keeps its own delay.
Reminder After(Reminder reminder, TimeSpan delay) {
    reminder.delay = delay;
    return reminder;
}

// From a quarter to ten in the evening until a quarter to nine.
bool IsNight(const Date& moment) {
    TimeSpan time = moment.TimeOfDay();
    // The night spans midnight, so one half is enough: 23:00 meets the first test, 3:00 the
    // second.
    return time >= TimeSpan(21, 45, 0) || time < TimeSpan(8, 45, 0);
}

}  // namespace

NotificationCenter::NotificationCenter() : notificationsManager_(LocalNotifications::OfThisDevice()) {}
// Defined here because the header only declares LocalNotifications, and unique_ptr needs the whole
// type to delete it.
NotificationCenter::~NotificationCenter() = default;

void NotificationCenter::Init() {
    // Cleared progress makes pending reminders untrue, so they go whether or not the player allows
    // new ones.
    App::Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { notificationsManager_->CancelAll(); });
    const UserData& user = *App::Models().user;
    user.lives->OnLivesUpdate.Add(this, [this] { ScheduleLivesRefilled(); });
    user.coins->UpdateEvent.Add(this, [this](const UpdateDiamondsData& data) { ScheduleHaveDiamonds(data); });
}

bool NotificationCenter::Allowed() { return App::SaveData().notificationAllowed.Value(); }

// Turns a reminder into seconds from now. The moment is worked out in local time, since both the
// fixed hour and the night are meant as the player sees them.
void NotificationCenter::OneTime(const LocalNotificationData& data) {
    Date now = Clock::Now();
    Date moment = now + data.delay;
    if (data.inFixedTime) {
        // The delay only picks the day. Planned at 20:00 with a delay of 24 hours, an evening
        // reminder comes at 18:00:01 the next day, after some 22 hours.
        moment = moment.Midnight() + TimeSpan::FromSeconds(1) + *data.inFixedTime;
    } else if (std::ranges::find(kIdsToFixNightTime, data.id) != kIdsToFixNightTime.end() && IsNight(moment)) {
        // Eleven hours lead out of the night from any point in it: 21:45 becomes 8:45, and 8:44
        // becomes 19:44.
        moment += Hours(11);
        Log::Info("Night notification. {}. Time fixed!", data.id);
    }
    // The text is translated now, so a pending reminder keeps the language it was planned in.
    notificationsManager_->OneTime(static_cast<int>((moment - now).TotalSeconds()), AppConfig::GameName,
                                   Language::Translate(data.text), data.id);
}

void NotificationCenter::ScheduleNotifications() {
    if (!Allowed()) return;
    // Comes before the planning below, as it would take the new reminders too. It also withdraws
    // what OnPause added when the player left.
    notificationsManager_->CancelAll();
    for (const Reminder& reminder : kNotifications) OneTime(reminder);
    // The reminder of the lost level went with the rest, so it is planned again, with its delay
    // counted from now.
    if (App::SaveData().GetLosesCount(kLevelWithReminder) > 0) ScheduleDefeatLevel(kLevelWithReminder);
    ScheduleLivesRefilled();
    // Last, so that what the live events plan in answer isn't withdrawn above.
    OnScheduleGameEvents();
}

void NotificationCenter::OnPause(bool paused) {
    if (!paused) return ScheduleNotifications();
    // Several of the methods below, such as ScheduleReplayTries, don't ask for permission
    // themselves and rely on this check.
    if (!Allowed()) return;
    ScheduleLivesRefilled();  // a life that a lost level has kept is no update
    ScheduleReplayTries();
    ScheduleHaveBoosters();
    ScheduleSeenButNotPurchased();
    ScheduleLastPurchase();
    ScheduleCompetitionEvent();
}

void NotificationCenter::ScheduleDefeatLevel(int level) {
    if (Allowed() && level == kLevelWithReminder) OneTime(kDefeat20Level);
}

void NotificationCenter::CancelDefeatLevel(int level) {
    if (Allowed() && level == kLevelWithReminder) notificationsManager_->Cancel(kDefeat20Level.id);
}

void NotificationCenter::ScheduleSmartDailyBonus() {
    if (Allowed()) OneTime(kSmartDailyBonus);
}

void NotificationCenter::ScheduleLivesRefilled() {
    if (!Allowed()) return;
    // Withdrawn first, so that nothing stays pending when the state of the lives calls for no
    // reminder.
    notificationsManager_->Cancel(kLivesRefilled.id);
    const LivesData& lives = *App::Models().user->lives;
    if (lives.State() != LivesState::EMPTY && lives.State() != LivesState::ENABLE) return;
    OneTime(After(kLivesRefilled, TimeSpan::FromSeconds(lives.RestoreFullTime())));
}

void NotificationCenter::ScheduleHaveDiamonds(const UpdateDiamondsData& data) {
    if (!Allowed()) return;
    notificationsManager_->Cancel(kHaveDiamonds.id);
    // The new amount decides: 20 plans the reminder, 19 leaves it withdrawn.
    if (data.value >= kManyDiamonds) OneTime(kHaveDiamonds);
}

void NotificationCenter::ScheduleReplayTries() {
    notificationsManager_->Cancel(kReplayTries.id);
    const LocalSaveData& save = App::SaveData();
    // Looks at the level after the highest one done, where the player is stuck after three losses.
    if (save.GetLosesCount(save.maxDoneLevel.Value() + 1) >= kManyLosses) OneTime(kReplayTries);
}

void NotificationCenter::ScheduleHaveBoosters() {
    notificationsManager_->Cancel(kHaveBoosters.id);
    int count = 0;
    // Counts the boosters of all types together, so two of one and three of another are enough.
    for (const auto& booster : App::Models().user->boosters) count += booster->count.Value();
    if (count >= kManyBoosters) OneTime(kHaveBoosters);
}

void NotificationCenter::ScheduleSeenButNotPurchased() {
    bool isPaid = UserData::IsPaidUser();
    // exchange reads the flag and clears it, so having looked once brings one reminder and not one
    // at each pause.
    if (std::exchange(specialSeenButNotPurchased, false)) OneTime(kSpecialOffer);
    if (std::exchange(diamondsSeenButNotPurchased, false)) OneTime(isPaid ? kDiamondsPaid : kDiamonds);
    if (std::exchange(boostersSeenButNotPurchased, false)) OneTime(isPaid ? kBoostersPaid : kBoosters);
}

void NotificationCenter::ScheduleLastPurchase() {
    // Applies while the last purchase is less than seven days old. The nine days count from now
    // and not from the purchase, so leaving again in that time moves the reminder on.
    if (App::SaveData().lastPurchaseDate.Value().AddDays(kDaysAfterPurchase) > Clock::Now()) OneTime(kLastPurchase);
}

void NotificationCenter::ScheduleCompetitionEvent() {
    CancelOnPhones(kCompetitionBegin.id);
    CancelOnPhones(kCompetitionEnd.id);
    // No competition has set the function; calling it empty would throw.
    if (!competitionDates) return;
    CompetitionDates dates = competitionDates();
    // UTC like the competition's dates. Only the differences go on to OneTime, so its local clock
    // doesn't matter.
    Date now = ServerTime::UtcNow();
    if (dates.nextStart > now) OneTime(After(kCompetitionBegin, dates.nextStart - now));
    // An end five hours away is announced in three hours.
    if (dates.nearestEnd > now + kBeforeTheEnd) OneTime(After(kCompetitionEnd, dates.nearestEnd - kBeforeTheEnd - now));
}

void NotificationCenter::ScheduleGameEventNotifications(GameEventType type, TimeSpan delayStart, TimeSpan delayEnd) {
    const EventReminders* reminders = RemindersOf(type);
    if (!reminders || !Allowed()) return;
    // Both go first, so an event that has already started doesn't keep an old reminder of its
    // start.
    CancelGameEventNotifications(type);
    // A delay of zero or less means that the start has passed.
    if (delayStart > TimeSpan()) OneTime(After(reminders->start, delayStart));
    if (delayEnd > kBeforeTheEnd) OneTime(After(reminders->end, delayEnd - kBeforeTheEnd));
}

void NotificationCenter::CancelGameEventNotifications(GameEventType type) {
    const EventReminders* reminders = RemindersOf(type);
    if (!reminders || !Allowed()) return;
    notificationsManager_->Cancel(reminders->start.id);
    notificationsManager_->Cancel(reminders->end.id);
}

void NotificationCenter::CancelAllGameEventsNotifications() {
    for (const EventReminders& reminders : kGameEvents) CancelGameEventNotifications(reminders.type);
}

void NotificationCenter::ScheduleCustomNotifications(const std::vector<LocalNotificationData>& list) {
    if (!Allowed()) return;
    for (const LocalNotificationData& data : list) CancelOnPhones(data.id);
    // These pass through OneTime as well, so a fixed time or an id in kIdsToFixNightTime has the
    // same effect as for the built-in ones.
    for (const LocalNotificationData& data : list) OneTime(data);
}

void NotificationCenter::CancelNotificationById(const std::vector<int>& ids) {
    // Asks for no permission, so reminders planned earlier can be withdrawn after the player has
    // turned them off.
    for (int id : ids) notificationsManager_->Cancel(id);
}

void NotificationCenter::CancelOnPhones(int id) {
    if (DevicePlatform::Name() != "otherOS") notificationsManager_->Cancel(id);
}
