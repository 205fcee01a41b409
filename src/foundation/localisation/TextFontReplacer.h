#pragma once

#include <memory>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Font;
class Label;

// Gives the text of its object another font in languages that need one, there a little smaller.
class TextFontReplacer : public Component {
public:
    virtual void Translate() { FittingLabel(); }

protected:
    void OnEnable() override;
    void OnDisable() override { language_.End(); }

    Label* FittingLabel();  // with the font of the language that is spoken now

private:
    Ref<Label> label_;
    std::shared_ptr<Font> font_;  // as it was at first
    float size_ = 0;
    Subscriptions language_;
};
