#include "views/DialogsQueue.h"

#include <algorithm>
#include <limits>

#include "app/AppPart.h"

APP_PART(MainMenuDialogsQueue);
APP_PART(HomeScreenDialogsQueue);

namespace {

constexpr const char* kMapScreen = "MainMenuScreen";
constexpr const char* kHomeScreen = "HomeScreen";
constexpr const char* kAskedFor = "PreLevelDialog";
constexpr int kMostOnMap = 3;  // for each time that the player comes there; see WeightOf
constexpr int kGroupSize = 10000;
constexpr int kSystem = 0;
constexpr int kEvents = 1;
constexpr int kOffers = 2;

struct DialogGroupPriority {
    std::string_view type;
    int group;  // 0 what the system says, 1 events, 2 offers, 3 lives and the like, 4 the rest
    int priority;
    bool isOwed = false;  // to the player, who gets it also when there is room for nothing else, as group 0
};

constexpr DialogGroupPriority kPriorities[] = {
    {"NativeInfoDialog", 0, 0},
    {"NotEnoughDiskSpaceDialog", 0, 1},
    {"LoadProgressDialog", 0, 2},
    {"NativeDialogPPU", 0, 3},
    {"UpdateGameDialog", 0, 4},
    {"DailyBonusDialog", 1, 300, true},
    {"BatchDialog", 1, 310, true},  // unlimited lives for an update
    {"KitchenRewardDialog", 1, 320, true},
    {"LevelUpGiftDialog", 1, 320, true},
    {"IceSculptureGiftDialog", 1, 320, true},
    {"DecorationEventChestGiftDialog", 1, 320, true},
    {"RemoveADSDialog", 1, 400},
    {"CompetitionWellcomeDialog", 1, 500, true},  // levels count from it on
    {"CompetitionLeagueInfoDialog", 1, 500},
    {"CompetitionDialog", 1, 500, true},
    {"DecorationEventFinishDialog", 1, 600},
    {"KitchenEndDialog", 1, 700},
    {"XmasLightsWelcomeEventDialog", 1, 720},  // it helps in the next level
    {"LevelUpGameEventDialog", 1, 800},
    {"IceSculptureEventDialog", 1, 900},
    {"IceSculptureEventCompleteDialog", 1, 900},
    // What follows can wait: no level counts from it on. Both welcomes come at each start.
    {"XmasLightsEventDialog", 1, 940},
    {"DecorationEventWelcomeDialog", 1, 950},
    {"KitchenWelcomeDialog", 1, 960},
    {"WinStreakDialog", 1, 1000},
    {"StorySaleGameEventDialog", 2, 100},
    {"AwesomeDealDialog", 2, 100},
    {"StarterPackDialog", 2, 200},
    {"SpecialOffersPaidDialog", 2, 200},
    {"GoldenPotEventDialog", 2, 300},
    {"MoreLivesDialog", 3, 100},
    {"MoreLivesBaseDialog", 3, 100},
    {"RateUsDialog", 3, 300},
    {"AllLevelsDoneDialog", 3, 400},
    {"BaseDialog", 4, 100},
};

const DialogGroupPriority* Find(std::string_view dialog) {
    auto found = std::ranges::find(kPriorities, dialog, &DialogGroupPriority::type);
    return found == std::end(kPriorities) ? nullptr : found;
}

// An event or an offer counts for two: with that, a second dialog is enough. What is left comes after the next level.
int WeightOf(std::string_view dialog) {
    int group = DialogsQueueBaseController::GetDialogGroupPriority(dialog);
    return group == kEvents || group == kOffers ? 2 : 1;
}

bool ComesAlways(std::string_view dialog) {
    const DialogGroupPriority* found = Find(dialog);
    return found ? found->isOwed || found->group == kSystem : dialog == kAskedFor;
}

}  // namespace

DialogsQueueBaseController::DialogsQueueBaseController() {
    UIManager::ScreenManager().ScreenChanged.Add(this, [this](const std::string&) { openedDialogsOnScreen_ = 0; });
}

