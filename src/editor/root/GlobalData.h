#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "board/config/GoalsConfigData.h"
#include "foundation/types/ElementType.h"

// What designers read of pieces and goals, and which pieces belong together.
class GlobalData {
public:
    static constexpr std::array advanced{ElementType::RowBomb, ElementType::AreaBomb, ElementType::FlyBomb,
                                         ElementType::ColorBomb};
    static constexpr std::array blockers{ElementType::SimpleBlocker,       ElementType::BlockerLock,
                                         ElementType::SpreadingBlocker,    ElementType::AlternativeSpreadingBlocker,
                                         ElementType::GainerBlocker,       ElementType::MovableBlocker,
                                         ElementType::BoxWithDonutsBlocker};

    static bool IsAdvanced(ElementType type);
    static bool IsBlocker(ElementType type);

    static std::string GetLabel(ElementType type);                                     // empty for one without a label
    static std::vector<std::string> GetLabels(const std::vector<ElementType>& types);  // of those that have one
    // For an unknown label the default.
    static GoalsType GetGoalsType(std::string_view label);
    static CompletionType GetCompletionType(std::string_view label);
    static ElementType GetElement(std::string_view label);
};
