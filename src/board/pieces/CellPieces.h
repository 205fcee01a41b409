#pragma once

#include "board/pieces/Element.h"

// What belongs to a cell rather than to play.

// Makes its cell a hole in the board.
class Empty : public Element {
protected:
    void SetUp() override;
};

class Faucet : public Element {
protected:
    void SetUp() override;
};

// Sets where pieces fall from its cell. Never seen.
class Gravitation : public Element {
protected:
    void SetUp() override;
};

// What honey holds where there is no other piece.
class Dummy : public Element {
protected:
    void SetUp() override;
};

// Fills the further cells of a piece that covers several.
class BaseSubordinate : public Element {
public:
    void Take() override;

protected:
    void SetUp() override;
};
