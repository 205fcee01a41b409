/*
 * Opens the dialogs for using or buying a booster during a level. OpenUse remembers the dialog and
 * its booster type, so that CloseUse closes it only for the same type. OpenBuy offers the store's
 * item or, where the store has none, shakes the booster's button with a sound.
 */
#include "screens/boosters/LevelBoosterDialogs.h"

#include <utility>

#include "app/App.h"
#include "data/AppData.h"
#include "data/AppSoundsConfig.h"
#include "data/BoosterData.h"
#include "engine/base/OrderedMap.h"
#include "engine/tween/Tween.h"
#include "foundation/sound/TableSounds.h"
#include "screens/boosters/SwapBoosterDialog.h"
#include "screens/boosters/UseBoosterButton.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "shop/catalogue/BoosterStoreData.h"
#include "shop/store/BuyBoosterDialog.h"
#include "views/UIManager.h"

namespace {

constexpr float kShakeWidth = 12;
constexpr float kShakeSeconds = 0.4f;

struct BoosterTexts {
    const char* name;
    const char* description;
};

// Types outside the table get the general texts. Both are static, so the returned reference stays
// valid.
const BoosterTexts& TextsOf(BoosterType type) {
    static const OrderedMap<BoosterType, BoosterTexts> texts = {
        {BoosterType::HummerBooster, {"TITLE_BOOSTERS_3", "TXT_Booster3Descr"}},
        {BoosterType::HorizontalBomb, {"TITLE_BOOSTERS_4", "TXT_Booster4Descr"}},
        {BoosterType::VerticalBomb, {"TITLE_BOOSTERS_6", "TXT_Booster6Descr"}},
        {BoosterType::SwapBooster, {"TITLE_BOOSTERS", "TXT_Booster_Descr"}},
    };
    static const BoosterTexts any = {"TITLE_BOOSTERS", "TXT_ChooseCell"};
    const BoosterTexts* found = texts.Find(type);
    return found ? *found : any;
}

}  // namespace

bool LevelBoosterDialogs::OpenUse(BoosterData& booster, std::function<void()> onClose) {
    type_ = booster.type;
    if (type_ == BoosterType::SwapBooster)
        dialog_ = UIManager::OpenDialog<SwapBoosterDialog>();
    else
        dialog_ = UIManager::OpenDialog<UseBoosterDialog>();
    // onClose is dropped uncalled here, so the caller has to act on false.
    if (!dialog_) return false;
    dialog_->Explain(TextsOf(type_).name, TextsOf(type_).description);
    dialog_->SetCloseAction(std::move(onClose));
    return true;
}

bool LevelBoosterDialogs::CloseUse(const BoosterData& booster) {
    // With the swap dialog open, a call for HummerBooster returns false and leaves it open.
    if (!dialog_ || type_ != booster.type) return false;
    // dialog_ is emptied before Close runs, so a close action that calls CloseUse again finds
    // nothing to close twice.
    std::exchange(dialog_, nullptr)->Close();
    return true;
}

void LevelBoosterDialogs::OpenBuy(BoosterData& booster) {
    if (auto item = App::Models().boosterStore->GetItemByBoosterType(booster.type)) {
        if (auto* dialog = UIManager::OpenDialog<BuyBoosterDialog>()) dialog->Initialize(item);
        // A booster with a store item ends here even when the dialog did not open; the shake is
        // for those without one.
        return;
    }
    const LocationScreen* screen = LocationScreenHost::Screen();
    UseBoosterButton* button = screen ? screen->GetButtonByType(booster.type) : nullptr;
    // Without a level screen or a button for this type nothing happens, not even the sound.
    if (!button) return;
    PlaySound(&BoostersSounds::cantUseBooster);
    Tween::Shake(button->Place(), kShakeWidth, kShakeSeconds);
}
