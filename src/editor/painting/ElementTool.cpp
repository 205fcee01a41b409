/*
 * Builds a fresh piece from the chosen settings for each painted cell, with colour 0 when it is
 * random, and hands it to Place.
 */
#include "editor/painting/ElementTool.h"

#include <utility>

#include "board/config/CellConfigData.h"

void ElementTool::OnApply(CellConfigData& cell) {
    auto piece = std::make_shared<LayerConfigData>();
    piece->element = type;
    piece->direction = direction;
    piece->complexElementType = size;
    piece->color = isRandom ? 0 : color;
    piece->isRandomColor = isRandom;
    piece->hp = health;
    Place(cell, layer, std::move(piece));
}
