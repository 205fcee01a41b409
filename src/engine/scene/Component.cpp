/*
 * Passes a component's requests on to its object, to Routines and to Scene, and makes class names
 * readable.
 */
#include "engine/scene/Component.h"

#include <cxxabi.h>

#include <cstdlib>
#include <typeinfo>

#include "engine/scene/Scene.h"

Component::~Component() = default;

void Component::SetEnabled(bool enabled) {
    if (enabled_ == enabled) return;
    enabled_ = enabled;
    // A component that is dying or no longer alive only keeps the flag; its object isn't told.
    if (Alive() && !dying_) object_->Toggle(*this);
}

RoutineHandle Component::Start(Routine routine) { return Routines::Start(*this, std::move(routine)); }

void Component::StopRoutines() { Routines::StopAll(*this); }

void Component::Destroy() { Scene::DestroyComponent(*this); }

std::string TypeName(const Component& component) {
    int status = 0;
    char* readable = abi::__cxa_demangle(typeid(component).name(), nullptr, nullptr, &status);
    std::string name = readable ? readable : typeid(component).name();
    // The demangler allocates its result with malloc, so it is freed here; after a failure it is
    // null, which free accepts.
    std::free(readable);
    return name;
}
