/*
 * Fills up a level's spawn settings from a default list, then finds or replaces them by type.
 * GetConfigData and SetSpawnType both merge first, so the optional list exists before it is
 * dereferenced; even a look-up can therefore change the object.
 */
#include "board/config/SpawnTypesConfigData.h"

#include <algorithm>

namespace {

auto IsOfSpawnType(ElementType type) {
    return [type](const TypeConfigData& config) { return config.type == type; };
}

}  // namespace

const std::vector<TypeConfigData>& SpawnTypesConfigData::GetDeafultConfigs() {
    static const std::vector<TypeConfigData> configs{
        {.type = ElementType::Simple, .isActive = true},
        {.type = ElementType::SpinShooter},
        {.type = ElementType::MovableBlocker},
        {.type = ElementType::DropDownAlternative, .maxOnField = 1, .maxMoves = 1, .minMoves = 1},
        {.type = ElementType::DropDown, .maxOnField = 1, .maxMoves = 1, .minMoves = 1},
        {.type = ElementType::Bubble},
    };
    return configs;
}

void SpawnTypesConfigData::Reset() { typeConfigs = GetDeafultConfigs(); }

void SpawnTypesConfigData::TryMargeWithDefaultList() {
    if (!typeConfigs) Reset();
    // Only missing types are appended, so the level's own settings win and a second call adds
    // nothing.
    for (const TypeConfigData& config : GetDeafultConfigs())
        if (std::ranges::none_of(*typeConfigs, IsOfSpawnType(config.type))) typeConfigs->push_back(config);
}

std::optional<TypeConfigData> SpawnTypesConfigData::GetConfigData(ElementType type) {
    TryMargeWithDefaultList();
    auto found = std::ranges::find_if(*typeConfigs, IsOfSpawnType(type));
    if (found == typeConfigs->end()) return {};
    // This is a copy: a change to it reaches the list only through SetSpawnType.
    return *found;
}

void SpawnTypesConfigData::SetSpawnType(const TypeConfigData& typeConfigData) {
    TryMargeWithDefaultList();
    // Replaces every entry of the type, where GetConfigData reads just the first.
    std::ranges::replace_if(*typeConfigs, IsOfSpawnType(typeConfigData.type), typeConfigData);
}
