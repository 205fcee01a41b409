/*
 * Turns a map of counts into rows and, on OK, turns the rows back into a map for OnSelectEvent.
 */
#include "editor/dialogs/ElementCountsDialog.h"

#include "editor/root/GlobalData.h"
#include "editor/root/SpritesController.h"
#include "editor/widgets/ItemsGenerator.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"

COMPONENT(ElementCountItem, Component).Needs("icon", &ElementCountItem::icon);
COMPONENT(ElementCountsDialog, BaseRedactorDialog).Needs("generator", &ElementCountsDialog::generator);

void ElementCountItem::Initialize(ElementType type, int count) {
    // Set before ShowCount, since overrides may ask for Type().
    type_ = type;
    icon->SetPicture(SpritesController::GetSprite(type, 0));
    ShowCount(count);
}

void ElementCountsDialog::Initialize(const Counts& counts) {
    Counts offered;
    // Bombs start at 0 and the given counts overwrite that, so a bomb without an entry still gets
    // a row.
    for (ElementType bomb : GlobalData::advanced) offered[bomb] = 0;
    for (const auto& [type, count] : counts) offered[type] = count;
    for (const auto& [type, count] : offered) {
        items_.push_back(generator->Generate<ElementCountItem>());
        items_.back()->Initialize(type, count);
    }
}

void ElementCountsDialog::OnConfirm() {
    Counts counts;
    // Setting a row to 0 thus removes its kind from the result.
    for (const ElementCountItem* item : items_)
        if (item->Count() > 0) counts[item->Type()] = item->Count();
    OnSelectEvent(counts);
}
