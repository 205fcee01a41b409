/*
 * Drives the editor's small widgets on a stage: a number field, a colour picker and a generator of
 * items. The first two are copied from the templates the editor uses, so their wiring is tested
 * along with the code. Values are set by calls, by text or by taps, and the tests compare the
 * widget's value with what it shows and with how often it reported a change.
 */
#include <gtest/gtest.h>

#include "editor/widgets/InputNumField.h"
#include "editor/widgets/ItemsGenerator.h"
#include "editor/widgets/NumField.h"
#include "editor/widgets/Picker.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Stage.h"

namespace {

// The members depend on their order: the field is copied onto the canvas of the Stage base, and
// the input is then looked up inside the field.
struct NumberStage : Stage {
    NumField& field = *Resources::Load<Template>("Prefabs/UI/Editor/NumField")->Copy(canvas).Get<NumField>();
    InputField& input = *field.Object().GetInChildren<InputField>();
    int changes = 0;

    NumberStage() {
        field.OnValueChange.Add(nullptr, [this](NumField&) { ++changes; });
        Frames();
    }
};

TEST(NumField, StepsBetweenItsBounds) {
    NumberStage stage;
    stage.field.SetMaxValue(2);
    for (int expected : {1, 2, 2}) {
        stage.field.IncrementValue();
        EXPECT_EQ(stage.field.Value(), expected);
    }
    EXPECT_FALSE(stage.field.incrementButton->interactable);
    for (int expected : {1, 0, 0}) {
        stage.field.DecrementValue();
        EXPECT_EQ(stage.field.Value(), expected);
    }
    stage.field.SetValue(0);
    // Four of the six steps changed the value: 0 to 1, 1 to 2, and back again. The steps at the
    // bounds and setting 0 over 0 report nothing.
    EXPECT_EQ(stage.changes, 4);
    // The lower bound holds for stepping only; SetValue takes a negative number as it is.
    stage.field.SetValue(-7);
    EXPECT_EQ(stage.field.Value(), -7) << "whoever uses it rules that";
    stage.field.SetMaxValue(NumField::kNoMaximum);
    stage.field.SetValue(1000);
    stage.field.IncrementValue();
    EXPECT_EQ(stage.field.Value(), 1001);
}

TEST(NumField, IsTyped) {
    NumberStage stage;
    stage.field.SetValue(3);
    EXPECT_EQ(stage.input.Text(), "3");
    // The letter is dropped, and the field's text is rewritten to match the value.
    stage.input.SetText("12x");
    EXPECT_EQ(stage.field.Value(), 12);
    EXPECT_EQ(stage.input.Text(), "12");
    // An empty text is no number, and 99999999999 is beyond a 32-bit int. Both leave the value at
    // 12, but the text stays as typed; putting 12 back would get in the way of typing.
    for (const char* nothing : {"", "99999999999"}) {
        stage.input.SetText(nothing);
        EXPECT_EQ(stage.field.Value(), 12);
        EXPECT_EQ(stage.input.Text(), nothing) << "the designer goes on typing";
    }
}

// A tap takes the whole number: what is typed replaces it.
TEST(NumField, ATapMakesRoomForAnotherNumber) {
    NumberStage stage;
    stage.field.SetValue(15);
    Stage::Tap({0, 0});
    Stage::Frames(2);
    Input::PushText("20");
    Stage::Frames();
    EXPECT_EQ(stage.field.Value(), 20);
}

TEST(Picker, OffersItsColoursUntilOneIsChosen) {
    Stage stage;
    auto& picker = *Resources::Load<Template>("Prefabs/UI/Editor/ColorPicker")->Copy(stage.canvas).Get<Picker>();
    int chosen = 0;
    picker.SelectEvent.Add(nullptr, [&] { ++chosen; });
    const Color red{1, 0, 0, 1}, blue{0, 0, 1, 1};
    // No option has the number 9, so SetOptions falls back to the first one, number 4.
    picker.SetSelectedColor(9);
    picker.SetOptions({{4, red}, {7, blue}});
    EXPECT_EQ(picker.SelectedNumber(), 4);
    EXPECT_EQ(picker.selColor->color, red);

    // Looked up anew on each call, because the options exist only while the picker is open.
    auto options = [&] { return picker.itemsGenerator->Object().Children(); };
    Stage::Tap({0, 0});
    Stage::Frames(2);
    ASSERT_EQ(options().size(), 2u);
    Stage::Tap(options()[1]->transform.Position().XY());
    Stage::Frames(2);
    EXPECT_EQ(picker.SelectedNumber(), 7);
    EXPECT_EQ(picker.selColor->color, blue);
    // Counts the tap alone: the fallback to number 4 above raised no event.
    EXPECT_EQ(chosen, 1);
    EXPECT_TRUE(options().empty());

    Stage::Tap({0, 0});
    Stage::Frames(2);
    Stage::Tap({500, 300});
    Stage::Frames(2);
    EXPECT_TRUE(options().empty()) << "a tap elsewhere closes it";
}

TEST(ItemsGenerator, KeepsItsItemsUntilItIsCleared) {
    Stage stage;
    auto& generator = stage.Box({0, 0}, {100, 100}).Add<ItemsGenerator>();
    generator.item = Template::Parse("Line", "<Object><Image/></Object>");
    EXPECT_EQ(generator.Generate<Image>(3).size(), 3u);
    // Without a count it makes a single item. The earlier three stay, which gives four children.
    EXPECT_TRUE(generator.Generate<Image>()->On());
    EXPECT_EQ(generator.Object().Children().size(), 4u);
    generator.Clear();
    // The children are counted a frame after Clear, so the items need not vanish within the call
    // itself.
    Stage::Frames();
    EXPECT_EQ(generator.Object().Children().size(), 0u);
}

}  // namespace
