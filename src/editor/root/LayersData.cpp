/*
 * Keeps the visibility of each layer in a map, writes the whole map to the local store on each
 * change, and then tells the listeners.
 */
#include "editor/root/LayersData.h"

#include "engine/base/Json.h"
#include "engine/base/Store.h"

namespace {

constexpr const char* kLayersKey = "REDACTOR_layersVisibility";

}  // namespace

void LayersData::Load() {
    // Stored values are laid over these, so a layer that the stored text lacks keeps its default,
    // and unreadable text leaves them all.
    layersVisibility_ = {{Layer::SecondBack, true}, {Layer::Back, true}, {Layer::Match, true},
                         {Layer::Blocker, true},    {Layer::Fore, true}, {Layer::Gravity, false}};
    OrderedMap<Layer, bool> stored;
    std::string text = Store::GetText(kLayersKey);
    if (!text.empty() && ReadJson(text, stored))
        for (const auto& [layer, visible] : stored) layersVisibility_[layer] = visible;
    ChangeEvent();
}

void LayersData::SetVisible(Layer layer, bool visible) {
    layersVisibility_[layer] = visible;
    Store::SetText(kLayersKey, JsonText(ToJson(layersVisibility_), 2));
    ChangeEvent();
}

bool LayersData::IsVisible(Layer layer) const {
    // A layer that isn't in the map counts as hidden.
    const bool* visible = layersVisibility_.Find(layer);
    return visible && *visible;
}

std::vector<Layer> LayersData::GetVisibleList() const {
    std::vector<Layer> layers;
    for (const auto& [layer, visible] : layersVisibility_)
        if (visible) layers.push_back(layer);
    return layers;
}
