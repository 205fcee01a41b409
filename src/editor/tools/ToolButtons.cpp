/*
 * Turns clicks on the editor's tool buttons into selected tools. The base class routes a click to
 * OnSelect, where each button makes its own tool and passes it to SelectTool, which remembers it
 * and hands it to the controller. The model's SelectEvent then reaches all awake buttons, and each
 * compares the selected tool with the one it remembers.
 */
#include "editor/tools/ToolButtons.h"

#include <utility>

#include "app/App.h"
#include "editor/dialogs/RandomRedactorDialog.h"
#include "editor/painting/CellTools.h"
#include "editor/root/LevelRedactor.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "views/UIManager.h"

COMPONENT(BaseToolButton, ButtonIndicator).Field("type", &BaseToolButton::type);
COMPONENT(CellTypeToolButton, BaseToolButton).Field("cellType", &CellTypeToolButton::cellType);
COMPONENT(CleanToolButton, BaseToolButton);
COMPONENT(DecorToolButton, BaseToolButton).Field("layer", &DecorToolButton::layer);
COMPONENT(BasketToolButton, BaseToolButton);
COMPONENT(GravityToolButton, BaseToolButton).Field("gravityDirection", &GravityToolButton::gravityDirection);
COMPONENT(RandomToolButton, BaseToolButton);

void BaseToolButton::OnWake() {
    ButtonIndicator::OnWake();
    Button().OnClick.Add(this, [this] { OnSelect(); });
    ToolsData& tools = App::Redactor()->models.tools;
    // Compares the pointers, not the contents, so an equal tool made elsewhere doesn't light this
    // button. The tool is read from the model because the event carries only an ElementTool.
    tools.SelectEvent.Add(this, [this, &tools](const ElementTool*) { SetIsActive(tool_ == tools.SelectTool()); });
}

void BaseToolButton::SelectTool(std::shared_ptr<BaseTool> tool) {
    // Stored before the controller is called, so that a SelectEvent raised during that call
    // already finds the new tool here.
    tool_ = tool;
    App::Redactor()->controllers.tools.SelectTool(std::move(tool));
}

void CellTypeToolButton::OnSelect() { SelectTool(std::make_shared<CellTypeTool>(type, cellType)); }
void CleanToolButton::OnSelect() { SelectTool(std::make_shared<CleanCellTool>()); }
void DecorToolButton::OnSelect() { SelectTool(std::make_shared<DecorElementTool>(type, layer)); }
void BasketToolButton::OnSelect() { SelectTool(std::make_shared<DropDownClocumnBasketTool>(Layer::Fore)); }
void GravityToolButton::OnSelect() { SelectTool(std::make_shared<GravitationElementTool>(gravityDirection)); }

void RandomToolButton::OnSelect() {
    // The cast gives null both when nothing is selected and when the tool is of another type; the
    // dialog then starts with no weights.
    const auto* selected = dynamic_cast<const RandomElementTool*>(App::Redactor()->models.tools.SelectTool().get());
    auto* dialog = UIManager::OpenDialog<RandomRedactorDialog>();
    dialog->Initialize(selected ? selected->probabilities : OrderedMap<ElementType, int>());
    // The tool is made only when the dialog reports its weights, so until then the current one
    // stays selected.
    dialog->OnSelectEvent.Add(this, [this](const OrderedMap<ElementType, int>& weights) {
        SelectTool(std::make_shared<RandomElementTool>(weights));
    });
}
