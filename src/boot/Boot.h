#pragma once

// Makes the first scene of the game in an application that stands ready.
class Boot {
public:
    static void Start();
};
