/*
 * Shows the progress of the running events in a panel beside another dialog, contextData, and
 * hands out what was won. Result() tells its two uses apart: it is set after a level and null
 * before one. OnInitialize fills a button for each running event and UpdateLayout puts them in
 * order; whether a button's object is active is the one sign that it is shown. An event that ends
 * or expires goes through Drop, which closes the panel with the last button, and OnDestroy may
 * then open a new one. After a win, a click on the blocker leads through ClickBlocker to HandOut.
 */
#include "events/GameEventsPanelDialog.h"

#include <algorithm>

#include "app/App.h"
#include "app/widgets/UprightPlaces.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "events/GameEventsManager.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/sculpture/IceSculptureDialogs.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "screens/complete/CompleteLevelDialog.h"
#include "social/leaderboards/LeaderBoardGameObject.h"
#include "views/UIManager.h"
#include "views/animated/CanvasExtension.h"

COMPONENT(GameEventsPanelDialog, BaseDialog)
    .Needs("buttonBlocker", &GameEventsPanelDialog::buttonBlocker)
    .Needs("tiles", &GameEventsPanelDialog::tiles)
    .Needs("events", &GameEventsPanelDialog::events);

namespace {

constexpr size_t kMostEvents = 2;

// To be asked for each time: a configuration that comes meanwhile makes the events anew.
template <class Event>
Event* Running() {
    // An event that is there but not active counts as none. The pointer is for use at once, not to
    // be kept.
    auto* event = App::GameEventsManager()->GetEvent<Event>();
    return event && event->IsActive() ? event : nullptr;
}

using Way = IceSculptureGameEventModel::Progress;
// Show picks one of these by the type of the model. A sculpture has several gifts, so its way is
// the one to the current gift; a level up has one gift, so 3 wins of 5 are simply 3 and 5.
Way WayToGift(const IceSculptureGameEventModel& model, int wins) { return model.GetCurrentGifValueAndMax(wins); }
Way WayToGift(const LevelUpGameEventModel& model, int wins) { return {wins, model.levelsToWin}; }

Date EndOf(const IceSculptureGameEvent& event) { return event.GetEventEnd(); }
Date EndOf(const LevelUpGameEvent& event) { return event.Progress().timeEndInDateTime; }

void OpenInfo(LevelUpGameEvent& event) { event.OpenGameEventInfoDialog(); }
void OpenInfo(IceSculptureGameEvent& event) {
    IceSculptureEventDialog* info = event.ShowIceSculptureDialog();
    info->playButtonOnClickAction = nullptr;
    info->SetPlayButtonLocalizationKey("BTN_OK");
}

}  // namespace

bool GameEventsPanelDialog::HasEvents() { return Running<IceSculptureGameEvent>() || Running<LevelUpGameEvent>(); }

void GameEventsPanelDialog::OnWake() {
    GameEventsManager& manager = *App::GameEventsManager();
    subscriptions_ += buttonBlocker->OnClick.Add(this, [this] { ClickBlocker(); });
    subscriptions_ += manager.GameEventEndedEvent.Add(this, [this](GameEventType type) { Drop(type); });
    subscriptions_ += manager.GameEventExpiredEvent.Add(this, [this](GameEventType type) { Drop(type); });
    buttonBlocker->Object().SetActive(false);
    // UpdateLayout and Drop take an active button for one with an event, so all have to start
    // hidden.
    for (const auto& button : events) button->Object().SetActive(false);
}

void GameEventsPanelDialog::OnInitialize() {
    // The panel doesn't outlive the dialog beside it: closing that one is enough to close both.
    subscriptions_ += contextData->OnHideBeginEvent.Add(this, [this](BaseView&) { Close(); });
    buttonBlocker->Object().SetActive(Result() != nullptr);
    if (Result()) LeaveFriendsTouchable();
    Show<IceSculptureGameEvent>();
    Show<LevelUpGameEvent>();
    UpdateLayout();
}

// At the panel's own order, what lies inside another canvas is in front.
void GameEventsPanelDialog::LeaveFriendsTouchable() const {
    ::Canvas& friends = *Result()->leaderBoard->Get<::Canvas>();
    CanvasExtension::UpdateOrder(friends, Canvas()->Layer(), Canvas()->Order());
}

CompleteLevelDialog* GameEventsPanelDialog::Result() const {
    return dynamic_cast<CompleteLevelDialog*>(contextData.Get());
}

// Null when no button has this type or when it is no progress button, so callers test it or know
// that the event was shown.
GameEventProgressButton* GameEventsPanelDialog::Find(GameEventType type) const {
    auto found = std::ranges::find(events, type, [](const auto& button) { return button->eventType; });
    return found == events.end() ? nullptr : dynamic_cast<GameEventProgressButton*>(found->Get());
}

