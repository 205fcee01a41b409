#pragma once

// Starts the game in an application that stands ready.
class Boot {
public:
    static void Start();

private:
    static void Wake();
    static void InitCloud();
};
