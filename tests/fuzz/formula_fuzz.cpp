#include "balance/engine/formulas/postfix_notation_calculator.h"

using Ombrel::Engine::PostfixNotationCalculator;

// Any text gives a value or a reason, and a formula that has a value can be part of a longer one.
extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    const std::string formula(data, size);
    const auto value = PostfixNotationCalculator::Process(formula);
    if (!value || std::isnan(*value)) return 0;
    if (PostfixNotationCalculator::Process("0 " + formula + "-") != -*value) std::abort();
    return 0;
}
