/*
 * Checks how data, buttons and items are tied to views. Bindings are handed over as controllers,
 * which work while their view or item is on and let go when it is not. The item tests follow a
 * value from a whole to its parts and count clicks across several switches.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "views/BaseViewItem.h"
#include "views/Views.h"
#include "views/binding/ActiveText.h"
#include "views/binding/ViewExtentions.h"

TEST(Binding, ATextFollowsItsValueWhileTheViewIsShown) {
    ViewStage stage;
    ActiveData<int> coins(5);
    auto* dialog = UIManager::OpenDialog<NoteDialog>();
    auto& label = stage.Box({}, {300, 100}).Add<Label>();
    // The first text is written as soon as the controller is added, before the dialog is shown;
    // later changes of coins count only from then on.
    dialog->AddController(std::make_shared<ActiveText<int>>(coins, label, "x {0}"));
    EXPECT_EQ(label.text, "x 5");
    coins.SetValue(6);
    EXPECT_EQ(label.text, "x 5") << "the view is still coming";
    ViewStage::Pass(0.1);
    coins.SetValue(7);
    EXPECT_EQ(label.text, "x 7");
    dialog->Close();
    coins.SetValue(8);
    EXPECT_EQ(label.text, "x 7");
    ViewStage::Pass(0.1);
    // Once the dialog is gone, no listener may be left on coins, which lives longer than the
    // dialog.
    EXPECT_TRUE(coins.UpdateEvent.Empty());
}

TEST(Binding, AButtonLeadsToAScreen) {
    ViewStage stage;
    auto* town = UIManager::ChangeScreen<TownScreen>();
    auto& button = stage.Box({}, {100, 100}).Add<Button>();
    ViewExtentions::NavigationMap<HarborScreen>(*town, button);
    ViewStage::Pass(0.1);
    button.Click();
    ViewStage::Pass(0.1);
    EXPECT_TRUE(stage.screens.IsCurrentScreen<HarborScreen>());
}

namespace {

class Line : public DataContextItem<int> {
public:
    explicit Line(std::vector<std::string>& diary) : diary_(diary) {}

protected:
    // With data 3 the object First writes "First3", so contextData has to be set before this is
    // called.
    void OnInitialize() override { diary_.push_back(Object().Name() + std::to_string(contextData)); }

private:
    std::vector<std::string>& diary_;
};

}  // namespace

TEST(Items, PartsGetTheDataBeforeTheWhole) {
    ViewStage stage;
    // The return type is spelled out because a deduced one would drop the reference and return a
    // copy of the Line.
    auto line = [&](const char* name) -> Line& { return stage.Box({}, {}, nullptr, name).Add<Line>(stage.diary); };
    Line& whole = line("Whole");
    whole.AddContextPanel(line("First"));
    whole.AddContextPanel(line("Second"));
    whole.Initialize(3);
    EXPECT_THAT(stage.diary, testing::ElementsAre("First3", "Second3", "Whole3"));
}

TEST(Items, AreBoundWhileTheyAreOn) {
    ViewStage stage;
    auto& button = stage.Box({}, {100, 100}).Add<Button>();
    SceneObject& box = stage.Box({}, {});
    int clicks = 0;
    box.SetActive(false);
    box.Add<BaseViewItem>().AddController(std::make_shared<AutoListener>(button, [&] { ++clicks; }));
    // The clicks add up to 0, 1, 1, 2. If switching off left the old listener in place, the last
    // click would count twice and give 3.
    for (bool on : {false, true, false, true}) {
        box.SetActive(on);
        button.Click();
    }
    EXPECT_EQ(clicks, 2);
}
