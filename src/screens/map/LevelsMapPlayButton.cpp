#include "screens/map/LevelsMapPlayButton.h"

#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"

COMPONENT(LevelsMapPlayButton, Component)
    .Needs("button", &LevelsMapPlayButton::button)
    .Needs("levelNum", &LevelsMapPlayButton::levelNum)
    .Needs("hardLevel", &LevelsMapPlayButton::hardLevel);

namespace {

constexpr float kSwell = 1.08f;
constexpr float kHitSeconds = 0.08f;

}  // namespace

void LevelsMapPlayButton::Refresh(bool hard, int level) const {
    levelNum->ApplyTranslations({level});
    hardLevel->SetActive(hard);
}

void LevelsMapPlayButton::Hit() const {
    Tween::Kill(*this);
    Sequence hit = Sequence::Create();
    hit.SetOwner(*this);
    hit.Append(Tween::Scale(Place(), kSwell, kHitSeconds));
    hit.Append(Tween::Scale(Place(), 1, kHitSeconds));
}
