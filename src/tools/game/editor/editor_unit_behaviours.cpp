/*
 * Replaces what a tap on a unit does. The register puts this click handler under the
 * `ClickHandler` key and adds the input behaviour to the default ones. The handler passes clicks
 * and touches on to the behaviours under the listed keys, and the input behaviour answers a click
 * by opening the preset window for its unit.
 */
#include "tools/game/editor/editor_unit_behaviours.h"

#include "core/engine/signals/window_signals.h"
#include "tools/game/editor/preset_unit_window_controller.h"
#include "units/engine/unit_state_machine.h"

namespace Ombrel::Constructor {
namespace {

constexpr std::array<std::string_view, 3> PassedKeys{"Up", "Relocate", EditorInputBehaviour::Key};

}  // namespace

OrderedMap<std::string, BehaviourRegisterEntry> EditorUnitBehaviourRegister::ExtendedKeyType() const {
    return {{"ClickHandler", BehaviourRegisterEntry::Of<EdiotrClickHandlerUnitBehaviour>(LocationMode::Home)},
            {EditorInputBehaviour::Key, BehaviourRegisterEntry::Of<EditorInputBehaviour>(LocationMode::Home)}};
}

std::vector<std::string> EditorUnitBehaviourRegister::ExtendedDefaultBehaviourKeys() const {
    return {EditorInputBehaviour::Key};
}

void EdiotrClickHandlerUnitBehaviour::OnStart() {
    for (const std::string_view key : PassedKeys) {
        // What is missing now is kept as a key and looked up again at each pass, so it may come or
        // go later.
        if (BaseUnitBehaviour* behaviour = StateMachine().GetBehaviour(key))
            _found.emplace_back(behaviour);
        else
            _deferredKeys.push_back(key);
    }
}

void EdiotrClickHandlerUnitBehaviour::Pass(void (BaseUnitBehaviour::*hook)()) {
    // A behaviour may take the unit, and with it this one, off the map.
    const Ref<UnitStateMachine> unit = &StateMachine();
    // The loops use local copies only, since a hook may destroy this object and its lists while
    // they run.
    const auto deferredKeys = _deferredKeys;
    for (const Ref<BaseUnitBehaviour>& behaviour : std::vector(_found))
        if (behaviour) (behaviour.Get()->*hook)();
    for (const std::string_view key : deferredKeys)
        if (BaseUnitBehaviour* behaviour = unit ? unit->GetBehaviour(key) : nullptr) (behaviour->*hook)();
}

void EditorInputBehaviour::OnClick() {
    // A unit that holds `Hovering` gets no window from a click.
    if (StateMachine().ContainsBehaviour("Hovering")) return;
    const auto params = std::make_shared<PresetUnitWindowController::Params>();
    params->InstanceId = GetUnitIndex();
    _signals->Fire(OpenWindowSignal{PresetUnitWindowController::WindowName, params});
}

}  // namespace Ombrel::Constructor
