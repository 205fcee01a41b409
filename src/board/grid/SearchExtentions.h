#pragma once

#include <initializer_list>
#include <vector>

#include "board/grid/TestExtentions.h"
#include "board/pieces/Element.h"

class LocationGrid;

// Finds pieces on the running level's board, in the order of its fall paths. Where all layers are searched, this is
// Back, Match, Blocker and Fore, one after the other. Holes are left out.
class SearchExtentions {
public:
    static constexpr std::initializer_list<Layer> kSearchedLayers{Layer::Back, Layer::Match, Layer::Blocker,
                                                                  Layer::Fore};

    static std::vector<Ref<Element>> FindElements(const LocationGrid& grid, std::vector<ElementType> types,
                                                  Layer layer);
    static std::vector<Ref<Element>> FindElements(const LocationGrid& grid, ElementType type, Layer layer);
    static std::vector<Ref<Element>> FindElements(const LocationGrid& grid, std::vector<ElementType> types);

    // By class.
    template <class T>
    static std::vector<Ref<T>> FindAssembliesOfType(const LocationGrid& grid, Layer layer, bool includeInvisibles) {
        std::vector<Ref<T>> found;
        for (const Ref<Element>& element : AllOn(grid, layer, includeInvisibles))
            if (T* one = dynamic_cast<T*>(element.Get())) found.push_back(one);
        return found;
    }
    template <class T>
    static std::vector<Ref<T>> FindAssembliesOfType(const LocationGrid& grid, bool includeInvisibles) {
        std::vector<Ref<T>> found;
        for (Layer layer : kSearchedLayers)
            for (Ref<T>& one : FindAssembliesOfType<T>(grid, layer, includeInvisibles)) found.push_back(std::move(one));
        return found;
    }

    // On the match layer. `includeBlocked`: also those that something shields from hits.
    static std::vector<Ref<Element>> FindColorfullElements(const LocationGrid& grid, bool includeBlocked);
    static std::vector<Ref<Element>> FindElementsOfColor(const LocationGrid& grid, int color);  // that can be matched
    static std::vector<Ref<Element>> FindDecorations(const LocationGrid& grid);                 // pieces with a bubble

    static std::vector<Point> FindEmptyCells(const LocationGrid& grid, Layer layer);

private:
    static std::vector<Ref<Element>> AllOn(const LocationGrid& grid, Layer layer, bool includeInvisibles = false);
};
