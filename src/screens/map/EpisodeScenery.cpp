/*
 * Fits the picture of a place to the camera's view and fills what is left above and below it. Show
 * changes the picture and the objects of the place, Extend rebuilds the two filling strips from
 * the picture's edges, and Fit sets scale and position. Fit runs again whenever the size of the
 * view differs from the one it last worked with. Each change of the picture has to be followed by
 * Extend, or the strips would still show the old edges.
 */
#include "screens/map/EpisodeScenery.h"

#include <algorithm>
#include <utility>

#include "app/widgets/UprightPlaces.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"

COMPONENT(EpisodeScenery, Component)
    .Needs("background", &EpisodeScenery::background)
    .Field("tallPicture", &EpisodeScenery::tallPicture)
    .Field("narrowest", &EpisodeScenery::narrowest)
    .Field("narrowestWide", &EpisodeScenery::narrowestWide);

namespace {

constexpr const char* kPlaces = "Prefabs/Places/";
constexpr int kBehindEverything = -20;
constexpr float kGround = 0.3f;  // of what such a window has too much, below the picture
constexpr float kEdge = 2;       // units of the picture that go on
constexpr float kBeyond = 2000;  // so far

// A strip along the upper or lower edge of the picture.
PicturePtr EdgeOf(const Picture& picture, bool upper) {
    auto strip = std::make_shared<Picture>(picture);
    // The strip takes the same share of the texture as of the height: in a picture 1000 units
    // high, 2 units are 0.002 of it, and the lower strip begins at 0.998. The pivot lies on the
    // side that touches the picture, so that the strip grows away from it when Extend stretches it
    // to kBeyond.
    float share = kEdge / picture.size.y;
    strip->uv.height = picture.uv.height * share;
    if (!upper) strip->uv.y = picture.uv.y + picture.uv.height * (1 - share);
    strip->size.y = strip->part.height = kEdge;
    strip->pivot = {0.5f, upper ? 0.f : 1.f};
    return strip;
}

}  // namespace

void EpisodeScenery::OnWake() {
    background->SetOrder(kBehindEverything);
    for (Ref<Sprite>& one : beyond_) {
        one = SceneObject::Create("Beyond", &background->Object()).Add<Sprite>();
        one->SetOrder(kBehindEverything);
    }
    Extend();
}

void EpisodeScenery::OnFrame() {
    if (const Camera* camera = Camera::Main(); camera && camera->View().Size() != fittedTo_) Fit();
}

void EpisodeScenery::Show(const std::string& place, PicturePtr picture) {
    if (picture) {
        background->SetPicture(std::move(picture));
        Extend();
    }
    if (place_) place_->Destroy();
    // A place without a template is allowed: the former objects are gone and only the picture
    // remains.
    if (auto found = Resources::TryLoad<Template>(kPlaces + place)) place_ = found->Copy(&background->Object());
    Fit();
}

void EpisodeScenery::Extend() {
    if (!background->picture) return;
    float half = background->picture->size.y / 2;
    for (bool upper : {true, false}) {
        Sprite& one = *beyond_[upper ? 0 : 1];
        one.SetPicture(EdgeOf(*background->picture, upper));
        one.SetSize({background->picture->size.x, kBeyond});
        one.Place().SetLocalPosition({0, upper ? half : -half, 0});
    }
}

// The other one waits in its place.
void EpisodeScenery::ChoosePicture() {
    if (!tallPicture || isTall_ == UprightPlaces::IsTall()) return;
    isTall_ = !isTall_;
    // Swapping keeps both pictures, so the next change of shape brings the other one back. isTall_
    // has to flip along with it.
    std::swap(tallPicture, background->picture);
    Extend();
}

void EpisodeScenery::Fit() {
    ChoosePicture();
    Vec2 picture = background->Size();
    const Camera* camera = Camera::Main();
    // Leaving here keeps fittedTo_ as it was, so OnFrame tries again as long as the sizes differ.
    if (!camera || picture.x <= 0 || picture.y <= 0) return;
    Vec2 view = fittedTo_ = camera->View().Size();
    float whole = view.y / picture.y;
    float least = UprightPlaces::IsUpright() ? narrowest : std::max(narrowest, narrowestWide);
    // The width must be filled in any case; a picture that isn't the tall one is also kept small
    // enough to show `least` units across. For a picture of 1200 by 1000 in an upright view of 570
    // by 1000, with 760 as the least, the scale is 0.75 and 250 units of height are spare. The
    // picture moves down by 50, which leaves 75 below it and 175 above.
    float scale = std::max(view.x / picture.x, isTall_ ? whole : std::min(whole, view.x / least));
    float spare = std::max(0.f, view.y - picture.y * scale);
    Transform& place = background->Place();
    place.SetLocalScale(scale / Place().Scale().x);
    place.SetPosition({0, spare * (kGround - 0.5f), 0});
}
