/*
 * Hands the change to the layers model, which stores and announces it.
 */
#include "editor/root/LayersController.h"

#include "editor/root/RedactorModels.h"

void LayersController::ChangeLayer(Layer layer, bool value) { Models().layers.SetVisible(layer, value); }
