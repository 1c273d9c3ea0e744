/*
 * Evaluates a postfix formula in two passes. The whole text is first cut into numbers and
 * operators, and these are then fed in order to a stack of operands, on which each operator
 * replaces the top two values by its result. A malformed operand anywhere is therefore reported
 * before any arithmetic runs. A failure in a helper travels up as the error of the result, and
 * nothing is kept between calls.
 */
#include "balance/engine/formulas/postfix_notation_calculator.h"

#include "kit/base/records/record.h"

namespace Ombrel::Engine {
namespace {

// The order matters twice: the tokenizer casts a position in `OperatorSigns` to this type, and
// `Apply` refuses whatever comes after `Division`.
enum class OperatorType { Addition, Subtraction, Multiplication, Division, OpeningBracket, ClosingBracket };
ENUM_NAMES(OperatorType, Addition, Subtraction, Multiplication, Division, OpeningBracket, ClosingBracket)

/// The sign of each `OperatorType`, in its order.
constexpr std::string_view OperatorSigns = "+-*/()";
constexpr std::string_view OperandEnds = "+-*/() ";

using Token = std::variant<float, OperatorType>;

/// Commas may group the digits before the point. There is no exponent.
std::optional<float> ParseOperand(std::string_view text) {
    text = Trim(text);
    if (text.starts_with(',') || text.find_first_not_of("0123456789,.") != text.npos) return std::nullopt;
    // A comma after the point is refused, as in "1.2,3", while "1,234.5" reads as 1234.5. Without
    // a point the search starts at `npos` and finds nothing, so "1,234" passes.
    if (text.find(',', text.find('.')) != text.npos) return std::nullopt;
    return ParseFloat(ReplaceAll(text, ",", ""));
}

Result<std::vector<Token>> Tokenize(std::string_view rest) {
    std::vector<Token> tokens;
    while (!rest.empty()) {
        const std::string_view operand = rest.substr(0, rest.find_first_of(OperandEnds));
        if (!operand.empty()) {
            const std::optional<float> number = ParseOperand(operand);
            if (!number) return Failure(Format("The operand {0} has an invalid format.", operand));
            tokens.emplace_back(*number);
        } else if (rest.front() != ' ') {
            // An empty operand means that the text starts with one of `OperandEnds`. As it is not
            // the space, the search in `OperatorSigns` must succeed.
            tokens.emplace_back(static_cast<OperatorType>(OperatorSigns.find(rest.front())));
        }
        // A delimiter has an empty operand but still uses up one character; without the minimum of
        // 1 the loop would never end.
        rest.remove_prefix(std::max<std::size_t>(operand.size(), 1));
    }
    return tokens;
}

Result<> Apply(OperatorType type, std::vector<float>& operands) {
    // Brackets do become tokens, but they are turned down here, since postfix order has no use for
    // them.
    if (type > OperatorType::Division) return Failure(Format("An unknown operator type: {0}.", EnumText(type)));
    if (operands.size() < 2) return Failure("Not enough arguments for applying a binary operator.");

    // The top of the stack is the right operand: "8 2 /" pops 2 and divides 8 by it, giving 4.
    const float right = operands.back();
    operands.pop_back();
    float& left = operands.back();
    switch (type) {
        case OperatorType::Addition: left += right; break;
        case OperatorType::Subtraction: left -= right; break;
        case OperatorType::Multiplication: left *= right; break;
        default: left /= right;
    }
    return {};
}

}  // namespace

Result<float> PostfixNotationCalculator::Process(std::string_view expression) {
    const Result<std::vector<Token>> tokens = Tokenize(expression);
    if (!tokens) return Failure(tokens.error());

    std::vector<float> operands;
    for (const Token& token : *tokens) {
        if (const float* number = std::get_if<float>(&token))
            operands.push_back(*number);
        else if (const Result<> applied = Apply(std::get<OperatorType>(token), operands); !applied)
            return Failure(applied.error());
    }

    if (operands.empty()) return Failure("The expression is invalid. Check, please, that the expression is not empty.");
    // Operands without enough operators are left over, as in "2 3".
    if (operands.size() > 1)
        return Failure(
            "The expression is invalid. Check, please, that you're providing the full expression and the tokens have a "
            "correct order.");
    return operands.front();
}

}  // namespace Ombrel::Engine
