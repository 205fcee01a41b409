/*
 * Builds a grid of cells with a random piece on each, and lets the player swap pieces by dragging.
 * OnWake makes the board; after that each DraggedPiece goes by its own home, the local position
 * that it returns to. Letting go over another piece swaps the two homes and sends both there. The
 * homes alone say which piece belongs where; there is no grid besides them.
 */
#include "app/FirstScene.h"

#include "engine/base/Random.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/TouchArea.h"

namespace {

constexpr float kCellSize = 160;
constexpr int kColors = 8;
constexpr int kRestingOrder = 10;
constexpr int kHeldOrder = 20;

}  // namespace

void FirstScene::Open() {
    if (auto scene = Resources::Load<Template>("Prefabs/First/Harbour")) scene->Copy();
}

void FirstScene::OnWake() {
    for (int y = 0; y < rows; ++y)
        for (int x = 0; x < columns; ++x) MakeCell(x, y);
}

void FirstScene::MakeCell(int x, int y) {
    // Centres the grid on the board: with 7 columns x runs from 160 * (0 - 3) = -480 to 480, with
    // 5 rows y runs from -320 to 320.
    Vec3 at(kCellSize * (static_cast<float>(x) - static_cast<float>(columns - 1) / 2),
            kCellSize * (static_cast<float>(y) - static_cast<float>(rows - 1) / 2));
    SceneObject& cell = SceneObject::Create("Cell", board.Get());
    cell.transform.SetLocalPosition(at);
    Sprite& back = cell.Add<Sprite>();
    back.picture = Resources::Load<Picture>("Board/Cell");
    back.SetOrder(1);

    SceneObject& piece = SceneObject::Create("Piece" + std::to_string(x) + std::to_string(y), board.Get());
    piece.transform.SetLocalPosition(at);
    Sprite& sprite = piece.Add<Sprite>();
    sprite.picture = Resources::Load<Picture>("Elements/Simple" + std::to_string(Random::Range(0, kColors)));
    sprite.SetOrder(kRestingOrder);
    piece.Add<TouchArea>().size = {kCellSize, kCellSize};
    piece.Add<DraggedPiece>().home = at;
}

void FirstScene::ShowGreeting() {
    // Already shown: the opening tweens must not start over.
    if (greeting->Active()) return;
    greeting->SetActive(true);
    Transform& panel = greeting->Find("Panel")->transform;
    panel.SetLocalScale(0.8f);
    Tween::Scale(panel, 1, 0.35f).SetEase(Ease::OutBack);
    CanvasGroup& group = *greeting->Get<CanvasGroup>();
    group.alpha = 0;
    Tween::Fade(group, 1, 0.2f);
}

void FirstScene::HideGreeting() {
    // Switched off only when the fade is over, or the greeting would vanish at once.
    Tween::Fade(*greeting->Get<CanvasGroup>(), 0, 0.2f).OnComplete([this] { greeting->SetActive(false); });
}

void DraggedPiece::OnPointerDown(const PointerEvent&) {
    // The piece may be caught on its way home. Tweens left running would pull it from the finger
    // and lower its drawing order while it is held.
    Tween::Kill(Object());
    Get<Sprite>()->SetOrder(kHeldOrder);
    Tween::Scale(Place(), 1.15f, 0.12f);
}

void DraggedPiece::OnDrag(const PointerEvent& event) { Place().SetPosition(Place().Position() + Vec3(event.moved)); }

void DraggedPiece::OnPointerUp(const PointerEvent&) {
    if (DraggedPiece* other = Below()) {
        // Must come before both GoHome calls, since each reads home for its target.
        std::swap(home, other->home);
        other->GoHome(0.25f);
    }
    GoHome(0.25f);
}

void DraggedPiece::GoHome(float seconds) {
    Tween::Scale(Place(), 1, seconds);
    Tween::MoveLocal(Place(), home, seconds).SetEase(Ease::OutBack).OnComplete([this] {
        // Lowered only on arrival, so that the piece just let go stays above the others on its
        // way.
        Get<Sprite>()->SetOrder(kRestingOrder);
    });
}

DraggedPiece* DraggedPiece::Below() const {
    // Measures to the homes of the others, not to where they are drawn, so a piece still in flight
    // counts as being at home. Homes are at least 160 apart and the limit is 80, so at most one
    // piece fits.
    for (DraggedPiece* other : Object().Parent()->GetAllInChildren<DraggedPiece>())
        if (other != this && (other->home - Place().LocalPosition()).Length() < kCellSize / 2) return other;
    return nullptr;
}

COMPONENT(DraggedPiece, Component);
COMPONENT(FirstScene, Component)
    .Needs("board", &FirstScene::board)
    .Needs("greeting", &FirstScene::greeting)
    .Field("columns", &FirstScene::columns)
    .Field("rows", &FirstScene::rows)
    .Method("ShowGreeting", &FirstScene::ShowGreeting)
    .Method("HideGreeting", &FirstScene::HideGreeting);
