#pragma once

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <utility>

// What weak references can point at. A destroyed thing reads as none at once; its memory stays until the last Hold is
// gone, so that a call that is still running on it ends in peace.
class Referable {
public:
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;

    bool Alive() const { return tie_->alive; }

protected:
    Referable() : tie_(new Tie{this}) {}
    virtual ~Referable();

    // Ends the life of something made with new.
    void Dispose();

private:
    struct Tie {
        Referable* target;
        uint32_t refs = 1;  // the target's own and every reference
        uint32_t holds = 0;
        bool alive = true;
        bool disposed = false;
    };
    static void Release(Tie* tie) {
        if (--tie->refs == 0) delete tie;
    }
    static void EndHold(Tie* tie);

    Tie* tie_;

    template <class T>
    friend class Ref;
    template <class T>
    friend class Hold;
};

[[noreturn]] void ThrowUsedNone(const char* type);

// A weak reference: reads as none once the thing is destroyed. Following one that reads as none is an error that ends
// the running hook or handler, not the game.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : target_(target) {
        if (target) Tie(static_cast<const Referable*>(target)->tie_);
    }
    Ref(T& target) : Ref(&target) {}
    Ref(const Ref& other) : target_(other.target_) { Tie(other.tie_); }
    Ref(Ref&& other) noexcept
        : target_(std::exchange(other.target_, nullptr)), tie_(std::exchange(other.tie_, nullptr)) {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : target_(other.target_) {
        Tie(other.tie_);
    }
    ~Ref() {
        if (tie_) Referable::Release(tie_);
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(target_, other.target_);
        std::swap(tie_, other.tie_);
        return *this;
    }

    T* Get() const { return tie_ && tie_->alive ? target_ : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T* operator->() const {
        T* target = Get();
        if (!target) ThrowUsedNone(__PRETTY_FUNCTION__);
        return target;
    }
    T& operator*() const { return *operator->(); }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return a.Get() == nullptr; }

private:
    void Tie(Referable::Tie* tie) {
        tie_ = tie;
        if (tie) ++tie->refs;
    }

    T* target_ = nullptr;
    Referable::Tie* tie_ = nullptr;

    template <class U>
    friend class Ref;
};

// Keeps the memory of a thing, not its life.
template <class T>
class Hold {
public:
    Hold() = default;
    explicit Hold(T* target) : target_(target), tie_(static_cast<const Referable*>(target)->tie_) { Take(); }
    Hold(const Hold& other) : target_(other.target_), tie_(other.tie_) { Take(); }
    Hold(Hold&& other) noexcept
        : target_(std::exchange(other.target_, nullptr)), tie_(std::exchange(other.tie_, nullptr)) {}
    ~Hold() {
        if (tie_) Referable::EndHold(tie_);
    }
    Hold& operator=(Hold other) noexcept {
        std::swap(target_, other.target_);
        std::swap(tie_, other.tie_);
        return *this;
    }
    T* Get() const { return target_; }

private:
    void Take() {
        if (!tie_) return;
        ++tie_->refs;
        ++tie_->holds;
    }

    T* target_ = nullptr;
    Referable::Tie* tie_ = nullptr;
};
