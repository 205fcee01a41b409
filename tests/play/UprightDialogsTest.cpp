// Dialogs in upright windows, and in those of tablets: whatever can be pressed is on the screen, also with long words.

#include <gtest/gtest.h>

#include <sstream>
#include <utility>

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "play/ScreenPlaces.h"
#include "robot/Robot.h"
#include "views/UIManager.h"

namespace {

// Asks for a dialog that doesn't exist, because the error lists those that do. The names start
// after the 7 characters of "but of ", and the last character is cut off: "but of A B." gives "A
// B", which the callers read word by word. A new wording of that error has to be followed here.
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
            // Opened again for each language, so that the words are laid out in the one just
            // chosen.
            if (!robot.Do("dialog " + name)["ok"]) continue;  // some need a level
            robot.Do("wait 0.5");
            const BaseDialog* dialog = UIManager::DialogManager().TopDialog();
            // A dialog may have closed itself during the half second.
            if (!dialog) continue;
            // The canvas stands for the screen. Only left and right are compared, with 1 to spare
            // for rounding.
            Rect screen = PlaceOnScreen(dialog->Canvas()->Object());
            for (const Button* button : dialog->Object().GetAllInChildren<Button>()) {
                Rect place = PlaceOnScreen(button->Object());
                EXPECT_GE(place.x, screen.x - 1) << name << " " << button->Object().Name() << " " << language;
                EXPECT_LE(place.Right(), screen.Right() + 1)
                    << name << " " << button->Object().Name() << " " << language;
                ++checked;
            }
        }
    }
    // Counted over all three languages. If the list of names came out empty, no button would be
    // checked and the test would pass without this.
    EXPECT_GT(checked, 100);
}

TEST(Dialogs, CanBeClosedInTheWindowsOfTablets) {
    // Each window gets a new game. Only the first pair names its type, from which that of the
    // whole list is deduced.
    for (auto [width, height] : {std::pair(1024, 768), {768, 1024}, {900, 900}, {1080, 1920}}) {
        Robot robot{{.assets = ASSETS, .width = width, .height = height, .blind = true}};
        robot.Do("wait 1");
        std::istringstream words = NamesOfDialogs(robot);
        int checked = 0;
        for (std::string name; words >> name;) {
            if (!robot.Do("dialog " + name)["ok"]) continue;  // some need a level
            robot.Do("wait 0.5");
            const BaseDialog* dialog = UIManager::DialogManager().TopDialog();
            // Dialogs without this button are passed over, as are those that have already gone.
            const SceneObject* close = dialog ? dialog->Object().Find("Panel/Close") : nullptr;
            if (!close) continue;
            Rect screen = PlaceOnScreen(dialog->Canvas()->Object());
            Rect place = PlaceOnScreen(*close);
            // All four sides count here, with nothing to spare.
            EXPECT_TRUE(place.x >= screen.x && place.Right() <= screen.Right() && place.y >= screen.y &&
                        place.Top() <= screen.Top())
                << name << " " << width << "x" << height;
            ++checked;
        }
        // Counted for each window by itself, so one in which hardly a dialog opens can't hide
        // behind the others.
        EXPECT_GT(checked, 10);
    }
}
