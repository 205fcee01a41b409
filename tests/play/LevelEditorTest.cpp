// The screen on which levels are edited, and playing them from there.

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <random>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/widgets/ButtonIndicator.h"
#include "assets/Levels.h"
#include "board/config/ComplexElementHelper.h"
#include "board/config/DBLevelData.h"
#include "board/config/LevelText.h"
#include "board/grid/LocationGrid.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/MapData.h"
#include "editor/dialogs/RandomRedactorDialog.h"
#include "editor/field/FieldPanel.h"
#include "editor/goals/ElementTypeSpawnConfigPanel.h"
#include "editor/goals/ScoreRedactorDialog.h"
#include "editor/goals/TaskPanels.h"
#include "editor/painting/ElementTool.h"
#include "editor/root/LevelRedactor.h"
#include "editor/screen/ColorsPanel.h"
#include "editor/screen/LevelRedactorScreen.h"
#include "editor/screen/SizePanel.h"
#include "editor/tools/PickerItems.h"
#include "editor/tools/PickerLimitations.h"
#include "editor/tools/PickerPanels.h"
#include "editor/tools/ToolButtons.h"
#include "editor/widgets/NumField.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "events/GameEventsManager.h"
#include "levels/DrawnLevel.h"
#include "play/DrawnLevel.h"
#include "play/GamePlayer.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"
#include "screens/road/LocationsController.h"
#include "views/UIManager.h"

namespace {

// Works the level editor as a designer would and compares the level it leaves with the one that
// was wanted. Editor keeps one DBLevelData for its whole life; Open() puts new data into it, and
// screen, tools and dialogs change that same data, so the tests read their results there. Press()
// and Choose() click the screen's own buttons, while other steps go by commands and by the mouse.
// A tool is picked first and then applied to cells. Strokes does this at random, but repeatably,
// to make boards for the last test.
struct Editor : GamePlayer {
    Editor() : GamePlayer({.assets = ASSETS, .blind = true, .developer = true}) {}

    void Open(const std::string& text) {
        std::string error;
        level->SetConfigData(LevelText::Read(text, error));
        // A text that can't be read fails here with its reason. This ends only Open(), not the
        // test that called it.
        ASSERT_TRUE(level->ConfigData()) << error;
        Do("wait 3");
        UIManager::ChangeScreen<LevelRedactorScreen>()->Initialize(level);
        Do("wait 1");
    }
    static LevelRedactorScreen& Screen() { return *App::Redactor()->screen; }
    bool IsOpen() const {
        // The pointer is checked before Screen() follows it. A screen that is still changing, or
        // shows another level, doesn't count, since clicks would not reach the right one.
        return App::Redactor()->screen && Screen().contextData == level && !UIManager::IsChangingScreen();
    }
    // The place must be on the board, for the pointer is followed unchecked.
    CellConfigData& Cell(Point place) const { return *level->ConfigData()->grid.Cell(place); }

    // Of the screen's buttons of that kind, the one that fits.
    template <class T, class Fits>
    static void Press(Fits fits) {
        // The first that fits is clicked and the search ends. Without one the test is marked as
        // failed but goes on, with the tool picked before still in hand.
        for (T* button : Screen().Object().GetAllInChildren<T>())
            if (fits(*button)) return button->Button().Click();
        ADD_FAILURE() << "nothing of the kind " << typeid(T).name() << " is offered";
    }
    template <class T, class V>
    static void Choose(V value) {
        Press<T>([value](const T& item) { return item.pickerValue == value; });
    }
    // What the mouse does: places in columns and rows of the board, which need not be whole.
    std::string At(Vec2 place) const {
        // {0, 0} is the upper left corner and the middle of a cell is at a half: on ten columns
        // 1.5 is 0.15 of the width, the middle of the second. Rows count downwards while the
        // area's y grows upwards, so the height is taken off the top. Places beyond the size are
        // allowed and lie outside the board. The text begins with a space, to be put behind
        // "touch" as it is.
        const Transform& board = Screen().fieldPanel->board->transform;
        const Rect area = board.LocalRect();
        const Point size = level->ConfigData()->GetSize();
        const Vec2 pixel = Camera::Main()->WorldToScreen(
            board.ToWorld({area.x + area.width * place.x / static_cast<float>(size.x),
                           area.Top() - area.height * place.y / static_cast<float>(size.y)}));
        return fmt::format(" {:.0f} {:.0f}", pixel.x, pixel.y);
    }

