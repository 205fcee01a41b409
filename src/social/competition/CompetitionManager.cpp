/*
 * Takes the player through a timed event: screen changes and level states open and close the
 * counting in level_, EndLevel moves its points into progress_, and Send tells the backend, whose
 * reply fills leaders_ and can move state_. UpdateParseResult is the gate on that road: level
 * ends, a restored network, retries and dialogs may call it freely, and it sends only when the
 * conditions hold and no request is under way. progress_ is the saved record of one event, which
 * StartRecord replaces once its result is claimed or void. Update does nothing until Init has
 * found settings.
 */
#include "social/competition/CompetitionManager.h"

#include <algorithm>
#include <utility>

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "backend/CloudManager.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "data/LocalSaveData.h"
#include "data/config/ParseConfigData.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "notifications/NotificationCenter.h"
#include "rules/level/Location.h"
#include "screens/level/LocationScreen.h"
#include "screens/map/EventsContainer.h"
#include "screens/map/MainMenuScreen.h"
#include "social/accounts/FbController.h"
#include "social/competition/CompetitionCoefficientDialog.h"
#include "social/competition/CompetitionDialog.h"
#include "social/competition/CompetitionEventButton.h"
#include "social/competition/CompetitionGameplayIcon.h"
#include "social/competition/CompetitionLeagueInfoDialog.h"
#include "social/competition/CompetitionOutcome.h"
#include "social/competition/CompetitionWellcomeDialog.h"
#include "social/facebook/FacebookAvatars.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/dialogs/ConfirmDialogController.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/OkDialog.h"
#include "views/transitions/AlphaTransition.h"

APP_PART(CompetitionManager);

namespace {

constexpr double kRetryDelay = 10;
constexpr double kBetweenLooks = 0.5;  // at the network, which takes the machine some time
// EndLevel counts from 0 and sends when the count divides by this: with 3, at the first, fourth
// and seventh level it counts.
constexpr int kLevelsForUpdate = 3;
constexpr double kLastMinutes = 30;
// The group size that is asked for when the settings don't know the player's league.
constexpr int kUsualGroup = 100;

VellCloudMain& Cloud() { return VellCloudHelper::Cloud(); }
int MaxDoneLevel() { return App::SaveData().maxDoneLevel.Value(); }
bool IsOnMap() { return UIManager::ScreenManager().IsCurrentScreen<MainMenuScreen>(); }

}  // namespace

CompetitionManager::CompetitionManager() {
    level_.OnCollect.Add(this, [this](int total) { OnLocalCollect(total); });
    level_.OnState.Add(this, [this](LocState state) { OnLevelState(state); });
    // The list can arrive after the map was opened, so the button is set up again here, and points
    // that waited for the list get their chance.
    events_.OnFetched.Add(this, [this] {
        if (IsAvailable() && IsOnMap()) ShowButton();
        UpdateParseResult();
    });
}

void CompetitionManager::ReadConfig() {
    const Json* entry = ParseConfigData::Entry("CompetitionEventConfig");
    CompetitionConfig::Config settings;
    // A missing entry and one that can't be read both end as none, which makes Init fall back on
    // the saved settings.
    Init(entry && FromJson(*entry, settings) ? std::optional(settings) : std::nullopt);
}

void CompetitionManager::Init(std::optional<CompetitionConfig::Config> settings) {
    if (!settings) settings = CompetitionConfig::Config::LoadSaved();
    if (!settings) return;
    settings_ = std::move(settings);
    settings_->Save();
    // While a level is counted, the saved record carries the mark of an unfinished level. Loading
    // it now would take the level in play for one that was cut off.
    if (!level_.IsCounting()) {
        progress_ = CompetitionProgress::Load();
        // BeginLevel saves this as false. If it is still false at loading, the game stopped before
        // that level was closed.
        if (!progress_.lastPlayedExitSuccess) {
            progress_.TakeUpLevel();
            progress_.Save();
        }
    }
    events_.Request();
    AttachOnce();
}

