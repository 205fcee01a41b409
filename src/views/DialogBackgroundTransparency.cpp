/*
 * Each late frame, sets the alpha of the nearest lower background so that it and the top dialog's
 * add up to kBothTogether, unless the top dialog covers.
 */
#include "views/DialogBackgroundTransparency.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "views/CoveredDialog.h"
#include "views/UIManager.h"

namespace {

constexpr float kBothTogether = 0.65f;

}  // namespace

void DialogBackgroundTransparency::OnLateFrame() {
    auto open = UIManager::DialogManager().Dialogs();
    if (open.size() < 2 || !open.back()->imageBackground) return;
    if (const auto* top = open.back()->Get<CoveredDialog>(); top && top->covers) return;  // the lower one is gone
    float upper = open.back()->imageBackground->color.a;
    auto below = std::find_if(open.rbegin() + 1, open.rend(), [](auto* one) { return bool(one->imageBackground); });
    if (below == open.rend()) return;
    // Solves upper + (1 - upper) * lower = 0.65. An upper of 0.3 gives 0.35 / 0.7 = 0.5; from 0.65
    // on, the lower one is clear.
    float lower = upper < kBothTogether ? (kBothTogether - upper) / (1 - upper) : 0;
    (*below)->imageBackground->color = Color(0, 0, 0, lower);
}
