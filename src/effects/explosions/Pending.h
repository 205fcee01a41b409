#pragma once

#include <functional>
#include <memory>

// Counts the parts of an explosion that are under way. Each part calls its own ending, once.
class Pending {
public:
    std::function<void()> One() const {
        ++*count_;
        return [count = count_] { --*count; };
    }
    bool Any() const { return *count_ > 0; }

private:
    std::shared_ptr<int> count_ = std::make_shared<int>(0);
};
