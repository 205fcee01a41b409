/*
 * Shows a kind of piece with its picture and label beside a weight that can be edited.
 */
#include "editor/dialogs/RandomRedactorItem.h"

#include <string>

#include "editor/root/GlobalData.h"
#include "editor/root/SpritesController.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "foundation/utils/TextUtils.h"

COMPONENT(RandomRedactorItem, Component)
    .Needs("odds", &RandomRedactorItem::odds)
    .Needs("labelText", &RandomRedactorItem::labelText)
    .Needs("image", &RandomRedactorItem::image);

namespace {

// Upper bound given to the parser, with 0 as the lower one.
constexpr int kMostOdds = 1000;

}  // namespace

void RandomRedactorItem::OnWake() {
    // After an edit the field shows the number as it was parsed, not as it was typed.
    odds->OnEnd.Add(this, [this](const std::string&) { odds->ShowText(std::to_string(Probability())); });
}

void RandomRedactorItem::Initialize(ElementType type, int weight) {
    type_ = type;
    odds->ShowText(std::to_string(weight));
    labelText->text = GlobalData::GetLabel(type);
    image->SetPicture(SpritesController::GetSprite(type, 0));
}

// Parsed anew at each call, so the field's text is the only place that holds the weight.
int RandomRedactorItem::Probability() const { return TextUtils::Parse2Int(odds->Text(), 0, kMostOdds); }
