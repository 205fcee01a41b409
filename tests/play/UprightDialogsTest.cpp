// Dialogs in upright windows: whatever can be pressed is on the screen, also with long words.

#include <gtest/gtest.h>

#include <sstream>

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "robot/Robot.h"
#include "views/UIManager.h"

namespace {

struct Sides {
    float left, right;
};

Sides SidesOf(const Component& component) {
    Vec3 corners[4];
    component.Place().WorldCorners(corners);
    return {corners[0].x, corners[2].x};
}

}  // namespace

TEST(UprightDialogs, HaveAllButtonsOnTheScreen) {
    Robot robot{{.assets = ASSETS, .width = 1170, .height = 2532, .blind = true}};
    robot.Do("wait 1");
    std::string names = robot.Do("dialog unknown")["error"];  // tells the known ones
    names = names.substr(names.find("but of ") + 7);
    names.pop_back();
    int checked = 0;
    for (const char* language : {"Ger", "Esp", "Ukr"}) {
        robot.Do(std::string("speak ") + language);
        std::istringstream words(names);
        for (std::string name; words >> name;) {
            if (!robot.Do("dialog " + name)["ok"]) continue;  // some need a level
            robot.Do("wait 0.5");
            const BaseDialog* dialog = UIManager::DialogManager().TopDialog();
            if (!dialog) continue;
            Sides screen = SidesOf(*dialog->Canvas());
            for (const Button* button : dialog->Object().GetAllInChildren<Button>()) {
                Sides sides = SidesOf(*button);
                EXPECT_GE(sides.left, screen.left - 1) << name << " " << button->Object().Name() << " " << language;
                EXPECT_LE(sides.right, screen.right + 1) << name << " " << button->Object().Name() << " " << language;
                ++checked;
            }
        }
    }
    EXPECT_GT(checked, 100);
}
