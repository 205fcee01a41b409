/*
 * Runs the live events from configuration to end. ReadConfig or InitFromCache hands models to
 * InitConfig, which disposes of the running events and lets RestoreEvents build them again from
 * the stored records. From then on Update, which does nothing before Init, ends what is over and
 * starts what is open in each frame. Begin ties a running event to this class, so that its changes
 * reach kRecords, the store that nearly all steps here share. Handlers may change the list of
 * running events during a loop, so the loops go over a copy or by index.
 */
#include "events/GameEventsManager.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "backend/store/StoredData.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "data/AppConfig.h"
#include "data/LocalSaveData.h"
#include "data/config/CashedParseEventConfig.h"
#include "data/config/ParseConfigData.h"
#include "events/APIExtensions.h"
#include "events/EventDatesHelper.h"
#include "events/GameEventsConfigData.h"
#include "events/GameEventsPanelDialog.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "events/story/StorySaleGameEvent.h"
#include "events/story/StorySalePacks.h"
#include "notifications/NotificationCenter.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Location.h"
#include "screens/road/LevelModeController.h"
#include "shop/store/StoreController.h"
#include "views/UIManager.h"

APP_PART(GameEventsManager);

namespace {

struct CachedGameEvents {
    std::vector<std::shared_ptr<GameEventProgress>> progresses;  // one for each kind of event
    int unfinishedWins = 0;                                      // that are still to count

