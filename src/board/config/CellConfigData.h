#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "board/config/LayerConfigData.h"
#include "board/config/RecordEvent.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Layer.h"

// Only a normal cell has a background; the others are holes. Nothing stands in an impassable one, and pieces come in
// through a faucet.
enum class CellType { Normal = 0, Passable = 1, Impassable = 2, Faucet = 3 };

struct DecorConfigData {
    ElementType element = ElementType::Empty;

    bool operator==(const DecorConfigData&) const = default;
    bool IsEqualTo(const DecorConfigData& other) const { return *this == other; }

    static void Fields(auto& field, auto& decor) { field("Element", decor.element); }
};

// One cell of a level: at most one piece and one decoration on each layer. The editor edits it in place and redraws at
// its events.
class CellConfigData {
public:
    static constexpr CellType kDefaultCellType = CellType::Normal;

    CellType type = kDefaultCellType;
    OrderedMap<Layer, std::shared_ptr<LayerConfigData>> layers;  // a record may be none; the order of the file counts
    OrderedMap<Layer, DecorConfigData> decor;

    RecordEvent ChangeEvent;
    RecordEvent ChangeLayersEvent;
    RecordEvent ChangeDecorEvent;

    static std::shared_ptr<CellConfigData> GetDefaultCellConfig();  // a simple piece of a random colour

    void SetType(CellType newType);  // only a normal cell keeps what stands in it
    void SetLayerData(Layer layer, std::shared_ptr<LayerConfigData> data);
    void SetDecorData(Layer layer, DecorConfigData data);
    void RemoveLayerData(Layer layer);
    std::shared_ptr<LayerConfigData> GetLayerData(Layer layer) const;
    std::optional<DecorConfigData> GetDecorData(Layer layer) const;
    bool HasElement(ElementType element, uint8_t color) const;  // on any layer

    void Clear();
    void Clear(const std::vector<Layer>& layersToClear);  // and all decorations; tells nobody
    void Refresh();
    void DispatchLayerConfigChange() { ChangeLayersEvent(); }
    std::shared_ptr<CellConfigData> Copy() const;  // with layers of its own

    static void Fields(auto& field, auto& cell) {
        field("T", cell.type);
        field("LR", cell.layers);
        field("DC", cell.decor);
    }
};
