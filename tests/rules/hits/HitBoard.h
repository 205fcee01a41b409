#pragma once

#include <string>
#include <vector>

#include "board/armour/BaseArmor.h"
#include "board/model/SpawnExtentions.h"
#include "board/turn/IAsyncCommand.h"
#include "engine/scene/Clock.h"
#include "rules/BuiltLevel.h"

// A level whose pieces count their hits. 'o' is such a piece, everything else is as in BuiltLevel.
struct HitBoard : BuiltLevel {
    static constexpr int kHitPoints = 9;

    explicit HitBoard(const std::vector<std::string>& rows) : BuiltLevel(rows) {
        for (int y = 0; y < config->grid.sizeY; ++y)
            for (int x = 0; x < config->grid.sizeX; ++x)
                if (rows[static_cast<size_t>(config->grid.sizeY - 1 - y)][static_cast<size_t>(x)] == 'o')
                    Put(ElementType::MovableBlocker, {x, y});
        Build();
        for (const Ref<Element>& piece : Level().grid->GetAllElementsOfType(ElementType::MovableBlocker)) {
            piece->armor->oneHitOnStep = piece->armor->blockHit = false;
            piece->armor->SetHp(kHitPoints);
        }
    }

    static Element& Add(ElementType type, Point point, int color = 0) {
        return *SpawnExtentions::SpawnAndAddElement(Level(), type, point, color);
    }

    // How often each piece was hit, the upper row first; '.' is a cell without one of them.
    static std::vector<std::string> Hits() {
        const LocationGrid& grid = *Level().grid;
        std::vector<std::string> rows;
        for (int y = grid.SizeY() - 1; y >= 0; --y) {
            std::string& row = rows.emplace_back();
            for (int x = 0; x < grid.SizeX(); ++x) {
                bool counts = TypeAt({x, y}) == ElementType::MovableBlocker;
                row += counts ? static_cast<char>('0' + kHitPoints - At({x, y})->armor->Hp()) : '.';
            }
        }
        return rows;
    }

    // Nothing falls until the answer is set to true.
    static std::shared_ptr<bool> HoldPieces() {
        struct Holder : IAsyncCommand {
            std::shared_ptr<bool> over = std::make_shared<bool>(false);
            bool IsCompleted() const override { return *over; }
            Routine Execute() override { co_return; }
        };
        auto holder = std::make_shared<Holder>();
        Level().queue->ExecuteSimultaniously(holder, StepQueuePriority::Automatch);
        return holder->over;
    }

    // To its end; how many seconds it took.
    static double Run(Routine routine) {
        struct Runner : Component {};
        double start = Clock::Time();
        RoutineHandle run = SceneObject::Create("Runner").Add<Runner>().Start(std::move(routine));
        for (int i = 0; i < 600 && run.Running(); ++i) Frames(1);
        return Clock::Time() - start;
    }
};
