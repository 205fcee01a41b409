// Dialogs in upright windows, and in those of tablets: whatever can be pressed is on the screen, also with long words.

#include <gtest/gtest.h>

#include <sstream>
#include <utility>

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "robot/Robot.h"
#include "views/UIManager.h"

namespace {

struct Sides {
    float left, right, bottom, top;
};

Sides SidesOf(const Component& component) {
    Vec3 corners[4];
    component.Place().WorldCorners(corners);
    return {corners[0].x, corners[2].x, corners[0].y, corners[2].y};
}

std::istringstream NamesOfDialogs(Robot& robot) {
    std::string names = robot.Do("dialog unknown")["error"];  // tells the known ones
    names = names.substr(names.find("but of ") + 7);
    names.pop_back();
    return std::istringstream(names);
}

}  // namespace

TEST(UprightDialogs, HaveAllButtonsOnTheScreen) {
    Robot robot{{.assets = ASSETS, .width = 1170, .height = 2532, .blind = true}};
    robot.Do("wait 1");
    int checked = 0;
    for (const char* language : {"Ger", "Esp", "Ukr"}) {
        robot.Do(std::string("speak ") + language);
        std::istringstream words = NamesOfDialogs(robot);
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

TEST(Dialogs, CanBeClosedInTheWindowsOfTablets) {
    for (auto [width, height] : {std::pair(1024, 768), {768, 1024}, {900, 900}, {1080, 1920}}) {
        Robot robot{{.assets = ASSETS, .width = width, .height = height, .blind = true}};
        robot.Do("wait 1");
        std::istringstream words = NamesOfDialogs(robot);
        int checked = 0;
        for (std::string name; words >> name;) {
            if (!robot.Do("dialog " + name)["ok"]) continue;  // some need a level
            robot.Do("wait 0.5");
            const BaseDialog* dialog = UIManager::DialogManager().TopDialog();
            const SceneObject* close = dialog ? dialog->Object().Find("Panel/Close") : nullptr;
            if (!close) continue;
            Sides screen = SidesOf(*dialog->Canvas());
            Sides sides = SidesOf(*close->Get<Button>());
            EXPECT_TRUE(sides.left >= screen.left && sides.right <= screen.right && sides.bottom >= screen.bottom &&
                        sides.top <= screen.top)
                << name << " " << width << "x" << height;
            ++checked;
        }
        EXPECT_GT(checked, 10);
    }
}
