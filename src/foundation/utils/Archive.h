#pragma once

#include <string>
#include <string_view>

// In hexadecimal digits.
std::string Sha256(std::string_view bytes);

// Unpacks what `tar -cz` has packed into a folder that isn't there yet, and is there afterwards only when all of it is.
// What is wrong is told in `error`.
bool Unpack(std::string_view archive, const std::string& folder, std::string& error);
