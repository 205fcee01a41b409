/*
 * Gives tests a fresh store and gathers log messages silently through a listener, which is removed
 * again before the object that it points to goes away.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Store.h"

// An empty store for each test, and what was logged meanwhile.
class Stored : public testing::Test {
protected:
    Stored() {
        Store::Open("");
        Log::SetEcho(false);
    }
    ~Stored() override {
        Log::StopListening(listening_);
        Log::SetEcho(true);
        Store::Close();
    }

    // Empties the list as well, so a check sees just what was logged since the previous one.
    std::vector<std::string> TakeLog() { return std::exchange(logged_, {}); }

private:
    static void Hear(void* self, const LogMessage& message) {
        static_cast<Stored*>(self)->logged_.push_back(message.text);
    }

    std::vector<std::string> logged_;
    int listening_ = Log::Listen(&Hear, this);
};
