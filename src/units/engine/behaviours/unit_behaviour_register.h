// One line in a behaviour's source file gives it its key and says in whose towns it runs (`Home` or `Both`):
//
//     UNIT_BEHAVIOUR(FieldUnitBehaviour, "Field", Both)
//
// The key also names the behaviour's data in the player's saves, so it never changes.
#pragma once

#include "core/engine/signals/values/location_mode.h"
#include "kit/base/records/type_register.h"
#include "kit/scene/templates/component_types.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

struct BehaviourRegisterEntry {
    TypeId Type;
    std::unique_ptr<BaseUnitBehaviour> (*Create)();
    LocationMode AllovedMode;
    /// Reads settings as the behaviour would, only for the complaints.
    void (*CheckSettings)(const Value& settings, Reading& reading);

    template <std::derived_from<BaseUnitBehaviour> T>
    static BehaviourRegisterEntry Of(LocationMode mode) {
        return {TypeOf<T>(), []() -> std::unique_ptr<BaseUnitBehaviour> { return std::make_unique<T>(); }, mode,
                &Check<T>};
    }

private:
    template <class T>
    static void Check(const Value& settings, Reading& reading) {
        if constexpr (requires { typename T::SettingsScheme; }) {
            typename T::SettingsScheme scheme;
            ReadValue(settings, scheme, reading);
        }
    }
};

/// What a game or a tool adds to the register by being bound: the map editor replaces the click handler so.
class IUnitBehaviourRegister {
public:
    virtual ~IUnitBehaviourRegister() = default;

    /// Of two that have the same key, the heavier holds.
    virtual int Weight() const = 0;
    /// These hold over the keys of `UNIT_BEHAVIOUR`.
    virtual OrderedMap<std::string, BehaviourRegisterEntry> ExtendedKeyType() const { return {}; }
    virtual std::vector<std::string> ExtendedDefaultBehaviourKeys() const { return {}; }
    /// The keys that the balance may use, whether or not this program has their classes.
    virtual std::vector<std::string> ReservedKeys() const { return {}; }
};

/// Turns the behaviour keys of the balance into classes, and back.
class UnitBehaviourRegister {
public:
    UnitBehaviourRegister();

    /// Null for a key that is reserved but has no class. Throws `std::invalid_argument` for any other unknown key.
    const BehaviourRegisterEntry* GetEntry(std::string_view key) const;
    bool HasClassFor(std::string_view key) const { return _entries.Contains(key); }

    /// The first key of exactly this class. Throws `std::invalid_argument` when it has none.
    const std::string& GetKey(TypeId type) const;

    /// What every unit has, whatever its state.
    const std::vector<std::string>& GetDefaultBehaviourKeys() const { return _defaultKeys; }

    /// Says in the log, once for each key, that units do without it.
    void NotePassedOver(std::string_view key);

    /// What `UNIT_BEHAVIOUR` does besides giving the key.
    static bool Describe(const BehaviourRegisterEntry& entry);

private:
    void Add(const std::string& key, const BehaviourRegisterEntry& entry);

    OrderedMap<std::string, BehaviourRegisterEntry> _entries;
    std::unordered_map<TypeId, std::string> _keys;
    std::vector<std::string> _defaultKeys{"Up", "ClickHandler"};
    /// Each with whether the log has said that it is passed over.
    OrderedMap<std::string, bool> _reserved;
};

}  // namespace Ombrel::Engine

#define UNIT_BEHAVIOUR(Type, key, mode)                                                                         \
    COMPONENT(Type)                                                                                             \
    REGISTER_TYPE(::Ombrel::Engine::BaseUnitBehaviour, Type, key)                                               \
    [[maybe_unused]] static const bool Is##Type##Described = ::Ombrel::Engine::UnitBehaviourRegister::Describe( \
        ::Ombrel::Engine::BehaviourRegisterEntry::Of<Type>(::Ombrel::Engine::LocationMode::mode));
