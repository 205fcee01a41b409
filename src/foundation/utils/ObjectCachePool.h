#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/base/Log.h"

template <class T>
class ICachePool {
public:
    virtual ~ICachePool() = default;
    virtual std::shared_ptr<T> GetInstance() = 0;
    virtual bool Release(std::shared_ptr<T> obj) = 0;  // whether the object was kept
};

// Keeps objects that are used for a short time again and again. The last one given back is the first handed out.
template <class T>
class ObjectCachePool : public ICachePool<T> {
public:
    using Constructor = std::function<std::shared_ptr<T>()>;
    using ResetObject = std::function<void(T&)>;

    // A size of 0 or less stands for 1024. Objects are reset when they come back, or only when they are handed out
    // again; a new one never is.
    explicit ObjectCachePool(int cacheSize, Constructor constructor = std::make_shared<T>, ResetObject resetObject = {},
                             bool resetOnGet = false)
        : cacheSize_(cacheSize),
          constructor_(std::move(constructor)),
          resetObject_(std::move(resetObject)),
          resetOnGet_(resetOnGet) {}

    int CacheSize() const { return cacheSize_; }
    void SetCacheSize(int cacheSize) { cacheSize_ = cacheSize; }
    bool ResetOnGet() const { return resetOnGet_; }
    void SetResetOnGet(bool resetOnGet) { resetOnGet_ = resetOnGet; }
    int InactiveCount() const { return static_cast<int>(inactive_.size()); }

    // None when no object waits.
    std::shared_ptr<T> TryGetInstance() {
        if (inactive_.empty()) return {};
        std::shared_ptr<T> result = std::move(inactive_.back());
        inactive_.pop_back();
        if (resetOnGet_ && resetObject_) resetObject_(*result);
        return result;
    }
    std::shared_ptr<T> GetInstance() override {
        std::shared_ptr<T> waiting = TryGetInstance();
        return waiting ? waiting : constructor_();
    }
    bool Release(std::shared_ptr<T> obj) override {
        if (!obj) {
            Log::Error("ObjectCachePool.Release: no object");
            return false;
        }
        if (inactive_.size() >= static_cast<size_t>(cacheSize_ > 0 ? cacheSize_ : kDefaultSize)) return false;
        if (!resetOnGet_ && resetObject_) resetObject_(*obj);
        inactive_.push_back(std::move(obj));
        return true;
    }
    bool IsTreatedAsInactive(const std::shared_ptr<T>& obj) const {
        return std::find(inactive_.begin(), inactive_.end(), obj) != inactive_.end();
    }

private:
    static constexpr int kDefaultSize = 1024;

    std::vector<std::shared_ptr<T>> inactive_;
    int cacheSize_;
    Constructor constructor_;
    ResetObject resetObject_;
    bool resetOnGet_;
};
