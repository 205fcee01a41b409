#pragma once

#include "board/pieces/Element.h"

// What lies under the pieces that are matched.

class Jelly : public Element {
protected:
    void SetUp() override;
};

class Snow : public Element {
protected:
    void SetUp() override;
};

class BackgroundInfectionElement : public Element {
protected:
    void SetUp() override;
};

// Is collected when nothing covers it any more.
class BackCollectable : public Element {
protected:
    void SetUp() override;
};
