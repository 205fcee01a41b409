#pragma once

#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "foundation/saved/LocalSaveObject.h"
#include "foundation/types/BaseController.h"

struct ItemTransaction;

// Gifts of the backend. They wait, over the end of the game if need be, and are shown and granted one at a time on the
// home screen while no dialog is open.
class BatchDialogQueue : public BaseController {
public:
    void Initialize();  // once, when the game starts
    void Add(const ItemTransaction& gift);

private:
    void OnScreenChanged();

    LocalSaveString gifts_{"BatchDialogQueue.gifts", ""};  // see ItemHelper
};