    std::shared_ptr<DBLevelData> level = std::make_shared<DBLevelData>(nullptr);
};

std::string ReadDrawing(const std::string& drawing) {
    // The head with its moves is added here, so the callers write only the maps.
    return ReadLevelText("moves 9\n\n" + drawing, "drawing", Legend::Read(LEVELS "/legend.txt"));
}

// A board of 4 x 4 cells, with the piece in the second of its second row.
std::string DrawPiece(const std::string& map, char symbol, const std::string& size) {
    // A size such as "2x3" gives width 2 and height 3 from its first and last character, so each
    // side must be one digit. An empty one stands for a single cell.
    const int width = size.empty() ? 1 : size.front() - '0', height = size.empty() ? 1 : size.back() - '0';
    // Pieces of the map "board" are drawn into the board itself; those of any other map need an
    // empty board before it.
    std::string drawing = map == "board" ? "" : "board\n_ _ _ _\n_ _ _ _\n_ _ _ _\n_ _ _ _\n\n";
    drawing += map + "\n";
    for (int y = 0; y < 4; ++y) {
        for (int x = 0; x < 4; ++x) {
            // For 2x3 these are columns 1 and 2 and rows 1 to 3. The first of them gets the
            // symbol, the others "=" to show that they belong to it.
            const bool isCovered = x >= 1 && x < 1 + width && y >= 1 && y < 1 + height;
            drawing += x == 1 && y == 1 ? symbol : isCovered ? '=' : map == "board" ? '_' : '.';
            drawing += x < 3 ? ' ' : '\n';
        }
    }
    return ReadDrawing(drawing);
}

// As a designer would, who looks for it.
void SelectPiece(Editor& editor, const LayerConfigData& piece, Layer layer) {
    if (piece.element == ElementType::Random) {
        // This tool opens a dialog when it is clicked, and only its Ok makes it ready for use.
        editor.Do("click Tools/Match/Random");
        editor.Do("wait 0.5");
        editor.Do("click RandomRedactorDialog/Panel/Choice/Ok");
        editor.Do("wait 0.5");
    } else if (piece.element == ElementType::Gravitation) {
        // Gravity has a button for each direction instead of an entry among the elements.
        Editor::Press<GravityToolButton>([&](const auto& button) { return button.gravityDirection == piece.gravity; });
    } else {
        Editor::Press<ElementPickerItem>([&](const auto& item) {
            // The type alone is not enough to find the entry; the layer has to fit as well.
            return item.pickerValue.elementType == piece.element && item.pickerValue.layer == layer;
        });
        // Colour and size come after the element, because picking an element can set them back, as
        // the test BeginsAnewWithTheNextPiece shows.
        if (PickerLimitations::IsColored(piece.element))
            Editor::Choose<ColorPickerItem>(piece.isRandomColor ? ColorPickerPanel::kRandomColor : piece.color);
        if (piece.IsComplexElement() && piece.element != ElementType::BoxWithDonutsBlocker)
            Editor::Choose<SizePickerItem>(piece.complexElementType);
    }
}

void Paint(Editor& editor, const CellConfigData& wanted) {
    // The same board serves for one piece after another, so what the last one left must go first.
    editor.Cell({1, 1}).Clear();
    // Applies whatever tool is picked at that moment, so every change of tool has to come before
    // its call.
    auto apply = [&] { App::Redactor()->controllers.tools.Apply(editor.level->ConfigData()->grid.Cell(1, 1)); };
    auto decorate = [&](ElementType type) {
        Editor::Press<DecorToolButton>([&](const auto& button) { return button.type == type; });
        apply();
    };
    if (wanted.type != CellType::Normal) {
        Editor::Press<CellTypeToolButton>([&](const auto& button) { return button.cellType == wanted.type; });
        apply();
    }
    for (const auto& [layer, piece] : wanted.layers) {
        SelectPiece(editor, *piece, layer);
        apply();
        // The decor in front goes on right after its own piece. It picks another tool, but the
        // next round selects its piece anew.
        if (piece->frontDecor != ElementType::Empty) decorate(piece->frontDecor);
    }
    for (const auto& [layer, decor] : wanted.decor) decorate(decor.element);
}

void ExpectSame(const CellConfigData& cell, const CellConfigData& wanted) {
    EXPECT_EQ(cell.type, wanted.type);
    // Equal sizes make sure that nothing is there beyond what was wanted; the loop looks only for
    // what should be.
    EXPECT_EQ(cell.decor.size(), wanted.decor.size());
    EXPECT_EQ(cell.layers.size(), wanted.layers.size());
    for (const auto& [layer, expected] : wanted.layers) {
        auto piece = cell.GetLayerData(layer);
        ASSERT_TRUE(piece);
        // Written into the wanted level itself, so hit points always agree here and are not tested
        // by this comparison.
        expected->hp = piece->hp;  // a drawing leaves out what a kind has by itself
        EXPECT_TRUE(piece->IsEqualTo(*expected));
        EXPECT_EQ(piece->complexElementType, expected->complexElementType);
        EXPECT_EQ(piece->frontDecor, expected->frontDecor);
    }
}

// Gives null if the dialog has no panel for this type; the caller uses the result without asking.
SimpleTaskPanel* Counted(const SceneObject& dialog, ElementType type) {
    for (auto* panel : dialog.GetAllInChildren<SimpleTaskPanel>())
        if (panel->elementType == type) return panel;
    return nullptr;
}

// A level that somebody scribbles with all tools, the same for each seed.
class Strokes {
public:
    Strokes(Editor& editor, int seed) : editor_(editor), random_(static_cast<unsigned>(seed)) {}

