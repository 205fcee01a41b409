/*
 * Gives the rows of the counts dialog a text field and a label, and reads each row's number from
 * that field.
 */
#include "editor/dialogs/RandomRedactorDialog.h"

#include <string>

#include "editor/root/GlobalData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "foundation/utils/TextUtils.h"

COMPONENT(RandomRedactorItem, ElementCountItem)
    .Needs("odds", &RandomRedactorItem::odds)
    .Needs("labelText", &RandomRedactorItem::labelText);
COMPONENT(RandomRedactorDialog, ElementCountsDialog);

namespace {

constexpr int kMostOdds = 1000;

}  // namespace

void RandomRedactorItem::OnWake() {
    // Writes the parsed number back after an edit, so the field shows what Count() will return.
    odds->OnEnd.Add(this, [this](const std::string&) { ShowCount(Probability()); });
}

void RandomRedactorItem::ShowCount(int count) {
    odds->ShowText(std::to_string(count));
    // Type() is valid here because the base's Initialize sets it before it calls this.
    labelText->text = GlobalData::GetLabel(Type());
}

int RandomRedactorItem::Probability() const { return TextUtils::Parse2Int(odds->Text(), 0, kMostOdds); }
