#pragma once

#include <string>
#include <vector>

#include "board/armour/BaseArmor.h"
#include "board/config/Score.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Element.h"
#include "engine/base/EnumNames.h"
#include "engine/scene/Resources.h"
#include "rules/RunningLevel.h"
#include "rules/turn/DelayedActionInvoker.h"

// A running level with an empty board of eight by eight cells, and pieces from their real templates.
struct ArmourBoard : RunningLevel {
    ArmourBoard() {
        Resources::AddRoot(ASSETS);
        location->grid = std::make_shared<LocationGrid>(8, 8);
        location->model->score = Bus().AddHandler<Score>();
        location->delayedActionInvoker = Bus().AddHandler<DelayedActionInvoker>();
    }

    Element& Put(ElementType type, Point point, Directions direction = Directions::Up,
                 ComplexElementType size = ComplexElementType::Null) {
        return *SpawnExtentions::SpawnAndAddElement(*location, type, point, 0, false, direction, size);
    }
    Element& Put(ElementType type, Point point, int hp) {
        Element& piece = Put(type, point);
        piece.armor->Initialize(hp);
        return piece;
    }
    bool On(Element& piece) { return piece.Object().Active() && (*location->grid)[piece.point] == &piece; }
    LocProgress& Progress() { return *location->model->progress; }
};
