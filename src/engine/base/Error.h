#pragma once

#include <memory>
#include <stdexcept>
#include <string>

class CallStack;

// What the game throws. It remembers where it was made, which is what the log shows of it.
class Error : public std::runtime_error {
public:
    explicit Error(const std::string& text);

    std::string Stack() const;

private:
    std::shared_ptr<const CallStack> stack_;
};
