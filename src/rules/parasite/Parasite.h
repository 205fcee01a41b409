#pragma once

#include "board/armour/BaseAnimator.h"
#include "board/armour/BlockerArmor.h"
#include "board/pieces/Blockers.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/Frame.h"
#include "effects/field/CellWithOuterEdgesBase.h"
#include "engine/scene/Event.h"

// A blocker that spreads; see ParasiteController.
class Parasite : public Blocker {
public:
    static inline Event<Element&> OnRemoved;  // about to leave the board, its point still holds

    void Destroy() override;

protected:
    void SetUp() override;
};

class ParasiteArmor : public BlockerArmor {
public:
    void OnAdd() override;
};

class ParasiteAnimator : public BaseAnimator {
public:
    void SetSortingOrder(int order) override;

protected:
    void OnWake() override;

private:
    Ref<ConfiguredDragonBonesAnimation> idleAnimation_;
};

// Draws the piece above its threads' ends and below their knots.
class ParasiteERenderer : public ERenderer {
public:
    void SetSortingOrder(int order) override;
};

class ParasiteFrame : public Frame {
public:
    void OnAdd() override;
};

// What joins a parasite with those beside it. It grows in slowly.
class ParasiteEdges : public CellWithOuterEdgesBase {
public:
    float borderAppearTime = 0.9f;

    void ShowEdgesOnCreation(const std::vector<Ref<SceneObject>>& objects);

protected:
    bool Test(Point testPoint) override;
    bool MainEdgesCondition(Point testPoint) override { return Test(testPoint); }
    bool InnerCornersCondition(bool test0, bool test1, bool test2) override { return test0 && !test1 && !test2; }
    void SetActiveElement(SceneObject& element, bool value) override;

private:
    void ShowBorders(SceneObject& object);
};
