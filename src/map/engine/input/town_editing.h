#pragma once

#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/inject.h"
#include "map/engine/input/input_model.h"
#include "ui/windows/engine/screen/screen_guest.h"

namespace Ombrel::Engine {

/// While the player rearranges the town, nothing else happens to it. Whoever acts on the map by itself asks here:
///
///     co_await _editing->End();      // then look whether what you came for still holds
///     SpawnChest();
///
/// It also keeps every guest off the screen. What is aside meanwhile is still the player's: `UnitsModel` has it.
class TownEditing : public IScreenHolder {
public:
    bool IsUnderWay() const { return IsRearranging(_input->GameState); }

    /// Goes on at once while nothing is being edited.
    Task<> End() const {
        if (IsUnderWay()) co_await Until([this] { return !IsUnderWay(); });
    }

    bool KeepsOut(ScreenGuest) const override { return IsUnderWay(); }

private:
    Inject<InputModel> _input;
};

}  // namespace Ombrel::Engine
