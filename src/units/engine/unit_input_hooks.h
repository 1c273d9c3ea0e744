// Hooks of the map's input (map/engine/input) that go by the unit under a press.
#pragma once

#include "kit/base/wiring/ref.h"
#include "map/engine/input/input_gate.h"

namespace Ombrel::Engine {

class UnitController;
class UnitsManager;

/// Refuses presses on the units that stand on the map when it is made.
class BlockAllUnitsHook : public IInputHook {
public:
    explicit BlockAllUnitsHook(const UnitsManager& units);

    bool IsValid(InputState state, const IInputHandler* handler) const override;
    std::string HashCodeKey() const override { return "BlockAllUnitsHook"; }

private:
    std::vector<Ref<UnitController>> _units;
};

/// Admits nothing but a press on one unit.
class IsValidUnitHook : public IInputHook {
public:
    explicit IsValidUnitHook(int instanceId) : _instanceId(instanceId) {}

    bool IsValid(InputState state, const IInputHandler* handler) const override;
    std::string HashCodeKey() const override { return "IsValidUnitHook_" + std::to_string(_instanceId); }

private:
    int _instanceId;
};

}  // namespace Ombrel::Engine
