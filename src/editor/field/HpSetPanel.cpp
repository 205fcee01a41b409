/*
 * Ties a number field to the hit points of one piece: Toggle picks the cell and fills the field,
 * and a changed value goes to the piece, after which its cell is refreshed.
 */
#include "editor/field/HpSetPanel.h"

#include "board/config/CellConfigData.h"
#include "editor/widgets/NumField.h"
#include "engine/scene/ComponentType.h"

COMPONENT(HpSetPanel, Component).Needs("hpSetField", &HpSetPanel::hpSetField);

void HpSetPanel::OnWake() {
    hpSetField->OnValueChange.Add(this, [this](const NumField& field) {
        auto piece = cell_ ? cell_->GetLayerData(Layer::Match) : nullptr;
        if (!piece || piece->hp == field.Value()) return;
        piece->hp = field.Value();
        cell_->Refresh();
    });
    Close();
}

void HpSetPanel::Toggle(const std::shared_ptr<CellConfigData>& cell, Vec3 world, Vec2 pivot) {
    auto piece = cell->GetLayerData(Layer::Match);
    // A second call for the open cell closes the panel, as does a cell without a fitting piece.
    if (cell == cell_ || !piece || piece->element != ElementType::CollectorSock) return Close();
    // Set before the field is filled, so that a change raised by the filling concerns this piece
    // and not the previous one.
    cell_ = cell;
    Object().SetActive(true);
    Place().SetPivot(pivot);
    Place().SetPosition(world);
    hpSetField->SetValue(piece->hp);
}

void HpSetPanel::Close() {
    cell_ = nullptr;
    Object().SetActive(false);
}
