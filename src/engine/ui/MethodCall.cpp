/*
 * Turns a text such as "..:OpenTab(2)" into an object, a method and an argument, and later sends
 * that method to the object. Reading also checks that a component there knows the method.
 */
#include "engine/ui/MethodCall.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"

void MethodCall::Run() const {
    if (target) target->Send(method, argument);
}

bool FieldReader<MethodCall>::Read(std::string_view text, SceneObject& from, MethodCall& out) {
    text = field_text::Trim(text);
    size_t colon = text.find(':');
    if (colon == std::string_view::npos) return false;
    SceneObject* target = field_text::Resolve(from, text.substr(0, colon));
    std::string_view method = text.substr(colon + 1);
    out.argument.clear();
    if (size_t bracket = method.find('('); bracket != std::string_view::npos) {
        if (method.back() != ')') return false;
        // Drops both brackets: "OpenTab(2)" has 10 characters and its bracket at 7, which leaves 1
        // for the argument.
        out.argument = method.substr(bracket + 1, method.size() - bracket - 2);
        method = method.substr(0, bracket);
    }
    // Filled in before the check, so they are set even when it fails.
    out.target = target;
    out.method = field_text::Trim(method);
    return target && std::ranges::any_of(target->Components(), [&](const Component* component) {
               const ComponentType* type = ComponentType::Of(*component);
               return type && type->FindMethod(out.method);
           });
}
