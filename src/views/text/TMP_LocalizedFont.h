#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "foundation/localisation/LanguageData.h"

class Font;
class Label;

// Gives a text its own other font in some languages. No template has it yet, see Fonts.
class TMP_LocalizedFont : public Component {
public:
    std::shared_ptr<Font> arialFontAsset;
    std::vector<LanguagesList> arialLanguages{LanguagesList::Kor, LanguagesList::Jap};

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override { language_.End(); }

private:
    void Apply() const;

    std::shared_ptr<Font> fontAsset_;  // what the text has in all others
    Subscriptions language_;
};
