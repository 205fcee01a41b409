/*
 * Copies of an error share the one call stack that its constructor takes.
 */
#include "engine/base/Error.h"

#include "engine/base/CallStack.h"

Error::Error(const std::string& text)
    : std::runtime_error(text), stack_(std::make_shared<const CallStack>(CallStack::Here(1))) {}

std::string Error::Stack() const { return stack_->Text(); }
