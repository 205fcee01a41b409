/*
 * Draws the event's button on the map, either locked with the start level or open with the time
 * left or a reward count. SetLocked, UpdateTimer and SetReward each pass a whole look to Show, so
 * the last call wins. SetEventName has to come before them, as the name picks the picture.
 */
#include "events/decoration/DecorationEventIcon.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/TextUtils.h"
#include "views/text/TimeLeftText.h"

COMPONENT(DecorationEventIcon, BaseEventButton)
    .Needs("timer", &DecorationEventIcon::timer)
    .Needs("button", &DecorationEventIcon::button)
    .Needs("reward", &DecorationEventIcon::reward)
    .Needs("lockedObjects", &DecorationEventIcon::lockedObjects)
    .Needs("animationObjects", &DecorationEventIcon::animationObjects);

void DecorationEventIcon::Init() {
    button->OnClick.Add(this, [this] { PlayClickEvent(); });
}

void DecorationEventIcon::SetLocked(int startLevel) {
    Show(false, false, Language::Translate("TITLE_PreLevel") + " " + TextUtils::Format(startLevel));
}

void DecorationEventIcon::UpdateTimer(TimeSpan rest) { Show(true, false, TimeLeftText(rest)); }
void DecorationEventIcon::SetReward(const std::string& text) { Show(true, true, text); }

void DecorationEventIcon::Show(bool isOpen, bool withReward, const std::string& text) {
    button->interactable = isOpen;
    reward->SetActive(withReward);
    timer->text = text;
    // All pictures go first, since the name or the lock may have changed since the last call; a
    // name without a picture leaves none shown.
    for (const auto& [name, picture] : lockedObjects) picture->SetActive(false);
    for (const auto& [name, picture] : animationObjects) picture->SetActive(false);
    const auto& pictures = isOpen ? animationObjects : lockedObjects;
    if (const auto* picture = pictures.Find(eventName_)) (*picture)->SetActive(true);
}
