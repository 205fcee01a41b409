// The game as a whole: its texts, its services, its data and its clock.

#include <fmt/format.h>

#include <algorithm>
#include <memory>

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/PlayerData.h"
#include "board/config/LocConfig.h"
#include "consent/GDPRResolver.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/SmartDailyBonusConfig.h"
#include "debug/DebugUI.h"
#include "debug/ScoreLogger.h"
#include "debug/catalogue/Catalogue.h"
#include "debug/catalogue/ClearAllGameData.h"
#include "debug/catalogue/Column.h"
#include "debug/catalogue/LevelCheats.h"
#include "debug/statistics/DebugStatisticsPermanentView.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Error.h"
#include "engine/scene/Clock.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "rules/level/HintController.h"
#include "screens/episodes/EpisodesManager.h"
#include "screens/loader/RestartCurrentScreen.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "shop/bonus/DailyBonusDialog.h"
#include "shop/store/RemoveADSDialog.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/dialogs/RateUsController.h"

namespace {

using Page = DebugActionsState;

void AddLanguages(const Catalogue::Column& column) {
    column.AddLive([] { return fmt::format("LangChange: {}", EnumName(Language::Type())); },
                   [] {
                       // Steps to the next enum number. Past the last language EnumName gives an
                       // empty text, and the choice goes back to Eng. This needs languages
                       // numbered without gaps: a missing number would end the round early.
                       auto next = static_cast<LanguagesList>(static_cast<int>(Language::Type()) + 1);
                       Language::SetTranslations(EnumName(next).empty() ? LanguagesList::Eng : next);
                   });
}

// The player may choose a game without any progress, but stays who he is.
void ShowSyncProgress() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    // The empty progress carries the player's own id, and both are in place before the dialogs
    // queue is asked to show anything.
    cloud.cachedServerProgress = std::make_shared<PlayerData>();
    cloud.cachedServerProgress->objectId = cloud.playerId;
    App::Controllers().homeScreenDialogsQueue->ShowDialogs();
}

// The policy, changed since the player accepted it.
void ShowPPUpdated() {
    // The stored accept date is one day older than the policy date given to the check, which makes
    // the policy the newer of the two. The check has to come after the date is stored. The
    // player's real accept date is overwritten.
    App::SaveData().ppAcceptDate.SetValue("20000101");
    App::Models().resolverGDPR->CheckForPPUpdated("20000102");
    App::Models().resolverGDPR->ShowPPUpdated();
}

// Zero stands for the last day of the iteration, other values for the day itself. The cloud's
// bonus index and the saved streak are really changed, not just shown in the dialog.
void ShowDailyBonus(int value) {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    LocalSaveInt& streak = App::SaveData().smartDailyBonusStreak;
    constexpr int kDays = SmartDailyBonusConfig::DAYS_IN_ITERATION;
    int day = value == 0 ? kDays : value;
    cloud.smartDailyBonusIndex = day;
    // Raises the streak to the day but does not lower it for an earlier one. With kDays at 5, a
    // streak of 3 stays 3 for day 1 and becomes 4 for day 4; a streak of 9 comes down to 5. The
    // inner min keeps the lower bound from passing the upper, which std::clamp demands.
    streak.SetValue(std::clamp(day, std::min(streak.Value(), kDays), kDays));
    UIManager::OpenDialog<DailyBonusDialog>()->Initialize({.day = day,
                                                           .iteration = cloud.smartDailyBonusIteration,
                                                           .streak = streak.Value(),
                                                           .lastCollectedDate = cloud.SmDaBoDate()});
    // Raised after the dialog has got its data, so the last day still shows the iteration it
    // closes, and the next press shows the new one.
    if (value == 0) ++cloud.smartDailyBonusIteration;
    DebugTools::UI()->Hide();
}

// Fixed format and invariant culture, so the text stays the same whatever language the game is set
// to.
std::string DateOf(const Date& date) { return *FormatDate(date, "dd.MM.yyyy HH:mm:ss", Culture::kInvariant); }

