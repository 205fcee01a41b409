/*
 * Deals the model's views out to columns, as rows for actions and as separators for the rest.
 * ReDraw empties the grids before it fills them, so it can be called at any time the tab is on.
 * Rows go back to the creator for reuse, while separators are destroyed.
 */
#include "debug/panel/ActionsTab.h"

#include <algorithm>
#include <utility>

#include "debug/DebugTools.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

COMPONENT(ActionItem, TableItem)
    .Needs("titleText", &ActionItem::titleText)
    .Needs("executeButton", &ActionItem::executeButton)
    .Field("defaultColor", &ActionItem::defaultColor)
    .Field("executingColor", &ActionItem::executingColor);
COMPONENT(ActionsGrid, BaseCreatorTab).Needs("separator", &ActionsGrid::separator);
COMPONENT(ActionsTab, BaseDebugTab).Needs("tabs", &ActionsTab::tabs);

void ActionItem::OnWake() {
    executeButton->OnClick.Add(this, [this] { ExecuteAction(); });
}

// A row that was put away while lit must not come back lit.
void ActionItem::OnEnable() { titleText->color = defaultColor; }

void ActionItem::UpdateData(std::shared_ptr<DebugActionDataBase> data) {
    debugActionData_ = std::move(data);
    titleText->text = debugActionData_->Title();
}

// An action may change the page or close the panel, and this row with it.
void ActionItem::ExecuteAction() {
    // This copy keeps the action alive while it runs, and shows afterwards whether the row still
    // stands for it; if not, its title is left alone.
    auto executed = debugActionData_;
    indication_.Stop();
    indication_ = Start(ExecuteIndication());
    executed->Execute();
    if (executed == debugActionData_) titleText->text = executed->Title();
}

Routine ActionItem::ExecuteIndication() {
    titleText->color = executingColor;
    co_yield Seconds{0.2f};
    titleText->color = defaultColor;
}

void ActionsGrid::Add(const std::shared_ptr<DebugToolViewBase>& view) {
    if (auto action = std::dynamic_pointer_cast<DebugActionDataBase>(view))
        GenerateItem<ActionItem>().UpdateData(std::move(action));
    else
        separators_.emplace_back(separator->Copy(itemsCreator->container.Get()));
}

void ActionsGrid::Clear() {
    for (const Ref<SceneObject>& one : separators_)
        if (one) one->Destroy();
    separators_.clear();
    // Named with its class on purpose: this class's own OnDisable calls Clear, and would do so
    // without end.
    BaseCreatorTab::OnDisable();
}

void ActionsTab::ReDraw() {
    for (const Ref<ActionsGrid>& grid : tabs) grid->Clear();
    for (const auto& view : DebugTools::Model()->viewsList)
        if (DebugTools::Shows(*view))
            tabs[static_cast<size_t>(std::clamp(view->tabNum, 0, static_cast<int>(tabs.size()) - 1))]->Add(view);
}
