/*
 * Checks the rules for turning texts, numbers and dates into each other. Most tests go through
 * small tables of input and expected result, with the borderline cases next to the plain ones. Bad
 * input gives an empty result, a replacement letter or the unchanged text.
 */
#include "kit/base/text.h"

#include "kit/base/date_time.h"
#include "kit/base/numbers.h"

namespace Ombrel::Kit {
namespace {

TEST(TextRules, FormatFillsPlacesAndLeavesBrokenOnesAlone) {
    // A place without an argument and an unclosed brace stay as they are, and doubled braces
    // become single ones.
    EXPECT_EQ(Format("{1}:{0:00} {{x}} {2} {oops {", 5, "a"), "a:05 {x} {2} {oops {");
    // -0.2 rounds to zero and is written without its minus sign.
    EXPECT_EQ(Format("{0:0.##} {1:0.00} {2:0.##} {3:000} {4:0}", 1.5f, 2, 3.001, -7, -0.2), "1.5 2.00 3 -007 0");
    // Braces that come from an argument are not filled in again.
    EXPECT_EQ(Format("{0}", "{0}"), "{0}");
}

TEST(TextRules, BrokenUtf8BecomesReplacementLetters) {
    EXPECT_EQ(EncodeUtf8(DecodeUtf8("aЖ€🌾")), "aЖ€🌾");
    // An overlong form, a surrogate and a letter cut short each give one replacement letter, not
    // one for each byte.
    EXPECT_EQ(DecodeUtf8("\xC0\xAF|\xED\xA0\x80|\xE2\x82"), U"\uFFFD|\uFFFD|\uFFFD");
}

TEST(NumberRules, HalvesGoToTheEvenNumberAndNothingOverflows) {
    // 15 * 1.1f is rounded to exactly 16.5 as a float, so it goes to the even 16. Computed as a
    // double it would be slightly more and give 17.
    const std::pair<double, int> cases[] = {{0.5, 0},        {1.5, 2},          {-2.5, -2},
                                            {15 * 1.1f, 16}, {1e30, INT32_MAX}, {std::nan(""), 0}};
    for (const auto& [number, rounded] : cases) EXPECT_EQ(RoundEven(number), rounded) << number;
}

TEST(NumberRules, TextsAreReadWhollyOrNotAtAll) {
    EXPECT_EQ(ParseInt(" +12 "), 12);
    // The last text is one more than the largest int.
    for (const char* text : {"", "1.0", "2h", "+-1", "2147483648"}) EXPECT_EQ(ParseInt(text), std::nullopt) << text;
    for (const char* text : {"2,5", "nan", "inf", "1e99"}) EXPECT_EQ(ParseFloat(text), std::nullopt) << text;
    EXPECT_EQ(NumberText(1000000.f) + " " + NumberText(0.1f), "1000000 0.1");
    EXPECT_EQ(GroupDigits(-123456, " ") + "|" + GroupDigits(1234, " "), "-123 456|1 234");
}

TEST(Dates, ReadIsoTextsInAnyZoneAndWriteUtc) {
    // 01:30 in a zone three hours ahead is 22:30 UTC on the day before, here even in the year
    // before. A text without a zone counts as UTC.
    const std::pair<const char*, const char*> cases[] = {{"2024-02-29", "2024-02-29T00:00:00Z"},
                                                         {"2025-01-01T01:30:00.120+03:00", "2024-12-31T22:30:00.12Z"},
                                                         {"0001-01-01T00:00:00", "0001-01-01T00:00:00Z"}};
    for (const auto& [text, utc] : cases) EXPECT_EQ(DateTime::Parse(text).value().ToText(), utc);
    for (const char* text : {"", "2025-02-29", "2025-01-01T24:00", "2025-01-01x"})
        EXPECT_FALSE(DateTime::Parse(text)) << text;
    EXPECT_EQ(DateTime::FromUnixSeconds(1738324800), DateTime(2025, 1, 31, 12));
    EXPECT_EQ(DateTime(2025, 1, 31).Weekday(), std::chrono::Friday);
}

}  // namespace
}  // namespace Ombrel::Kit