    static void Fields(auto& field, auto& data) {
        field("CachedGameEventProgresses", data.progresses);
        field("UnfinishedWins", data.unfinishedWins);
    }
};

// The handle is const, what it holds is not. Changes made through the arrow are stored when Save
// is called.
const StoredData<CachedGameEvents, StoredBy::Receipt> kRecords(GameDataType::GameEventsData);

// Takes null records out along the way, so those that follow in the list can be read without a
// test. It doesn't save.
void RemoveRecord(GameEventType type) {
    std::erase_if(kRecords->progresses,
                  [type](const auto& record) { return !record || record->gameEventType == type; });
}

// Keeps one record for each kind. The argument must not refer to an element of progresses, since
// RemoveRecord would destroy that pointer before it is added again; callers that walk the records
// walk a copy.
void SaveRecord(const std::shared_ptr<GameEventProgress>& record) {
    RemoveRecord(record->gameEventType);
    kRecords->progresses.push_back(record);
    kRecords.Save();
}

// Cuts the seconds off: 10:15:42 becomes 10:15:00.
Date WholeMinute(const Date& date) { return date - TimeSpan(date.Ticks() % TimeSpan::kTicksPerMinute); }

const DateInfo* OpenDate(const GameEventModel& model) {
    return model.enabled ? EventDatesHelper::FindActive(model.dates, model.repeatType) : nullptr;
}

// The player's time was over before this window opened.
bool IsOfEarlierWindow(const GameEventProgress& progress, const DateInfo& open, RepeatType repeat) {
    Date now = ServerTime::Now();
    // With a daily window from 10:00 to 12:00, a record that ended yesterday at 12:00 is of an
    // earlier one at 10:05 today. A session that ended today at 10:30 isn't, at 11:00: it lies
    // after 10:00, so the player gets no second session in the same window.
    return progress.timeEndInDateTime <= now &&
           progress.timeEndInDateTime <= EventDatesHelper::GetOpenWindow(open, repeat, now).begin;
}

bool IsOver(const IGameEvent& event) {
    // Asked first, so an event with a gift to collect outlives its dates.
    if (event.HasGift()) return false;
    const DateInfo* open = OpenDate(*event.model);
    return !open || IsOfEarlierWindow(*event.progress, *open, event.model->repeatType);
}

// What an event's own kind of record begins with. Answers how long the player has; none: as long as it is open.
std::optional<TimeSpan> BeginRecord(const GameEventModel& model, const DateInfo& date, GameEventProgress& record) {
    if (const auto* levelUp = dynamic_cast<const LevelUpGameEventModel*>(&model))
        return TimeSpan::FromMinutes(levelUp->sessionDuration);
    if (const auto* sculpture = dynamic_cast<const IceSculptureGameEventModel*>(&model)) {
        // This cast and the one for the sale rely on GameEventProgress::Create having made the
        // record for the model's own kind.
        static_cast<IceSculptureGameEventProgress&>(record).dateStarted = date;
        return TimeSpan::FromMinutes(sculpture->sessionDuration);
    }
    // Whatever isn't one of the two kinds above is taken for a story sale. A new kind needs its
    // own branch before this line, or the casts are wrong.
    auto& sale = static_cast<StorySaleGameEventProgress&>(record);
    sale.isPaid = VellCloudHelper::Cloud().wasAnyPurchase;
    sale.iteration = static_cast<const StorySaleGameEventModel&>(model).iteration;
    return {};
}

template <class Event>
std::shared_ptr<IGameEvent> Make(const std::shared_ptr<GameEventModel>& model,
                                 const std::shared_ptr<GameEventProgress>& progress) {
    auto ownModel = std::dynamic_pointer_cast<typename Event::ModelType>(model);
    auto ownProgress = std::dynamic_pointer_cast<typename Event::ProgressType>(progress);
    // A model or record of another class gives no event, so callers have to test the result.
    return ownModel && ownProgress ? std::make_shared<Event>(ownModel, ownProgress) : nullptr;
}

std::shared_ptr<IGameEvent> MakeEvent(const std::shared_ptr<GameEventModel>& model,
                                      const std::shared_ptr<GameEventProgress>& progress) {
    switch (model->gameEventType) {
        case GameEventType::LevelUp:
            return Make<LevelUpGameEvent>(model, progress);
        case GameEventType::StorySale:
            return Make<StorySaleGameEvent>(model, progress);
        case GameEventType::IceSculpture:
            return Make<IceSculptureGameEvent>(model, progress);
        default:
            return nullptr;
    }
}

// What was won in this edition is still to be given, or to be counted.
bool IsOwed(const std::shared_ptr<GameEventModel>& model) {
    auto record = std::ranges::find_if(kRecords->progresses, [&](const auto& one) {
        return one && model && one->gameEventId == model->id && one->hasStarted && !one->hasEnded;
    });
    // The event is made just to be asked for its gift; it is neither begun nor added to the
    // running ones. A null model finds no record above and so owes nothing.
    auto event = record == kRecords->progresses.end() ? nullptr : MakeEvent(model, *record);
    return event && (event->HasGift() || kRecords->unfinishedWins > 0);
}

using Cache = CashedParseEventConfig<GameEventsConfigData>;

}  // namespace

const std::vector<GameEventType> GameEventsManager::AvailableEventTypes{
    GameEventType::LevelUp, GameEventType::StorySale, GameEventType::IceSculpture};

void GameEventsManager::Init() {
    // A second call would subscribe everything twice and count each win double. Dispose sets the
    // flag back.
    if (std::exchange(initialized_, true)) return;
    auto beginAnew = [this] { BeginAnew(); };
    subscriptions_ += VellCloudHelper::Cloud().EventOtherPlayerApply.Add(this, beginAnew);
    subscriptions_ += App::Controllers().clearProgress->OnClearedProgressData.Add(this, beginAnew);
    subscriptions_ +=
        NotificationCenter::Instance().OnScheduleGameEvents.Add(this, [this] { ScheduleNotifications(); });
    subscriptions_ += UIManager::DialogManager().DialogChanged.Add(
        this, [this](const std::string& name) { ShowEventsPanelDialog(name); });
    subscriptions_ += LevelEndedEvent.Add(this, [this](const CompleteLevelData& result) {
        if (result.win) CountWin();
    });
    subscriptions_ += App::Controllers().store->PurchaseSucceedEvent.Add(
        this, [this](const std::string& productId) { OnPurchased(productId); });
}

