// The windows that any unit may ask for.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

class UnitStateMachine;

/// The bar of buttons that shows while a unit is lifted.
struct UnitManageWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "UnitManageWindow";

    Ref<UnitStateMachine> StateMachine;
    /// It comes from the shop or out of the storage.
    bool IsNewUnit = false;
    /// The other units are hidden already.
    bool hiden = false;
    bool IsHideHideableObjects = false;
    /// The move belongs to the edit mode, which stores units by itself.
    bool IsModeBufferRelocation = false;
};

/// Says at which level a unit opens.
struct NotAvailableUnitWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "NotAvailableUnitWindow";

    int UnlockOnLevel = 0;
    /// The unit's id.
    std::string Key;
};
RECORD_DERIVED(NotAvailableUnitWindowParams, BaseWindowParams, UnlockOnLevel, Key)

}  // namespace Ombrel::Engine
