#pragma once

#include <memory>
#include <typeindex>
#include <unordered_map>

// What the rules and effects of a level remember from one moment to the next. Each keeps a type of its own in its
// source file, made when it is first asked for and gone with the level:
//
//     struct Targets { std::vector<Point> chosen; };
//     LevelMemory::Of<Targets>().chosen.push_back(point);
class LevelMemory {
public:
    template <class T>
    static T& Of() {
        std::shared_ptr<void>& part = Running().parts_[typeid(T)];
        if (!part) part = std::make_shared<T>();
        return *static_cast<T*>(part.get());
    }

private:
    static LevelMemory& Running();  // the running level's

    std::unordered_map<std::type_index, std::shared_ptr<void>> parts_;
};
