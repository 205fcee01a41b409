/*
 * Shows a running event's button with a countdown and hides it when the time is up. Init copies
 * the event's data and hooks up the click. OnFrame then refreshes the time and the offline mark
 * until the end date, drops the data and, on the main menu, asks the manager for the result.
 */
#include "social/competition/CompetitionEventButton.h"

#include <utility>

#include "app/App.h"
#include "backend/ServerTime.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "social/competition/CompetitionManager.h"
#include "views/UIManager.h"
#include "views/text/TimeLeftText.h"

COMPONENT(CompetitionEventButton, BaseEventButton)
    .Needs("button", &CompetitionEventButton::button)
    .Needs("timeText", &CompetitionEventButton::timeText)
    .Needs("noInternet", &CompetitionEventButton::noInternet);

void CompetitionEventButton::Init(const CompetitionConfig::Data* data, std::function<void()> onClick) {
    // Init can come again with another event; without this, one click would run the earlier
    // handler too.
    click_.End();
    data_ = data ? std::optional(*data) : std::nullopt;
    if (data) click_ += button->OnClick.Add(this, std::move(onClick));
    SetIsActive(data != nullptr);
}

void CompetitionEventButton::OnFrame() {
    if (!data_) return SetIsActive(false);
    CompetitionManager& competition = *App::CompetitionManager();
    noInternet->SetActive(!competition.IsConnected());
    TimeSpan left = data_->endDate - ServerTime::UtcNow();
    if (left > TimeSpan()) {
        timeText->text = TimeLeftText(left);
        return;
    }
    // With the data gone, a later frame returns at the top, so the end is handled once for each
    // Init.
    data_.reset();
    SetIsActive(false);
    if (UIManager::ScreenManager().CurrentScreenName() != "MainMenuScreen") return;
    competition.CheckUpdatedResultForEvent();
    competition.UpdateParseResult();
}
