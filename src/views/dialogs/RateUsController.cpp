/*
 * Decides when to ask for a rating and what follows from the answer. Init takes the locally cached
 * configuration and ReadConfig the one from ParseConfigData; both end in Initialize, which watches
 * the highest done level. A due level puts the dialog into the main menu's queue, and the button
 * tapped there leads to support, thanks or the store.
 */
#include "views/dialogs/RateUsController.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/LinkHelper.h"
#include "data/LocalSaveData.h"
#include "data/config/CashedParseEventConfig.h"
#include "data/config/ParseConfigData.h"
#include "foundation/build/BuildConfig.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/dialogs/ContactSupportDialog.h"

APP_PART(RateUsController);

void RateUsController::Init() {
    Initialize(CashedParseEventConfig<RateUsData>::LoadLocalCachedData().value_or(RateUsData()));
}

void RateUsController::ReadConfig() { Initialize(ParseConfigData::GetRateUsData().value_or(RateUsData())); }

void RateUsController::Initialize(const RateUsData& data) {
    data_ = data;
    CashedParseEventConfig<RateUsData>::SaveLocally(data);
    // Ends the earlier subscription first, so that a second configuration doesn't make CheckRateUs
    // run twice for one level.
    progress_.End();
    if (data.enabled && !rated_.Value())
        progress_ += App::SaveData().maxDoneLevel.OnUpdate.Add(this, [this] { CheckRateUs(); });
}

void RateUsController::CheckRateUs() {
    int level = App::SaveData().maxDoneLevel.Value();
    // The level is saved when the dialog opens, so one that was asked about isn't queued again.
    if (!IsDue(level) || rateShowedLevel_.Value() >= level) return;
    Controllers().mainMenuDialogsQueue->Add<RateUsDialog>([this] { return ShowRateUsDialog(); });
}

bool RateUsController::IsDue(int level) const {
    // With startLevel 10 and repeatLevel 5, levels 10, 15 and 20 are due, while 12 is 2 behind and
    // isn't. A repeatLevel of 0 leaves just the start level and never reaches the division.
    int behind = level - data_.startLevel;
    return behind == 0 || (behind > 0 && data_.repeatLevel > 0 && behind % data_.repeatLevel == 0);
}

RateUsDialog* RateUsController::ShowRateUsDialog() {
    rateUsDialog_ = UIManager::OpenDialog<RateUsDialog>();
    rateUsDialog_->Initialize(
        {.close = [this] { rateUsDialog_->Close(); }, .rate = [this](int button) { OnRate(button); }});
    rateShowedLevel_.SetValue(App::SaveData().maxDoneLevel.Value());
    return rateUsDialog_.Get();
}

void RateUsController::OnRate(int button) {
    rateUsDialog_->Close();
    // Button 0 offers support and skips the thanks. Button 2 opens the store and stops the
    // watching, then gets the thanks like the remaining ones.
    if (button == 0) {
        UIManager::OpenDialog<RateUsSorryDialog>()->Initialize(&ContactSupport);
        return;
    }
    if (button == 2) {
        ForceRate();
        progress_.End();
    }
    UIManager::OpenDialog<RateUsThanksDialog>();
}

void RateUsController::ForceRate() {
    // Saved, so that Initialize doesn't subscribe again in later sessions.
    rated_.SetValue(true);
    App::SaveData().lastRatedVersion.SetValue(BuildConfig::Instance().VersionInt());
    LinkHelper::OpenGameInMarket();
}

void RateUsController::ContactSupport() { UIManager::OpenDialog<ContactSupportDialog>(); }
