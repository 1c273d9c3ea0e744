#pragma once

#include "kit/base/result.h"

namespace Ombrel::Engine {

/// Works out the formulas of the balance data, which put the operator last: "2 3 4 * +" is 14. There are decimal
/// numbers without a sign and + - * /, all in single precision. The caller replaces names by numbers beforehand.
class PostfixNotationCalculator {
public:
    /// A division by 0 is no failure: it gives an infinite value, or one that is not a number.
    static Result<float> Process(std::string_view expression);
};

}  // namespace Ombrel::Engine
