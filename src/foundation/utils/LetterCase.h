#pragma once

#include <string>
#include <string_view>

// Letters of every alphabet, not only of ASCII. One symbol always becomes one symbol.
std::string ToLowerCase(std::string_view text);
std::string ToUpperCase(std::string_view text);

// As symbols, in lower case when case doesn't matter: for comparing.
std::u32string ToSymbols(std::string_view text, bool isLowerCase);

// White space as texts in any language have it, the unbroken blank among it.
bool IsWhiteSpace(char32_t symbol);

// The order of a dictionary: signs, digits, letters; case only decides between the same words, lower case first.
int CompareWords(std::string_view a, std::string_view b);
