// The things that stand on the map.
#pragma once

#include <string>

#include "core/engine/signals/values/order_state.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Engine {

// Declared only, as the signals hold just a `Ref` to these; who uses the object behind it must
// include its header.
class UnitController;
class UnitStateMachine;

struct UnitChangedSignal {
    int InstanceId = 0;
};

struct BuildingCompliteUnitSignal {
    int InstanceId = 0;
};

/// A unit was picked up to be moved.
struct RaisedUnitSignal {
    // The member has the name of its class and hides it here, so the type is written with
    // `Engine::`.
    Ref<Engine::UnitStateMachine> UnitStateMachine;
};

struct GotDownUnitSignal {
    Ref<Engine::UnitStateMachine> UnitStateMachine;
};

struct UnitControllerClickSignal {
    Ref<UnitController> UnitControllerRef;
};

struct ClickOnStockUnitSignal {
    Ref<UnitController> UnitControllerRef;
};

struct BuyUnitSignal {
    std::string UnitId;
    int Instance = 0;
    bool EditorMode = false;
};

struct SpawnUnitFromStockSignal {
    std::string UnitId;
    int Instance = 0;
    bool EditorMode = false;
};

struct NewUnitRelocateCompleteSignal {
    std::string Id;
    int Index = 0;
    bool FromStock = false;
};

// This signal and the next three carry no unit, so a listener must know by itself which one is
// meant.
struct RelocateUnitAcceptSignal {};
struct RelocateUnitDiscardSignal {};
struct PutOnStockUnitSignal {};
struct SkinUnitSignal {};

struct SellUnitSignal {
    int Index = 0;
};

struct HideUnitsSignal {};
struct ShowUnitsSignal {};

struct ShipCrateActionSignal {
    int ShipIndex = 0;
    int CrateIndex = 0;
    std::string ProductId;
    // Qualified because the member hides the enum's name; the braces make it `Empty` unless it is
    // set.
    Engine::OrderState OrderState{};

    // Leaves out `OrderState`, so two signals that differ only in it give the same text.
    std::string ToText() const {
        return Format("[ShipIndex: {0}, CrateIndex: {1}, ProductId: {2}]", ShipIndex, CrateIndex, ProductId);
    }
};

struct ShipCrateAvailabilitySignal {
    int ShipIndex = 0;
    int CrateIndex = 0;
    bool CanLoad = false;
    bool IsBoosted = false;
};

}  // namespace Ombrel::Engine