// An event whose entry is missing or can't be read keeps the one that it had. The next edition doesn't replace one that
// owes the player something.
void GameEventsManager::ReadConfig() {
    if (std::exchange(hasConfig_, true)) return;
    auto last = Cache::LoadLocalCachedData().value_or(GameEventsConfigData());
    GameEventsConfigData config;
    // Owed editions go in first, while unfinishedWins still tells of them; InitConfig uses that
    // number up. If edition 7 is owed and the server sends 8, both are kept, and 8 can't start
    // while 7 runs. If it sends 7 again, AddEvent puts the new version in place of the old.
    for (const auto& event : last.events)
        if (IsOwed(event)) config.AddEvent(event);
    for (GameEventType type : AvailableEventTypes) {
        const Json* entry = ParseConfigData::Entry("Event" + std::string(EnumName(type)) + "Config");
        auto event = entry ? GameEventsConfigData::ParseGameEvent(*entry) : nullptr;
        if (!event) event = last.Find(type);
        if (event) config.AddEvent(event);
    }
    InitConfig(config);
    // Stores the merged list, so that editions taken over from the last one are there in the next
    // run, too.
    Cache::SaveLocally(config);
}

// Leaves hasConfig_ alone, so a configuration that arrives later is still read. Without a stored
// one nothing changes.
void GameEventsManager::InitFromCache() {
    if (auto last = Cache::LoadLocalCachedData()) InitConfig(*last);
}

void GameEventsManager::InitConfig(const GameEventsConfigData& config) {
    models_ = config.events;
    // The rest of the class reads models_ without testing for null.
    std::erase(models_, nullptr);
    // RestoreEvents reads the records without a test, so null ones go here, together with those of
    // kinds that have no model any more.
    std::erase_if(kRecords->progresses, [this](const auto& record) {
        return !record ||
               std::ranges::find(models_, record->gameEventType, &GameEventModel::gameEventType) == models_.end();
    });
    // The records stay, which is how the progress gets over to the events made anew. The copy is
    // needed because DisposedEvent leads to Remove, which erases from activeEvents_.
    for (const auto& event : std::vector(activeEvents_)) event->Dispose();
    activeEvents_.clear();
    // Comes before the notifications, which depend on which events are running.
    RestoreEvents();
    ScheduleNotifications();
}

// A record may be left from an earlier time at which the event was open.
void GameEventsManager::RestoreEvents() {
    for (const auto& record : std::vector(kRecords->progresses)) {
        if (!record->hasStarted || record->hasEnded) continue;
        // Goes by the edition, not the kind. A record of an edition without a model is passed over
        // and stays until StartEvent replaces it with a new one of its kind.
        auto model = std::ranges::find(models_, record->gameEventId, &GameEventModel::id);
        if (model == models_.end()) continue;
        auto event = MakeEvent(*model, record);
        if (!event) continue;
        // An event that is over is closed here only if no wins wait. Otherwise it begins once
        // more, so that the wins below can still bring its gift; without one, the next check ends
        // it.
        if (IsOver(*event) && kRecords->unfinishedWins == 0) {
            record->hasStarted = false;
            record->hasEnded = true;
            SaveRecord(record);
        } else if (App::SaveData().maxDoneLevel.Value() >= (*model)->eventLevelBegin) {
            Begin(event);
        }
    }
    // Counted once all events have begun, so each gets every win: 2 left over call CountWin twice
    // on each. The number is set to zero first and is used up even when no event runs.
    for (int wins = std::exchange(kRecords->unfinishedWins, 0); wins > 0; --wins) CountWin();
    kRecords.Save();
}

void GameEventsManager::CountWin() const {
    for (const auto& event : std::vector(activeEvents_)) event->CountWin();
}

// Only stores the win. It reaches the events in the next RestoreEvents, and until then it makes
// IsOwed keep a started edition.
void GameEventsManager::CountUnfinishedWin() {
    ++kRecords->unfinishedWins;
    kRecords.Save();
}

