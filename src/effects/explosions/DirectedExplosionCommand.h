#pragma once

#include <cstdint>
#include <functional>

#include "effects/explosions/ExplosionCommand.h"
#include "effects/explosions/ExplosionSource.h"

class DirectedBomb;
class IEffect;

// Clears a line, both ways from a bomb or a cell.
class DirectedExplosionCommand : public ExplosionCommand {
public:
    using Action = std::function<void()>;

    static constexpr uint32_t kToTheEdge = 4294967295u;

    // So many cells each way, with the first.
    DirectedExplosionCommand(Ref<DirectedBomb> element, uint32_t length);
    DirectedExplosionCommand(Point point, Point direction, uint32_t length);

    void OnSetOff() override { source_.SetOff(); }

    // What is seen of lines. None of these hits anything.
    static void ShowExplosion(Point point, Point direction);              // both ways
    static void ShowOneDirectionExplosion(Point point, Point direction);  // with the flash at its start
    static void OneDirectionExplosion(Point point, Point direction, Action onComplete);
    // Flies so many cells far in so many seconds.
    static void OneLineExplosion(Point point, Point direction, IEffect& effect, Action onComplete, float delta,
                                 float timeExplosion);
    static void ThrowFist(Point point);  // down its column
    static void ThrowBoomerang(Point point, Point direction, Action onComplete = {});

protected:
    Routine Explode() override;

private:
    Ref<DirectedBomb> element_;
    ExplosionSource source_;
    ElementType type_ = ElementType::RowBomb;
    Point direction_;
    uint32_t length_;
};
