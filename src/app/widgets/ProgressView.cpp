/*
 * Shows one saved state by its level and diamonds and passes on a click as OnChoice. The click
 * doesn't set the tick itself; whoever listens does that with SetTick.
 */
#include "app/widgets/ProgressView.h"

#include <fmt/format.h>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/utils/TextUtils.h"

void ProgressView::OnWake() {
    choiceButton->OnClick.Add(this, [this] { OnChoice(); });
}

void ProgressView::Init(int maxDoneLevel, int allDiamonds) {
    level->text = fmt::format(": {}", maxDoneLevel);
    diamonds->text = ":" + TextUtils::FormatDiamonds(allDiamonds);
    // Each Init takes the tick away, so a choice has to be marked after it.
    SetTick(false);
}

void ProgressView::SetTick(bool enabled) {
    // Exactly one of the two objects is switched on.
    tickEnabled->SetActive(enabled);
    tickDisabled->SetActive(!enabled);
}

COMPONENT(ProgressView, Component)
    .Needs("place", &ProgressView::place)
    .Needs("level", &ProgressView::level)
    .Needs("diamonds", &ProgressView::diamonds)
    .Needs("choiceButton", &ProgressView::choiceButton)
    .Needs("tickEnabled", &ProgressView::tickEnabled)
    .Needs("tickDisabled", &ProgressView::tickDisabled);
