#pragma once

#include <cstdint>
#include <memory>

#include "board/config/RecordEvent.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/ComplexElementType.h"
#include "foundation/types/Directions.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

// The piece on one layer of a level's cell.
class LayerConfigData {
public:
    ElementType element = ElementType::Empty;
    int hp = 0;  // 0: as many as this kind has by itself
    uint8_t color = 0;
    bool isRandomColor = false;  // colour and direction are drawn at level start
    GravityDirection gravity = GravityDirection::Down;
    Directions direction = Directions::Up;
    ComplexElementType complexElementType = ComplexElementType::Null;
    OrderedMap<ElementType, int> probabilities;  // weights of what a Random element becomes
    OrderedMap<ElementType, int> rewards;        // how many of what a surprise box holds
    ElementType frontDecor = ElementType::Empty;

    RecordEvent ChangeProbabilitiesEvent;
    RecordEvent ChangeRewardsEvent;

    static std::shared_ptr<LayerConfigData> GetDefaultCellLayer();  // a simple piece of a random colour

    bool HasColor() const { return element == ElementType::Simple || element == ElementType::SpinShooter; }
    bool IsComplexElement() const { return complexElementType != ComplexElementType::Null; }
    Point GetSize() const;  // columns and rows that it covers, from its own cell to the right and down
    void SetProbabilities(OrderedMap<ElementType, int> data);
    void SetRewards(OrderedMap<ElementType, int> data);

    // The same piece.
    bool operator==(const LayerConfigData& other) const;
    // Also facing and falling the same way. Neither looks at size, weights, rewards and decoration.
    bool IsEqualTo(const LayerConfigData& other) const;

    static void Fields(auto& field, auto& layer) {
        field("E", layer.element);
        field("HP", layer.hp);
        field("C", layer.color);
        field("RC", layer.isRandomColor);
        field("Gravity", layer.gravity);
        field("D", layer.direction);
        field("CET", layer.complexElementType);
        field("P", layer.probabilities);
        field("Rewards", layer.rewards);
        field("FD", layer.frontDecor);
        field.OnlyWritten("IsComplexElement", layer.IsComplexElement());
    }
};
