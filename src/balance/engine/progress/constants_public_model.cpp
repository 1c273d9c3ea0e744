/*
 * Reads a constant's text as a number, after a check that its declared type is the one asked for.
 */
#include "balance/engine/progress/constants_public_model.h"

#include "kit/base/log.h"

namespace Ombrel::Engine {

int ConstantScheme::GetInt() const {
    ExpectType("int");
    const std::optional<int> number = ParseInt(Text);
    if (!number) Log::Error("Cant parse value {0} to int", Text);
    return number.value_or(0);
}

float ConstantScheme::GetFloat() const {
    ExpectType("float");
    const std::optional<float> number = ParseFloat(Text);
    if (!number) throw std::runtime_error(Format("Cant parse value {0} to float", Text));
    return *number;
}

void ConstantScheme::ExpectType(std::string_view type) const {
    // The match is exact, so `GetFloat` throws for a constant of type "int" even if its text would
    // parse as a float.
    if (Type != type) throw std::logic_error("Wrong type for const with type " + Type);
}

}  // namespace Ombrel::Engine