// Also of what was paid in an earlier run. The shop may hand that over before the sale itself goes on.
void GameEventsManager::OnPurchased(const std::string& productId) {
    // Goes through the records and not the running events, since a sale may have a record before
    // it runs again. The part is saved before listeners hear of it.
    for (const auto& record : std::vector(kRecords->progresses)) {
        auto* sale = dynamic_cast<StorySaleGameEventProgress*>(record.get());
        auto part = sale ? StorySalePacks::FindPart(*sale, productId) : std::nullopt;
        if (!part) continue;
        sale->PartBought(*part);
        SaveRecord(record);
        GameEventUpdatedEvent(record->gameEventType);
    }
}

void GameEventsManager::Update() {
    if (!initialized_) return;
    CheckStatusOfEvents();
    // The size is read anew each time, as an event may leave the list in its Update. The one that
    // moves into its place then waits for the next frame.
    for (size_t i = 0; i < activeEvents_.size(); ++i) {
        auto event = activeEvents_[i];  // it may end itself
        event->Update();
    }
}

void GameEventsManager::CheckStatusOfEvents() {
    // All endings come before the first start, so that an event that is over frees its kind for a
    // new edition, or for its own next window, in the same frame.
    for (size_t i = 0; i < models_.size(); ++i)
        if (auto running = FindRunning(models_[i]->id); running && IsOver(*running)) EndEvent(running);
    for (size_t i = 0; i < models_.size(); ++i) {
        // Holds the model for the whole start, even if a listener brings in other models
        // meanwhile.
        auto model = models_[i];
        const DateInfo* open = OpenDate(*model);
        if (open && CanStart(*model)) StartEvent(model, *open);
    }
}

// One of each kind, which has one record. Who can't win enough levels any more isn't asked to, nor for an empty gift.
bool GameEventsManager::CanStart(const GameEventModel& model) const {
    int maxDoneLevel = App::SaveData().maxDoneLevel.Value();
    bool isKindRunning = std::ranges::any_of(
        activeEvents_, [&model](const auto& running) { return running->model->gameEventType == model.gameEventType; });
    if (isKindRunning || maxDoneLevel < model.eventLevelBegin) return false;
    const auto* levelUp = dynamic_cast<const LevelUpGameEventModel*>(&model);
    // With 100 levels and 5 to win, a player who has done 94 can still start, as 94 + 5 + 1 = 100;
    // with 95 done it is too late.
    return !levelUp || (!levelUp->items.empty() && maxDoneLevel + levelUp->levelsToWin + 1 <= AppConfig::LevelCount);
}

void GameEventsManager::StartEvent(const std::shared_ptr<GameEventModel>& model, const DateInfo& date) {
    // Has to be made for the kind before BeginRecord, which casts it to that kind's class.
    auto record = GameEventProgress::Create({{"GameEventType", static_cast<int>(model->gameEventType)}});
    Date now = WholeMinute(ServerTime::Now());
    record->gameEventId = model->id;
    record->gameEventType = model->gameEventType;
    record->timeBegin = APIExtensions::ToGameEventDurationTime(now);
    record->timeBeginInDateTime = now;
    // Takes the exact time, not the one cut to the minute, which could lie just before the window
    // opens.
    record->timeEndInDateTime = EventDatesHelper::GetOpenWindow(date, model->repeatType, ServerTime::Now()).end;
    // The earlier end counts: an hour's session begun at 11:30 in a window that closes at 12:00
    // ends at 12:00. Without a session the window's end stays.
    if (auto session = BeginRecord(*model, date, *record))
        record->timeEndInDateTime = std::min(record->timeEndInDateTime, now + *session);
    record->hasStarted = true;
    SaveRecord(record);
    if (auto event = MakeEvent(model, record)) Begin(event);
}

