/*
 * Decides whether the parameters of a game event meet a list of filters, and compares a single
 * parameter with a target. Typed parameters are turned into lower-case text for this, so that one
 * textual value from the balance can be held against different kinds of parameter.
 */
#include "balance/engine/missions/filter_public_scheme.h"

namespace Ombrel::Engine {
namespace {

/// Lists and positions have no text that the balance could name.
std::optional<std::string> LowerCaseText(const EventValue& value) {
    return std::visit(
        []<class T>(const T& held) -> std::optional<std::string> {
            // Chosen at compile time for each type that the variant can hold: one that `Format`
            // does not accept yields no text.
            if constexpr (std::constructible_from<FormatArgument, T>) return ToLower(Format("{0}", held));
            return std::nullopt;
        },
        value);
}

// An absent text equals no string, not even an empty one, so a parameter without text never
// matches here.
bool HasText(const EventValue& value, std::string_view text) { return LowerCaseText(value) == ToLower(text); }

}  // namespace

// An empty list of filters is met by any event. A filter whose parameter is missing finds no match
// and fails the whole list.
bool FilterExtension::Satisfy(std::span<const FilterPublicScheme> filters,
                              const OrderedMap<EventParams, EventValue>& parameters) {
    return std::ranges::all_of(filters, [&](const FilterPublicScheme& filter) {
        return std::ranges::any_of(parameters, [&](const auto& parameter) {
            return EqualsIgnoringCase(EnumText(parameter.first), filter.Name) &&
                   HasText(parameter.second, filter.Value);
        });
    });
}

bool FilterExtension::Satisfy(std::span<const FilterPublicScheme> filters,
                              const OrderedMap<std::string, std::string>& parameters) {
    return std::ranges::all_of(filters, [&](const FilterPublicScheme& filter) {
        const std::string* value = parameters.Find(filter.Name);
        return !value || EqualsIgnoringCase(*value, filter.Value);
    });
}

bool FilterExtension::IsParamEqual(const EventValue& parameter, std::string_view target) {
    const int* number = std::get_if<int>(&parameter);
    // A target that is no number gives an empty optional, which equals no `int`, so the decision
    // falls to the text.
    return (number && *number == ParseInt(target)) || HasText(parameter, target);
}

bool FilterExtension::IsParamMoreOrEqual(const EventValue& parameter, std::string_view target) {
    const int* number = std::get_if<int>(&parameter);
    const std::optional<int> least = ParseInt(target);
    // A number below the target does not end the test but goes on to the text: 3 against "5" is
    // false only because "3" does not contain "5".
    if (number && least && *number >= *least) return true;
    const std::optional<std::string> text = LowerCaseText(parameter);
    return text && text->contains(ToLower(target));
}

}  // namespace Ombrel::Engine
