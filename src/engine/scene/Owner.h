#pragma once

#include <functional>
#include <utility>

#include "engine/scene/Ref.h"

// To whom a call that comes later belongs: once that is destroyed, it doesn't come. Nobody's calls always do.
class Owner {
public:
    Owner(const Referable* owner) : isSomebody_(owner != nullptr), owner_(owner) {}

    bool IsGone() const { return isSomebody_ && !owner_; }

    template <class... Args>
    std::function<void(Args...)> Of(std::function<void(Args...)> call) const {
        if (!isSomebody_ || !call) return call;
        return [owner = owner_, call = std::move(call)](Args... args) {
            if (owner) call(std::forward<Args>(args)...);
        };
    }

private:
    bool isSomebody_;
    Ref<const Referable> owner_;
};
