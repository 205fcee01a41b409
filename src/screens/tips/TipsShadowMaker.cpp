/*
 * Builds a step's shadow from rectangles: one set around the board, and within it a dark piece for
 * each cell that the step doesn't show. InitShadowMaker has to run before CreateShadow, as it sets
 * up the container and the outside shadow.
 */
#include "screens/tips/TipsShadowMaker.h"

#include <algorithm>

#include "app/App.h"
#include "board/grid/LocationGrid.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "rules/level/Location.h"
#include "screens/tips/OneElementalTip.h"
#include "screens/tips/OneSmallBlack.h"
#include "screens/tips/OutsideShadow.h"
#include "screens/tips/PathsRectHelper.h"
#include "screens/tips/TipShadCornerContainer.h"
#include "views/DialogOverlay.h"

COMPONENT(TipsShadowMaker, Component);

void TipsShadowMaker::InitShadowMaker(SceneObject& container, Vec3 newParentScale) {
    ShadowCreatorBase::InitShadowMaker(container, newParentScale);
    dialogClouser_ = Get<DialogOverlay>();
    // Off until CreateShadow decides, so a step without a shadow can't be closed through the
    // overlay.
    if (dialogClouser_) dialogClouser_->SetEnabled(false);
    // Added once and used again when the dialog repeats its layout.
    if (!outsideShadow_) outsideShadow_ = Object().Add<OutsideShadow>();
    outsideShadow_->InitShadowMaker(container, newParentScale);
}

void TipsShadowMaker::CreateShadow(const OneElementalTip& step) {
    if (dialogClouser_) dialogClouser_->SetEnabled(step.enableTapping);
    if (step.enableTapping) CreateTapArea();
    const LocationGrid& grid = *App::Location()->grid;
    Rect bottomLeft = CellRect({0, 0});
    Rect topRight = CellRect({grid.SizeX() - 1, grid.SizeY() - 1});
    if (step.specialShadow <= 0)
        outsideShadow_->Create(bottomLeft, topRight);
    else
        outsideShadow_->CreateSpecial(bottomLeft, topRight, step.specialShadow);
    // Taken over so that the pieces made next follow the outside ones.
    lastIndex = outsideShadow_->lastIndex;
    if (step.ablePoints.empty())
        CreateBlackElement().SetRect(PathsRectHelper::Board(bottomLeft, topRight));
    else
        CreateInner(step);
}

void TipsShadowMaker::CreateTapArea() {
    OneSmallBlack& area = CreateBlackElement();
    Vec2 screen = ScreenUnitSize();
    // In a parent scaled to 0.5, a screen 1280 units wide needs an area of 2560. It is made fully
    // transparent below.
    area.SetRect({0, 0, screen.x / parentScale_.x, screen.y / parentScale_.y});
    area.Get<Image>()->color.a = 0;
}

void TipsShadowMaker::CreateInner(const OneElementalTip& step) {
    const LocationGrid& grid = *App::Location()->grid;
    // On a board of 8 by 8 with two able cells this makes 62 dark pieces, and the loop below adds
    // two sets of corners.
    for (int x = 0; x < grid.SizeX(); ++x)
        for (int y = 0; y < grid.SizeY(); ++y)
            if (std::ranges::find(step.ablePoints, Point{x, y}) == step.ablePoints.end())
                CreateBlackElement().SetRect(CellRect({x, y}));
    for (Point cell : step.ablePoints) {
        TipShadCornerContainer& corners = CreateCornerContainer();
        corners.SetRect(CellRect(cell));
        corners.Show(cell, step.ablePoints);
    }
}
