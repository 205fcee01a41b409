/*
 * Edits the layers and decorations of one cell and fires the events that belong to each edit.
 * SetType and the full Clear end in Refresh, which fires all three; the other edits that tell
 * listeners fire just their own event. Layer records are shared with the caller, while decorations
 * are handed out by value.
 */
#include "board/config/CellConfigData.h"

#include <utility>

std::shared_ptr<CellConfigData> CellConfigData::GetDefaultCellConfig() {
    auto cell = std::make_shared<CellConfigData>();
    cell->layers[Layer::Match] = LayerConfigData::GetDefaultCellLayer();
    return cell;
}

void CellConfigData::SetType(CellType newType) {
    type = newType;
    if (type != CellType::Normal) {
        decor.Clear();
        layers.Clear();
    }
    Refresh();
}

void CellConfigData::SetLayerData(Layer layer, std::shared_ptr<LayerConfigData> data) {
    std::shared_ptr<LayerConfigData> old = GetLayerData(layer);
    // Compares contents, not pointers: an equal record is dropped and the cell keeps its old one.
    // A null on either side counts as a change.
    if (old && data && old->IsEqualTo(*data)) return;
    layers[layer] = std::move(data);
    ChangeLayersEvent();
}

void CellConfigData::SetDecorData(Layer layer, DecorConfigData data) {
    // A missing decoration is an empty optional, which equals no data, so even a default one gets
    // stored.
    if (GetDecorData(layer) == data) return;
    decor[layer] = data;
    ChangeDecorEvent();
}

void CellConfigData::RemoveLayerData(Layer layer) {
    if (layers.Remove(layer)) ChangeLayersEvent();
}

std::shared_ptr<LayerConfigData> CellConfigData::GetLayerData(Layer layer) const {
    const auto* data = layers.Find(layer);
    // A missing layer and a stored null look the same to the caller.
    return data ? *data : nullptr;
}

std::optional<DecorConfigData> CellConfigData::GetDecorData(Layer layer) const {
    const DecorConfigData* data = decor.Find(layer);
    return data ? std::optional(*data) : std::nullopt;
}

bool CellConfigData::HasElement(ElementType element, uint8_t color) const {
    for (const auto& [layer, data] : layers)
        if (data && data->element == element && data->color == color) return true;
    return false;
}

void CellConfigData::Clear() {
    type = CellType::Normal;
    decor.Clear();
    layers.Clear();
    Refresh();
}

void CellConfigData::Clear(const std::vector<Layer>& layersToClear) {
    type = CellType::Normal;
    decor.Clear();
    for (Layer layer : layersToClear) layers.Remove(layer);
}

void CellConfigData::Refresh() {
    ChangeEvent();
    ChangeLayersEvent();
    ChangeDecorEvent();
}

std::shared_ptr<CellConfigData> CellConfigData::Copy() const {
    auto copy = std::make_shared<CellConfigData>(*this);
    // The plain copy still shares its layer records with this cell; without records of its own,
    // editing the copy would change both.
    for (auto& [layer, data] : copy->layers)
        if (data) data = std::make_shared<LayerConfigData>(*data);
    return copy;
}
