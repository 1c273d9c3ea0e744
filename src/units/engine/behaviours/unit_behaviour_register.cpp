/*
 * Gathers behaviour classes under their keys in two stages. During static initialisation, each
 * `UNIT_BEHAVIOUR` line files its class through `Describe`. The constructor then adds the bound
 * extensions, the described classes and the reserved keys, in that order. As the first entry for a
 * key stays, the order decides which class wins.
 */
#include "units/engine/behaviours/unit_behaviour_register.h"

#include "kit/base/wiring/container.h"

namespace Ombrel::Engine {
namespace {

// Reserved in every program, so a key whose class is not linked in gives null from `GetEntry`
// instead of an exception.
constexpr std::string_view EngineKeys[] = {"Skin",
                                           "Up",
                                           "Hovering",
                                           "Relocate",
                                           "ClickHandler",
                                           "Animation",
                                           "View",
                                           "CitizensLauncher",
                                           "CarLauncher",
                                           "UnlockOnLevel",
                                           "Fireworks",
                                           "EventNews",
                                           "PayAndBuild",
                                           "BlockMove",
                                           "AllowMove",
                                           "Highlight",
                                           "Decor",
                                           "Fence",
                                           "CarCitizenPoint",
                                           "BoostersUnit",
                                           "Event"};

// A local static, as `Describe` is called from the static initialisers of other source files,
// whose order is not fixed. The map is built on the first call.
std::unordered_map<TypeId, BehaviourRegisterEntry>& Described() {
    static std::unordered_map<TypeId, BehaviourRegisterEntry> entries;
    return entries;
}

}  // namespace

bool UnitBehaviourRegister::Describe(const BehaviourRegisterEntry& entry) {
    return Described().emplace(entry.Type, entry).second;
}

UnitBehaviourRegister::UnitBehaviourRegister() {
    auto extras = Inject<Container>()->All<IUnitBehaviourRegister>();
    // Heaviest first: if extensions of weight 5 and 1 both bring "ClickHandler", that of 5 is
    // added and the other finds the key taken. Equal weights keep the container's order.
    std::ranges::stable_sort(extras, std::greater(), [](const auto& extra) { return extra.get().Weight(); });
    for (const IUnitBehaviourRegister& extra : extras) {
        for (const auto& [key, entry] : extra.ExtendedKeyType()) Add(key, entry);
        for (const std::string& key : extra.ExtendedDefaultBehaviourKeys()) _defaultKeys.push_back(key);
        for (const std::string& key : extra.ReservedKeys()) _reserved.TryAdd(key, false);
    }

    using Classes = TypeRegister<BaseUnitBehaviour>;
    // `at` throws for a class that has a key but was never described; `UNIT_BEHAVIOUR` does both.
    for (const std::string& key : Classes::Keys()) Add(key, Described().at(Classes::Find(key)->Type));
    for (const std::string_view key : EngineKeys) _reserved.TryAdd(key, false);
}

void UnitBehaviourRegister::Add(const std::string& key, const BehaviourRegisterEntry& entry) {
    _entries.TryAdd(key, entry);
    // Filled even when the key was already taken above: a replaced class still finds its key here,
    // though the key now leads to its replacement.
    _keys.try_emplace(entry.Type, key);
}

const BehaviourRegisterEntry* UnitBehaviourRegister::GetEntry(std::string_view key) const {
    const BehaviourRegisterEntry* entry = _entries.Find(key);
    // A reserved key without a class passes here as null.
    if (entry || _reserved.Contains(key)) return entry;
    throw std::invalid_argument(Format("Ключ поведения юнита не найден {0}", key));
}

const std::string& UnitBehaviourRegister::GetKey(TypeId type) const {
    const auto found = _keys.find(type);
    if (found == _keys.end()) throw std::invalid_argument(Format("Тип поведения юнита не найден {0}", type->Name));
    return found->second;
}

void UnitBehaviourRegister::NotePassedOver(std::string_view key) {
    if (!std::exchange(_reserved[key], true)) Log::Message("No behaviour has the key \"{0}\": it is passed over", key);
}

}  // namespace Ombrel::Engine
