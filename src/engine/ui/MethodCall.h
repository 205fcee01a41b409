#pragma once

#include <string>
#include <string_view>

#include "engine/scene/FieldReader.h"

// A method that a template names: "../Dialog:OnClose" or "..:OpenTab(2)", an object and what its components are asked
// to do.
struct MethodCall {
    Ref<SceneObject> target;
    std::string method;
    std::string argument;

    void Run() const;
};

template <>
struct FieldReader<MethodCall> {
    // False when no component there has such a method.
    static bool Read(std::string_view text, SceneObject& from, MethodCall& out);
};
