/*
 * Runs PostfixNotationCalculator over formulas that work and formulas that fail, comparing the
 * value or a part of the error text.
 */
#include "balance/engine/formulas/postfix_notation_calculator.h"

namespace Ombrel::Tuppet {
namespace {

TEST(PostfixNotationCalculator, WorksFormulasOut) {
    // Operators need no space before them. Sums are in single precision, where 16777216 + 1 is
    // 16777216 again.
    const std::pair<const char*, float> cases[] = {
        {"2 3 4 * +", 14},
        {"10 4 /", 2.5f},
        {"7  2-", 5},
        {"1,5 2 *", 30},
        {"\t.5 4.\t *", 2},
        {"1 0 /", INFINITY},
        {"16777216 1 + 1 +", 16777216},
    };
    for (const auto& [formula, value] : cases) EXPECT_EQ(PostfixNotationCalculator::Process(formula), value) << formula;
}

TEST(PostfixNotationCalculator, SaysWhatIsWrong) {
    // A minus is an operator, so there are no negative literals. Tabs may pad a number, but one
    // standing alone counts as a bad operand.
    const std::pair<const char*, const char*> cases[] = {
        {"2 + 3", "Not enough arguments"},
        {"-2", "Not enough arguments"},
        {"( 2 3 + )", "An unknown operator type: OpeningBracket."},
        {"  ", "that the expression is not empty"},
        {"2 3", "that you're providing the full expression"},
        {"+ LEVEL", "The operand LEVEL has an invalid format."},
        {"1e5", "The operand 1e5 "},
        {"1.2.3", "The operand 1.2.3 "},
        {"1.2,3", "The operand 1.2,3 "},
        {"2 \t", "The operand \t "},
    };
    for (const auto& [formula, reason] : cases) {
        const Result<float> value = PostfixNotationCalculator::Process(formula);
        ASSERT_FALSE(value) << formula;
        EXPECT_THAT(value.error(), testing::HasSubstr(reason));
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
