/*
 * Looks for settings that would make a level unplayable, and words them for its designer. The
 * simpler checks search a layer with HasElement for a piece that fits a condition, and turn the
 * answer into one message or none with MessageIf. The cannon check goes through rows and columns
 * instead, and its messages and faulty cells come from the same search, so they agree. The check
 * for endless falls weighs the spawn settings. The checks keep nothing between calls, so their
 * order doesn't matter.
 */
#include "editor/checks/ElementRestrictions.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>
#include <iterator>

#include "board/config/ElementTypeMap.h"
#include "board/grid/NavigationExtensions.h"

namespace {

bool FillsForms(ElementType type) {
    using enum ElementType;
    return type == Simple || type == RowBomb || type == ColorBomb || type == FlyBomb;
}

bool IsBasket(const LayerConfigData& piece) {
    using enum ElementType;
    return piece.element == DropDownColumnBasket || piece.element == DropDownColumnBasketOnField ||
           piece.element == DropDownFieldBasket || piece.element == DropDownThroughBasket;
}

bool IsWithoutWeights(const LayerConfigData& piece) {
    int64_t sum = 0;
    // An empty list leaves the sum at 0, and so counts as having no weights.
    for (const auto& [type, weight] : piece.probabilities) sum += weight;
    return piece.element == ElementType::Random && sum <= 0;
}

// Other kinds have hit points of their own, a cannon only its level's.
bool IsUnloadedCannon(const LayerConfigData& piece) {
    return piece.element == ElementType::StaticSpinShooter && piece.hp <= 0;
}

bool SpawnsDropDowns(const LevelConfigData& level) {
    SpawnTypesConfigData spawnTypes = level.spawnTypes;
    return std::ranges::any_of(std::array{ElementType::DropDownAlternative, ElementType::DropDown}, [&](auto type) {
        auto config = spawnTypes.GetConfigData(type);
        return config && config->isActive && config->total > 0;
    });
}

bool PiecesComeIn(const LevelConfigData& level) {
    const GridNavigation paths = NavigationExtensions::GetGridNavigation(level);
    // One part of the grid that can spawn is enough.
    return std::ranges::any_of(paths.Components(), &GridNavigationComponent::CanSpawn);
}

// Whether nothing else comes in than these. One without a limit must come when so many others have.
bool AreAllSpawns(const LevelConfigData& level, std::initializer_list<ElementType> types) {
    SpawnTypesConfigData spawnTypes = level.spawnTypes;
    // A spawn that must come at least once in maxMoves takes no less than 1 / maxMoves of all that
    // comes in. Two types with a maxMoves of 2 give 0.5 + 0.5 = 1, which leaves no room for
    // others; 2 and 3 give about 0.83, which does.
    float share = 0;
    for (ElementType type : types) {
        auto config = spawnTypes.GetConfigData(type);
        // A limit on the total or on the number in the field makes room for other pieces at some
        // time, so such a spawn adds nothing to the share.
        bool endless = config && config->isActive && config->total <= 0 && config->maxOnField <= 0;
        // The test for more than 0 also guards the division below.
        if (endless && config->maxMoves > 0 && config->maxMoves >= config->minMoves)
            share += 1 / static_cast<float>(config->maxMoves);
    }
    return share >= 1;
}

std::vector<std::string> MessageIf(bool isWrong, const char* message) {
    if (isWrong) return {message};
    return {};
}

using Cells = std::vector<std::shared_ptr<CellConfigData>>;

bool AreOpposedCannons(const CellConfigData& a, const CellConfigData& b) {
    // Directions are opposed when their numbers differ by two, as 0 and 2 or 1 and 3, so this
    // rests on the order of the direction enum.
    constexpr int kHalfTurn = 2;
    auto one = a.GetLayerData(Layer::Match), other = b.GetLayerData(Layer::Match);
    return one && other && one->element == ElementType::StaticSpinShooter && other->element == one->element &&
           std::abs(static_cast<int>(one->direction) - static_cast<int>(other->direction)) == kHalfTurn;
}

// Tells each row and column in which there are some, and these.
template <class Function>
void ForEachLineOfOpposedCannons(const GridConfigData& grid, Function tell) {
    auto check = [&](const Cells& line, const char* kind, int index) {
        Cells cannons;
        // Keeps each cannon that has an opposite somewhere in the line: of the directions 0, 2 and
        // 1 the first two stay. A cell is compared with itself as well, which does no harm, as its
        // direction differs from itself by 0.
        std::ranges::copy_if(line, std::back_inserter(cannons), [&](const auto& cell) {
            return std::ranges::any_of(line, [&](const auto& other) { return AreOpposedCannons(*cell, *other); });
        });
        if (!cannons.empty()) tell(kind, index, cannons);
    };
    for (int y = 0; y < grid.sizeY; ++y) check(grid.GetRow(y), "row", y);
    for (int x = 0; x < grid.sizeX; ++x) check(grid.GetColumn(x), "column", x);
}

}  // namespace