void CompetitionManager::AttachOnce() {
    // Init may run again with a new configuration; the exchange keeps a second run from adding the
    // same handlers twice.
    if (std::exchange(isAttached_, true)) return;
    UIManager::ScreenManager().ScreenChanged.Add(this, [this](const std::string& name) { OnScreenChanged(name); });
    Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { OnProgressReset(); });
    Cloud().EventOtherPlayerApply.Add(this, [this] { OnProgressReset(); });
    Cloud().EventOtherProgressApply.Add(this, [this] {
        if (!IsOver() || progress_.collected == 0) OnProgressReset();  // what was won before the end is still owed
    });
    Cloud().Manager().OnNewPlayerId.Add(this, [this](const std::string&) { OnNewPlayerId(); });
    if (auto facebook = Controllers().fbController)
        facebook->OnFBButtonUpdate.Add(this, [this, facebook = facebook.get()] {
            if (facebook->IsConnected()) UpdateParseResult();
        });
    // The callback stays with the notification center, so it holds a Ref and checks it instead of
    // relying on this.
    NotificationCenter::Instance().competitionDates = [self = Ref(this)]() -> NotificationCenter::CompetitionDates {
        // IsAvailable also guarantees that List() is there for the next line.
        if (!self || !self->IsAvailable()) return {};
        return {self->events_.List()->NextStart(), self->events_.List()->NearestEnd()};
    };
}

void CompetitionManager::OnProgressReset() {
    // settings_ stays in memory; only the record, the saved configuration and the ranking go.
    StartRecord();
    updateIterator_ = 0;
    CompetitionConfig::Clear();
    CompetitionConfig::Config::Clear();
    leaders_.Clear();
}

// Who may still get another game tells nothing of this one. That may follow in this very frame.
void CompetitionManager::OnNewPlayerId() {
    // Without a group, Send adds the player's last done level to the update, as for somebody who
    // joins anew.
    progress_.group = -1;
    progress_.Save();
    // Nothing has been told under the new id, so all collected points count as untold.
    toldPoints_ = 0;
    // Update picks this up, and waits there while the player is still choosing between games.
    updateAt_ = Clock::RealTime();
}

// Callers rely on this to use List() and settings_ without a check. It doesn't say that an event
// is running now.
bool CompetitionManager::IsAvailable() const {
    return events_.List() && settings_ && settings_->enabled && MaxDoneLevel() >= settings_->maxDoneLevel;
}

// Null as well when the record belongs to another event: with 7 in the record and 8 running, the
// player has yet to claim 7 and doesn't play 8.
const CompetitionConfig::Data* CompetitionManager::PlayedEvent() const {
    const CompetitionConfig::Data* event = IsAvailable() && progress_.wellComeLogged ? ActiveData() : nullptr;
    return event && event->eventId == progress_.eventId ? event : nullptr;
}

bool CompetitionManager::IsAtStake() const { return PlayedEvent() && progress_.multiplier > 1 && LocalCollected() > 0; }

void CompetitionManager::SetResult() {
    // Only the step into Result drops the success, because a ranking fetched earlier isn't final.
    // Later calls leave a final ranking valid.
    if (std::exchange(state_, State::Result) != State::Result) updateSuccess_ = false;
}

// Back in Default, Update can pick up the next running event. Whatever still needs the old event,
// league or points must read them before this call.
void CompetitionManager::StartRecord() {
    progress_ = CompetitionProgress::New();
    progress_.Save();
    toldPoints_ = 0;
    level_.Take();  // a level that is still played began for the old record
    state_ = State::Default;
    CompetitionDialog::PreviousPlayerIndex = -1;
    events_.Request();
}

void CompetitionManager::TakeEvent(const CompetitionConfig::Data& event) {
    // A record keeps its first event until StartRecord, so a newer event can't take over points
    // that were won in the old one.
    if (progress_.eventId >= 0) return;
    progress_.eventId = event.eventId;
    // The league is fixed when the event is taken. A later change in Cloud() doesn't move the
    // player within the event, though a reply may.
    progress_.league = Cloud().competitionLeague;
    progress_.Save();
    CompetitionDialog::PreviousPlayerIndex = -1;
}

void CompetitionManager::Update() {
    if (!settings_) return;
    WatchNetwork();
    events_.Update();
    if (Clock::RealTime() >= updateAt_ && !Cloud().IsComparing()) {
        // Cleared before the call, since UpdateParseResult may set a new time itself.
        updateAt_ = kNever;
        UpdateParseResult();
    }
    // Passes once for a record: the next line leaves Default, and only a new record or FollowEvent
    // brings it back.
    if (state_ != State::Default || !IsAvailable() || !ActiveData()) return;
    state_ = State::PreActive;
    // Away from the map the dialogs wait for OnScreenChanged, which makes the same two calls.
    if (IsOnMap()) {
        ShowButton();
        CheckDialogs();
    }
    UpdateParseResult();
}

