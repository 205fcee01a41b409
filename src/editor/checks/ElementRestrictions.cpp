#include "editor/checks/ElementRestrictions.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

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
    return std::ranges::any_of(paths.Components(), &GridNavigationComponent::CanSpawn);
}

// The least share that those without a limit have: one of them must come when so many others have.
float DropDownsAmongSpawns(const LevelConfigData& level) {
    SpawnTypesConfigData spawnTypes = level.spawnTypes;
    float share = 0;
    for (ElementType type : {ElementType::DropDownAlternative, ElementType::DropDown}) {
        auto config = spawnTypes.GetConfigData(type);
        bool endless = config && config->isActive && config->total <= 0 && config->maxOnField <= 0;
        if (endless && config->maxMoves > 0 && config->maxMoves >= config->minMoves)
            share += 1 / static_cast<float>(config->maxMoves);
    }
    return share;
}

std::vector<std::string> MessageIf(bool isWrong, const char* message) {
    if (isWrong) return {message};
    return {};
}

bool HasOpposite(const std::vector<std::shared_ptr<CellConfigData>>& line) {
    std::set<Directions> found;
    for (const auto& cell : line) {
        auto piece = cell->GetLayerData(Layer::Match);
        if (piece && piece->element == ElementType::StaticSpinShooter) found.insert(piece->direction);
    }
    return (found.contains(Directions::Up) && found.contains(Directions::Down)) ||
           (found.contains(Directions::Right) && found.contains(Directions::Left));
}

}  // namespace

std::vector<std::string> FormElementRestriction::GetRestrictions(const LevelConfigData& level) {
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
    if (level.goals.type != GoalsType::RemoveJelly) return {};
    auto isJelly = [](const auto& piece) { return piece.element == ElementType::Jelly; };
    return MessageIf(!HasElement(level, Layer::Back, isJelly), "No Jelly item on the field");
}

std::vector<std::string> DropDownElementRestriction::GetRestrictions(const LevelConfigData& level) {
    bool hasBasket = HasElement(level, Layer::Back, IsBasket) || HasElement(level, Layer::Fore, IsBasket);
    auto drops = [](const auto& piece) { return ElementTypeMap::IsDropDown(piece.element); };
    return MessageIf(hasBasket && !HasElement(level, Layer::Match, drops) && !SpawnsDropDowns(level),
                     "Basket exits but there is no DropDownElements");
}

std::vector<std::string> ColoredElementRestriction::GetRestrictions(const LevelConfigData& level) {
    auto isForeign = [&](const auto& piece) {
        return piece.HasColor() && !piece.isRandomColor && !HasColor(level, piece.color);
    };
    return MessageIf(HasElement(level, Layer::Match, isForeign), "Existing some element with no presented color");
}

std::vector<std::string> StaticSpinShooterRestriction::GetRestrictions(const LevelConfigData& level) {
    std::vector<std::string> messages;
    auto check = [&](const auto& line, const char* kind, int index) {
        if (HasOpposite(line))
            messages.push_back(
                fmt::format("There are opposit directed StaticSpinShooters in \"{}\" \"{}\" ", kind, index + 1));
    };
    if (HasElement(level, Layer::Match, IsUnloadedCannon))
        messages.push_back("Existing StaticSpinShooter without hit points");
    for (int y = 0; y < level.grid.sizeY; ++y) check(level.grid.GetRow(y), "row", y);
    for (int x = 0; x < level.grid.sizeX; ++x) check(level.grid.GetColumn(x), "column", x);
    return messages;
}

std::vector<std::string> EndlessFallRestriction::GetRestrictions(const LevelConfigData& level) {
    std::vector<std::string> messages;
    if (!PiecesComeIn(level)) return messages;
    if (level.colors.PlayedColors().size() == 1) messages.push_back("Elements of a single color fall for ever");
    if (DropDownsAmongSpawns(level) >= 1)
        messages.push_back("DropDownElements at every spawn without a limit fall for ever");
    return messages;
}
