/*
 * Checks three pieces of text handling: splitting marked-up text into runs, breaking letters into
 * lines, and putting letters in the order in which they are seen. The tag tests compare runs
 * written out as a short string, and the line test gives a letter the width 1, so that its limit
 * counts letters.
 */
#include "kit/canvas/text/rich_text.h"

#include "kit/base/text.h"
#include "kit/canvas/text/line_breaking.h"
#include "kit/canvas/text/writing_direction.h"

namespace Ombrel::Kit {
namespace {

/// Each run in brackets, with the marks that differ from plain text.
std::string Describe(std::string_view text) {
    std::string described;
    for (const auto& [letters, icon, marks] : ParseRichText(text)) {
        described +=
            "[" + (icon ? Format("icon {0}/{1}/{2}", icon->Sheet, icon->Name, icon->Index) : EncodeUtf8(letters));
        if (marks.Tint) described += Format(" rgb={0},{1},{2}", marks.Tint->R, marks.Tint->G, marks.Tint->B);
        if (marks.Alpha != 1) described += Format(" alpha={0:0.0}", marks.Alpha);
        if (marks.Size) described += Format(" size={0}", *marks.Size);
        if (marks.SizeFactor != 1) described += Format(" times={0}", marks.SizeFactor);
        if (!marks.FontName.empty()) described += Format(" font={0}/{1}", marks.FontName, marks.Material);
        if (!marks.Link.empty()) described += " link=" + marks.Link;
        described += marks.Bold ? " bold]" : "]";
    }
    return described;
}

TEST(RichText, TagsNestAndCloseEachOnTheirOwn) {
    // Closing a tag brings back the value from before it opened, so d is red again after the blue
    // c. Tags may cross: the size ends while the alpha set inside it goes on. CC is 204 of 255,
    // hence 0.8. A closing colour tag with nothing open vanishes.
    const std::pair<const char*, const char*> cases[] = {
        {"a<color=#f00>b<color=#0000ff>c</color>d</color>e", "[a][b rgb=1,0,0][c rgb=0,0,1][d rgb=1,0,0][e]"},
        {"<b>a<size=35>b</b>c</size>d", "[a bold][b size=35 bold][c size=35][d]"},
        {"<size=50%>a<alpha=#CC>b</size>c", "[a times=0.5][b alpha=0.8 times=0.5][c alpha=0.8]"},
        {R"(<font="A B" material="6) C">a</font>b)", "[a font=A B/6) C][b]"},
        {R"(<sprite name="coin"><sprite=2><sprite="items" name="egg">)", "[icon /coin/0][icon //2][icon items/egg/0]"},
        {R"(<link="terms">a</link><br>b</color>)", "[a link=terms][\nb]"},
    };
    for (const auto& [text, runs] : cases) EXPECT_EQ(Describe(text), runs) << text;
}

TEST(RichText, WhatIsNoTagIsShownAsItStands) {
    for (const std::string text : {"1 < 2 > 0", "<>", "<", "<blink>", "</blink>", "<color=mud>", "<size=-1>",
                                   "<size=nan>", "<size=1e9>", "<alpha=#GG>", "<sprite>", "<b"}) {
        EXPECT_EQ(Describe(text), "[" + text + "]");
    }
    EXPECT_EQ(Describe("<<b>a"), "[<][a bold]");
}

TEST(RichText, AnEscapedNameChangesNoLooks) {
    const std::string name = "</b><size=900><lt>Ёж";
    // A single bold run shows that neither the closing tag nor the size inside the name took
    // effect.
    EXPECT_EQ(Describe("<b>" + EscapeRichText(name) + "!"), "[" + name + "! bold]");
}

TEST(LineBreaking, FillsLinesOfFiveLetters) {
    // A space at a break is dropped, and a word longer than a line is cut at the limit. A line may
    // end after a hyphen, but not between a minus and its number. A space before three digits
    // holds a number together, so 1 000 moves down whole, while 1 00 may be parted.
    const std::pair<std::u32string, std::u32string> cases[] = {
        {U"", U"|"},
        {U"ab cd ef", U"ab cd|ef|"},
        {U"abcde   f", U"abcde|f|"},
        {U"ab\n\ncd\n", U"ab||cd||"},
        {U"a bcdefgh", U"a|bcdef|gh|"},
        {U"abc-def", U"abc-|def|"},
        {U"abc -12", U"abc|-12|"},
        {U"a 1\u00A0000", U"a|1\u00A0000|"},
        {U"a 1 000 b", U"a|1 000|b|"},
        {U"ab 1 00 b", U"ab 1|00 b|"},
    };
    for (const auto& [text, expected] : cases) {
        std::u32string lines;
        for (const LineSpan& line : BreakLines(text, std::vector<float>(text.size(), 1), 5)) {
            lines += text.substr(line.Begin, line.End - line.Begin) + U"|";
        }
        EXPECT_EQ(EncodeUtf8(lines), EncodeUtf8(expected));
    }
}

TEST(WritingDirection, TurnsLettersButNotNumbers) {
    std::u32string letters = U"\u05D0\u05D1 (12)";
    const WritingDirection direction(letters);
    std::u32string seen;
    for (const std::size_t index : direction.VisualOrder(0, letters.size())) seen += letters[index];

    EXPECT_TRUE(direction.IsRightToLeft());
    EXPECT_EQ(seen, U"(12) \u05D1\u05D0");
}

TEST(WritingDirection, JoinsArabicLetters) {
    std::u32string letters = U"a \u0628\u0628\u0628";
    // The constructor rewrites the string it is given, and the next check relies on that: three
    // equal letters become a first, a middle and a last form. The leading Latin letter makes the
    // whole text run from left to right.
    EXPECT_FALSE(WritingDirection(letters).IsRightToLeft());
    EXPECT_EQ(letters, U"a \uFE91\uFE92\uFE90");
}

}  // namespace
}  // namespace Ombrel::Kit
