#pragma once

#include <memory>

#include "engine/base/OrderedMap.h"
#include "foundation/localisation/LanguageData.h"
#include "foundation/pools/MonoSingleton.h"

class Font;

// Which languages need another font than the texts name. The usual fonts borrow what they lack from others (see
// fonts.json), so that none does as it stands.
class Fonts : public MonoSingleton<Fonts> {
public:
    OrderedMap<LanguagesList, std::shared_ptr<Font>> fontOverride;

    std::shared_ptr<Font> GetFont(const std::shared_ptr<Font>& common, LanguagesList lang) const;
    bool IsOverridedForCurrentLanguage() const;
};