// After a win the level counts already: the player sees how it is added.
template <class Event>
void GameEventsPanelDialog::Show() {
    const Event* event = Running<Event>();
    GameEventProgressButton* button = event ? Find(event->model->gameEventType) : nullptr;
    if (!button) return;
    int counted = event->Progress().winsCount;
    // With 3 wins counted, the panel after a level begins at 2 and moves on to 2 + 3 - 2 = 3.
    // Before a level it stands at 3 and doesn't move. With none counted it stays at 0 rather than
    // going below.
    int wins = std::max(counted - (Result() ? 1 : 0), 0);
    auto [value, max] = WayToGift(event->Model(), wins);
    GameEventProgressButton::State state{.value = value, .max = max, .wins = wins, .end = EndOf(*event)};
    if (Result()) state.animateTo = value + counted - wins;
    // Gifts are marked only after a level, where the blocker can hand them out.
    state.hasGift = Result() && event->HasGift();
    // UpdateLayout sorts by this, so it has to be set before that runs.
    button->start = event->Progress().timeBeginInDateTime;
    button->Show(state);
    subscriptions_ += button->button->OnClick.Add(this, [] {
        if (Event* running = Running<Event>()) OpenInfo(*running);
    });
}

void GameEventsPanelDialog::UpdateLayout() {
    std::vector<GameEventButtonBase*> shown;
    for (const auto& button : events)
        if (button->Object().ActiveSelf()) shown.push_back(button.Get());
    // The event that began first stands first. Starts are cut to the whole minute, so equal ones
    // are common; a stable sort leaves those in the order of the events field.
    std::ranges::stable_sort(shown, {}, &GameEventButtonBase::start);
    for (size_t i = 0; i < shown.size(); ++i) {
        shown[i]->Object().SetActive(i < kMostEvents);
        shown[i]->Object().SetSiblingIndex(static_cast<int>(i));
    }
}

void GameEventsPanelDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    for (const auto& button : events)
        if (button->Object().ActiveSelf()) button->OnShowEnd();
}

// What covers this panel covers the dialog beside it, too. On tablets the lark stands in its place to explain that.
void GameEventsPanelDialog::OnViewActive(bool active) {
    constexpr float kFade = 0.15f;
    if (contextData) contextData->SetActive(active);
    // Fading in happens on all devices, fading out just on tablets; elsewhere the covered tiles
    // stay visible.
    if (active || UprightPlaces::IsTablet()) Tween::Fade(*tiles, active ? 1.f : 0.f, kFade).InRealTime();
}

void GameEventsPanelDialog::Drop(GameEventType type) {
    if (GameEventProgressButton* button = Find(type)) button->Object().SetActive(false);
    UpdateLayout();
    // Set before Close, because OnDestroy reads it to tell this case from a panel that closes with
    // its dialog.
    isOutdated_ = std::ranges::none_of(events, [](const auto& button) { return button->Object().ActiveSelf(); });
    if (isOutdated_) Close();
}

// What has begun meanwhile shows itself in a new one.
void GameEventsPanelDialog::OnDestroy() {
    const BaseDialog* top = UIManager::DialogManager().TopDialog();
    // ShowEventsPanelDialog checks the dialog's name and whether events run, so nothing opens
    // beside any other dialog or without an event.
    if (isOutdated_ && top && !top->IsClosing()) App::GameEventsManager()->ShowEventsPanelDialog(TypeName(*top));
    DataContextDialog::OnDestroy();
}

void GameEventsPanelDialog::ClickBlocker() {
    CompleteLevelDialog* result = Result();
    if (result && !result->closeButton->Object().ActiveSelf()) return;  // the player hasn't seen it yet
    auto* sculpture = Running<IceSculptureGameEvent>();
    auto* levelUp = Running<LevelUpGameEvent>();
    bool hasGift = (sculpture && sculpture->HasGift()) || (levelUp && levelUp->HasGift());
    // Without a gift the click closes the dialog beside, and the panel follows through
    // OnHideBeginEvent.
    if (!result || !hasGift) return contextData->Close();
    // Only faded, not closed: it has to last until the last gift dialog closes it.
    result->FadeOut();
    // Off before the gifts are given, so that a second click can't hand them out again.
    buttonBlocker->Object().SetActive(false);
    // Before Close, as the gifts are shown from the reward pictures on this panel's buttons.
    HandOut(sculpture, levelUp);
    Close();
}

// Both are granted now. The second is shown when the player has seen the first, and behind the last lies the map.
void GameEventsPanelDialog::HandOut(IceSculptureGameEvent* sculpture, LevelUpGameEvent* levelUp) {
    // Tested when it is called, since the dialog may be gone by then.
    auto toMap = [result = Ref(Result())] {
        if (result) result->Close();
    };
    LevelUpGiftDialog* first =
        sculpture ? sculpture->TryToAddGift(Find(GameEventType::IceSculpture)->reward.Get()) : nullptr;
    if (!levelUp || !levelUp->HasGift()) {
        // Used without a test: with no level up gift, the caller's check means that the sculpture
        // has one.
        first->OnBackButtonClick = toMap;
        return;
    }
    levelUp->TakeGift();
    if (!first) {
        levelUp->ShowGift(Find(GameEventType::LevelUp)->reward.Get())->OnBackButtonClick = toMap;
        return;
    }
    // Runs when the player leaves the first gift, long after this method. The level up event is
    // therefore looked up again, and if it is gone the way leads straight to the map. The panel
    // with its buttons is closed by then, so the second gift gets no picture to start from.
    first->OnBackButtonClick = [first = Ref(first), toMap] {
        const auto* running = App::GameEventsManager()->GetEvent<LevelUpGameEvent>();
        if (!running) return toMap();
        running->ShowGift(nullptr)->OnBackButtonClick = toMap;
        first->Close();
    };
}
