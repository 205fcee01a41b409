/*
 * Puts a word of praise over an object: the level picks a text key and a sound, and a copy of the
 * prefab shows the text until it has animated out and destroys itself.
 */
#include "screens/announce/Compliment.h"

#include <array>

#include "data/AppSoundsConfig.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "rules/commands/LevelSounds.h"
#include "views/text/TMPTextAnimation.h"

namespace {

// The sound is a pointer to a member, so the table needs no LocationSounds object.
struct Praise {
    const char* text;
    SoundPtr LocationSounds::* sound;
};

constexpr std::array<Praise, 3> kPraises = {{{"great", &LocationSounds::complementGreat},
                                             {"awesome", &LocationSounds::complementAwesome},
                                             {"yummy", &LocationSounds::complementYummy}}};

}  // namespace

void Compliment::Show(SceneObject& over, int level) {
    if (level < 1 || level > static_cast<int>(kPraises.size())) return;
    // Levels count from 1: level 3 takes entry 2, "yummy".
    const Praise& praise = kPraises[static_cast<size_t>(level) - 1];
    SceneObject& line = Resources::Load<Template>("Prefabs/UIComponents/Compliment")->Copy(&over);
    auto& text = *line.Get<TMPTextAnimation>();
    text.localizationKey = praise.text;
    text.OnAnimatedOut.Add(&text, [&line] { line.Destroy(); });
    line.SetActive(true);
    PlayLevelSound(praise.sound);
}