    void Paint() {
        // The random tools need a level that is whole otherwise, so it gets a task and a falling
        // element before its size is drawn.
        auto level = LevelConfigData::GetDefaultLevel();
        level->goals.tasks = {std::make_shared<RemoveTaskConfigData>()};
        level->goals.tasks[0]->count = 10;
        level->spawnTypes.SetSpawnType({.type = ElementType::DropDown, .total = 5, .maxMoves = 9, .isActive = true});
        level->SetSize(Side(), Side());
        // Goes through text, so the editor gets its own copy and the strokes change that one, not
        // this local level.
        editor_.Open(LevelText::Write(*level, false));
        const auto tools = Editor::Screen().Object().Find("Tools")->GetAllInChildren<ButtonIndicator>();
        for (int stroke = 0; stroke < 12; ++stroke) {
            ButtonIndicator& tool = *tools[Below(tools.size())];
            // Below(8) is 0 once in eight times, so seven of eight gravity tools are passed over.
            // The turn is used up all the same, and a board may get fewer than twelve strokes.
            if (dynamic_cast<GravityToolButton*>(&tool) && Below(8) > 0) continue;  // few of them make a cycle
            Select(tool);
            ApplySomewhere();
        }
    }

private:
    // The remainder is taken by hand because the distributions of the standard library may give
    // other numbers with each implementation. The count must not be 0.
    size_t Below(size_t count) { return random_() % count; }
    // Both limits can come up: with 3 and 5, say, Below(3) gives 0 to 2 and so a side of 3, 4 or
    // 5.
    int Side() { return SizePanel::MIN_SIZE + static_cast<int>(Below(SizePanel::MAX_SIZE - SizePanel::MIN_SIZE + 1)); }

    void Select(const ButtonIndicator& tool) {
        tool.Button().Click();
        // Most of the work is done by the click; only a tool that asks something first has opened
        // a dialog.
        if (!UIManager::DialogManager().DialogsShown()) return;
        // Every entry gets the same odds before the Ok, so that none of the choices is left out.
        for (auto* item : UIManager::DialogManager().TopDialog()->Object().GetAllInChildren<RandomRedactorItem>())
            item->odds->SetText("1");
        editor_.Do("wait 0.5");
        editor_.Do("click RandomRedactorDialog/Panel/Choice/Ok");
        editor_.Do("wait 0.5");
    }

    void ApplySomewhere() {
        LevelConfigData& level = *editor_.level->ConfigData();
        // One to five cells, and the same one may be hit more than once. The list is asked for its
        // size each time.
        for (size_t cells = 1 + Below(5); cells > 0; --cells)
            App::Redactor()->controllers.tools.Apply(level.grid.cells[Below(level.grid.cells.size())]);
        // Once in twelve strokes the board changes its size with the pieces already on it, which
        // may cut through large ones.
        if (Below(12) == 0) level.SetSize(Side(), Side());
    }

