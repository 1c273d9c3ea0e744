#pragma once

#include "kit/base/records/value.h"

namespace Ombrel::Kit {

/// A view template as it was read, able to tell where each of its values stands.
struct TemplateFile {
    std::string Key;
    std::string Name;  ///< of the file, below the folder of all views
    std::string Text;
    Value Root;
    std::string Fault;  ///< why there is no root, with file and line; else empty

    /// Values inside `Root` that name objects of the view. The first view that is made finds them out for the next.
    mutable std::unordered_set<const Value*> WithReferences;

    static TemplateFile Parse(std::string key, std::string name, std::string text);

    /// "Name:12" for a value inside `Root`, or for what lies at `path` below that value.
    std::string PlaceOf(const Value& value, std::string_view path = {}) const;
};

}  // namespace Ombrel::Kit
