/*
 * Keeps the labels of goals, completion types and pieces in tables that are searched from the
 * front, in both directions for pieces. Searches for a type never fail but fall back to a default,
 * while a piece without a label gives an empty text. The groups of pieces are tested against the
 * arrays in the class.
 */
#include "editor/root/GlobalData.h"

#include <algorithm>
#include <utility>

namespace {

constexpr std::pair<GoalsType, const char*> kGoalNames[] = {
    {GoalsType::Combinations, "Combinations"},
    {GoalsType::RemoveJelly, "Remove the jelly"},
    {GoalsType::CatchDropdownElements, "Catch drop down elements"},
    {GoalsType::RemoveBlockers, "Remove the blockers"},
};
constexpr std::pair<CompletionType, const char*> kCompletionNames[] = {
    {CompletionType::TurnBased, "Turn-based "},
    {CompletionType::Timed, "Timed"},
};
// Serves GetLabel and GetElement alike, so a label must stay unique: of two equal ones only the
// first could be turned back into its piece. BoxWithDonutsBlocker has no entry, though it counts
// as a blocker.
constexpr std::pair<ElementType, const char*> kElements[] = {
    {ElementType::SimpleBlocker, "Simple blocker"},
    {ElementType::BlockerLock, "Blocker lock"},
    {ElementType::SpreadingBlocker, "Spreading blocker"},
    {ElementType::AlternativeSpreadingBlocker, "Alt spreading blocker"},
    {ElementType::GainerBlocker, "Gainer blocker"},
    {ElementType::MovableBlocker, "Movable blocker"},
    {ElementType::Simple, "Simple element"},
    {ElementType::AreaBomb, "Area bomb"},
    {ElementType::ColorBomb, "Color bomb"},
    {ElementType::RowBomb, "Row bomb"},
    {ElementType::ColumnBomb, "Column bomb"},
    {ElementType::FlyBomb, "Fly bomb"},
    {ElementType::Jelly, "Jelly"},
    {ElementType::Passable, "Passable cell"},
    {ElementType::Impassable, "Impassable cell"},
    {ElementType::Clean, "Clean cell"},
    {ElementType::Random, "Random element"},
    {ElementType::Faucet, "Faucet"},
};

// Compares whole labels with case and spaces, so "jelly" doesn't find "Jelly". N comes from the
// table itself, so a new row needs no other change.
template <class T, size_t N>
T FindByLabel(const std::pair<T, const char*> (&names)[N], std::string_view label, T otherwise) {
    for (auto [type, name] : names)
        if (label == name) return type;
    return otherwise;
}

}  // namespace

bool GlobalData::IsAdvanced(ElementType type) { return std::ranges::find(advanced, type) != advanced.end(); }
bool GlobalData::IsBlocker(ElementType type) { return std::ranges::find(blockers, type) != blockers.end(); }

std::string GlobalData::GetLabel(ElementType type) {
    for (auto [element, label] : kElements)
        if (element == type) return label;
    return "";
}

// Keeps the order of the types, but the result can be shorter, so its positions needn't match
// theirs: {Jelly, BoxWithDonutsBlocker, Faucet} gives two labels.
std::vector<std::string> GlobalData::GetLabels(const std::vector<ElementType>& types) {
    std::vector<std::string> labels;
    for (ElementType type : types)
        if (std::string label = GetLabel(type); !label.empty()) labels.push_back(std::move(label));
    return labels;
}

GoalsType GlobalData::GetGoalsType(std::string_view label) {
    return FindByLabel(kGoalNames, label, GoalsType::Combinations);
}
CompletionType GlobalData::GetCompletionType(std::string_view label) {
    return FindByLabel(kCompletionNames, label, CompletionType::Timed);
}
// An unknown label and "Simple element" both give Simple, so a caller can't tell them apart.
ElementType GlobalData::GetElement(std::string_view label) {
    return FindByLabel(kElements, label, ElementType::Simple);
}
