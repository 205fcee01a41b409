/*
 * Declares the blockers, each a Blocker that overrides SetUp and nothing else. What a kind does
 * therefore follows from the parts that it gets there, not from further methods of its class.
 */
#pragma once

#include "board/pieces/Element.h"

class Blocker : public Element {
protected:
    /* Defined in Blockers.cpp, so a blocker set up in another source file can't instantiate it. */
    template <class Armor>
    Armor& SetUpBlocker(ElementType blockerType, bool blockHit);
};

class SimpleBlocker : public Blocker {
protected:
    void SetUp() override;
};

class BlockerLock : public Blocker {
protected:
    void SetUp() override;
};

class SpreadingBlocker : public Blocker {
protected:
    void SetUp() override;
};

class AlternativeSpreadingBlocker : public Blocker {
protected:
    void SetUp() override;
};

class GainerBlocker : public Blocker {
protected:
    void SetUp() override;
};

class MovebleBlocker : public Blocker {
protected:
    void SetUp() override;
};

class WakeUpBlocker : public Blocker {
protected:
    void SetUp() override;
};

class IceWallBlocker : public Blocker {
protected:
    void SetUp() override;
};

class BoxWithDonutsBlocker : public Blocker {
protected:
    void SetUp() override;
};

class HoneyBlocker : public Blocker {
protected:
    void SetUp() override;
};