// Who had nothing to tell yet, and then won a level without a network, has no ranking in spite of all success.
bool CompetitionManager::IsUpToDate() const { return updateSuccess_ && (progress_.collected <= 0 || Ranking()); }

void CompetitionManager::WatchNetwork() {
    if (Clock::RealTime() < lookAt_) return;
    lookAt_ = Clock::RealTime() + kBetweenLooks;
    bool isOnline = Cloud().IsReachable() && ServerTime::IsUpdated();
    // Goes on only when the network has just come back. The exchange stores the new state in any
    // case, so a loss is remembered for the next look.
    if (std::exchange(isOnline_, isOnline) || !isOnline) return;
    events_.OnConnected();
    // With 40 points collected and 25 told, the update is sent even though the last exchange went
    // well.
    if (!IsUpToDate() || progress_.collected > toldPoints_)
        UpdateParseResult();
    else if (state_ == State::Result)
        CheckUpdatedResultForEvent();
}

bool CompetitionManager::CanUpdate() const {
    return settings_ && MaxDoneLevel() >= settings_->maxDoneLevel && !Cloud().playerId.empty() &&
           !Cloud().IsComparing() && Cloud().IsReachable() && ServerTime::IsUpdated();
}

bool CompetitionManager::HasPointsToTell() const {
    return CanUpdate() && progress_.eventId >= 0 && progress_.collected > toldPoints_;
}

// Compares the record with the running event: none in the record takes the running one, another
// one running means the result is due, and the same one running takes back a result declared too
// early. When no event runs, the state is left alone here.
void CompetitionManager::FollowEvent() {
    const CompetitionConfig::Data* event = ActiveData();
    if (progress_.eventId < 0) {
        if (event) TakeEvent(*event);
    } else if (event && IsOver()) {
        SetResult();
    } else if (event && state_ == State::Result) {
        state_ = State::Default;  // only the device's clock had said that the event was over
    }
}

void CompetitionManager::UpdateParseResult() {
    if (Cloud().IsComparing()) updateAt_ = Clock::RealTime();  // as soon as the player has chosen a game
    // No retry is planned here. A returning network, the end of a level or a visit to the map asks
    // again.
    if (!CanUpdate()) return;
    FollowEvent();
    bool hasEvent = progress_.eventId >= 0;
    bool hasPoints = progress_.collected > 0;  // without any, a player joins no group
    // Having nothing to send counts as success; otherwise IsUpToDate would fail for a player who
    // has no points yet.
    if (hasEvent && !hasPoints) updateSuccess_ = true;
    // An event that ended without points has no ranking to wait for, so its record is closed at
    // once.
    if (state_ == State::Result && progress_.collected == 0) return StartRecord();
    // One request at a time. Points won while it runs stay above toldPoints_ and go with a later
    // call.
    if (hasEvent && hasPoints && !isUpdating_) Send();
}

void CompetitionManager::Send() {
    isUpdating_ = true;
    const auto* league = settings_->League(progress_.league);
    ParseDB::CompetitionUpdate update{.eventId = progress_.eventId,
                                      .collected = progress_.collected,
                                      .league = progress_.league,
                                      .group = progress_.group,
                                      .playerName = Cloud().facebookName,
                                      .limit = league ? league->groupMaxCount : kUsualGroup};
    if (!Cloud().facebookUserId.empty()) update.facebookId = Cloud().facebookUserId;
    if (progress_.group < 0) update.maxDoneStart = MaxDoneLevel();
    // Event, player and finality are copied at the time of sending. The reply is used only if they
    // still match, as a claim, a new id or the end of the event may come in between.
    auto isStillAsked = [this, eventId = progress_.eventId, player = Cloud().playerId,
                         isFinal = state_ == State::Result] {
        return eventId == progress_.eventId && player == Cloud().playerId && isFinal == (state_ == State::Result);
    };
    Cloud().Db().UpdateCompetition(
        this, update,
        [this, isStillAsked, points = update.collected](const Json& reply) {
            // Must be cleared first, or the repeated call in the next line would be turned away as
            // already under way.
            isUpdating_ = false;
            if (!isStillAsked()) return UpdateParseResult();
            // Takes the number that was sent, not the current one: if 25 were sent and 10 more
            // were won since, 10 remain untold. It has to be set before OnUpdated, because
            // TakePoints compares with it.
            toldPoints_ = points;
            OnUpdated(reply);
        },
        [this](const std::string&) {
            isUpdating_ = false;
            updateSuccess_ = false;
            // Update tries again at this time, unless another call succeeds in sending before.
            updateAt_ = Clock::RealTime() + kRetryDelay;
        });
}

