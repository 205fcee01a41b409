#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/Owner.h"

// Ends one subscription; copies stand for the same one. An ended subscription isn't called again, not even by an event
// that is just being raised.
class Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::weak_ptr<bool> live) : live_(std::move(live)) {}
    void End() {
        if (auto live = live_.lock()) *live = false;
        live_.reset();
    }
    bool Live() const {
        auto live = live_.lock();
        return live && *live;
    }

private:
    std::weak_ptr<bool> live_;
};

// Subscriptions that end with their holder.
class Subscriptions {
public:
    Subscriptions() = default;
    Subscriptions(Subscriptions&&) = default;
    Subscriptions& operator=(Subscriptions&& other) noexcept {
        End();
        all_ = std::move(other.all_);
        return *this;
    }
    ~Subscriptions() { End(); }
    Subscriptions& operator+=(Subscription one) {
        all_.push_back(std::move(one));
        return *this;
    }
    void End() {
        for (Subscription& one : all_) one.End();
        all_.clear();
    }

private:
    std::vector<Subscription> all_;
};

// A notification with any number of handlers, called in the order of subscription. Handlers may come and go while it is
// raised: those that come are first called the next time. A handler of a destroyed owner is skipped, one whose owner is
// only switched off is not. An error ends only the handler that it leaves.
template <class... Args>
class Event {
public:
    using Handler = std::function<void(Args...)>;

    Subscription Add(const Owner& owner, Handler handler) {
        if (slots_.size() == slots_.capacity()) Tidy();  // an event that is never raised would keep them all
        auto slot = std::make_shared<Slot>(Slot{true, owner, std::move(handler)});
        slots_.push_back(slot);
        return Subscription(std::shared_ptr<bool>(slot, &slot->live));
    }
    [[nodiscard]] Subscription Add(Handler handler) { return Add(nullptr, std::move(handler)); }

    void Raise(Args... args) {
        if (slots_.empty()) return;
        Tidy();
        auto snapshot = slots_;
        for (const auto& slot : snapshot) {
            if (!slot->Callable()) continue;
            try {
                slot->handler(args...);
            } catch (...) {
                Log::Exception(std::current_exception(), "an event's handler");
            }
        }
    }
    void operator()(Args... args) { Raise(std::forward<Args>(args)...); }

    bool Empty() const {
        for (const auto& slot : slots_)
            if (slot->Callable()) return false;
        return true;
    }
    void Clear() {
        for (const auto& slot : slots_) slot->live = false;
        slots_.clear();
    }

private:
    struct Slot {
        bool live;
        Owner owner;
        Handler handler;
        bool Callable() const { return live && !owner.IsGone(); }
    };
    void Tidy() {
        std::erase_if(slots_, [](const auto& slot) { return !slot->Callable(); });
    }

    std::vector<std::shared_ptr<Slot>> slots_;
};
