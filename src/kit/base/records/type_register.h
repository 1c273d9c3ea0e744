// A class chosen by a key in the data: a unit's behaviour, a command, a tutorial step. One line in the class's source
// file, in its namespace, makes it known, so that adding one edits no other file:
//
//     REGISTER_TYPE(BaseUnitBehaviour, FieldUnitBehaviour, "Field")
//
//     if (auto behaviour = TypeRegister<BaseUnitBehaviour>::Make(key)) ...
#pragma once

#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "kit/base/wiring/type_id.h"

namespace Ombrel::Kit {

/// The subclasses of `Base` by their keys. Keys match exactly, and a class may have several.
template <class Base>
class TypeRegister {
public:
    struct Entry {
        TypeId Type;
        std::unique_ptr<Base> (*Create)();
    };

    /// Null for an unknown key.
    static const Entry* Find(std::string_view key) {
        for (const Table* table : {&Overriding(), &Plain()})
            if (const auto found = table->find(key); found != table->end()) return &found->second;
        return nullptr;
    }

    /// Null for an unknown key. The new object's `Inject` fields ask the current container.
    static std::unique_ptr<Base> Make(std::string_view key) {
        const Entry* entry = Find(key);
        return entry ? entry->Create() : nullptr;
    }

    /// The first in the alphabet of the keys that make `type`; empty when none does.
    static std::string KeyOf(TypeId type) {
        for (const std::string& key : Keys())
            if (Find(key)->Type == type) return key;
        return {};
    }

    /// Sorted.
    static std::vector<std::string> Keys() {
        Table all = Plain();
        all.insert(Overriding().begin(), Overriding().end());
        std::vector<std::string> keys;
        for (const auto& [key, entry] : all) keys.push_back(key);
        return keys;
    }

    /// What the two macros do. Throws `std::logic_error` when the key is taken.
    template <std::derived_from<Base> T>
    static bool Add(const std::string& key, bool isOverriding = false) {
        const Entry entry{TypeOf<T>(), []() -> std::unique_ptr<Base> { return std::make_unique<T>(); }};
        if (!(isOverriding ? Overriding() : Plain()).emplace(key, entry).second)
            throw std::logic_error("Two kinds of " + std::string(TypeOf<Base>()->Name) + " have the key " + key);
        return true;
    }

private:
    using Table = std::map<std::string, Entry, std::less<>>;

    static Table& Plain() {
        static Table table;
        return table;
    }

    static Table& Overriding() {
        static Table table;
        return table;
    }
};

}  // namespace Ombrel::Kit

#define REGISTER_TYPE(Base, Type, key) REGISTER_TYPE_(Base, Type, key, false, __LINE__)

/// For a game's class that takes over a key of the engine's.
#define REGISTER_OVERRIDING_TYPE(Base, Type, key) REGISTER_TYPE_(Base, Type, key, true, __LINE__)

#define REGISTER_TYPE_(...) REGISTER_TYPE_AT_(__VA_ARGS__)
#define REGISTER_TYPE_AT_(Base, Type, key, isOverriding, line)  \
    [[maybe_unused]] static const bool IsTypeRegistered##line = \
        ::Ombrel::Kit::TypeRegister<Base>::Add<Type>(key, isOverriding);
