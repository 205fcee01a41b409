/*
 * Links an ability to the Element beside it on waking.
 */
#include "board/pieces/ElementContextBehaviour.h"

#include "board/pieces/Element.h"

void ElementContextBehaviour::OnWake() { element = Get<Element>(); }
