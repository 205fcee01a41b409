#pragma once

#include "board/pieces/Element.h"

// What stands on the match layer and never falls.

class LighterElement : public Element {
protected:
    void SetUp() override;
};

// Turns into a line bomb with a simple piece of its colour that comes to lie beside it.
class Form : public Element {
protected:
    void SetUp() override;
};

class SideVulnerable : public Element {
protected:
    void SetUp() override;
};

class SurpriseBox : public Element {
protected:
    void SetUp() override;
};