void CompetitionManager::OnUpdated(const Json& reply) {
    updateSuccess_ = ParseLeaders(reply);
    if (!updateSuccess_) return;
    // Another device of this player has told of more points, and gets the prize.
    if (state_ == State::Result && Player() && Player()->collected > progress_.collected) return StartRecord();
    // The reply may be older than the latest points, so the player's current count is put to the
    // ranking again.
    UpdateLocalLeaders();
    AskForAvatars();
    CheckUpdatedResultForEvent();
}

// False if the reply has no array under "result". An empty array passes, and keeps the former
// group and league.
bool CompetitionManager::ParseLeaders(const Json& reply) {
    const Json* rows = FindJson(reply, "result");
    if (!rows || !rows->is_array()) return false;
    TakePlace(*rows);
    // Has to come before Player(), which looks in this ranking.
    leaders_.Set(progress_.eventId, CompetitionLeaders::Read(*rows));
    const CompetitionConfig::Data* event = ActiveData();
    // Points are merged only while the event runs. After its end progress_.collected stays as it
    // is, so that OnUpdated can compare it with the ranking.
    if (event && event->eventId == progress_.eventId) {
        if (const CompetitionPlaceItem* player = Player()) {
            TakePoints(player->collected);
            // Points prove that the player takes part, even if the welcome dialog was seen on
            // another device. PlayedEvent needs this mark.
            progress_.wellComeLogged = progress_.wellComeLogged || progress_.collected > 0;
        } else {
            Log::Warning("No player found!!!");
        }
    }
    progress_.Save();
    return true;
}

// The ranking keeps the larger count. When it had more before it knew of this game, those here are to be added.
void CompetitionManager::TakePoints(int ranked) {
    bool isNew = progress_.player != Cloud().playerId;
    // Stored before the sum is made, so that the next reply finds a known player and the points
    // aren't added again.
    progress_.player = Cloud().playerId;
    // For a known player the larger count wins: 40 here and 55 in the ranking give 55.
    if (!isNew || ranked <= toldPoints_) {
        progress_.collected = std::max(progress_.collected, ranked);
        return;
    }
    // Example: 20 were told under a new id and the ranking answers 50. Those 50 were there before,
    // so the sum is 70, which the next Update sends.
    progress_.collected += ranked;
    updateAt_ = Clock::RealTime();
}

// The group and the league stand in the first row that has them.
void CompetitionManager::TakePlace(const Json& rows) {
    // Each key is searched on its own, so the two values may come from different rows. Values that
    // aren't integers are passed over.
    auto first = [&rows](const char* key) -> std::optional<int> {
        for (const Json& row : rows)
            if (const Json* value = FindJson(row, key); value && value->is_number_integer()) return value->get<int>();
        return {};
    };
    progress_.group = first("group").value_or(progress_.group);
    auto league = first("league");
    if (!league) return;
    progress_.league = *league;
    // While the event runs, the reply can only raise the league in Cloud(): 2 in the reply leaves
    // a 3 there untouched.
    if (IsOver() || *league < Cloud().competitionLeague) return;  // a prize has led to another one since
    Cloud().competitionLeague = std::clamp(*league, 1, CompetitionConfig::kHighestLeague);
    Cloud().SaveLocalData();
}

void CompetitionManager::UpdateLocalLeaders() {
    const auto* league = settings_ ? settings_->League(progress_.league) : nullptr;
    // An unknown league gives the limit 0 here, unlike in Send, which then asks for kUsualGroup.
    leaders_.Update(progress_.eventId, Cloud().playerId, progress_.collected, league ? league->groupMaxCount : 0);
}

const CompetitionPlaceItem* CompetitionManager::Player() const {
    // May be null, so callers check it. The item belongs to leaders_ and shouldn't be kept across
    // an update.
    return leaders_.PlayerIn(progress_.eventId, Cloud().playerId);
}