    Editor& editor_;
    std::mt19937 random_;
};

}  // namespace

TEST(LevelEditor, PaintsEveryPieceOfTheLegend) {
    Editor editor;
    editor.Open(ReadDrawing("board\n_ _ _ _\n_ _ _ _\n_ _ _ _\n_ _ _ _\n"));
    const Legend legend = Legend::Read(LEVELS "/legend.txt");
    int painted = 0;
    for (const Legend::Map& map : legend.maps)
        for (const auto& [symbol, kind] : map.pieces) {
            SCOPED_TRACE(map.name + ": " + symbol);
            std::string error;
            // The legend names the size of a piece as a number under "CET"; without one it is 0,
            // the first of the size words.
            const auto level = LevelText::Read(DrawPiece(map.name, symbol, kSizeWords[kind.value("CET", 0)]), error);
            ASSERT_TRUE(level) << error;
            // The cell read from the drawing tells which tools to use, and afterwards what has to
            // come out.
            Paint(editor, *level->grid.Cell(1, 1));
            ExpectSame(editor.Cell({1, 1}), *level->grid.Cell(1, 1));
            ++painted;
        }
    // With a legend that is nearly empty the loops would find nothing wrong, because they would
    // hardly run.
    EXPECT_GT(painted, 50);
}

// Which can't have all that the one before could.
TEST(LevelEditor, BeginsAnewWithTheNextPiece) {
    Editor editor;
    editor.Open(DrawnLevel::Write({"12345", "23451", "34512", "45123", "51234"}));
    auto select = [&](ElementType type) {
        Editor::Press<ElementPickerItem>([type](const auto& item) { return item.pickerValue.elementType == type; });
        // The lambda returns a copy, so "sock" below stays as it was when it was picked. The cast
        // throws if the tool in hand is not one for elements.
        return dynamic_cast<const ElementTool&>(*App::Redactor()->models.tools.SelectTool());
    };
    select(ElementType::IceWallBlocker);
    Editor::Choose<CountPickerItem>(2);
    // Two is a count that jelly can have too, so it stays when the element changes.
    EXPECT_EQ(select(ElementType::Jelly).health, 2);
    select(ElementType::IceWallBlocker);
    Editor::Choose<CountPickerItem>(5);
    // Five is more than jelly allows, so it falls back to 1 instead of being cut to the nearest
    // count.
    EXPECT_EQ(select(ElementType::Jelly).health, 1);
    EXPECT_EQ(select(ElementType::SideVulnerable).health, 3) << "as many fireflies as a jar has by itself";

    select(ElementType::BackCollectable);
    Editor::Choose<SizePickerItem>(ComplexElementType::ComplexElement_2x3);
    Editor::Choose<DirectionPickerItem>(Directions::Left);
    const ElementTool sock = select(ElementType::CollectorSock);
    // Neither the size 2x3 nor the direction to the left suits a sock, so both return to their
    // defaults.
    EXPECT_EQ(sock.size, ComplexElementType::ComplexElement_1x1);
    EXPECT_EQ(sock.direction, Directions::Up);
}

