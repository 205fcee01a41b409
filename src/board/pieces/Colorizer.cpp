/*
 * Stores the colour before the renderer, if any, updates to it.
 */
#include "board/pieces/Colorizer.h"

#include "board/pieces/ERenderer.h"
#include "board/pieces/Element.h"

void Colorizer::SetColor(int color) {
    color_ = color;
    if (element->renderer) element->renderer->UpdateColor();
}
