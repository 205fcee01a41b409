/*
 * Greets the player with an endless run of welcome animations and shows the time that is left.
 * Each of the two buttons closes the dialog with an event of its own, by which the opener tells
 * them apart.
 */
#include "events/decoration/dialogs/DecorationEventWelcomeDialog.h"

#include <fmt/format.h>

#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/utils/DecorRandom.h"
#include "views/text/TimeLeftText.h"

COMPONENT(DecorationEventWelcomeDialog, BaseDialog)
    .Needs("timer", &DecorationEventWelcomeDialog::timer)
    .Needs("closeButton", &DecorationEventWelcomeDialog::closeButton)
    .Needs("playButton", &DecorationEventWelcomeDialog::playButton)
    .Needs("figure", &DecorationEventWelcomeDialog::figure);

namespace {

constexpr int kWelcomes = 3;

}  // namespace

void DecorationEventWelcomeDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    // Goes past the overridden Close, which would raise CloseClickEvent instead.
    AddController(*playButton, [this] { CloseWith(PlayClickEvent); });
}

void DecorationEventWelcomeDialog::OnStart() { Start(Welcome()); }

Routine DecorationEventWelcomeDialog::Welcome() {
    for (;;) {
        // The + 1 lets the names begin at 1: a draw of 0 plays Decor_welcome_1.
        std::string animation = fmt::format("Decor_welcome_{}", DecorRandom::Below(kWelcomes) + 1);
        figure->Play(animation, 1);
        // Waits in real time for as long as the chosen animation lasts, so the next one does not
        // cut it off. Without a wait the loop would never give up control.
        co_yield RealSeconds{figure->Duration(animation)};
    }
}

void DecorationEventWelcomeDialog::UpdateTimer(TimeSpan rest) const { timer->text = TimeLeftText(rest); }
