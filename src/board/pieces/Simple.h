/*
 * Declares the ordinary piece, whose components are given in SetUp.
 */
#pragma once

#include "board/pieces/Element.h"

class Simple : public Element {
protected:
    void SetUp() override;
};
