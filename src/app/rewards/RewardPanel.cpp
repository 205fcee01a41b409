/*
 * Looks through the permanent views for the first panel that counts the given type; callers have
 * to expect null.
 */
#include "app/rewards/RewardPanel.h"

#include "views/UIManager.h"

RewardPanel* RewardPanel::For(ItemType counted) {
    for (BasePermanentView* view : UIManager::PermanentViewManager().Views())
        if (auto* panel = dynamic_cast<RewardPanel*>(view); panel && panel->Counts() == counted) return panel;
    return nullptr;
}

DiamondsPanel* DiamondsPanel::Find() { return dynamic_cast<DiamondsPanel*>(For(ItemType::Diamonds)); }
