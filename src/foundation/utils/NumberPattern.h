#pragma once

#include <string>
#include <string_view>

class Decimal;
struct Culture;

// Writes a number by a pattern: 0 for a digit that always shows, # for one that shows when it's there, a point, commas
// for groups of three (behind the last digit: for thousands left out), % and ‰, E+00 for an exponent, texts in quotes
// or behind a backslash. Up to three patterns, with ; between them, are for positive numbers, negative ones and zero.
std::string WriteByPattern(const Decimal& number, std::string_view pattern, const Culture& culture);
