#pragma once

#include <memory>
#include <string>
#include <vector>

#include "app/App.h"
#include "board/config/DBLevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/pieces/Element.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Store.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Window.h"
#include "engine/scene/Resources.h"
#include "engine/scene/World.h"
#include "rules/builders/BuildLocCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/StepQueue.h"

// A level that is written down, the upper row first, and then built as the game does it. Digits are simple pieces of
// that colour, 'r' is one of a random colour, '.' a cell without a piece, '#' an impassable one, 'p' a passable one.
// Tests change the configuration before they build.
struct BuiltLevel : World {
    explicit BuiltLevel(const std::vector<std::string>& rows) {
        Store::Open("");
        Resources::AddRoot(ASSETS);
        Window::SetSize({1920, 1080});
        SceneObject::Create("Camera").Add<Camera>();
        config->grid.SetSize(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
        for (int y = 0; y < config->grid.sizeY; ++y)
            for (int x = 0; x < config->grid.sizeX; ++x)
                Draw(rows[static_cast<size_t>(config->grid.sizeY - 1 - y)][static_cast<size_t>(x)], {x, y});
    }
    ~BuiltLevel() {
        if (App::Location()) App::Location()->Destroy();
        Frames(1);
        FrameLoop::ResetAll();
        Store::Close();
    }

    // By the place on the board.
    CellConfigData& Cell(Point point) { return *config->grid.GetByGamePos(point); }
    LayerConfigData& Put(ElementType type, Point point) {
        auto& piece = Cell(point).layers[point.layer];
        piece = std::make_shared<LayerConfigData>();
        piece->element = type;
        return *piece;
    }
    RemoveTaskConfigData& Task(ElementType element, int count) {
        auto& task = config->goals.tasks.emplace_back(std::make_shared<RemoveTaskConfigData>());
        task->element = element;
        task->count = count;
        return *task;
    }

    void Build(bool simulation = true) {
        auto data = std::make_shared<DBLevelData>(nullptr);
        data->SetLevelNum(7);
        data->SetConfigData(config);
        auto command = std::make_shared<BuildLocCommand>(std::make_shared<LocationData>(data, false), simulation);
        struct Builder : Component {};
        RoutineHandle build = SceneObject::Create("Builder").Add<Builder>().Start(command->Run());
        for (int i = 0; i < 60 && build.Running(); ++i) Frames(1);
    }

    static Location& Level() { return *App::Location(); }
    static LocModel& Model() { return *Level().model; }
    static Element* At(Point point) { return (*Level().grid)[point].Get(); }
    static ElementType TypeAt(Point point) { return At(point) ? At(point)->type : ElementType::Null; }
    // Until the queue has nothing to do; false when that takes too long.
    static bool Settle(double seconds = 60) {
        for (double passed = 0; passed < seconds; passed += 1.0 / 60) {
            if (!App::Location() || !Level().queue->IsQueueBusy()) return true;
            Frames(1);
        }
        return false;
    }

    std::shared_ptr<LevelConfigData> config = std::make_shared<LevelConfigData>();

private:
    void Draw(char drawn, Point point) {
        if (drawn == '#') Cell(point).type = CellType::Impassable;
        if (drawn == 'p') Cell(point).type = CellType::Passable;
        if (drawn == 'r') Put(ElementType::Simple, point).isRandomColor = true;
        if (drawn >= '0' && drawn <= '7') Put(ElementType::Simple, point).color = static_cast<uint8_t>(drawn - '0');
    }
};