void GameEventsManager::Begin(const std::shared_ptr<IGameEvent>& event) {
    // The handlers belong to the event itself. A shared pointer in them would keep it alive for
    // good, so they hold a plain one.
    IGameEvent* running = event.get();
    event->ProgressOfGameEventHasUpdatedEvent.Add(this, [this, running] {
        SaveRecord(running->progress);
        GameEventUpdatedEvent(running->model->gameEventType);
    });
    event->EndedEvent.Add(this, [running] { RemoveRecord(running->progress->gameEventType); });
    event->DisposedEvent.Add(this, [this, running] { Remove(*running); });
    // In the list before Init and the start signal, so that listeners find it among the active
    // ones, and Remove finds it if it is disposed of at once.
    activeEvents_.push_back(event);
    event->Init();
    GameEventStartedEvent(event->model->gameEventType);
}

void GameEventsManager::Remove(const IGameEvent& event) {
    std::erase_if(activeEvents_, [&](const auto& other) { return other.get() == &event; });
}

// The caller has to hold a pointer of its own: Dispose takes the event off the list, and its model
// is still read after that. Listeners are told last, when the list no longer has it.
void GameEventsManager::EndEvent(const std::shared_ptr<IGameEvent>& event) {
    event->EndEvent();
    event->Dispose();
    GameEventEndedEvent(event->model->gameEventType);
}

std::shared_ptr<IGameEvent> GameEventsManager::FindRunning(int modelId) const {
    auto found = std::ranges::find(activeEvents_, modelId, [](const auto& event) { return event->model->id; });
    return found == activeEvents_.end() ? nullptr : *found;
}

// Unlike EndEvent above, this neither disposes of the events nor raises GameEventEndedEvent
// itself.
void GameEventsManager::EndAllEvents() {
    for (size_t i = 0; i < activeEvents_.size(); ++i) {
        auto event = activeEvents_[i];
        event->EndEvent();
    }
}

// What still runs starts again in the next frame, from the beginning.
void GameEventsManager::BeginAnew() {
    // Ended before the records are emptied, as ending still works on them. The models stay, which
    // lets Update start the events again.
    for (const auto& event : std::vector(activeEvents_)) EndEvent(event);
    *kRecords = {};
    kRecords.Save();
}

void GameEventsManager::ScheduleNotifications() const {
    NotificationCenter& center = NotificationCenter::Instance();
    if (models_.empty()) return center.CancelAllGameEventsNotifications();
    for (const auto& model : models_) {
        auto window = EventDatesHelper::GetStartEndEvent(model->dates, model->repeatType);
        // For a player who is in the event already or could start it when the window opens.
        bool isForPlayer = model->enabled && (FindRunning(model->id) || CanStart(*model));
        if (isForPlayer && window) {
            Date now = ServerTime::Now();
            // Both are spans from now. The first is below zero when the window has opened already.
            center.ScheduleGameEventNotifications(model->gameEventType, window->begin - now, window->end - now);
        } else {
            center.CancelGameEventNotifications(model->gameEventType);
        }
    }
}

void GameEventsManager::ShowEventsPanelDialog(const std::string& parentDialog) const {
    if (parentDialog != "PreLevelDialog" && parentDialog != "CompleteLevelDialog") return;
    if (App::Controllers().levelModeController->World() != WorldType::main) return;
    if (App::Location() && App::Location()->model->locationData->isEditor) return;
    if (!GameEventsPanelDialog::HasEvents()) return;
    // Has to be taken before the panel opens, which would then be the top dialog itself.
    BaseDialog* parent = UIManager::DialogManager().TopDialog();
    if (auto* panel = UIManager::OpenDialog<GameEventsPanelDialog>()) panel->Initialize(parent);
}

// Ends no event: the records stay as they are, and the next run restores from them. The handlers
// go first, so nothing reaches the events while they are disposed of.
void GameEventsManager::Dispose() {
    if (!std::exchange(initialized_, false)) return;
    subscriptions_.End();
    for (const auto& event : std::vector(activeEvents_)) event->Dispose();
}
