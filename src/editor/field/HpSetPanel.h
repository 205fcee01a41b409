#pragma once

#include <memory>

#include "engine/base/Vec.h"
#include "engine/scene/Component.h"

class CellConfigData;
class NumField;

// The hit points of a piece that has more of them than there are tools for, typed beside the piece.
class HpSetPanel : public Component {
public:
    Ref<NumField> hpSetField;

    // Opens only for such a piece. The pivot is the panel's point that comes to lie there.
    void Toggle(const std::shared_ptr<CellConfigData>& cell, Vec3 world, Vec2 pivot);
    void Close();

protected:
    void OnWake() override;

private:
    std::shared_ptr<CellConfigData> cell_;
};
