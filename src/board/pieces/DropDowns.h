/*
 * Declares the drop-down pieces and their baskets, which differ only in SetUp. Some derived
 * classes build on the SetUp of their base, so a change to a base can reach them too.
 */
#pragma once

#include "board/pieces/Element.h"

// Leaves the board when it reaches a basket.
class DropDownElement : public Element {
protected:
    void SetUp() override;
};

class DropDownAlternativeElement : public DropDownElement {
protected:
    void SetUp() override;
};

class DropDownBasket : public Element {
protected:
    void SetUp() override;
};

class DropDownColumnBasket : public DropDownBasket {
protected:
    void SetUp() override;
};

class DropDownThroughtBasket : public DropDownBasket {
protected:
    void SetUp() override;
};

class DropDownColumnBasketOnField : public DropDownBasket {
protected:
    void SetUp() override;
};
