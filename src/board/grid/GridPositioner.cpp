/*
 * Scales and places the board to fit the camera's view between paddings. Initialize stores the
 * size and calls UpdateField, which gathers the paddings, derives the scale from them and aligns
 * the board. OnLateFrame repeats this when the window size has changed. The conversions from cells
 * to world and screen positions use the resulting placement, so they hold only until the next
 * update.
 */
#include "board/grid/GridPositioner.h"

#include <algorithm>

#include "app/AppView.h"
#include "board/config/LocConfig.h"
#include "board/grid/GravityController.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "effects/view/LocationBackground.h"
#include "effects/view/ViewGroup.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Window.h"
#include "engine/ui/SafeArea.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"

namespace {

constexpr Vec2 kMaxGridSize{10, 9};
constexpr float kLargestScale = 1.15f;
constexpr int kBasketPadding = 30;
constexpr GridPositioner::Paddings kUprightPaddings = {.left = 40, .right = 40, .top = 352, .bottom = 320};

}  // namespace

void GridPositioner::Initialize(int sizeX, int sizeY) {
    size_ = {static_cast<float>(sizeX), static_cast<float>(sizeY)};
    sizeInPixels_ = size_ * LocConfig::kCellSize;
    UpdateField();
}

void GridPositioner::UpdateField() {
    // Taken before the rest: CheckSafeArea measures against it, and OnLateFrame compares the
    // window with it.
    screen_ = Window::Size();
    // Set afresh each time, because the two checks below add to it and would pile up from one
    // update to the next. Both must run before GetScale, which subtracts the paddings.
    padding_ = LevelScreen::Current().IsUpright() ? kUprightPaddings : Paddings();
    CheckSideBaskets();
    CheckSafeArea();
    float scale = GetScale();
    // Cells are placed by their centres, so the first one lies half the board less half a cell
    // from the middle: with 9 columns, 4 cells to the left, times the scale.
    Vec2 corner = (sizeInPixels_ - Vec2(LocConfig::kCellSize, LocConfig::kCellSize)) * (-0.5f * scale);
    // Uneven paddings shift the board by half their difference: 320 at the bottom and 352 at the
    // top move y by -16.
    Align(scale, corner.x + static_cast<float>(padding_.left - padding_.right) * 0.5f,
          corner.y + static_cast<float>(padding_.bottom - padding_.top) * 0.5f);
    if (const auto& background = Loc().view->background) background->SetScale(scale);
}

void GridPositioner::OnLateFrame() {
    // Nothing is laid out before Initialize has given a size.
    if (size_ != Vec2() && Window::Size() != screen_) UpdateField();
}

float GridPositioner::GetScale() const {
    Vec2 cells = ClumpedGridSize() * LocConfig::kCellSize;
    // The tighter axis decides, so that the board fits both ways, and the cap keeps it from
    // growing past 1.15.
    return std::min({kLargestScale, (CameraXUnitSize() - static_cast<float>(padding_.left + padding_.right)) / cells.x,
                     (CameraYUnitSize() - static_cast<float>(padding_.top + padding_.bottom)) / cells.y});
}

// A board smaller than 10 by 9 cells is scaled as if it had that size, so its cells don't come out
// larger for it.
Vec2 GridPositioner::ClumpedGridSize() const {
    return {std::max(size_.x, kMaxGridSize.x), std::max(size_.y, kMaxGridSize.y)};
}

float GridPositioner::CameraXUnitSize() const { return AppView::MainCamera()->View().width; }
float GridPositioner::CameraYUnitSize() const { return AppView::MainCamera()->View().height; }
float GridPositioner::CameraPixelsPerUnit() const { return Window::Size().x / CameraXUnitSize(); }

// Both corners are included. A basket counts only when gravity in its cell equals `gravity`, so
// one in a corner, which lies on two edges, widens just the side that pieces fall towards.
bool GridPositioner::HasColumnBasket(Point from, Point to, Point gravity) const {
    const LocationGrid& grid = *Loc().grid;
    GravityController& falls = *Loc().gravityController;
    for (int x = from.x; x <= to.x; ++x)
        for (int y = from.y; y <= to.y; ++y) {
            Point cell{x, y, Layer::Fore};
            if (!grid.Contains(cell)) continue;
            ElementType type = grid[cell]->type;
            bool basket = type == ElementType::DropDownColumnBasket || type == ElementType::DropDownColumnBasketOnField;
            if (basket && falls[cell] == gravity) return true;
        }
    return false;
}

// Tests each edge of the board with the direction that leads out over it.
void GridPositioner::CheckSideBaskets() {
    Point last{Loc().grid->SizeX() - 1, Loc().grid->SizeY() - 1};
    if (HasColumnBasket({0, 0}, {last.x, 0}, {0, -1})) padding_.bottom += kBasketPadding;
    if (HasColumnBasket({0, last.y}, last, {0, 1})) padding_.top += kBasketPadding;
    if (HasColumnBasket({0, 0}, {0, last.y}, {-1, 0})) padding_.left += kBasketPadding;
    if (HasColumnBasket({last.x, 0}, last, {1, 0})) padding_.right += kBasketPadding;
}

// What is missing above and below goes to the bottom: there is more room at the top.
void GridPositioner::CheckSafeArea() {
    Rect safe = SafeArea::Get();
    padding_.left += static_cast<int>(safe.x);
    // What remains beside the safe area on the right: on a screen 1000 wide, an area 900 wide that
    // starts at 40 leaves 60.
    padding_.right += static_cast<int>(screen_.x - safe.width - safe.x);
    padding_.bottom += static_cast<int>(screen_.y - safe.height);
}

void GridPositioner::Align(float scale, float x, float y) {
    Place().SetLocalScale({scale, scale, 1});
    Place().SetLocalPosition({x, y});
}

Vec3 GridPositioner::PointToGlobalPos(Point point) const {
    return Place().World().Vector(point.ToVector()) + Place().LocalPosition();
}

Vec2 GridPositioner::PointToScreenPos(Point point) const {
    return AppView::MainCamera()->WorldToScreen(PointToGlobalPos(point));
}

Vec3 GridPositioner::GlobalCenter() const {
    // The point midway between the first and last cell centres. It is left unscaled, unlike the
    // corner in UpdateField, because ToWorld applies the scale.
    return Place().ToWorld(Vec3((sizeInPixels_ - Vec2(LocConfig::kCellSize, LocConfig::kCellSize)) * 0.5f));
}
