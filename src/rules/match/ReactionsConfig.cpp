#include "rules/match/ReactionsConfig.h"

#include <array>

#include "board/config/ElementTypeMap.h"
#include "board/pieces/Element.h"
#include "effects/explosions/GyperExplosionCommand.h"

ReactionsConfig::ReactionsConfig() {
    using enum ElementType;
    constexpr std::array kBombs{RowBomb, ColumnBomb, AreaBomb, FlyBomb, ColorBomb};
    for (size_t i = 0; i < kBombs.size(); ++i)
        for (size_t j = i; j < kBombs.size(); ++j)
            gyperReartionCommands_[{kBombs[i], kBombs[j]}] = std::make_shared<GyperExplosionCommand>();
}

ReactionsConfig::~ReactionsConfig() = default;

bool ReactionsConfig::HasGyperReartion(const Element& element1, const Element& element2) {
    return ElementTypeMap::IsBomb(element1.type) && ElementTypeMap::IsBomb(element2.type);
}

GyperExplosionCommand* ReactionsConfig::FindGyperCommand(SwipePair pair) const {
    auto found = gyperReartionCommands_.find(pair);
    if (found == gyperReartionCommands_.end()) found = gyperReartionCommands_.find(pair.Switch());
    return found == gyperReartionCommands_.end() ? nullptr : found->second.get();
}
