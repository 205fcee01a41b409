#pragma once

// Something that can carry the infection of the board's background.
class IInfectable {
public:
    virtual ~IInfectable() = default;

    virtual bool Infected() const = 0;
    virtual void Infect() = 0;
    virtual void Heal() = 0;
};
