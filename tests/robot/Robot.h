#pragma once

#include <functional>
#include <memory>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "robot/Ear.h"
#include "robot/Words.h"

// Plays the real game off-screen in virtual time, by commands: one a line, each answered with one line of JSON. Rooms
// of the game add commands in files of their own:
//
//     const bool kSwap = Robot::Learn("swap", [](Robot& robot, Words& words) -> Robot::Answer { ... });
//
// A command that fails throws an Error with a text for people.
class Robot {
public:
    using Answer = nlohmann::ordered_json;  // an object, to which "ok" is added; or none
    using Command = std::function<Answer(Robot&, Words&)>;
    struct Options {
        std::string assets;
        std::string data;  // empty: a fresh temporary folder, gone at the end
        int width = 1920;
        int height = 1080;
        bool blind = false;
        bool developer = false;  // plays what players don't get
        std::string record;      // a file for what is heard since the last start; empty: silent
        std::function<void(const std::function<void()>& frame)> watch;  // runs each frame, and may look at its time
    };

    explicit Robot(Options options);
    ~Robot();

    static bool Learn(const std::string& name, Command command);

    static void SeedAll(uint64_t seed);  // every random source of the game

    Answer Do(const std::string& line);

    // What holds from the application's first frame: kept until it starts, else done at once.
    void Prepare(std::function<void()> setting);
    bool Started() const { return started_; }
    void NeedGame();  // starts it when it isn't running
    void Quit();

    void Frames(int count);
    void Pass(double seconds);  // runs so many virtual seconds
    // Runs frames until the condition holds; an error that names what was waited for when it takes too long.
    void Until(const std::function<bool()>& condition, double seconds, const std::string& what);

private:
    Options options_;
    std::string ownFolder_;
    std::unique_ptr<Ear> ear_;
    bool started_ = false;
    std::vector<std::function<void()>> settings_;
};
