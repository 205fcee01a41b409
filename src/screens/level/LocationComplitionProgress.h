#pragma once

#include "views/BaseView.h"

class Label;

// The moves left, in a view of its own. Nothing shows it yet: the level screen has them itself.
class LocationComplitionProgress : public BaseView {
public:
    Ref<Label> completionText;
    Ref<Image> medalImage;  // may be missing

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void OnUpdate(int movesLeft);

    Subscriptions moves_;
};
