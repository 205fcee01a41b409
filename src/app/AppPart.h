#pragma once

#include <memory>

// An object that the whole game shares: a controller, a model or a manager. Its class says beside its own code that it
// is there:
//     APP_PART(BoostersController);
// Where and after what it is built stands with its owner: App, AppControllers or AppData. In the tests of a room
// the parts of later groups are none.
template <class T>
class AppPart {
public:
    static bool Register() {
        make_ = [] { return std::make_shared<T>(); };
        return true;
    }
    static void Build(std::shared_ptr<T>& part) {
        if (make_) part = make_();
    }

private:
    static inline std::shared_ptr<T> (*make_)() = nullptr;
};

#define APP_PART(Type) static const bool appPart##Type = AppPart<Type>::Register()
