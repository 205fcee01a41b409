/*
 * Checks that a price text serves as a pattern: another number goes in with the same currency
 * sign, separators and count of decimals.
 */
#include "shop/store/PriceText.h"

#include <gtest/gtest.h>

TEST(PriceText, WritesOtherNumbersInTheSameWay) {
    struct Case {
        const char* text;
        double value;
        double other;
        const char* written;
    };
    // The value settles what a separator means: "6.500" with 6500 has a thousands dot, "1.500"
    // with 1.5 has three decimals. 9.975 is rounded to 9,98.
    for (const Case& each : {Case{"$4.99", 4.99, 9.98, "$9.98"},
                             {"$1,299.99", 1299.99, 2599.98, "$2,599.98"},
                             {"₩6,500", 6500, 13000, "₩13,000"},
                             {"4,99 €", 4.99, 9.975, "9,98 €"},
                             {"6.500 ₫", 6500, 13000, "13.000 ₫"},
                             {"1.500 KD", 1.5, 3, "3.000 KD"},
                             {"1 299,99 kr", 1299.99, 0.5, "0,50 kr"},
                             {"free", 0, 2, "2.00free"}})
        EXPECT_EQ(PriceText(each.text, each.value).Replace(each.other), each.written) << each.text;
}
