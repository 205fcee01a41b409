/*
 * Places the sock's container and panel by its size and writes on the panel the number still
 * wanted. OnAdd finds the panel and follows the armour's hit points, so the armour must be there
 * by then; the animator calls UpdateSize once it has made the container.
 */
#include "board/armour/CollectorSockRenderer.h"

#include <string>

#include "board/armour/BaseArmor.h"
#include "board/armour/CollectorSock.h"
#include "board/config/LocConfig.h"
#include "board/pieces/GridSizer.h"
#include "effects/view/SortingHelper.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Label.h"

void CollectorSockRenderer::OnAdd() {
    SetIsSpriteEnabled(false);
    InitializeHpPanel();
    ERenderer::OnAdd();
}

void CollectorSockRenderer::InitializeHpPanel() {
    auto* sock = Get<CollectorSock>();
    hpPanel_ = sock->hpPanel;
    SceneObject* text = sock->hpText.Get();
    hpText_ = text ? text->GetInChildren<Label>(Search::All) : nullptr;

    constexpr int kPanelOffset = 3;
    if (hpPanel_)
        if (auto* panel = hpPanel_->GetInChildren<Sprite>(Search::All))
            panel->SetOrder(SortingHelper::GetSortingOrder(Layer::Match, kPanelOffset));
    // The text is one step above its panel, offset 4 against 3, or the panel could cover it.
    if (auto* group = text ? text->Get<SortingGroup>() : nullptr)
        group->SetOrder(SortingHelper::GetSortingOrder(Layer::Match, kPanelOffset + 1));

    // Ends the subscription of an earlier life before the new one. The number is then written once
    // by hand, since the event tells only of changes.
    hpChanges_.End();
    hpChanges_ += element->armor->OnHpChanged.Add(this, [this](int hp) { SetHpCount(hp); });
    SetHpCount(element->armor->Hp());
}

void CollectorSockRenderer::SetHpCount(int value) {
    if (hpText_) hpText_->text = std::to_string(value);
}

void CollectorSockRenderer::UpdateSize() {
    ERenderer::UpdateSize();  // the sprite steps in where the animation is missing
    if (!element->sizer) return;
    constexpr float kCell = LocConfig::kCellSize;
    // The way from the first cell to the last, counted in cells with y going down. A 3x2 sock
    // gives (2, -1): half of that, (1, -0.5), is the middle where the container goes, and the
    // whole is the corner cell that the panel is placed from. A 1x1 sock gives zero.
    Vec2 beyondFirst(static_cast<float>(element->sizer->size.x - 1), static_cast<float>(1 - element->sizer->size.y));
    if (animContainer) animContainer->transform.SetLocalPosition(beyondFirst * 0.5f * kCell);
    if (hpPanel_) hpPanel_->transform.SetLocalPosition(beyondFirst * kCell + Vec2(50, -30));
}
