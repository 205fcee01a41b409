#pragma once

class Location;

// What belongs to the running level without being a component, every command among it.
class LocContext {
public:
    // The running level; an error when none runs. Who may outlive it asks App::Location() instead.
    static Location& Loc();

protected:
    LocContext() = default;
    ~LocContext() = default;
};
