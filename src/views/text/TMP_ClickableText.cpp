/*
 * Finds the link under a click's world position and hands its id to the action; a click beside the
 * links does nothing, and one without an action is logged.
 */
#include "views/text/TMP_ClickableText.h"

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

void TMP_ClickableText::SetTextWithLinks(const std::string& formattedText) { Get<Label>()->text = formattedText; }

void TMP_ClickableText::OnPointerClick(const PointerEvent& event) {
    const TextLayout::Link* link = Get<Label>()->LinkUnder(event.world.XY());
    if (!link) return;
    if (action_)
        action_(link->id);
    else
        Log::Warning("No action provided for {}", link->text);
}

COMPONENT(TMP_ClickableText, Component);