int DialogsQueueBaseController::GetPriority(std::string_view dialog) {
    const DialogGroupPriority* found = Find(dialog);
    return found ? found->group * kGroupSize + found->priority : std::numeric_limits<int>::max();
}

int DialogsQueueBaseController::GetDialogGroupPriority(std::string_view dialog) {
    const DialogGroupPriority* found = Find(dialog);
    return found ? found->group : std::numeric_limits<int>::max();
}

void DialogsQueueBaseController::Add(Entry entry) {
    queue_.push_back(std::move(entry));
    if (IsOnItsScreen() && !isHeldBack) ShowDialogs();
}

void DialogsQueueBaseController::AddDue(std::function<BaseDialog*()> factory) {
    queue_.push_back({BaseManager::NameOf<BaseDialog>(), std::move(factory), true});
}

void DialogsQueueBaseController::Remove(const std::string& dialog) {
    std::erase_if(queue_, [&](const Entry& entry) { return entry.dialog == dialog; });
}

void DialogsQueueBaseController::ShowDialogs() {
    if (isRunning_ || UIManager::IsChangingScreen()) return;
    isRunning_ = true;
    std::erase_if(queue_, [](const Entry& entry) { return entry.isDue; });
    OnStart();
    closed_ += UIManager::DialogManager().DialogClosed.Add(this, [this](const std::string&) { OnDialogClosed(); });
    ShowNextDialog();
}

void DialogsQueueBaseController::BreakQueue() {
    isRunning_ = false;
    closed_.End();
}

bool DialogsQueueBaseController::MaxDialogsOnScreenShown() const {
    return UIManager::ScreenManager().CurrentScreenName() == kMapScreen && openedDialogsOnScreen_ >= kMostOnMap;
}

std::vector<DialogsQueueBaseController::Entry>::iterator DialogsQueueBaseController::FindNext() {
    std::ranges::stable_sort(queue_, {}, [](const Entry& entry) { return GetPriority(entry.dialog); });
    return MaxDialogsOnScreenShown() ? std::ranges::find_if(queue_, &ComesAlways, &Entry::dialog) : queue_.begin();
}

void DialogsQueueBaseController::ShowNextDialog() {
    for (auto next = FindNext(); next != queue_.end(); next = FindNext()) {
        if (UIManager::DialogManager().DialogsShown()) return;  // goes on when that is closed
        Entry entry = std::move(*next);
        queue_.erase(next);
        if (const BaseDialog* dialog = entry.open()) {
            if (entry.dialog != kAskedFor) openedDialogsOnScreen_ += WeightOf(entry.dialog);
            OnDialogOpened(*dialog);
            return;
        }
    }
    BreakQueue();
}

// A dialog that a change of screens closes must not bring the next one, which would land on the new screen.
void DialogsQueueBaseController::OnDialogClosed() {
    if (UIManager::IsChangingScreen() || !IsOnItsScreen()) return BreakQueue();
    if (UIManager::DialogManager().DialogsShown() || UIManager::DialogManager().additionalDialogShown) return;
    ShowNextDialog();
}

bool MainMenuDialogsQueue::IsOnItsScreen() const {
    return UIManager::ScreenManager().CurrentScreenName() == kMapScreen;
}

// One offer is enough: those that wait right behind it are dropped.
void MainMenuDialogsQueue::OnDialogOpened(const BaseDialog& dialog) {
    auto isOffer = [](std::string_view name) { return GetDialogGroupPriority(name) == kOffers; };
    if (isOffer(TypeName(dialog)))
        while (!queue_.empty() && isOffer(queue_.front().dialog)) queue_.erase(queue_.begin());
    if (queue_.empty()) BreakQueue();
}

bool HomeScreenDialogsQueue::IsOnItsScreen() const {
    return UIManager::ScreenManager().CurrentScreenName() == kHomeScreen;
}
