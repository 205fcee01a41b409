#pragma once

#include <compare>
#include <map>
#include <memory>

#include "foundation/types/ElementType.h"

class Element;
class GyperExplosionCommand;

struct SwipePair {
    ElementType element1 = ElementType::Empty;
    ElementType element2 = ElementType::Empty;

    SwipePair Switch() const { return {element2, element1}; }
    auto operator<=>(const SwipePair&) const = default;
};

// What happens when a bomb is swapped with another piece. One command for each pair of bombs and level, so that it can
// be counted.
class ReactionsConfig {
public:
    ReactionsConfig();
    ~ReactionsConfig();

    static bool HasGyperReartion(const Element& element1, const Element& element2);  // two bombs
    // The command of the pair, whichever way round; none unless both are bombs.
    GyperExplosionCommand* FindGyperCommand(SwipePair pair) const;

private:
    std::map<SwipePair, std::shared_ptr<GyperExplosionCommand>> gyperReartionCommands_;
};
