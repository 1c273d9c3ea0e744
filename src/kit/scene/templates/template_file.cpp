/*
 * Parses a template's text and later finds the line of a value in it, by searching the tree for
 * the value's path and asking the JSON code for the line of that path.
 */
#include "kit/scene/templates/template_file.h"

#include "kit/base/records/json.h"

namespace Ombrel::Kit {
namespace {

/// Joins two paths in the way of "children[2].name".
std::string Below(std::string outer, std::string_view inner) {
    if (!outer.empty() && !inner.empty() && !inner.starts_with('[')) outer += '.';
    return outer.append(inner);
}

std::optional<std::string> PathTo(const Value& wanted, const Value& around) {
    // Compares addresses, since equal values may stand in several places; a copy of a value is not
    // found.
    if (&around == &wanted) return "";
    if (around.IsList()) {
        for (std::size_t index = 0; index < around.AsList().size(); ++index) {
            if (const auto rest = PathTo(wanted, around.AsList()[index])) return Below(Format("[{0}]", index), *rest);
        }
    }
    if (around.IsMap()) {
        for (const auto& [key, member] : around.AsMap()) {
            if (const auto rest = PathTo(wanted, member)) return Below(key, *rest);
        }
    }
    return std::nullopt;
}

}  // namespace

TemplateFile TemplateFile::Parse(std::string key, std::string name, std::string text) {
    Result<Value> root = ParseJson(text, name);
    // `Text` and `Root` stay empty here.
    if (!root) return {.Key = std::move(key), .Name = std::move(name), .Fault = root.error()};
    return {std::move(key), std::move(name), std::move(text), std::move(*root)};
}

std::string TemplateFile::PlaceOf(const Value& value, std::string_view path) const {
    // With `value` at "children[2]" and `path` "name", the line of "children[2].name" is sought.
    return Format("{0}:{1}", Name, JsonLineOf(Text, Below(PathTo(value, Root).value_or(""), path)));
}

}  // namespace Ombrel::Kit
