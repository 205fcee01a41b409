#pragma once

#include <string>
#include <string_view>

// The words of one command, taken one after another.
class Words {
public:
    explicit Words(std::string_view line) : rest_(line) {}

    bool More() const;
    std::string Next(const char* what);  // an error that names it when there is none
    std::string Rest(const char* what);  // everything that is left
    double Number(const char* what);
    int Whole(const char* what);
    void End() const;  // an error when something is left

private:
    std::string_view rest_;
};
