/*
 * Decides what happens when two pieces are swapped and at least one of them is a bomb. Pairs of
 * bombs are looked up in a table of combined commands, regardless of their order; a single bomb
 * with another piece uses the command of its own exploader. The command objects in the table are
 * shared: a lookup prepares the stored one for the given pieces and hands out that same object, so
 * the next lookup of the pair prepares it again.
 */
#include "rules/match/ReactionsConfig.h"

#include "board/config/ElementTypeMap.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/EInput.h"
#include "board/pieces/Element.h"
#include "board/pieces/Exploader.h"
#include "effects/combinations/AreaAreaExplosionCommand.h"
#include "effects/combinations/AreaFlyExplosionCommand.h"
#include "effects/combinations/ColorColorExplosionCommand.h"
#include "effects/combinations/ColorGyperExplosionCommand.h"
#include "effects/combinations/DirectedAreaExplosionCommand.h"
#include "effects/combinations/DirectedDirectedExplosionCommand.h"
#include "effects/combinations/DirectedFlyExplosionCommand.h"
#include "effects/combinations/FlyFlyExplosionCommand.h"
#include "effects/explosions/INeedColor.h"

namespace {

bool IsPlainBomb(const Element& element) {
    return ElementTypeMap::IsBomb(element.type) && element.type != ElementType::ColorBomb;
}

}  // namespace

// Every pair of two bombs once.
ReactionsConfig::ReactionsConfig() {
    using enum ElementType;
    auto& commands = gyperReartionCommands_;
    commands[{RowBomb, RowBomb}] = std::make_shared<DirectedDirectedExplosionCommand>();
    // Stored in one order only; Find turns the pair round for the other.
    commands[{RowBomb, ColumnBomb}] = std::make_shared<DirectedDirectedExplosionCommand>();
    commands[{ColumnBomb, ColumnBomb}] = std::make_shared<DirectedDirectedExplosionCommand>();
    for (ElementType directed : {RowBomb, ColumnBomb}) {
        commands[{directed, AreaBomb}] = std::make_shared<DirectedAreaExplosionCommand>();
        commands[{directed, FlyBomb}] = std::make_shared<DirectedFlyExplosionCommand>();
    }
    commands[{AreaBomb, AreaBomb}] = std::make_shared<AreaAreaExplosionCommand>();
    commands[{AreaBomb, FlyBomb}] = std::make_shared<AreaFlyExplosionCommand>();
    commands[{FlyBomb, FlyBomb}] = std::make_shared<FlyFlyExplosionCommand>();
    for (ElementType bomb : {RowBomb, ColumnBomb, AreaBomb, FlyBomb})
        commands[{bomb, ColorBomb}] = std::make_shared<ColorGyperExplosionCommand>();
    commands[{ColorBomb, ColorBomb}] = std::make_shared<ColorColorExplosionCommand>();
}

ReactionsConfig::~ReactionsConfig() = default;

bool ReactionsConfig::HasGyperReartion(const Element& element1, const Element& element2) {
    // Goes by the types alone and doesn't consult the table.
    return ElementTypeMap::IsBomb(element1.type) && ElementTypeMap::IsBomb(element2.type);
}

std::shared_ptr<GyperExplosionCommand> ReactionsConfig::Find(SwipePair pair) const {
    auto found = gyperReartionCommands_.find(pair);
    // A swap of FlyBomb with AreaBomb misses at first and is then found as AreaBomb with FlyBomb.
    if (found == gyperReartionCommands_.end()) found = gyperReartionCommands_.find(pair.Switch());
    return found == gyperReartionCommands_.end() ? nullptr : found->second;
}

std::shared_ptr<GyperExplosionCommand> ReactionsConfig::FindGyperReartionCommand(Element& element1,
                                                                                 Element& element2) const {
    auto command = Find({element1.type, element2.type});
    // The pieces go in as the caller gave them, even if the pair was found the other way round, so
    // a command can't rely on the order of its key. Null is returned when the table has no such
    // pair.
    if (command) command->Initialize(element1, element2);
    return command;
}

bool ReactionsConfig::IsSimpleColored(const Element& element) {
    // Goes by type and says nothing of a colorizer, which is why the colour is checked separately
    // when the command is made.
    return element.type == ElementType::Simple || element.type == ElementType::SpinShooter;
}

bool ReactionsConfig::IsSwipeEnabled(const Element& element) { return element.input && element.input->swipeEnabled; }

bool ReactionsConfig::HasColorReaction(const Element& element1, const Element& element2) {
    return (IsSimpleColored(element1) && element2.type == ElementType::ColorBomb) ||
           (IsSimpleColored(element2) && element1.type == ElementType::ColorBomb);
}

bool ReactionsConfig::HasSingleBombReaction(const Element& element1, const Element& element2) {
    // The partner must allow swipes, but it may be a bomb itself: two plain bombs pass as well, so
    // this doesn't set them apart from a pair with a combined command.
    return (IsSwipeEnabled(element1) && IsPlainBomb(element2)) || (IsSwipeEnabled(element2) && IsPlainBomb(element1));
}

bool ReactionsConfig::HasSimpleReaction(const Element& element1, const Element& element2) {
    return HasColorReaction(element1, element2) || HasSingleBombReaction(element1, element2);
}

std::shared_ptr<ExplosionCommand> ReactionsConfig::ConstructSimpleReactionCommand(Element& element1,
                                                                                  Element& element2) {
    if (!HasSimpleReaction(element1, element2)) return nullptr;
    // When both are bombs the second one is set off. Otherwise the check above has made sure that
    // the first is the bomb.
    bool second = ElementTypeMap::IsBomb(element2.type);
    Element& bomb = second ? element2 : element1;
    const Element& other = second ? element1 : element2;
    // Only this exploader needs to know both pieces, and it gets them before its command is asked
    // for. For other bombs the cast gives null and their command is returned as it is.
    if (auto* exploader = dynamic_cast<ColorBombExploader*>(bomb.exploader.Get())) {
        exploader->SetElements(element1, element2);
        if (other.colorizer) TrySetColor(*exploader->Command(), other.colorizer->Color());
    }
    return bomb.exploader->Command();
}

void ReactionsConfig::TrySetColor(ICommand& command, int color) {
    // A command that takes no colour is left alone, so this can be called for any command.
    if (auto* needy = dynamic_cast<INeedColor*>(&command)) needy->SetColor(color);
}
