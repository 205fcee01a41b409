/*
 * Shows a player's avatar as a drawn face on a coloured plate, both picked from the player's id,
 * until a Facebook photo takes the face's place. Show sets up the drawn face at once and asks for
 * the photo, and ShowPhoto swaps the two images when it comes.
 */
#include "social/PlayerFace.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "social/facebook/FacebookAvatars.h"

COMPONENT(PlayerFace, Component)
    .Needs("colors", &PlayerFace::colors)
    .Needs("faces", &PlayerFace::faces)
    .Needs("plate", &PlayerFace::plate)
    .Needs("drawn", &PlayerFace::drawn)
    .Needs("photo", &PlayerFace::photo);

namespace {

constexpr size_t kColorSymbol = 4;  // of a player's id
constexpr size_t kFaceSymbol = 5;

template <class T>
const T& Pick(const std::vector<T>& from, const std::string& playerId, size_t symbol) {
    // The same id gives the same entry while the list keeps its size: 'A' is 65, so among 8
    // entries it picks 65 % 8 = 1. Too short an id gets the first entry, and the list must not be
    // empty.
    return symbol < playerId.size() ? from[static_cast<unsigned char>(playerId[symbol]) % from.size()] : from.front();
}

}  // namespace

void PlayerFace::Show(const std::string& playerId, const std::string& facebookId) {
    plate->color = Pick(colors, playerId, kColorSymbol);
    drawn->picture = Pick(faces, playerId, kFaceSymbol);
    drawn->Object().SetActive(true);
    photo->Object().SetActive(false);
    facebookId_ = facebookId;
    if (facebookId.empty()) return;
    FacebookAvatars::GetAvatar(facebookId, [self = Ref(this), facebookId](const PicturePtr& picture) {
        // By now this object may be gone or show another player; then the picture is dropped.
        if (self && self->facebookId_ == facebookId) self->ShowPhoto(picture);
    });
}

void PlayerFace::ShowPhoto(const PicturePtr& picture) const {
    photo->picture = picture;
    photo->Object().SetActive(true);
    drawn->Object().SetActive(false);
}
