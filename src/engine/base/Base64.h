#pragma once

#include <optional>
#include <string>
#include <string_view>

// Standard Base64 with padding and without line breaks.
std::string EncodeBase64(std::string_view bytes);
// None for anything that EncodeBase64 doesn't write.
std::optional<std::string> DecodeBase64(std::string_view text);
