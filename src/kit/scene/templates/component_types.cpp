/*
 * Keeps the program's component types in two maps: by name for templates, and by class for a
 * component at hand. `Add` fills both, with the second pointing into the first, and the lookups
 * read them; no entry is removed.
 */
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {
namespace {

struct Register {
    std::unordered_map<std::string, ComponentType, TextHash, std::equal_to<>> ByName;
    std::unordered_map<std::type_index, const ComponentType*> ByClass;
};

/// Made at its first use, as components register themselves before `main`.
Register& TheRegister() {
    static Register types;
    return types;
}

}  // namespace

const ComponentOperation* ComponentType::FindOperation(std::string_view name) const {
    const auto found = std::ranges::find(Operations, name, &ComponentOperation::Name);
    return found == Operations.end() ? nullptr : &*found;
}

std::vector<std::string> ComponentType::FieldNames() const {
    std::vector<std::string> names;
    for (const Field& field : Fields->Fields()) names.emplace_back(field.Key);
    return names;
}

const ComponentType* ComponentTypes::Find(std::string_view name) {
    const auto found = TheRegister().ByName.find(name);
    return found == TheRegister().ByName.end() ? nullptr : &found->second;
}

const ComponentType* ComponentTypes::Of(const Component& component) {
    // `typeid` gives the actual class, so an unregistered subclass finds nothing, even when its
    // base is registered.
    const auto found = TheRegister().ByClass.find(typeid(component));
    return found == TheRegister().ByClass.end() ? nullptr : found->second;
}

std::vector<std::string> ComponentTypes::Names() {
    std::vector<std::string> names;
    for (const auto& [name, type] : TheRegister().ByName) names.push_back(name);
    std::ranges::sort(names);
    return names;
}

bool ComponentTypes::Add(std::type_index actual, ComponentType type) {
    static const RecordType noFields(std::initializer_list<Field>{});
    // Thus `Fields` is never null in a registered type, and callers use it unchecked.
    if (!type.Fields) type.Fields = &noFields;
    const auto [entry, isNew] = TheRegister().ByName.try_emplace(type.Name, type);
    if (!isNew) throw std::logic_error("Two components are called " + type.Name);
    // The pointer stays good because an `unordered_map` doesn't move its elements when it grows.
    TheRegister().ByClass[actual] = &entry->second;
    return true;
}

}  // namespace Ombrel::Kit