void AddTimeShift(const Catalogue::Column& column, const char* title, TimeSpan by) {
    column.Add(title, [by] {
        // A shift of zero would change nothing, so it is free to mean "clear". Other shifts add
        // up: one hour twice and then minus five minutes leave an offset of 1:55.
        ServerTime::Offset = by == TimeSpan() ? TimeSpan() : ServerTime::Offset + by;
        // Entered again after the offset is stored, so that the page can show the shifted time.
        DebugTools::ChangeState(Page::Server);
    });
}

void ThrowException() { throw Error("NotImplementedException: Test exception"); }

// Raises the test exception again and again.
class ExceptionLoop : public Component {
protected:
    // An error in one frame does not remove the component, so the next frame raises it again until
    // the object is destroyed.
    void OnFrame() override { ThrowException(); }
};

// The first press creates the object, the next one destroys it. The static Ref is not cleared by
// hand: a third press counts on it testing false once its object is gone.
void ToggleExceptionLoop() {
    static Ref<ExceptionLoop> loop;
    DebugTools::UI()->Hide();
    if (loop)
        loop->Object().Destroy();
    else
        loop = SceneObject::Create("ExceptionLoop").Add<ExceptionLoop>();
}

void AddTimeMode(const Catalogue::Column& column) {
    // Also makes the scale agree with the first entry of the switch, which is 1.
    LocConfig::timeScale = 1;  // the last run may have left it slow
    auto timeMode = column.AddSwitch<float>([](float value) { return fmt::format("Time Mode: {:.1f}x", value); },
                                            [](float value) { LocConfig::timeScale = value; },
                                            {1, 0.9f, 0.8f, 0.7f, 0.6f, 0.5f, 0.4f, 0.3f, 0.2f, 0.1f});
    // The key executes the same switch that the button belongs to, so both move through one shared
    // position in the list.
    DebugTools::AddKeyAction(Key::T, [timeMode] { timeMode->Execute(); });
}

}  // namespace

void Catalogue::AddGlobalPage() {
    const Column left(Page::Global, 1), right(Page::Global, 2);
    left.Add("Main menu", &LevelCheats::GoToMainMenu);
    left.Add("LoadTips", [] { App::Controllers().tips->Initialize(); });
    AddLanguages(left);
    left.Add("UpdateCloud", [] { VellCloudHelper::Cloud().StartSync(false); });
    left.Add("AdsConsent", [] { App::Models().resolverGDPR->ShowAdsConsentDialog(); });
    // Written out at once with Save(), while "Skip Tutorial" below just sets its value.
    left.AddToggle("GDPR_user", [](bool isInside) {
        App::SaveData().isUserInsideGDPRRegion.SetValue(isInside);
        App::SaveData().Save();
    });
    left.AddToggle("No Enhance Ad", [](bool isOn) { App::Controllers().ads->cheatEnhanceAdUnavailable = isOn; });
    left.Add("Skip Tutorial", [] { App::SaveData().tutorialSkiped.SetValue(true); });
    // Counts back from the stored date, so presses add up: three of them make the install three
    // days older.
    right.Add("-1 day to install", [] {
        LocalSaveDateTime& date = App::SaveData().installDate;
        date.SetValue(date.Value().AddDays(-1));
    });
    // The mark is set before the restart, so the screen that comes up already finds it.
    right.Add("Set lower version", [] {
        App::SaveData().MarkAsUpdated();
        RestartCurrentScreen();
    });
    right.Add("Remove ADS Dialog", [] {
        UIManager::OpenDialog<RemoveADSDialog>();
        DebugTools::UI()->Hide();
    });
    right.AddToggle("Compress level", &AppConfig::SetCompressLevels, true);
    // Without a running level the press does nothing.
    right.Add("SetHintOn", [] {
        if (App::Location()) HintController::SetHintEnabled(true);
    });
    // The title is one more than the value, so 0 reads "Show Daily: 1", and 0 is also what
    // ShowDailyBonus takes for the last day. The number in brackets is read from the cloud
    // whenever the title is made.
    right.AddSwitch<int>(
        [](int day) {
            return fmt::format("Show Daily: {} - ({})", day + 1, VellCloudHelper::Cloud().smartDailyBonusIteration);
        },
        &ShowDailyBonus, {0, 1, 2, 3, 4});
    right.Add("Show Rate Us", [] { App::Controllers().rateUsController->ShowRateUsDialog(); });
    right.Add("Show Sync Progress", &ShowSyncProgress);
    right.Add("Show PP Updated", &ShowPPUpdated);
}

