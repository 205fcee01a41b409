/*
 * Settles when the memory of a Referable goes, which is once it is disposed and no Hold is left,
 * and words the error for following an empty reference.
 */
#include "engine/scene/Ref.h"

#include <string>

#include "engine/base/Error.h"

Referable::~Referable() {
    tie_->alive = false;
    tie_->target = nullptr;
    Release(tie_);
}

void Referable::Dispose() {
    tie_->alive = false;
    tie_->disposed = true;
    if (tie_->holds == 0) delete this;
}

void Referable::EndHold(Tie* tie) {
    if (--tie->holds == 0 && tie->disposed) delete tie->target;
    Release(tie);
}

void ThrowUsedNone(const char* type) {
    std::string text = type;  // "T *Ref<Sprite>::operator->() const [T = Sprite]"
    size_t name = text.rfind("T = ");
    // In "[T = Sprite]" 11 characters remain from the T on; 11 - 5 leaves the 6 of "Sprite".
    text = name == std::string::npos ? "thing" : text.substr(name + 4, text.size() - name - 5);
    throw Error("A " + text + " that is none, or was destroyed, was used.");
}