TEST(LevelEditor, PaintsWithTheMouse) {
    Editor editor;
    editor.Open(DrawnLevel::Write({"1234512345", "2345123451", "3451234512", "4512345123"}));
    Editor::Press<ElementPickerItem>(
        [](const auto& item) { return item.pickerValue.elementType == ElementType::Jelly; });
    // One character for each column of the row, J where something lies in the back layer.
    auto jelly = [&](int row) {
        std::string found;
        for (int x = 0; x < 10; ++x) found += editor.Cell({x, row}).GetLayerData(Layer::Back) ? 'J' : '.';
        return found;
    };
    editor.Do("touch" + editor.At({1.5f, 0.5f}) + editor.At({7.5f, 0.5f}));
    // From the middle of column 1 to the middle of column 7 every cell on the way is painted, not
    // just the two ends.
    EXPECT_EQ(jelly(0), ".JJJJJJJ..");
    editor.Do("touch" + editor.At({7.5f, 1.5f}) + editor.At({12, 1.5f}));
    // The stroke ends at column 12 of a board that has only 0 to 9. It fills the row to the edge
    // and must not go on in the next one.
    EXPECT_EQ(jelly(1), ".......JJJ") << "over the edge";
    EXPECT_EQ(jelly(2), "..........");

    // A sock's hit points are asked for by a second press, wherever the stroke before has ended.
    Editor::Press<ElementPickerItem>(
        [](const auto& item) { return item.pickerValue.elementType == ElementType::CollectorSock; });
    editor.Do("touch" + editor.At({2.5f, 2.5f}) + editor.At({4.5f, 2.5f}));
    // The stroke ended on this cell, but that was painting and not a second press.
    EXPECT_FALSE(editor.IsSeen("HitPoints"));
    editor.Do("touch" + editor.At({4.5f, 2.5f}));
    EXPECT_TRUE(editor.IsSeen("HitPoints"));
    editor.Do("click HitPoints/Field/More");
    // A sock begins with one hit point, and one click on More makes it two.
    EXPECT_EQ(editor.Cell({4, 2}).GetLayerData(Layer::Match)->hp, 2);
    // A press elsewhere closes the field. The sock that was edited must keep its two.
    editor.Do("touch" + editor.At({0.5f, 3.5f}));
    EXPECT_FALSE(editor.IsSeen("HitPoints"));
    EXPECT_EQ(editor.Cell({4, 2}).GetLayerData(Layer::Match)->hp, 2);
}

TEST(LevelEditor, TasksGoIntoTheLevelAtOnce) {
    Editor editor;
    editor.Open(DrawnLevel::Write({"12345", "23451", "34512", "45123", "51234"}));
    // The dialog changes this very level, so the reference shows each step without saving or
    // closing anything.
    LevelConfigData& level = *editor.level->ConfigData();
    level.goals.tasks.clear();
    editor.Do("click Navigation/Tasks");
    editor.Do("wait 0.5");
    // Element, colour and count of each task in their order, with "s" for a static one and "f" for
    // one that falls in: "15:0x1s" or "20:0x12f".
    auto tasks = [&] {  // "1:0x20" for 20 hearts
        std::string found;
        for (const auto& task : level.goals.tasks)
            found += fmt::format("{}:{}x{}{} ", static_cast<int>(task->element), task->color, task->count,
                                 task->isStatic      ? "s"
                                 : task->isSpawnable ? "f"
                                                     : "");
        return found;
    };
    const SceneObject& dialog = UIManager::DialogManager().TopDialog()->Object();
    auto* heart = dialog.GetInChildren<SimpleColorTaskPanel>();
    heart->countField->SetValue(20);
    heart->isActiveToggle->SetValue(false);
    EXPECT_EQ(tasks(), "1:0x20 ");
    // Switching the colour off takes it out of the level and also out of the panel on the screen
    // behind, while the task for it stays.
    EXPECT_FALSE(level.colors.HasColor(0));
    EXPECT_FALSE(Editor::Screen().colorsPanel->Object().GetInChildren<ColorItem>()->toggle->Value());
    heart->countField->SetValue(0);
    // A count of 0 removes the task instead of leaving one that asks for nothing.
    EXPECT_EQ(tasks(), "");

    auto* barrels = dialog.GetInChildren<StaticElementTaskPanel>();
    barrels->button->Button().Click();
    EXPECT_EQ(tasks(), "15:0x1s ");
    barrels->button->Button().Click();
    EXPECT_EQ(tasks(), "");
    auto* counted = Counted(dialog, ElementType::MovableBlocker);
    counted->countField->SetValue(7);
    EXPECT_EQ(tasks(), "15:0x7 ");
    // A typed count and "all of them" exclude each other for the same element. Setting one has to
    // clear the other in the panel too, or the two would contradict the level.
    EXPECT_FALSE(barrels->button->IsActive());
    barrels->button->Button().Click();
    EXPECT_EQ(tasks(), "15:0x1s ") << "all in place of seven";
    EXPECT_EQ(counted->countField->Value(), 0);

    auto* spawn = dialog.GetInChildren<ElementTypeSpawnConfigPanel>();
    auto fall = [&](ElementType type) {
        for (auto* falling : dialog.GetAllInChildren<ElementTypeTaskPanel>())
            if (falling->elementType == type) falling->isActiveToggle->SetValue(true);
    };
    fall(ElementType::MovableBlocker);
    spawn->totalValue->SetValue(3);
    EXPECT_EQ(tasks(), "15:0x1s ") << "how they fall in is no matter of this task";
    // Clears the last task, so that only the bubbles are in the list below.
    barrels->button->Button().Click();
    fall(ElementType::Bubble);
    // Copies the settings anew with every call, so each check sees the present state.
    auto bubbles = [&] { return *level.spawnTypes.GetConfigData(ElementType::Bubble); };
    spawn->totalValue->SetValue(12);
    spawn->isTaskToggle->SetValue(true);
    EXPECT_TRUE(bubbles().isActive);
    EXPECT_EQ(tasks(), "20:0x12f ");
    spawn->maxSkipItems->SetValue(5);
    spawn->minSkipItems->SetValue(7);
    // A minimum of 7 above the maximum of 5 lifts the maximum to 7, in the level and in its field
    // alike.
    EXPECT_EQ(bubbles().maxSkipItems, 7);
    EXPECT_EQ(spawn->maxSkipItems->Value(), 7);

    // What is typed passes smaller numbers on its way.
    spawn->maxMovesValue->SetValue(9);
    spawn->minMovesValue->SetValue(6);
    editor.Do("click Spawn/MaxMoves/Field/Number");
    editor.Do("type 1");
    editor.Do("type 5");
    editor.Do("key Enter");
    // After the first key the field holds 1, less than the minimum of 6. If that were taken at
    // once, the minimum would sink with it and not come back with 15.
    EXPECT_EQ(bubbles().minMoves, 6);
    EXPECT_EQ(bubbles().maxMoves, 15);
    spawn->isTaskToggle->SetValue(false);
    EXPECT_EQ(tasks(), "");
}

