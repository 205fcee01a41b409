#include <gtest/gtest.h>

#include <cmath>
#include <limits>

#include "foundation/utils/CompositeFormat.h"
#include "foundation/utils/Culture.h"

namespace {

struct FormatCase {
    const char* format;
    PlainValue value;
    std::optional<std::string> expected;
    const Culture* culture = &Culture::kEnUs;
};

void Check(const std::vector<FormatCase>& cases) {
    for (const FormatCase& c : cases) {
        SCOPED_TRACE(std::string(c.format) + " of " + c.value.ToText(Culture::kInvariant));
        EXPECT_EQ(Format(*c.culture, c.format, c.value), c.expected);
    }
}

const Date kMoment = Date(2021, 3, 5, 16, 7, 9, 250, DateKind::Utc);

TEST(Format, PutsItemsInTheirPlaces) {
    EXPECT_EQ(Format(Culture::kEnUs, "{1} of {0}{1}", 5, "a"), "a of 5a");
    EXPECT_EQ(Format(Culture::kEnUs, "[{0,4}|{0,-4}|{0,1}]", "äö"), "[  äö|äö  |äö]");
    EXPECT_EQ(Format(Culture::kEnUs, "{{{0 , 3 :00}}}", 7), "{ 07}");
    EXPECT_EQ(Format(Culture::kEnUs, "plain"), "plain");
}

TEST(Format, TellsMalformedTexts) {
    for (const char* format : {"{", "}", "{0", "{0:N", "{}", "{a}", "{-1}", "{1}", "{0,}", "{0,2000000}", "{0}}",
                               "{0:{0}}", "{0:Q}", "{99999999999}"})
        EXPECT_EQ(Format(Culture::kEnUs, format, 1), std::nullopt) << format;
}

TEST(Format, WritesNumbersInStandardFormats) {
    Check({
        {"{0}", -1234, "-1234"},
        {"{0}", std::numeric_limits<int64_t>::min(), "-9223372036854775808"},
        {"{0}", 0.1 + 0.2, "0.3"},
        {"{0}", 1.f / 3, "0.3333333"},
        {"{0}", 0.0, "0"},
        {"{0}", 1e15, "1E+15"},
        {"{0}", 0.0001, "0.0001"},
        {"{0}", 0.00001234, "1.234E-05"},
        {"{0}", *Decimal::Parse("1.50"), "1.50"},
        {"{0}", std::nan(""), "NaN"},
        {"{0}", true, "True"},
        {"{0:N0}", 1234567, "1,234,567"},
        {"{0:N}", -1234.565, "-1,234.57"},
        {"{0:N2}", 0, "0.00"},
        {"{0:N1}", 1234.5, "1 234,5", &Culture::kRuRu},
        {"{0:F0}", 2.5, "3"},
        {"{0:F2}", 2.675, "2.68"},
        {"{0:F2}", 99.999f, "100.00"},
        {"{0:F1}", -0.04, "0.0"},
        {"{0:F3}", 1e20, "100000000000000000000.000"},
        {"{0:D5}", -42, "-00042"},
        {"{0:D2}", 1.5, std::nullopt},
        {"{0:X4}", 255, "00FF"},
        {"{0:x}", -1, "ffffffff"},
        {"{0:P1}", 0.1234, "12.3%"},
        {"{0:C}", -1234.5, "-$1,234.50"},
        {"{0:E2}", 123456, "1.23E+005"},
        {"{0:G3}", 123456, "1.23E+05"},
        {"{0:G3}", 0.5, "0.5"},
        {"{0:R}", 0.1 + 0.2, "0.30000000000000004"},
    });
}

TEST(Format, WritesNumbersByPatterns) {
    Check({
        {"{0:00}", 5, "05"},
        {"{0:00}", 123, "123"},
        {"{0:000}", -5, "-005"},
        {"{0:###0}", 0, "0"},
        {"{0:#}", 0, ""},
        {"{0:0.##}", 1.5, "1.5"},
        {"{0:0.##}", 2, "2"},
        {"{0:0.00}", 0.005, "0.01"},
        {"{0:#.##}", 0.25, ".25"},
        {"{0:#,##0.0}", 1234567.85, "1,234,567.9"},
        {"{0:0,0}", 12, "12"},
        {"{0:0,.0}K", 12345, "12.3K"},
        {"{0:0%}", 0.256, "26%"},
        {"{0:0.0E+00}", 12345, "1.2E+04"},
        {"{0:+0;-0;none}", 3, "+3"},
        {"{0:+0;-0;none}", -3, "-3"},
        {"{0:+0;-0;none}", 0.2, "none"},
        {"{0:0 'of 0'\\0}", 5, "5 of 00"},
        {"{0:0-00}", 1234, "12-34"},
    });
}

TEST(Format, WritesDates) {
    Check({
        {"{0}", kMoment, "3/5/2021 4:07:09 PM"},
        {"{0}", kMoment, "03/05/2021 16:07:09", &Culture::kInvariant},
        {"{0:d}", kMoment, "3/5/2021"},
        {"{0:D}", kMoment, "Friday, March 5, 2021"},
        {"{0:o}", kMoment, "2021-03-05T16:07:09.2500000Z"},
        {"{0:r}", kMoment, "Fri, 05 Mar 2021 16:07:09 GMT"},
        {"{0:yyyyMMddHHmmss}", kMoment, "20210305160709"},
        {"{0:dd.MM.yyyy hh:mm:ss}", kMoment, "05.03.2021 04:07:09"},
        {"{0:h tt}", Date(2021, 1, 1), "12 AM"},
        {"{0:%d}", kMoment, "5"},
        {"{0:ss.FFF}", Date(2021, 1, 1), "00"},
        {"{0:yyyy 'year'}", Date::Min(), "0001 year"},
        {"{0:yyyy 'year}", kMoment, std::nullopt},
        {"{0:q}", kMoment, std::nullopt},
    });
}

TEST(Format, WritesSpansOfTime) {
    TimeSpan span(1, 2, 3, 4, 500);
    Check({
        {"{0}", span, "1.02:03:04.5000000"},
        {"{0}", TimeSpan(0, -90, 0), "-01:30:00"},
        {"{0:g}", span, "1:2:03:04.5"},
        {"{0:G}", TimeSpan(), "0:00:00:00.0000000"},
        {"{0:c}", TimeSpan::Min(), "-10675199.02:48:05.4775808"},
        {"{0:hh\\:mm\\:ss}", span, "02:03:04"},
        {"{0:d' d 'h' h'}", span, "1 d 2 h"},
        {"{0:hh:mm}", span, std::nullopt},
    });
}

}  // namespace
