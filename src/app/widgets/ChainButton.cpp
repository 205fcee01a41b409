/*
 * Steps through a list of pictures by click, starting with the first on waking. The subscription
 * lasts from enabling to disabling, so enabling again doesn't make one click count twice.
 */
#include "app/widgets/ChainButton.h"

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/utils/ArrayUtil.h"

void ChainButton::OnWake() {
    if (!sprites.empty()) SetIndex(0);
}

void ChainButton::OnEnable() {
    if (auto* button = Get<Button>())
        clicks_ += button->OnClick.Add(this, [this] { SetIndex(ArrayUtil::NextIndex(sprites, index_)); });
}

void ChainButton::SetIndex(int index) {
    // A wrong index leaves the present picture and index as they are.
    if (index < 0 || index >= static_cast<int>(sprites.size())) {
        Log::Error("Wrong range");
        return;
    }
    index_ = index;
    if (auto* image = Get<Image>()) image->SetPicture(sprites[static_cast<size_t>(index)]);
}

COMPONENT(ChainButton, Component).Needs("sprites", &ChainButton::sprites);
