#pragma once

#include <vector>

#include "board/pieces/ElementContextBehaviour.h"

// Lets a form react with what has come to lie beside it.
class FormGravityListener : public ElementContextBehaviour {
public:
    // The bomb that came of it, or none. Pieces that other forms have made in the same pass don't count.
    Element* OnGravityFinish(const std::vector<Ref<Element>>& processedElements);
};
