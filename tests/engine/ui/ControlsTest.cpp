/*
 * Puts controls on a stage, sends it taps and drags and checks their values, looks and reports.
 * Handlers count or list what the controls report, so that a missing or a needless report shows.
 * Templates are checked as well: a button calls the methods that its template names, and the
 * ready-made controls must load without complaints.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Stage.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

template <class T>
T& AddControl(const Stage& stage, Vec2 at, SceneObject* parent = nullptr) {
    SceneObject& box = stage.Box(at, {100, 100}, parent);
    box.Add<Image>();
    return box.Add<T>();
}

struct Door : Component {
    std::string opened;
    void Open(std::string how) { opened += how; }
    void Shut() { opened += "shut "; }
};

// Makes the class and its methods known by name, which the template text in a test below needs.
COMPONENT(Door, Component).Method("Open", &Door::Open).Method("Shut", &Door::Shut);

}  // namespace

TEST(Button, ClicksOnlyWhileItIsUsable) {
    Stage stage;
    auto& button = AddControl<Button>(stage, {0, 0});
    CanvasGroup& group = stage.canvas->Add<CanvasGroup>();
    int clicks = 0;
    button.OnClick.Add(&button, [&] { ++clicks; });
    Stage::Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    button.interactable = false;
    Stage::Tap({0, 0});
    button.interactable = true;
    group.interactable = false;
    Stage::Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    group.interactable = true;
    Stage::Finger({0, 0}, true);
    EXPECT_TRUE(button.Pressed());
    // The box reaches 50 units to each side, so 200 is off it. The press pauses there, and the
    // finger's return and lift still make a click.
    Stage::Finger({200, 0}, true);
    EXPECT_FALSE(button.Pressed());
    Stage::Finger({0, 0}, true);
    EXPECT_TRUE(button.Pressed());
    Stage::Finger({0, 0}, false);
    EXPECT_EQ(clicks, 2);
}

TEST(Button, GivesWayAndSpringsBackWithoutLeavingItsPlace) {
    Stage stage;
    auto& button = AddControl<Button>(stage, {0, 0});
    // Warp changes the matrix that is shown and not the transform, so the springing is read from
    // this copy; 1 is the width at rest.
    auto width = [&] {
        Matrix shown = button.Place().World();
        button.Warp(shown);
        return shown.xAxis.x;
    };
    Stage::Tap({0, 0});  // the quickest one is felt, too
    float least = 1;
    float most = 1;
    for (int i = 0; i < 60; ++i) {
        Stage::Frames();
        least = std::min(least, width());
        most = std::max(most, width());
    }
    EXPECT_LT(least, 0.95f);
    EXPECT_GT(most, 1.002f);
    EXPECT_EQ(width(), 1);
    EXPECT_EQ(button.Place().LocalScale().x, 1);
}

TEST(Button, CallsWhatItsTemplateNames) {
    Stage stage;
    // In a click, ".." leads to the parent, which has the Door; the name after the colon is the
    // method, the text in brackets its argument with the space kept, and semicolons part the
    // calls.
    auto made = Template::Parse("Test", R"(<Object>
        <Door/>
        <Object name="Good" size="50 50"><Button click="..:Open(wide ); ..:Shut"/></Object>
        <Object name="Bad" size="50 50"><Button click="..:Burn"/></Object>
    </Object>)");
    EXPECT_THAT(made->Check(), ElementsAre(HasSubstr("Test.xml:4")));
    Log::SetEcho(false);
    SceneObject& copy = made->Copy();
    Log::SetEcho(true);
    copy.Find("Good")->Get<Button>()->Click();
    EXPECT_EQ(copy.Get<Door>()->opened, "wide shut ");
}

TEST(Toggle, TellsChangesAndIsAloneInItsGroup) {
    Stage stage;
    SceneObject& tabs = stage.Box({0, 0}, {400, 100});
    tabs.Add<ToggleGroup>();
    std::vector<std::string> diary;
    Toggle* toggles[2];
    for (int i = 0; i < 2; ++i) {
        toggles[i] = &AddControl<Toggle>(stage, {200.f * static_cast<float>(i), 0}, &tabs);
        toggles[i]->OnChange.Add(toggles[i],
                                 [&diary, i](bool on) { diary.push_back(std::to_string(i) + (on ? " on" : " off")); });
    }
    // ShowValue tells no handler: the diary below starts with "0 off".
    toggles[0]->ShowValue(true);
    Stage::Tap({0, 0});  // the chosen one stays
    Stage::Tap({200, 0});
    EXPECT_THAT(diary, ElementsAre("0 off", "1 on"));
    tabs.Get<ToggleGroup>()->mayBeNone = true;
    // With mayBeNone a tap on the chosen one switches it off, which the group refused before.
    Stage::Tap({200, 0});
    EXPECT_EQ(tabs.Get<ToggleGroup>()->Chosen(), nullptr);
}

TEST(Slider, FollowsTheFingerOnlyWhenItHasAKnob) {
    Stage stage;
    SceneObject& box = stage.Box({0, 0}, {200, 50});
    box.Add<Image>();
    auto& slider = box.Add<Slider>();
    slider.ShowValue(7);  // before its bounds are known
    slider.SetMax(10);
    slider.whole = true;
    slider.bar = &stage.Box({0, 0}, {200, 50}, &box).Add<Image>();
    int changes = 0;
    slider.OnChange.Add(&slider, [&](float) { ++changes; });
    slider.ShowValue(7);
    // Without a knob the slider just shows its value; otherwise this tap would make it 2.
    Stage::Tap({-60, 0});
    EXPECT_EQ(slider.Value(), 7);
    EXPECT_FLOAT_EQ(slider.bar->fill, 0.7f);
    slider.knob = stage.Box({0, 0}, {10, 10}, &box);
    // The finger stands for (-62 + 100) / 200 * 10 = 1.9, rounded to 2 because the slider is
    // whole, and the knob goes to the place of 2, which is -60.
    Stage::Tap({-62, 0});
    EXPECT_EQ(slider.Value(), 2);
    EXPECT_EQ(slider.knob->transform.Position().x, -60);
    Stage::Drag({-60, 0}, {500, 300});
    EXPECT_EQ(slider.Value(), 10);
    // The tap made one change, so the drag has to tell at least two on its way to 10.
    EXPECT_GT(changes, 2);
}

TEST(Dropdown, ATapChoosesAndOneBesideItCloses) {
    Stage stage;
    auto& dropdown = AddControl<Dropdown>(stage, {0, 0});
    dropdown.caption = &stage.Box({0, 0}, {100, 50}, &dropdown.Object()).Add<Label>();
    SceneObject& list = stage.Box({0, -150}, {100, 100}, &dropdown.Object());
    // One object plays both parts: it is shown and hidden as the list and holds the entries as the
    // items.
    dropdown.list = dropdown.items = &list;
    list.SetActive(false);
    dropdown.item =
        Template::Parse("Item", R"(<Object size="100 100"><Image/><Button/><Label/><Object name="Chosen"/></Object>)");
    // Opaque things that come later in the tree don't get in its way.
    stage.Box({0, -150}, {300, 100}).Add<Image>();
    std::vector<int> chosen;
    dropdown.OnChange.Add(&dropdown, [&](int value) { chosen.push_back(value); });
    dropdown.SetOptions({"one", "two"});
    EXPECT_EQ(dropdown.caption->text, "one");
    Stage::Tap({0, 0});
    ASSERT_TRUE(dropdown.IsOpen());
    EXPECT_TRUE(list.Children()[0]->Find("Chosen")->Active());
    Stage::Tap({400, 0});
    EXPECT_FALSE(dropdown.IsOpen());
    EXPECT_FALSE(list.Active());
    Stage::Tap({0, 0});
    Stage::Tap({0, -150});
    // Neither SetOptions nor the tap beside the list has told anything, only the choice of the
    // second option.
    EXPECT_THAT(chosen, ElementsAre(1));
    EXPECT_EQ(dropdown.caption->text, "two");
    EXPECT_FALSE(dropdown.IsOpen());
    EXPECT_TRUE(list.Children().empty());
}

TEST(Controls, ReadyMadeOnesAreWhole) {
    Stage stage;
    for (const char* name : {"Checkbox", "Slider", "ProgressBar", "InputField", "Dropdown", "DropdownItem"}) {
        auto made = Resources::Load<Template>(std::string("Prefabs/UI/Controls/") + name);
        // Must stop the test here, since the next line follows the pointer.
        ASSERT_TRUE(made) << name;
        EXPECT_THAT(made->Check(), ElementsAre());
    }
}