void CompetitionManager::AskForAvatars() {
    // Needs a ranking for this event, as it is used without a check. OnUpdated calls this only
    // after ParseLeaders has stored one.
    for (const CompetitionPlaceItem& item : *Ranking()) {
        if (item.facebookId.empty()) continue;
        // A picture may come late: the id is copied because the ranking can be replaced by then,
        // and the Ref covers the manager itself.
        FacebookAvatars::GetAvatar(item.facebookId, [self = Ref(this), id = item.facebookId](const PicturePtr& face) {
            if (self) self->OnAvatarLoaded(id, face);
        });
    }
}

bool CompetitionManager::IsOver() const {
    const CompetitionConfig::Data* event = ActiveData();
    // Without a list, the lack of a running event proves nothing. With 7 in the record, the result
    // is true if 8 or none runs, and false if 7 does.
    return events_.List() && progress_.eventId >= 0 && (!event || event->eventId != progress_.eventId);
}

void CompetitionManager::CheckUpdatedResultForEvent() {
    if (state_ == State::Result) {
        // Off the map nothing is queued; CheckDialogs does it on the next visit.
        if (progress_.eventId >= 0 && progress_.collected > 0 && updateSuccess_ && IsOnMap()) QueueLeaderboard();
        return;
    }
    if (IsOver())
        SetResult();
    else if (state_ == State::Default && ActiveData())
        state_ = State::PreActive;
    else
        return;
    // This leads back here through Send and OnUpdated, but the state has moved by then, so the
    // second pass ends in one of the returns above.
    UpdateParseResult();
}

void CompetitionManager::OnScreenChanged(const std::string& screen) {
    if (!IsAvailable()) return;
    if (screen == "MainMenuScreen") {
        // Still counting on the map means that the level was left without a win or a loss.
        if (level_.IsCounting()) LeaveLevel();
        // Points that weren't banked by EndLevel are dropped here.
        level_.Take();
        Controllers().confirmDialogController->ClearCompetition();
        ShowButton();
        CheckDialogs();
    } else if (screen == "LocationScreen") {
        BeginLevel();
    }
}

void CompetitionManager::ShowButton() {
    auto* map = UIManager::CurrentScreen<MainMenuScreen>();
    auto* button = map ? map->eventsContainer->GetEventButton<CompetitionEventButton>() : nullptr;
    if (button) button->Init(ActiveData(), [this] { OnEventButtonClick(); });
}

void CompetitionManager::BeginLevel() {
    Location* level = App::Location();
    const CompetitionConfig::Data* event = PlayedEvent();
    if (!level || !event) return;
    const LocationData& played = *level->model->locationData;
    // Only levels beyond the last done one count: with 41 done, 42 can bring points and a replay
    // of 41 can't.
    if (!played.IsOfMap() || played.Number() <= MaxDoneLevel()) return;
    // Stands before the check of the element, so the icon is set up even in a level where the
    // piece doesn't count.
    if (auto* counter =
            UIManager::ScreenManager().CurrentScreen()->Object().GetInChildren<CompetitionGameplayIcon>(Search::All))
        counter->Init(event);
    CompetitionElement element(event->element);
    if (!element.CountsIn(played)) return;
    if (progress_.multiplier > 1)
        Controllers().confirmDialogController->AddCompetition(
            {element.Type(), std::max(0, element.Color()), progress_.multiplier}, "exit_lvl_dial_event");
    // The check is handed over as a function because the event can end while the level is played.
    level_.Begin(*level, element, progress_.multiplier, [this] { return PlayedEvent() != nullptr; });
    // Saved at once, so that Init finds the mark if the game is killed during the level.
    progress_.lastPlayedExitSuccess = false;
    progress_.Save();
}

void CompetitionManager::OnLevelState(LocState state) {
    bool isEnd = state == LocState::Win || state == LocState::Lose;
    bool areGoalsMet = state == LocState::CompletedMode;
    if (!isEnd && !areGoalsMet && state != LocState::Pause) return;
    // The event ended during the level, so its points are dropped before EndLevel could bank them.
    if (!PlayedEvent()) level_.Take();
    if (isEnd || !PlayedEvent()) Controllers().confirmDialogController->ClearCompetition();
    if (isEnd) return EndLevel(state == LocState::Win);
    if (!areGoalsMet) return;
    progress_.wonPoints = level_.Collected();  // should the game be killed before the result
    progress_.Save();
}

