#pragma once

#include <vector>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "engine/tween/Sequence.h"

class SceneObject;

// Lets the hidden board pop up: tiles in a random order, pieces just behind their tiles, then the field's frame, and
// last the panels of the screen.
class ShowLocationCommand : public LocContext, public ICommand {
public:
    static void SkipAnimation();  // shows the rest of the board at once

    Routine Execute() override;

private:
    void ShowTiles();
    void ShowRest();
    Sequence Pop(SceneObject& object, float delay);
    void OnTileShown();
    static void ShowEdges();
    bool IsAnimating() const;

    std::vector<Sequence> sequences_;
    size_t tilesToCome_ = 0;
};
