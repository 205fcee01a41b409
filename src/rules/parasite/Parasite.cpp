/*
 * Builds the parasite piece from its parts and draws the borders that join it to its neighbours.
 * SetUp attaches the parts, the frame and the edges fade the borders in, and the renderer keeps
 * piece and borders in layers. On its way out the piece raises OnRemoved, through which
 * ParasiteController keeps its areas up to date.
 */
#include "rules/parasite/Parasite.h"

#include "board/armour/PieceSounds.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/InputKinds.h"
#include "data/AppSoundsConfig.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "rules/level/Location.h"

COMPONENT(Parasite, Element);
COMPONENT(ParasiteAnimator, Component);
COMPONENT(ParasiteEdges, CellWithOuterEdgesBase).Field("borderAppearTime", &ParasiteEdges::borderAppearTime);

void Parasite::SetUp() {
    type = ElementType::Parasite;
    Give<ETweener>(tweener);
    ParasiteArmor& parasiteArmor = Give<ParasiteArmor>(armor);
    parasiteArmor.Initialize(1);
    parasiteArmor.blockHit = true;
    Give<StaticEInput>(input);
    Give<ParasiteFrame>(frame);
    Give<ParasiteERenderer>(renderer);
    animator = Object().GetInChildren<ParasiteAnimator>(Search::All);
}

void Parasite::Destroy() {
    PlayPieceSound(&ElementsSounds::parasiteDestroy);
    // Raised before the base class destroys the piece, because listeners still read its point and
    // frame.
    OnRemoved.Raise(*this);
    Blocker::Destroy();
}

// One that has just eaten its cell takes the next hit, whatever hit the piece before it.
void ParasiteArmor::OnAdd() {
    BlockerArmor::OnAdd();
    OnStep();
}

void ParasiteAnimator::OnWake() {
    BaseAnimator::OnWake();
    idleAnimation_ = Object().GetInChildren<ConfiguredDragonBonesAnimation>(Search::All);
    // A random start keeps parasites that appear together from moving in step.
    if (idleAnimation_) idleAnimation_->SetRandomStart();
}

void ParasiteAnimator::SetSortingOrder(int order) {
    if (idleAnimation_) idleAnimation_->SetSortingOrder(order);
}

void ParasiteERenderer::SetSortingOrder(int order) {
    // With order 10 the base gets 12 and the border sprites get 14, so the borders lie over the
    // piece.
    ERenderer::SetSortingOrder(order + 2);
    auto* parts = Get<ParasiteEdges>();
    if (!parts) return;
    for (const auto* list : {&parts->edges, &parts->innerCorners, &parts->outerCorners})
        for (const auto& part : *list)
            for (Sprite* sprite : part->GetAllInChildren<Sprite>(Search::All)) sprite->SetOrder(order + 4);
}

void ParasiteFrame::OnAdd() {
    Frame::OnAdd();
    auto* parts = Get<ParasiteEdges>();
    if (!parts) return;
    // Borders that are already active at this point get their fade here; those switched on later
    // get it from SetActiveElement.
    parts->ShowEdgesOnCreation(parts->edges);
    parts->ShowEdgesOnCreation(parts->innerCorners);
}

bool ParasiteEdges::Test(Point testPoint) {
    const LocationGrid& grid = *Loc().grid;
    Point match = testPoint.ToLayer(Layer::Match);
    // The field check comes first, so a point outside the field is never looked up. An empty cell
    // counts as no parasite.
    return grid.IsOnField(match) && grid[match] && grid[match]->type == ElementType::Parasite;
}

void ParasiteEdges::SetActiveElement(SceneObject& element, bool value) {
    // Read before the base call, which may change the active state. A border that was already
    // showing doesn't fade in again.
    bool appears = value && !element.ActiveSelf();
    CellWithOuterEdgesBase::SetActiveElement(element, value);
    if (appears) ShowBorders(element);
}

void ParasiteEdges::ShowEdgesOnCreation(const std::vector<Ref<SceneObject>>& objects) {
    for (const auto& object : objects)
        if (object->ActiveSelf()) ShowBorders(*object);
}

void ParasiteEdges::ShowBorders(SceneObject& object) {
    for (Sprite* sprite : object.GetAllInChildren<Sprite>(Search::All)) {
        // Ends a fade that is still running, so that two tweens don't work on the same alpha.
        Tween::Kill(*sprite);
        sprite->SetAlpha(0);
        Tween::Fade(*sprite, 1, borderAppearTime).SetEase(Ease::Linear);
    }
}
