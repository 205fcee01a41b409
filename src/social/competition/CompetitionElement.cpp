/*
 * Turns an event's piece number into the type, colour and picture that the game works with. Type
 * and Color decode the number, and the matching, the level check and the picture lookup build on
 * them, so a number that means nothing matches no piece.
 */
#include "social/competition/CompetitionElement.h"

#include <algorithm>
#include <string>

#include "app/App.h"
#include "app/AppView.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "engine/scene/SceneObject.h"

namespace {

constexpr int kPlanes = 10;

}  // namespace

ElementType CompetitionElement::Type() const {
    if (IsSimple()) return ElementType::Simple;
    return id_ == kPlanes ? ElementType::FlyBomb : ElementType::Empty;
}

int CompetitionElement::Color() const { return IsSimple() ? id_ - 1 : -1; }

// Number 3 matches a plain piece of colour 2 and no other. A plane has colour -1, so the colour
// passed in is ignored.
bool CompetitionElement::Is(ElementType type, int color) const {
    return Type() != ElementType::Empty && type == Type() && (Color() < 0 || color == Color());
}

bool CompetitionElement::CountsIn(const LocationData& level) const {
    if (id_ == kPlanes) return true;
    auto config = level.levelData ? level.levelData->ConfigData() : nullptr;
    if (!config || !IsSimple()) return false;
    const std::vector<bool>& colors = config->colors.enabledColors;
    auto color = static_cast<size_t>(Color());
    // A colour past the end of the list counts as not played.
    return color < colors.size() && colors[color];
}

PicturePtr CompetitionElement::Picture() const {
    // A plane's colour of -1 is raised to 0 for the lookup.
    return Type() == ElementType::Empty ? nullptr : App::View().GetElementSprite(Type(), std::max(0, Color()), true);
}

void CompetitionElement::ShowIn(const SceneObject& pictures) const {
    for (SceneObject* picture : pictures.Children()) picture->SetActive(picture->Name() == std::to_string(id_));
}
