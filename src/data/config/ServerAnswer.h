#pragma once

// Whether the backend has told what the game waits for, or won't. The device's own clock may be days off, and would end
// what isn't over: so whatever ends at some time asks here first.
class ServerAnswer {
public:
    static bool HasTime();
    static bool HasAll();  // the configuration, too

    static bool HasGivenUpConfig();
    static void SetGivenUpConfig(bool hasGivenUp);  // told by who fetches it
};
