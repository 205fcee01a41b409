/*
 * Wires the buttons of an event's dialog and fills in its texts. The play button looks up its
 * action at the click, so the action may be set or replaced after the dialog has woken.
 */
#include "events/GameEventInfoDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/TextTranslator.h"
#include "screens/map/MainMenuScreen.h"
#include "views/UIManager.h"
#include "views/text/TimeLeftText.h"

COMPONENT(GameEventInfoDialog, BaseDialog)
    .Needs("playButton", &GameEventInfoDialog::playButton)
    .Needs("playButtonText", &GameEventInfoDialog::playButtonText)
    .Needs("closeButton", &GameEventInfoDialog::closeButton)
    .Needs("timeText", &GameEventInfoDialog::timeText);

void GameEventInfoDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    AddController(*playButton, [this] {
        // Calling an empty std::function would throw, so without an action the button just closes
        // the dialog.
        if (playButtonOnClickAction) playButtonOnClickAction();
        Close();
    });
}

void GameEventInfoDialog::PlayNextLevelOnClick() {
    playButtonOnClickAction = [] {
        // Tested at the click, not when the action is set, as the screen may have changed in
        // between.
        if (UIManager::ScreenManager().IsCurrentScreen<MainMenuScreen>())
            MainMenuScreen::AddNextLevelDialogToQueue(true);
    };
}

void GameEventInfoDialog::SetPlayButtonLocalizationKey(const std::string& key) const {
    playButtonText->originText = key;
    playButtonText->ApplyTranslations();
}

void GameEventInfoDialog::SetTime(TimeSpan left) const { timeText->text = TimeLeftText(left); }
