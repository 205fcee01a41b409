/*
 * Counts real seconds frame by frame, moves the progress bar and closes itself at leftAfter. With
 * 6 seconds and leftAfter 2 it goes at a third of the bar and reports false.
 */
#include "ads/StandInAdDialog.h"

#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(StandInAdDialog, BaseDialog)
    .Needs("closeButton", &StandInAdDialog::closeButton)
    .Needs("progress", &StandInAdDialog::progress);

void StandInAdDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
}

void StandInAdDialog::OnFrame() {
    DataContextDialog::OnFrame();
    // Time stops once closing begins, so the transition can't turn an advertisement left early
    // into a watched one.
    if (IsClosing()) return;
    shownSeconds_ += Clock::RealDelta();
    progress->ShowValue(shownSeconds_ / contextData.seconds);
    if (shownSeconds_ >= contextData.leftAfter) Close();
}

void StandInAdDialog::Close() { DataContextDialog::Close<AlphaTransition>(); }

void StandInAdDialog::OnHideEnd() {
    DataContextDialog::OnHideEnd();
    if (contextData.closed) contextData.closed(shownSeconds_ >= contextData.seconds);
}
