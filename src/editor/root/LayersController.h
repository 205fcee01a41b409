/*
 * Lets views switch a layer without writing to the model themselves.
 */
#pragma once

#include "editor/root/BaseRedactorController.h"
#include "foundation/types/Layer.h"

class LayersController : public BaseRedactorController {
public:
    static void ChangeLayer(Layer layer, bool value);  // shows or hides it
};
