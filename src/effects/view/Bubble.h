#pragma once

#include "board/pieces/Element.h"
#include "engine/scene/Event.h"

// A bubble around a piece, as a child of its object. It goes back to its pool by itself when the piece leaves the
// board.
class Bubble : public Element {
public:
    void SetParent(Element& element);

protected:
    void SetUp() override;
    void OnDisable() override;

private:
    void Follow();

    Ref<Element> parentElement_;
    Subscriptions order_;
};
