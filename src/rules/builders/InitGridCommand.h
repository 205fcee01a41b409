/*
 * Declares a command that takes the configured cells of a grid and a gravity direction, and does
 * its work as a routine started through Execute. Private steps handle single cells, single pieces
 * and the board-wide extras such as tips, hints and the cell selector. Pieces noted for a random
 * colour are kept in one list shared between the steps.
 */
#pragma once

#include <vector>

#include "board/config/GridConfigData.h"
#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "engine/scene/Ref.h"

class Element;

// Puts the board of a level on its running level: pieces, decorations, the tiles of the field and what marks cells.
class InitGridCommand : public LocContext, public ICommand {
public:
    InitGridCommand(const GridConfigData& config, GravityDirection gravityDirection);

    Routine Execute() override;

private:
    void InitCell(int x, int y, const CellConfigData& cell);
    void SpawnLayers(int x, int y, const CellConfigData& cell);
    template <class Build>
    static bool Attempt(ElementType type, Point point, Build build);
    static void LeaveOut(Point point);
    static void FillHoney();
    Element* Spawn(Point point, const LayerConfigData& nodeConfig);
    void SetUpPiece(Element& piece, const LayerConfigData& nodeConfig);
    void SpawnSubordinates(Element& main);
    static Element* SpawnDecorations(Point point, const DecorConfigData& decorConfig);
    void CreateBoardItem(Point point);

    void SetRandomColors();
    int DrawColor(const Element& piece) const;
    void InitTips();
    void CreateCellSelector();
    void CreateCellError();
    void CreateCellHints();

    // Held by value, so the object given to the constructor need not outlive the command.
    GridConfigData config_;
    GravityDirection gravityDirection_;
    std::vector<Ref<Element>> randomColorElements_;
};
