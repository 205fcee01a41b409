// The robot's command line: commands from files or standard input.
//
//     robot [--save DIR] [--size WxH] [--blind] [--record WAV] [--backend ADDRESS] [--developer] [FILE...]

#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <iostream>

#include "backend/CloudConfig.h"
#include "robot/Robot.h"

namespace {

// Exit code 2 marks a bad command line, as distinct from 1 for commands that failed.
int Usage() {
    std::fputs("robot [--save DIR] [--size WxH] [--blind] [--record WAV] [--backend ADDRESS] [--developer] [FILE...]\n",
               stderr);
    return 2;
}

// Prints one line of JSON for each command. A failed command doesn't stop the rest; it only makes
// the result false.
bool RunCommands(Robot& robot, std::istream& input) {
    bool allWell = true;
    for (std::string line; std::getline(input, line);) {
        // A carriage return counts as blank, so empty lines of files with Windows line ends are
        // skipped too. The blank test comes first, so front() is never called on an empty line.
        if (line.find_first_not_of(" \t\r") == std::string::npos || line.front() == '#') continue;
        Robot::Answer answer = robot.Do(line);
        allWell &= answer["ok"].get<bool>();
        // The flush lets a program that drives the robot through a pipe read each answer before it
        // sends the next command.
        std::cout << answer.dump() << std::endl;
    }
    return allWell;
}

}  // namespace

int main(int count, char** words) {
    Robot::Options options;
    // Found from the executable's own path, so the working directory doesn't matter.
    options.assets = (std::filesystem::canonical("/proc/self/exe").parent_path() / "assets").string();
    std::vector<std::string> files;
    for (int i = 1; i < count; ++i) {
        std::string word = words[i];
        // An option that needs a value but comes last matches no branch of its own and ends in the
        // usage text.
        bool hasValue = i + 1 < count;
        if (word == "--save" && hasValue)
            options.data = words[++i];
        else if (word == "--size" && hasValue) {
            // Both numbers are needed: 1280x720 reads two, while 1280 alone reads one and is
            // refused.
            if (std::sscanf(words[++i], "%dx%d", &options.width, &options.height) != 2) return Usage();
        } else if (word == "--blind")
            options.blind = true;
        else if (word == "--developer")
            options.developer = true;
        else if (word == "--record" && hasValue)
            options.record = words[++i];
        else if (word == "--backend" && hasValue)
            CloudConfig::UseBackend(words[++i]);
        else if (word.starts_with("--"))
            return Usage();
        else
            files.push_back(word);
    }
    // Made once all options are known and shared by all the files, so a later file carries on from
    // the state the earlier ones left.
    Robot robot(options);
    bool allWell = true;
    if (files.empty()) allWell = RunCommands(robot, std::cin);
    for (const std::string& name : files) {
        std::ifstream file(name);
        if (!file) {
            std::cerr << "Can't read " << name << "\n";
            allWell = false;
        }
        allWell &= RunCommands(robot, file);
    }
    return allWell ? 0 : 1;
}
