/*
 * Compares the free space of the data folder with a minimum, opens a dialog while it falls short,
 * and closes it once a check made each second finds room. What the backend was told is kept as
 * JSON in the store under one key, so a shortage recorded in one session can be reported as over
 * in a later one.
 */
#include "views/dialogs/NotEnoughDiskSpaceDialog.h"

#include <string>

#include "backend/VellCloudMain.h"
#include "engine/base/Device.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Store.h"
#include "engine/scene/ComponentType.h"
#include "views/UIManager.h"

COMPONENT(NotEnoughDiskSpaceDialog, BaseDialog);

namespace {

constexpr const char* kRecordKey = "HasNotEnoughSpaceObjectId";

// What the backend was told of the last shortage.
struct NoSpaceData {
    std::string objectId;  // of its row; empty: it hasn't answered
    bool noSpace = false;

    static void Fields(auto& field, auto& data) {
        field("objectId", data.objectId);
        field("noSpace", data.noSpace);
    }
};

NoSpaceData Recorded() {
    NoSpaceData record;
    // Text that can't be read may have filled some fields already, so the record is reset and
    // counts like a missing one.
    if (Store::Has(kRecordKey) && !ReadJson(Store::GetText(kRecordKey), record)) record = {};
    return record;
}

void Tell(const std::string& objectId, bool noSpace) {
    // The row comes with the backend's answer and is stored then, so that the report of the end
    // can name the same row.
    VellCloudHelper::Cloud().LogNotEnoughSpace(objectId, noSpace, [noSpace](const std::string& row) {
        Store::SetText(kRecordKey, WriteJson(NoSpaceData{row, noSpace}));
        Store::FlushSoon();
    });
}

bool HasSpace() {
    constexpr int64_t kMegabyte = 1024 * 1024;
    // 100 megabytes come to 104857600 bytes, and exactly that much is enough. The 64-bit kMegabyte
    // makes the whole product 64 bits wide.
    return Device::FreeDiskSpace(Files::DataFolder()) >= NotEnoughDiskSpaceDialog::MIN_NEED_SPACE * kMegabyte;
}

}  // namespace

NotEnoughDiskSpaceDialog* NotEnoughDiskSpaceDialog::CheckSpace() {
    if (HasSpace()) {
        ReleaseGame();
        return nullptr;
    }
    if (Recorded().objectId.empty()) {
        // Stored before the request with an empty id; ReleaseGame passes over such a record, as
        // there is no row to report on yet.
        Store::SetText(kRecordKey, WriteJson(NoSpaceData{"", true}));
        Store::FlushSoon();
        Tell("", true);
    }
    return UIManager::OpenDialog<NotEnoughDiskSpaceDialog>();
}

void NotEnoughDiskSpaceDialog::ReleaseGame() {
    NoSpaceData record = Recorded();
    if (record.noSpace && !record.objectId.empty()) Tell(record.objectId, false);
}

void NotEnoughDiskSpaceDialog::OnShowEnd() {
    BaseDialog::OnShowEnd();
    Start(WaitForSpace());
}

Routine NotEnoughDiskSpaceDialog::WaitForSpace() {
    // Waits before it checks, so the dialog stays for at least a second after it is shown.
    do co_yield RealSeconds{1};
    while (!HasSpace());
    Close();
}

void NotEnoughDiskSpaceDialog::Close() {
    if (IsClosing()) return;
    ReleaseGame();
    BaseDialog::Close();
}
