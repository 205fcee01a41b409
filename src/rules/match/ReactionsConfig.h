#pragma once

#include <compare>
#include <map>
#include <memory>

#include "foundation/types/ElementType.h"

class Element;
class ExplosionCommand;
class GyperExplosionCommand;
class ICommand;

struct SwipePair {
    ElementType element1 = ElementType::Empty;
    ElementType element2 = ElementType::Empty;

    SwipePair Switch() const { return {element2, element1}; }
    auto operator<=>(const SwipePair&) const = default;
};

// What happens when a bomb is swapped with another piece. Two bombs have a combination of their own: one command for
// each pair and level, so that it can be counted.
class ReactionsConfig {
public:
    ReactionsConfig();
    ~ReactionsConfig();

    static bool HasGyperReartion(const Element& element1, const Element& element2);  // two bombs
    // The combination of the two, ready to run; the first is the one that was swiped. None unless both are bombs.
    std::shared_ptr<GyperExplosionCommand> FindGyperReartionCommand(Element& element1, Element& element2) const;
    // The same as it is counted, whichever way round.
    GyperExplosionCommand* FindGyperCommand(SwipePair pair) const { return Find(pair).get(); }

    // One bomb: a colour bomb with a coloured piece, or any other with whatever can be swapped.
    static bool HasSimpleReaction(const Element& element1, const Element& element2);
    static bool HasColorReaction(const Element& element1, const Element& element2);
    static bool HasSingleBombReaction(const Element& element1, const Element& element2);
    // The explosion of that bomb, or none.
    static std::shared_ptr<ExplosionCommand> ConstructSimpleReactionCommand(Element& element1, Element& element2);

    static bool IsSimpleColored(const Element& element);
    static bool IsSwipeEnabled(const Element& element);
    static void TrySetColor(ICommand& command, int color);  // of those that need one

private:
    std::shared_ptr<GyperExplosionCommand> Find(SwipePair pair) const;

    std::map<SwipePair, std::shared_ptr<GyperExplosionCommand>> gyperReartionCommands_;
};