// One that was left without a move has told of no end, and costs nothing.
void CompetitionManager::LeaveLevel() {
    level_.End();
    // Takes back the mark of BeginLevel. The multiplier and the banked points stay as they were.
    progress_.lastPlayedExitSuccess = true;
    progress_.Save();
}

void CompetitionManager::EndLevel(bool isWon) {
    level_.End();
    int points = level_.Take();
    // Must be worked out before progress_.EndLevel, which may change the collected points.
    bool isFirstCollect = isWon && progress_.collected == 0 && points > 0;
    progress_.EndLevel(isWon, points);
    progress_.Save();
    UpdateLocalLeaders();
    const CompetitionConfig::Data* event = PlayedEvent();
    // The first points are sent without waiting for the count of levels, since they are what
    // brings the player into a group.
    if (isFirstCollect && event) return UpdateParseResult();
    bool isEnding = !event || (event->endDate - ServerTime::UtcNow()).TotalMinutes() < kLastMinutes;
    // The count grows even when isEnding alone would send. Near the end each level is told, as
    // there may be no later chance.
    if (updateIterator_++ % kLevelsForUpdate == 0 || isEnding) UpdateParseResult();
}

void CompetitionManager::CheckDialogs() {
    if (state_ == State::Result) return QueueLeaderboard();
    if (IsOver()) {
        SetResult();
        return UpdateParseResult();
    }
    // The dialogs below lead to the ranking, which can't be fetched offline. The state stays
    // PreActive, so their turn isn't lost.
    if (!ActiveData() || !Cloud().IsReachable()) return;
    if (state_ == State::PreActive) {
        if (progress_.collected == 0) return QueueWellcome();
        return progress_.leaguesShowed ? QueueLeaderboard() : QueueLeagues();
    }
    // Later in the same run the ranking opens by itself only after a climb, not on each return to
    // the map.
    if (state_ == State::Active && HasClimbed()) progress_.leaguesShowed ? QueueLeaderboard() : QueueLeagues();
}

bool CompetitionManager::HasClimbed() const {
    const CompetitionPlaceItem* player = Player();
    int previous = CompetitionDialog::PreviousPlayerIndex;
    // A lower index is a better place: from 5 to 3 is a climb, 5 again isn't. With no earlier
    // place, -1, any ranking counts as one.
    return player && (previous <= 0 || player->index < previous);
}

// The event may have ended since its dialog began to wait.
void CompetitionManager::BecomeActive() {
    if (state_ == State::PreActive) state_ = State::Active;
}

void CompetitionManager::QueueWellcome() {
    // Runs when the queue reaches the dialog, so everything is checked again at that time.
    Controllers().mainMenuDialogsQueue->Add<CompetitionWellcomeDialog>([this]() -> CompetitionWellcomeDialog* {
        BecomeActive();
        // Points came in while the dialog waited. The state is Active by now, so CheckDialogs
        // takes the branch for a climb, and null opens no welcome.
        if (progress_.collected > 0) {
            CheckDialogs();
            return nullptr;
        }
        if (Cloud().IsRowOurs()) Cloud().UpdatePlayer({{"competitionLeague", Cloud().competitionLeague}});
        return static_cast<CompetitionWellcomeDialog*>(ShowWellcome());
    });
}

void CompetitionManager::QueueLeagues() {
    Controllers().mainMenuDialogsQueue->Add<CompetitionLeagueInfoDialog>([this] {
        BecomeActive();
        // Marked when its turn comes, not when it is queued, so a dialog that never got its turn
        // is queued again another time.
        progress_.leaguesShowed = true;
        progress_.Save();
        return static_cast<CompetitionLeagueInfoDialog*>(ShowLeaguesDialog());
    });
}

void CompetitionManager::QueueLeaderboard() {
    Controllers().mainMenuDialogsQueue->Add<CompetitionDialog>([this] {
        BecomeActive();
        return static_cast<CompetitionDialog*>(ShowLeaderboardDialog());
    });
}

