/*
 * Runs one request from the waiting dialog to the final event. Execute opens the dialog and sends
 * what the subclass gives as type and parameters; OnReply closes it, lets Read take in the
 * document and keeps the outcome in error_. An empty error_ is what counts as success.
 */
#include "editor/service/BaseQueryCommand.h"

#include "data/AppConfig.h"
#include "data/AppSettings.h"
#include "data/download/DBLevelsLoader.h"
#include "editor/dialogs/InfoRedactorDialog.h"
#include "editor/dialogs/LoadingRedactorDialog.h"
#include "engine/ui/Label.h"
#include "views/UIManager.h"

namespace {

// The service tells its errors in sentences. All others come from the way there, and stand in the log.
std::string Describe(const RequestResultData& result) {
    return result.isRefused ? result.error
                            : "The level web service isn't running.\n"
                              "./edit starts it together with the game, and tools/levels/run alone.";
}

}  // namespace

BaseQueryCommand::Parameters BaseQueryCommand::Sender(const std::string& account) {
    return {{"userId", account}, {"gameId", AppConfig::LevelDbGameId()}};
}

// The command must be owned by a shared_ptr, or shared_from_this throws. The callback's copy keeps
// it alive until the reply.
void BaseQueryCommand::Execute() {
    ShowLoader();
    DBLevelsLoader::Execute(
        {.method = AppSettings::Instance().levelServerBaseUrl + "/dev/index.php?action=levels&type=" + Type(),
         .parameters = GetParameters(),
         .callback = [self = shared_from_this()](const RequestResultData& result) { self->OnReply(result); }});
}

void BaseQueryCommand::OnReply(const RequestResultData& result) {
    HideLoader();
    // An overtaken command closes its dialog, but reads nothing and doesn't fire CompleteEvent.
    if (IsOvertaken()) return;
    error_ = result.IsSuccess() ? Read(*result.document) : Describe(result);
    if (!error_.empty()) ShowError();
    CompleteEvent(error_.empty());
}

// Of several that fail for the same reason, one tells it.
void BaseQueryCommand::ShowError() const {
    // A dialog that is closing doesn't count, since its sentence is about to vanish.
    auto* shown = dynamic_cast<InfoRedactorDialog*>(UIManager::DialogManager().TopDialog());
    if (shown && !shown->IsClosing() && shown->infoText->text == error_) return;
    UIManager::OpenDialog<InfoRedactorDialog>()->Initialize(error_);
}

void BaseQueryCommand::ShowLoader() { loadingDialog_ = UIManager::OpenDialog<LoadingRedactorDialog>(); }

void BaseQueryCommand::HideLoader() {
    if (loadingDialog_) loadingDialog_->Close();
}
