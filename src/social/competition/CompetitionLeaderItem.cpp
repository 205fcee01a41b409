/*
 * Fills one row of the ranking with a player's place, points, name, face and league change. Init
 * stores the item and whether the row is the player's own before it calls ShowPlace, which reads
 * both. While the row is enabled, a hook swaps in a photo that finishes loading after the row was
 * filled.
 */
#include "social/competition/CompetitionLeaderItem.h"

#include <algorithm>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LabelStyle.h"
#include "foundation/localisation/Language.h"
#include "social/PlayerFace.h"
#include "social/PlayerName.h"
#include "social/competition/CompetitionManager.h"

COMPONENT(CompetitionLeaderItem, Component)
    .Needs("group", &CompetitionLeaderItem::group)
    .Needs("background", &CompetitionLeaderItem::background)
    .Needs("place", &CompetitionLeaderItem::place)
    .Needs("chest", &CompetitionLeaderItem::chest)
    .Needs("glow", &CompetitionLeaderItem::glow)
    .Needs("backgroundPlayer", &CompetitionLeaderItem::backgroundPlayer)
    .Needs("backgrounds", &CompetitionLeaderItem::backgrounds)
    .Needs("chests", &CompetitionLeaderItem::chests)
    .Needs("places", &CompetitionLeaderItem::places)
    .Needs("placeText", &CompetitionLeaderItem::placeText)
    .Needs("scoreText", &CompetitionLeaderItem::scoreText)
    .Needs("nameText", &CompetitionLeaderItem::nameText)
    .Needs("face", &CompetitionLeaderItem::face)
    .Needs("league", &CompetitionLeaderItem::league)
    .Needs("arrowUp", &CompetitionLeaderItem::arrowUp)
    .Needs("arrowDown", &CompetitionLeaderItem::arrowDown)
    .Needs("element", &CompetitionLeaderItem::element)
    .Needs("ownTextStyle", &CompetitionLeaderItem::ownTextStyle);

namespace {

// An index from 0, so the first ten places show a chest.
constexpr size_t kLastPlaceWithChest = 9;

}  // namespace

void CompetitionLeaderItem::OnEnable() {
    auto show = [this](const std::string& facebookId, const PicturePtr& picture) {
        // The event isn't tied to a row, so each row picks out its own id. Without the check for
        // empty, a picture told with an empty id would land on players who have none.
        if (!facebookId.empty() && facebookId == item_.facebookId) face->ShowPhoto(picture);
    };
    if (auto* competition = App::CompetitionManager()) avatars_ += competition->OnAvatarLoaded.Add(this, show);
}

void CompetitionLeaderItem::Init(const CompetitionPlaceItem& item, const Look& look) {
    item_ = item;
    isLocalPlayer_ = item.IsLocalPlayer(VellCloudHelper::Cloud().playerId);
    ShowPlace();
    glow->SetActive(isLocalPlayer_);
    const std::string& own = VellCloudHelper::Cloud().facebookUserId;
    // The player's own row takes the id from the cloud session, but only if the ranking holds one;
    // an empty id is passed on as it is.
    face->Show(item.playerId, isLocalPlayer_ && !item.facebookId.empty() ? own : item.facebookId);
    element->picture = look.element;
    element->Object().SetActive(look.element != nullptr);
    league->picture = look.league;
    league->Object().SetActive(look.league != nullptr);
    // Without a league picture neither arrow shows, whatever leagueState says.
    arrowUp->SetActive(look.league && look.leagueState > 0);
    arrowDown->SetActive(look.league && look.leagueState < 0);
    scoreText->text = std::to_string(item.collected);
    nameText->text = isLocalPlayer_ ? Language::Translate("you") : PlayerName(item.playerName, item.playerId);
}

void CompetitionLeaderItem::ShowPlace() const {
    // A negative index is raised to 0, as the cast would turn it into a huge one.
    auto index = static_cast<size_t>(std::max(0, item_.index));
    // The player's own background replaces just the last one, which the further places share. With
    // four backgrounds, indices 0 to 2 keep that of their place and 3 onwards get the player's.
    bool isOwnRow = isLocalPlayer_ && index + 1 >= backgrounds.size();
    background->picture = isOwnRow ? backgroundPlayer : backgrounds[std::min(index, backgrounds.size() - 1)];
    if (isOwnRow) nameText->SetStyle(ownTextStyle);
    bool hasMedal = index < places.size();
    place->Object().SetActive(hasMedal);
    if (hasMedal) place->picture = places[index];
    // With three medals, index 2 shows a medal and no text, and index 3 shows "4.".
    placeText->text = hasMedal ? "" : std::to_string(index + 1) + ".";
    chest->Object().SetActive(index <= kLastPlaceWithChest);
    // Further places share the last picture. The list needs at least one, since size() - 1 wraps
    // around when it is empty.
    chest->picture = chests[std::min(index, chests.size() - 1)];
}
