/*
 * Builds the number under which a level is counted in the statistics, from the world, the running
 * events and the difficulty. Init subscribes to level starts, screen changes and cleared progress,
 * and their handlers keep the world and the difficulty up to date. LevelMode reads both, while it
 * asks the event managers anew at each call.
 */
#include "screens/road/LevelModeController.h"

#include <algorithm>
#include <charconv>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "board/config/LocationData.h"
#include "events/GameEventsManager.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "screens/road/LocationsController.h"
#include "screens/road/WorldScreen.h"
#include "social/competition/CompetitionManager.h"
#include "views/UIManager.h"

APP_PART(LevelModeController);

namespace {

constexpr int kDecorationMode = 6;
constexpr int kKitchenMode = 9;
constexpr const char* kLevelUpMode = "5";
constexpr const char* kIceSculptureMode = "3";
constexpr const char* kCompetitionMode = "8";

}  // namespace

void LevelModeController::Init() {
    Controllers().locations->OnLocationPlayStarted.Add(
        this, [this](const LocationData& data) { OnLocationPlayStarted(data); });
    UIManager::ScreenManager().ScreenChanged.Add(this, [this](const std::string&) { OnScreenChanged(); });
    Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { Reset(); });
}

void LevelModeController::Reset() {
    // Events switched on by code stay as they are: they don't depend on the player's progress.
    lastPlayedLevelDifficulty_ = 0;
    activeWorld_ = WorldType::main;
}

void LevelModeController::OnScreenChanged() {
    // Other screens, such as a level's, leave the world alone, so during a level it is still the
    // one that the player came from.
    if (auto* screen = UIManager::CurrentScreen<WorldScreen>()) activeWorld_ = screen->World();
}

void LevelModeController::OnLocationPlayStarted(const LocationData& data) {
    lastPlayedLevelDifficulty_ = data.IsHard() ? 2 : 1;
}

void LevelModeController::SetAdditionalEvent(int eventMode, bool active) {
    // Switching off an unknown code does nothing, and switching on a known one again keeps its
    // place, so a code stands in the number at most once.
    if (!active)
        std::erase(additinalEvents_, eventMode);
    else if (std::ranges::find(additinalEvents_, eventMode) == additinalEvents_.end())
        additinalEvents_.push_back(eventMode);
}

int LevelModeController::LevelMode() {
    // These two worlds have a fixed number; events and difficulty don't enter it.
    if (activeWorld_ == WorldType::decoration) return kDecorationMode;
    if (activeWorld_ == WorldType::cookie) return kKitchenMode;
    std::string digits = GetActiveEventsForLevelMode();
    // The difficulty is the last digit. A hard level during the level-up event and a competition
    // gives "5", then "85", then "852", and so 852. With no event and no level played the string
    // is empty, nothing is parsed and the mode stays 0.
    if (lastPlayedLevelDifficulty_ > 0) digits += std::to_string(lastPlayedLevelDifficulty_);
    int mode = 0;
    std::from_chars(digits.data(), digits.data() + digits.size(), mode);  // 0 for more events than an int can tell
    return mode;
}

// The last one that was switched on stands first.
std::string LevelModeController::GetActiveEventsForLevelMode() const {
    std::string events;
    const GameEventsManager& manager = *App::GameEventsManager();
    for (const auto& event : manager.ActiveEvents()) {
        const auto* levelUp = dynamic_cast<const LevelUpGameEvent*>(event.get());
        const auto* sculpture = dynamic_cast<const IceSculptureGameEvent*>(event.get());
        if (levelUp && levelUp->IsActive()) events.insert(0, kLevelUpMode);
        if (sculpture && sculpture->IsActive()) events.insert(0, kIceSculptureMode);
    }
    if (App::CompetitionManager() && App::CompetitionManager()->PlayedEvent()) events.insert(0, kCompetitionMode);
    // Each code is put in front of the whole string: with "85" so far, the codes 11 and 12 give
    // "1185" and then "121185".
    for (int code : additinalEvents_) events = std::to_string(code) + events;
    return events;
}