BaseDialog* CompetitionManager::ShowLeaderboardDialog() {
    if (state_ != State::Result && IsOver()) {  // since somebody asked for it: the final ranking opens by itself
        SetResult();
        UpdateParseResult();
    }
    // After the step to Result above, updateSuccess_ is false while the final ranking is on its
    // way. Its reply queues the dialog through CheckUpdatedResultForEvent.
    if (!Cloud().IsReachable() || !updateSuccess_) return nullptr;
    // Looked up by the id of the record, because an event that is over is no longer the active
    // one.
    const CompetitionConfig::Data* event = events_.List() ? events_.List()->Item(progress_.eventId) : nullptr;
    if (event && Player()) {
        auto* dialog = UIManager::OpenDialog<CompetitionDialog>();
        if (dialog) dialog->Initialize({*event, progress_.league, *Ranking(), state_ == State::Result});
        return dialog;
    }
    // With no event or no row for the player there is nothing to claim. Left in Result, the record
    // would keep the next event from starting.
    if (state_ == State::Result) StartRecord();
    return nullptr;
}

BaseDialog* CompetitionManager::ShowWellcome() {
    const CompetitionConfig::Data* event = IsAvailable() ? ActiveData() : nullptr;
    auto* dialog = event ? UIManager::OpenDialog<CompetitionWellcomeDialog>() : nullptr;
    if (dialog) dialog->Initialize(*event);
    return dialog;
}

BaseDialog* CompetitionManager::ShowLeaguesDialog() {
    auto* dialog = UIManager::OpenDialog<CompetitionLeagueInfoDialog>();
    // The ranking follows when the dialog calls back.
    if (dialog) dialog->Initialize({progress_.league, [this] { ShowLeaderboardDialog(); }});
    return dialog;
}

BaseDialog* CompetitionManager::ShowMultiplierInfoDialog() {
    const CompetitionConfig::Data* event = ActiveData();
    auto* dialog = event ? UIManager::OpenDialog<CompetitionCoefficientDialog>() : nullptr;
    if (!dialog) return nullptr;
    dialog->Initialize(event->element);
    // Set only once the dialog has really opened.
    progress_.multipliersShowed = true;
    progress_.Save();
    return dialog;
}

// The ranking may be on its way, and comes or fails soon.
void CompetitionManager::OnEventButtonClick() {
    if (!IsUpToDate()) UpdateParseResult();
    // If no request could be sent, waiting would be pointless, and ShowForButton tells the player
    // about the network.
    if (IsUpToDate() || !isUpdating_) return ShowForButton();
    auto* wait = UIManager::OpenDialog<GameBlockerDialog, AlphaTransition>(DialogOrderLevel::VeryHigh, 0);
    wait->SetAutoClose(false);
    // Both answers of Send clear isUpdating_, so the wait ends after a failure too.
    wait->closeCondition = [this] { return !isUpdating_; };
    wait->OnCloseConditionSuccess.Add(this, [this] { ShowForButton(); });
}

void CompetitionManager::ShowForButton() {
    if (!Cloud().IsReachable() || !IsUpToDate())
        UIManager::OpenDialog<NoInternetDialog>();
    else
        progress_.collected <= 0 ? ShowWellcome() : ShowLeaderboardDialog();
}

void CompetitionManager::LogWelcomeShowed() {
    const CompetitionConfig::Data* event = ActiveData();
    if (!event || progress_.wellComeLogged) return;
    // Binds the record to the event first. If it still belongs to an older one, this changes
    // nothing and PlayedEvent stays null.
    TakeEvent(*event);
    progress_.wellComeLogged = true;
    progress_.Save();
    Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::Competition_event,
                                                         std::to_string(event->eventId));
}

void CompetitionManager::ClaimReward(int index, const CompetitionConfig::Reward* reward) {
    // Logging and the change of league read progress_, so both come before StartRecord. The league
    // also has to be settled before UpdateParseResult, where the next event may be taken with it.
    if (reward) CompetitionOutcome::LogReward(progress_, index);
    FacebookAvatars::DeleteAllAvatars();
    if (settings_) CompetitionOutcome::ChangeLeague(*settings_, progress_.league, index);
    StartRecord();
    UpdateParseResult();
}

void CompetitionManager::CheatAddCollected(int count) {
    progress_.collected += count;
    progress_.Save();
    // Drops what the current level has counted so far.
    level_.Take();
    UpdateLocalLeaders();
    UpdateParseResult();
}
