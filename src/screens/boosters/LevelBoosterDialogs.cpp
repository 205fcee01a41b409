#include "screens/boosters/LevelBoosterDialogs.h"

#include <utility>

#include "screens/boosters/SwapBoosterDialog.h"
#include "views/UIManager.h"

bool LevelBoosterDialogs::OpenUse(BoosterData& booster, std::function<void()> onClose) {
    type_ = booster.type;
    if (type_ == BoosterType::SwapBooster)
        dialog_ = UIManager::OpenDialog<SwapBoosterDialog>();
    else
        dialog_ = UIManager::OpenDialog<UseBoosterDialog>();
    if (!dialog_) return false;
    dialog_->SetCloseAction(std::move(onClose));
    return true;
}

bool LevelBoosterDialogs::CloseUse(const BoosterData& booster) {
    if (!dialog_ || type_ != booster.type) return false;
    std::exchange(dialog_, nullptr)->Close();
    return true;
}
