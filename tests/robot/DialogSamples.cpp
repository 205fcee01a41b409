/*
 * Gathers the samples that other files add with Add, and opens one by name when the command
 * "dialog" comes.
 */
#include "robot/DialogSamples.h"

#include "engine/base/Error.h"
#include "robot/Robot.h"

namespace {

DialogSamples::Openers& All() {
    // Made on the first call, so Add works whichever file's constants are initialized first.
    static DialogSamples::Openers all;
    return all;
}

Robot::Answer OpenSample(Robot& robot, Words& words) {
    std::string name = words.Next("a dialog such as InfoDialog");
    auto sample = All().find(name);
    if (sample == All().end()) {
        std::string names;
        for (const auto& [known, open] : All()) names += " " + known;
        throw Error("There is no sample of " + name + ", but of" + names + ".");
    }
    robot.NeedGame();
    UIManager::DialogManager().CloseAll();
    sample->second();
    robot.Pass(0.5);
    return {};
}

const bool kDialogCommands = Robot::Learn("dialog", &OpenSample);

}  // namespace

bool DialogSamples::Add(Openers samples) {
    // A name that is already there keeps its first opener; merge leaves the later one out.
    All().merge(samples);
    return true;
}
