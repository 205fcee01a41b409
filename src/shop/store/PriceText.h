#pragma once

#include <string>
#include <string_view>

// A price as the player's store writes it, taken apart, so that another number can stand beside it and look the same.
class PriceText {
public:
    PriceText(std::string_view text, double value);

    std::string Replace(double other) const;  // "₩13,000" beside "₩6,500"

private:
    std::string Number(double other) const;

    std::string before_;
    std::string after_;
    std::string decimalMark_ = ".";
    std::string groupMark_;
    int decimals_ = 2;
};
