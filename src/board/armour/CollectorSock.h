#pragma once

#include "board/pieces/Element.h"

// A sock that is filled with the simple pieces removed beside it. Its template gives the panel with the number that it
// still wants, whose text is on a canvas of its own.
class CollectorSock : public Element {
public:
    Ref<SceneObject> hpPanel;
    Ref<SceneObject> hpText;

protected:
    void SetUp() override;
};