std::vector<std::string> FormElementRestriction::GetRestrictions(const LevelConfigData& level) {
    // A form can be filled if its color is random or enabled, or if a piece of that color already
    // lies in the field. With color 3 disabled, a form of color 3 still passes when there is a
    // Simple of color 3.
    auto isUnfillable = [&](const LayerConfigData& form) {
        if (form.element != ElementType::Form || form.isRandomColor || HasColor(level, form.color)) return false;
        return !HasElement(level, Layer::Match,
                           [&](const auto& piece) { return FillsForms(piece.element) && piece.color == form.color; });
    };
    return MessageIf(HasElement(level, Layer::Match, isUnfillable), "Existing form with no presented color");
}

std::vector<std::string> RandomElementRestriction::GetRestrictions(const LevelConfigData& level) {
    return MessageIf(HasElement(level, Layer::Match, IsWithoutWeights),
                     "Existing random element with \"zero\" probability");
}

std::vector<std::string> JellyGoalRestriction::GetRestrictions(const LevelConfigData& level) {
    // Other goals don't need jelly, so its absence is told only here.
    if (level.goals.type != GoalsType::RemoveJelly) return {};
    auto isJelly = [](const auto& piece) { return piece.element == ElementType::Jelly; };
    return MessageIf(!HasElement(level, Layer::Back, isJelly), "No Jelly item on the field");
}

std::vector<std::string> DropDownElementRestriction::GetRestrictions(const LevelConfigData& level) {
    // Baskets are looked for on two layers, the pieces that drop into them on the Match layer.
    bool hasBasket = HasElement(level, Layer::Back, IsBasket) || HasElement(level, Layer::Fore, IsBasket);
    auto drops = [](const auto& piece) { return ElementTypeMap::IsDropDown(piece.element); };
    // Either source will do: a piece already in the field or one that spawns.
    return MessageIf(hasBasket && !HasElement(level, Layer::Match, drops) && !SpawnsDropDowns(level),
                     "Basket exits but there is no DropDownElements");
}

std::vector<std::string> ColoredElementRestriction::GetRestrictions(const LevelConfigData& level) {
    // Only a fixed color can be foreign. If enabledColors has 4 entries, a piece of color 4 is
    // foreign too, as the index lies past the end.
    auto isForeign = [&](const auto& piece) {
        return piece.HasColor() && !piece.isRandomColor && !HasColor(level, piece.color);
    };
    return MessageIf(HasElement(level, Layer::Match, isForeign), "Existing some element with no presented color");
}

std::vector<std::string> StaticSpinShooterRestriction::GetRestrictions(const LevelConfigData& level) {
    std::vector<std::string> messages =
        MessageIf(HasElement(level, Layer::Match, IsUnloadedCannon), "Existing StaticSpinShooter without hit points");
    ForEachLineOfOpposedCannons(level.grid, [&](const char* kind, int index, const Cells&) {
        // The index counts from 0, so the first row is told as "0".
        messages.push_back(fmt::format("There are opposit directed StaticSpinShooters in \"{}\" \"{}\" ", kind, index));
    });
    return messages;
}

std::vector<Point> StaticSpinShooterRestriction::GetFaultyCells(const LevelConfigData& level) {
    std::vector<Point> places;
    ForEachLineOfOpposedCannons(level.grid, [&](const char*, int, const Cells& cannons) {
        // The cells come from this same grid, so a point is expected for each and read unchecked.
        // A cannon opposed in both its row and its column is listed twice.
        for (const auto& cannon : cannons) places.push_back(*level.grid.GetCellPoint(cannon.get()));
    });
    return places;
}

std::vector<std::string> EndlessFallRestriction::GetRestrictions(const LevelConfigData& level) {
    std::vector<std::string> messages;
    // Where nothing comes in, nothing can fall for ever, whatever the colors and spawns say.
    if (!PiecesComeIn(level)) return messages;
    if (level.colors.PlayedColors().size() == 1) messages.push_back("Elements of a single color fall for ever");
    // The two kinds are weighed together, so they can fill the spawns between them even if neither
    // does alone.
    if (AreAllSpawns(level, {ElementType::DropDownAlternative, ElementType::DropDown}))
        messages.push_back("DropDownElements at every spawn without a limit fall for ever");
    if (AreAllSpawns(level, {ElementType::SpinShooter}))
        messages.push_back("SpinShooters at every spawn without a limit fall for ever");
    // The checks above don't exclude each other, so a level can get several messages.
    return messages;
}
