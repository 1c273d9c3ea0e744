// In the map editor, a tap on a unit lifts, moves or describes it, and does nothing else that the unit does in play.
#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Constructor {

using namespace Engine;

/// Takes the place of the game's click handler, and gives every unit an `EditorInputBehaviour`.
class EditorUnitBehaviourRegister : public IUnitBehaviourRegister {
public:
    int Weight() const override { return 2; }
    OrderedMap<std::string, BehaviourRegisterEntry> ExtendedKeyType() const override;
    std::vector<std::string> ExtendedDefaultBehaviourKeys() const override;
};

/// Passes taps to three behaviours only, whether they are there at the start or come later.
class EdiotrClickHandlerUnitBehaviour : public BaseUnitBehaviour, public IClickHandlerBehaviour {
public:
    void OnClickHandler() override { Pass(&BaseUnitBehaviour::OnClick); }
    void OnTouchDownHandler() override { Pass(&BaseUnitBehaviour::OnTouchDown); }

private:
    void OnStart() override;
    void Pass(void (BaseUnitBehaviour::*hook)());

    std::vector<Ref<BaseUnitBehaviour>> _found;
    std::vector<std::string_view> _deferredKeys;
};

/// Opens the window in which the unit's saved state is edited.
class EditorInputBehaviour : public BaseUnitBehaviour {
public:
    static constexpr auto Key = "EditorInputBehaviour";

    void OnClick() override;
};

}  // namespace Ombrel::Constructor
