/*
 * Keeps a view for each board cell that HasCell accepts, in a map from place to view. UpdateView
 * goes over the whole board at the start and after a size change; between those, a cell's own
 * event leads through OnCellChange to UpdateCell, which creates, places and draws the view or
 * removes it. Subclasses choose the cells, the event and the drawing.
 */
#pragma once

#include <memory>
#include <unordered_map>

#include "editor/preview/LevelContextPanel.h"
#include "engine/scene/Template.h"

// Something that is drawn in the cells of a board: a T in each one that has it.
template <class T>
class BaseCellsView : public LevelContextPanel {
public:
    std::shared_ptr<Template> cell;

protected:
    virtual bool HasCell(const CellConfigData& config) const = 0;
    virtual void ShowCell(T& view, Point place) = 0;
    virtual RecordEvent& ChangeEventOf(CellConfigData& config) const = 0;
    virtual void OnCellChange(Point place) { UpdateCell(place); }

    void OnInitialize() override {  // overrides call it
        LevelData().SizeChangeEvent.Add(this, [this] { UpdateView(); });
        UpdateView();
    }

    void UpdateCell(Point place) {
        const CellConfigData& config = *LevelData().grid.Cell(place);
        T* view = GetCell(place);
        if (!HasCell(config)) return RemoveCell(place);
        if (!view) cells_[place] = view = cell->Copy(&Object()).template Get<T>();
        // Views that exist already are placed again too, because another board size changes the
        // anchors of their cells.
        PlaceInCell(view->Place(), place);
        ShowCell(*view, place);
    }

    void UpdateView() {
        const GridConfigData& grid = LevelData().grid;
        // A copy, because RemoveCell erases from cells_ while the loop runs.
        const auto before = cells_;
        for (const auto& [place, view] : before)
            if (!grid.Exist(place)) RemoveCell(place);
        // Starts the subscriptions over, so that another pass doesn't add a second one to the same
        // cell.
        cellChanges_ = {};
        for (int x = 0; x < grid.sizeX; ++x)
            for (int y = 0; y < grid.sizeY; ++y) {
                const Point place{x, y};
                cellChanges_ += ChangeEventOf(*grid.Cell(place)).Add([this, place] { OnCellChange(place); });
                UpdateCell(place);
            }
    }

private:
    T* GetCell(Point place) const {
        auto found = cells_.find(place);
        return found == cells_.end() ? nullptr : found->second.Get();
    }
    void RemoveCell(Point place) {
        if (T* view = GetCell(place)) view->Object().Destroy();
        cells_.erase(place);
    }

    std::unordered_map<Point, Ref<T>> cells_;
    Subscriptions cellChanges_;
};