TEST(LevelEditor, StarsNeedAScore) {
    Editor editor;
    editor.Open(DrawnLevel::Write({"12345", "23451", "34512", "45123", "51234"}));
    auto* dialog = UIManager::OpenDialog<ScoreRedactorDialog>();
    // 700 comes first, so the 10000 that follow can't be left over from before: whatever is not a
    // positive number leads to this default.
    for (auto [typed, score] : {std::pair{"700", 700}, {"0", 10000}, {"-5", 10000}, {"many", 10000}}) {
        dialog->baseScoreInput->SetText(typed);
        EXPECT_EQ(editor.level->ConfigData()->score->baseScore, score) << typed;
    }
}

TEST(LevelEditor, ATestPlayLeadsBackAndCountsForNothing) {
    Editor editor;
    editor.Do("set Data.MaxDoneLevel 60");
    editor.level->SetLevelNum(AppConfig::LevelCount);
    auto level = DrawnLevel::Json::parse(
        DrawnLevel::Write({"1234512", "2345123", "3451234", "4512345", "5123451", "1203512", "0010123"}));
    level["GL"] = {{"MS", 5}, {"TS", {{{"E", 1}, {"C", 0}, {"CNT", 3}}}}};
    editor.Open(level.dump());
    int counted = 0;
    // Both count into the same number, which has to be 0 at the end: a test play may reach neither
    // the events nor the statistics.
    App::GameEventsManager()->LevelEndedEvent.Add(nullptr, [&](const auto&) { ++counted; });
    App::Controllers().locations->OnStatistics.Add(nullptr, [&](const auto&) { ++counted; });

    auto play = [&] {
        editor.Do("click Navigation/Play");
        // The location may exist before it can be played, so its state is asked as well.
        editor.robot.Until([] { return App::Location() && App::Location()->State() == LocState::Play; }, 9,
                           "the level");
        editor.Do("wait 4");
    };
    play();
    editor.Do("key Escape");
    editor.Do("wait 1");
    editor.Do("click PauseDialog/Panel/Leave");
    // Without a move there is nothing to confirm, and Leave goes straight back.
    editor.robot.Until([&] { return editor.IsOpen(); }, 9, "the editor, after no move");
    play();
    editor.Do("key E");
    editor.robot.Until([&] { return editor.IsOpen(); }, 9, "the editor, by the key");
    play();
    for (int i = 0; i < 2; ++i) {  // elsewhere it opens the list of levels
        // The second press comes 0.2 seconds after the first, when the change of screens may still
        // be going on, and must not lead on to another place.
        editor.Do("key L");
        editor.Do("wait 0.2");
    }
    editor.robot.Until([&] { return editor.IsOpen(); }, 9, "the editor, by the key of its list");
    // Now pressed in the editor itself, where it must change nothing.
    editor.Do("key L");
    editor.Do("wait 1");
    EXPECT_TRUE(editor.IsOpen());
    play();
    GamePlayer::LoseLives(0);
    // R asks for another try. With no lives that can't be, and the way leads to the editor instead
    // of the map.
    editor.Do("key R");
    editor.robot.Until([&] { return editor.IsOpen(); }, 9, "the editor, without lives for another try");

    // The lives are still gone, but a test play doesn't need any.
    play();
    editor.Do("swap 2 1 2 0");
    editor.Do("play");
    editor.Do("wait 3");
    EXPECT_EQ(editor.Dialog(), "CompleteLevelDialog");
    editor.Do("click CompleteLevelDialog/Panel/Next");
    editor.robot.Until([&] { return editor.IsOpen(); }, 9, "the editor, after a win");
    EXPECT_EQ(counted, 0);
    EXPECT_FALSE(App::Models().map->animateOpening);
    EXPECT_FALSE(App::Models().map->lastLevelWon);
    // Still the number set at the beginning, although a level has been won.
    EXPECT_EQ(editor.Do("get Data.MaxDoneLevel")["value"], 60);
}

