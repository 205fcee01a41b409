#pragma once

#include <string>
#include <utility>

#include "board/turn/LocContextBehaviour.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class BackgroundInfector;
class BaseAnimator;
class BaseArmor;
class Frame;
class Colorizer;
class Coordinator;
class Directioner;
class EInput;
class ERenderer;
class ETweener;
class ElementContextBehaviour;
class Exploader;
class ExplosionBlocker;
class Forcer;
class Gainer;
class Graviton;
class GridSizer;
class MatchFilter;
class MoverBase;
class Spreader;

// A piece of the board, on its own scene object. What it is tells its type; what it can do tell the components that it
// has: rules ask for a reference and act on the answer.
//
// A kind derives from this and adds its components in SetUp, once for the life of the object. The object goes through
// its pool many times: taken (Take), put into the grid, added (OnAdd), played with, destroyed (Destroy).
class Element : public LocContextBehaviour {
public:
    static constexpr Point kNowhere{-1, -1};

    std::string path;  // the template that the piece was made from
    Point point = kNowhere;
    OrderedMap<ElementType, int> additionalData;  // what a surprise box holds
    ElementType type = ElementType::Empty;

    // None: it can't do that.
    Ref<EInput> input;
    Ref<Colorizer> colorizer;
    Ref<Graviton> graviton;
    Ref<ETweener> tweener;
    Ref<ERenderer> renderer;
    Ref<BaseArmor> armor;
    Ref<Exploader> exploader;
    Ref<Spreader> spreader;
    Ref<Gainer> gainer;
    Ref<ExplosionBlocker> explosionBlocker;
    Ref<Forcer> forcer;
    Ref<MoverBase> mover;
    Ref<Directioner> directioner;
    Ref<BaseAnimator> animator;
    Ref<BackgroundInfector> infector;
    Ref<Frame> frame;
    Ref<Coordinator> coordinator;
    Ref<GridSizer> sizer;
    Ref<MatchFilter> matchFilter;

    // Begins a new life: what the last board left behind returns to what the kind set. For whoever takes the piece from
    // the pool, before it gives colour, direction and size.
    virtual void Take();

    void OnAdd();
    void CycleStart(bool success);
    void OnStep();
    void CycleEnd();
    void OnPositionChange();
    void OnRemove();

    // Takes the piece off the board and back into its pool, by switching its object off. Component::Destroy would end
    // this component instead.
    virtual void Destroy();

protected:
    void OnWake() override;
    virtual void SetUp() {}

    // Adds a component and notes it in its reference.
    template <class T, class Base, class... Args>
    T& Give(Ref<Base>& reference, Args&&... args) {
        T& component = Object().Add<T>(std::forward<Args>(args)...);
        reference = component;
        return component;
    }

private:
    template <class Call>
    void Tell(Call call);
};
