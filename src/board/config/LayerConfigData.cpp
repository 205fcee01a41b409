/*
 * Makes, measures, changes and compares the piece on one layer of a cell. The two setters replace
 * a whole table and then raise its event; writing to the fields directly raises none.
 */
#include "board/config/LayerConfigData.h"

#include <utility>

#include "board/config/ComplexElementHelper.h"

std::shared_ptr<LayerConfigData> LayerConfigData::GetDefaultCellLayer() {
    auto layer = std::make_shared<LayerConfigData>();
    layer->element = ElementType::Simple;
    layer->isRandomColor = true;
    return layer;
}

Point LayerConfigData::GetSize() const {
    // The size is not stored but worked out from the kind and direction at each call, so it
    // follows a change of either.
    return ComplexElementHelper::SizeOfComplexElement(complexElementType, direction, false);
}

void LayerConfigData::SetProbabilities(OrderedMap<ElementType, int> data) {
    probabilities = std::move(data);
    // Raised after the table is stored, so that listeners read the new weights.
    ChangeProbabilitiesEvent();
}

void LayerConfigData::SetRewards(OrderedMap<ElementType, int> data) {
    rewards = std::move(data);
    ChangeRewardsEvent();
}

bool LayerConfigData::operator==(const LayerConfigData& other) const {
    // The stored colour counts even when it is to be drawn: two random pieces with colours 0 and 3
    // differ.
    return element == other.element && hp == other.hp && color == other.color && isRandomColor == other.isRandomColor;
}

bool LayerConfigData::IsEqualTo(const LayerConfigData& other) const {
    return *this == other && gravity == other.gravity && direction == other.direction;
}
