/*
 * Turns an opened reminder into a camera command. The subscription made in Initialize leads to
 * ShowUnitOf, which checks the state of the game and the unit, and then hands the command over by
 * a signal.
 */
#include "tutorial_steps/engine/reminder_focus.h"

#include "core/engine/game_manager.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/utility/value_reading.h"
#include "platform/engine/reminders/notifications_platform_adapter.h"
#include "tutorial_steps/engine/camera_steps.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {

void ReminderFocus::Initialize() {
    _opened = _reminders->LocalNotificationDelivered.On(
        [this](const PendingNotification& opened) { ShowUnitOf(opened.Notification); });
}

void ReminderFocus::ShowUnitOf(const GameNotification& reminder) {
    if (_game->IsTutorialState() || _locations->Mode() != LocationMode::Home) return;

    // The id may be a marker that is no unit, such as "mail", and the building may have been sold.
    const Value::Map data = reminder.UserInfo.IsMap() ? reminder.UserInfo.AsMap() : Value::Map();
    // Missing data becomes an empty id and index 0, and the lookup below decides whether they lead
    // anywhere.
    const std::string id = TryGetValue<std::string>(data, "UnitId").value_or("");
    const int index = TryGetValue<int>(data, "UnitInstanceId").value_or(0);
    // One match is enough: if the instance is gone but another unit of that id stands, the camera
    // goes there.
    if (!_units->Get(index) && !_units->GetFirstUnitById(id)) return;
    _signals->Fire(RegisterCommandSignal{std::make_shared<CameraFocusOnUnitCommand>(id, index, true)});
}

}  // namespace Ombrel::Engine
