#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "foundation/types/Point.h"
#include "views/BaseDialog.h"

class XmasLightsWreath;

// The lights of the wreath fly onto the board, and it closes when the last one has landed.
struct XmasLightsBoostersData {
    int winsCount = 0;
    std::vector<std::optional<Point>> points;  // none: that light stays
    std::function<void(int booster)> OnBlow;   // it has landed
};

class XmasLightsLocationBoostersDialog : public DataContextDialog<XmasLightsBoostersData> {
public:
    Ref<XmasLightsWreath> wreath;
    std::vector<Ref<SceneObject>> boosters;  // what flies

protected:
    void OnInitialize() override;
    void OnShowEnd() override;

private:
    void SendAll();
    void Send(size_t booster, Point point);
    void OnLanded();

    int flights_ = 0;
};