TEST(LevelEditor, AColourTestEndsWithItsScreen) {
    Editor editor;
    editor.Open(DrawnLevel::Write({"12345", "23451", "34512", "45123", "51234"}));
    editor.Do("click Navigation/Colours");
    editor.Do("wait 0.1");
    EXPECT_TRUE(App::Location());
    // While the test runs it can't be started a second time.
    EXPECT_FALSE(editor.Screen().Object().Find("Navigation/Colours")->Get<Button>()->interactable);
    // Opens the same screen anew over itself. The board of the test has to go with the old one,
    // and the button must be free again.
    UIManager::ChangeScreen<LevelRedactorScreen>()->Initialize(editor.level);
    editor.Do("wait 0.5");
    EXPECT_FALSE(App::Location());
    EXPECT_TRUE(editor.Screen().Object().Find("Navigation/Colours")->Get<Button>()->interactable);

    editor.Do("click Navigation/Colours");
    editor.Do("wait 0.1");
    EXPECT_TRUE(App::Location());
    editor.Do("click Size/Higher");
    editor.Do("wait 0.5");
    EXPECT_FALSE(App::Location()) << "it was of the smaller board";
}

// Most of the boards are such as nobody would draw on purpose.
TEST(LevelEditor, WhatRandomStrokesLeaveIsSavedAndPlayedOrItSaysWhyNot) {
    constexpr int kLevels = 40;
    Editor editor;
    int played = 0;
    for (int seed = 1; seed <= kLevels; ++seed) {
        // Names the seed in every failure, which is all that is needed to get the same board
        // again.
        SCOPED_TRACE(seed);
        Strokes(editor, seed).Paint();
        const LevelConfigData& level = *editor.level->ConfigData();
        // Drawing must work for each board, also for those that can't be played.
        EXPECT_NO_THROW(DrawLevel(level, "", Legend::Read(LEVELS "/legend.txt")));
        editor.Do("click Navigation/Play");
        auto canMove = [] {
            return App::Location() && App::Location()->State() == LocState::Play &&
                   !App::Location()->queue->IsQueueBusy();
        };
        auto saysWhyNot = [&] { return editor.Dialog().ends_with("RedactorDialog"); };
        // Either end is good. What fails is a board that neither starts nor tells its reason
        // within the time.
        editor.robot.Until([&] { return canMove() || saysWhyNot(); }, 30, "the first move, or a reason");
        // Kept from this moment, because it decides both the count and the key that leads back.
        const bool isPlayed = !saysWhyNot();
        if (isPlayed) ++played;
        editor.Do("wait 0.5");
        editor.Do(isPlayed ? "key E" : "key Escape");
        // A dialog with a reason lies over the editor, which counts as open beneath it. So the
        // dialog has to be gone too before the next board.
        editor.robot.Until([&] { return editor.IsOpen() && editor.Dialog().empty(); }, 9, "the editor");
    }
    // An editor that refused every board would pass all the checks above, so more than 20 of the
    // 40 have to be playable.
    EXPECT_GT(played, kLevels / 2);
}