// Fills column 1 of the Global page, the same one AddGlobalPage has begun.
void Catalogue::AddMoreGlobalActions() {
    const Column column(Page::Global, 1);
    column.AddSwitch<int>([](int episode) { return fmt::format("Change loc back {}", episode); },
                          [](int episode) { App::EpisodesManager()->SetCurrentEpisodeId(episode); },
                          {1, 2, 3, 4, 5, 6, 7, 8});
    column.Add("Reset loc back", [] { App::EpisodesManager()->UpdateCurrentEpisodeId(); });
    column.Add("Download all res", [] { App::EpisodesManager()->bundles->ForceDownloadAll(); });
    // Title and press both ask AppConfig, so the button stays right when the setting is changed
    // elsewhere.
    column.AddLive([] { return fmt::format("Tips enabled: {}", TextOf(AppConfig::TipsEnabled())); },
                   [] { AppConfig::SetTipsEnabled(!AppConfig::TipsEnabled()); });
    // The title leaves its own value aside and reads the saved group, so it tells the truth even
    // before the first press.
    column.AddSwitch<int>([](int) { return fmt::format("ABTest: {}", App::SaveData().abTest.Value()); },
                          [](int group) { App::SaveData().abTest.SetValue(group); }, {1, 2}, 1);
}

void Catalogue::AddServerPage() {
    const Column left(Page::Server, 1), right(Page::Server, 2);
    AddTimeShift(left, "+1 minute to server time", TimeSpan::FromMinutes(1));
    AddTimeShift(left, "+5 minutes to server time", TimeSpan::FromMinutes(5));
    AddTimeShift(left, "+1 hour to server time", TimeSpan::FromHours(1));
    AddTimeShift(left, "+1 day to server time", TimeSpan::FromDays(1));
    left.AddSeparator();
    AddTimeShift(left, "-1 minute to server time", TimeSpan::FromMinutes(-1));
    AddTimeShift(left, "-5 minutes to server time", TimeSpan::FromMinutes(-5));
    AddTimeShift(left, "-1 hour to server time", TimeSpan::FromHours(-1));
    AddTimeShift(left, "-1 day to server time", TimeSpan::FromDays(-1));
    // The empty braces make a zero TimeSpan, which AddTimeShift takes as the order to clear.
    AddTimeShift(left, "Clear server time offset", {});
    right.AddLive([] { return fmt::format("Use server time: {}", TextOf(ServerTime::UseServerTime())); },
                  [] { ServerTime::SetUseServerTime(!ServerTime::UseServerTime()); });
    // Without an action a press does no more than bring the time up to date.
    right.AddLive([] { return "Local time: " + DateOf(Clock::Now()); }, nullptr);
    right.AddLive([] { return "Server time: " + DateOf(ServerTime::Now()); }, nullptr);
}

void Catalogue::AddOtherPage() {
    const Column column(Page::Other, 1);
    column.Add("Clear data", &ClearAllGameData);
    column.AddToggle("FPS Visible", [](bool isVisible) {
        if (isVisible)
            UIManager::ShowPermanentView<DebugStatisticsPermanentView, InstantTransition>();
        else
            UIManager::HidePermanentView<DebugStatisticsPermanentView, InstantTransition>();
    });
    AddTimeMode(column);
    column.Add("Throw exception", [] {
        // Has to come before the throw, as nothing after it in this lambda would run.
        DebugTools::UI()->Hide();
        ThrowException();
    });
    column.Add("Throw exception loop", &ToggleExceptionLoop);
    column.Add("Show ScoreLog", [] { ScoreLogger::SetVisibility(true); });
    column.Add("Hide ScoreLog", [] { ScoreLogger::SetVisibility(false); });
}
