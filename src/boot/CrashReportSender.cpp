/*
 * Listens to the log for exceptions and turns each into a crash record, handled in a later step of
 * the frame loop. The first one opens a consent dialog, later ones follow the stored answer, and
 * an allowed crash goes to the backend's database with a short description of the player's state.
 */
#include "boot/CrashReportSender.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/CloudConfig.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "data/DevicePlatform.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "debug/console/LogData.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "rules/level/Location.h"
#include "views/UIManager.h"
#include "views/dialogs/NativeInfoDialog.h"

APP_PART(CrashReportSender);

CrashReportSender::CrashReportSender() : listening_(Log::Listen(&HandleLog, this)) {}
// The log holds this object as a bare pointer, so listening has to end with it.
CrashReportSender::~CrashReportSender() { Log::StopListening(listening_); }

// Whatever has just failed comes to its end first.
void CrashReportSender::HandleLog(void* context, const LogMessage& message) {
    if (message.kind != LogKind::Exception || DevicePlatform::Name() == CloudConfig::platformOther) return;
    Crash crash = std::make_shared<LogData>(message.text, message.stack, message.kind);
    Answers::Post([self = Ref(static_cast<CrashReportSender*>(context)), crash] {
        if (self) self->OnCrash(crash);
    });
}

void CrashReportSender::OnCrash(const Crash& crash) {
    // A crash that comes while the question is still open finds it noted as shown, and goes by
    // sendErrors as it stands then.
    if (!App::SaveData().sendErrorsConsentShowed.Value())
        ShowNativeDialog(crash);
    else if (App::SaveData().sendErrors.Value())
        ReportError(crash);
}

// Noted first: if it is the dialog that crashes, it isn't opened again and again.
void CrashReportSender::ShowNativeDialog(const Crash& crash) {
    App::SaveData().sendErrorsConsentShowed.SetValue(true);
    auto* dialog = UIManager::OpenDialog<NativeInfoDialog>();
    // With no dialog nobody was asked, so the note is taken back and the next crash asks again.
    if (!dialog) return App::SaveData().sendErrorsConsentShowed.SetValue(false);
    NativeInfoDialogData question{.title = "title_allow", .description = "desc_allow", .useTranslation = true};
    // A yes also sends the crash that raised the question; a no drops it.
    question.AddButton(
        "b1_allow",
        [self = Ref(this), crash] {
            if (!self) return;
            self->SetAllowed(true);
            self->ReportError(crash);
        },
        true);
    question.AddButton(
        "b2_allow",
        [self = Ref(this)] {
            if (self) self->SetAllowed(false);
        },
        true);
    dialog->Initialize(question);
}

void CrashReportSender::SetAllowed(bool isAllowed) {
    App::SaveData().sendErrors.SetValue(isAllowed);
    VellCloudHelper::Cloud().UpdatePlayer({{"allowedErrorsCollected", isAllowed}});
}

void CrashReportSender::ReportError(const Crash& crash) {
    // Compared by content, not by pointer. The crash is remembered before it is sent, so a failed
    // sending isn't repeated either.
    if (std::ranges::any_of(sent_, [&](const Crash& one) { return one->Equals(*crash); })) return;
    sent_.push_back(crash);
    // For a paying player with level 57 done who is in level 58, this gives "max:57", "paid",
    // "level:58" and the device, each on its own line. Outside a level that line is left out.
    std::string description = "max:" + std::to_string(App::SaveData().maxDoneLevel.Value());
    if (UserData::IsPaidUser()) description += "\npaid";
    if (const Location* level = App::Location())
        description += "\nlevel:" + std::to_string(level->model->locationData->Number());
    description += "\ndevice:" + Device::Model();
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.Db().SaveErrorData(cloud.gameVersion, crash->Message(), crash->ErrorId(), crash->Name(), crash->StackTrace(),
                             description);
}
