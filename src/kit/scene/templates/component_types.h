// Makes a component known to view templates and to copying. One line in its source file, in its namespace:
//
//     COMPONENT(HelpPanel, Show, Hide)
//
// Templates then call it by its class name, and set the fields of its RECORD table, if it has one. A subclass that adds
// no field says `RECORD_DERIVED(Subclass, Base)`. The names after the first are its operations: public functions
// without an argument or with one, which templates can have called (see operation_call.h). A subclass inherits them as
// it does the fields, and names only its own.
#pragma once

#include <typeindex>

#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {

struct ComponentOperation {
    std::string_view Name;
    std::function<void(Component&, const Value& argument)> Run;

    template <class T, class Returned, class Owner>
    static ComponentOperation Of(std::string_view name, Returned (Owner::*function)()) {
        return {name, [function](Component& component, const Value&) { (static_cast<T&>(component).*function)(); }};
    }

    template <class T, class Returned, class Owner, class Argument>
    static ComponentOperation Of(std::string_view name, Returned (Owner::*function)(Argument)) {
        return {name, [name, function](Component& component, const Value& argument) {
                    (static_cast<T&>(component).*function)(FromValue<std::remove_cvref_t<Argument>>(argument, name));
                }};
    }
};

struct ComponentType {
    std::string Name;
    std::unique_ptr<Component> (*Make)();
    /// Whether a component is of this class or of a subclass.
    bool (*Covers)(const Component&);
    const RecordType* Fields;
    std::vector<ComponentOperation> Operations;

    const ComponentOperation* FindOperation(std::string_view name) const;
    std::vector<std::string> FieldNames() const;
};

/// The register of all component types of the program.
class ComponentTypes {
public:
    /// Null for what is not registered.
    static const ComponentType* Find(std::string_view name);
    static const ComponentType* Of(const Component& component);

    /// Sorted.
    static std::vector<std::string> Names();

    /// What `COMPONENT` does. Throws when the name is taken.
    template <std::derived_from<Component> T>
    static bool Register(std::string name, std::vector<ComponentOperation> operations) {
        const RecordType* fields = nullptr;
        if constexpr (Record<T>) fields = &RecordTypeOf<T>();
        const auto make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
        const auto covers = [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; };
        return Add(typeid(T), {std::move(name), make, covers, fields, std::move(operations)});
    }

private:
    static bool Add(std::type_index actual, ComponentType type);
};

}  // namespace Ombrel::Kit

#define COMPONENT(Type, ...)                                                                                         \
    [[maybe_unused]] static const bool Is##Type##Registered = [] {                                                   \
        using Self = Type;                                                                                           \
        return ::Ombrel::Kit::ComponentTypes::Register<Self>(#Type, {FOR_EACH_(COMPONENT_OPERATION_, __VA_ARGS__)}); \
    }();

#define COMPONENT_OPERATION_(name) ::Ombrel::Kit::ComponentOperation::Of<Self>(#name, &Self::name),
