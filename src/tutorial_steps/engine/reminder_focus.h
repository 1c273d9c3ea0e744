#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

struct GameNotification;
class IGameManager;
class LocationManager;
class NotificationsPlatformAdapter;
class UnitsManager;

/// Brings the camera to the building of which a reminder tells, when the player comes back by a click on it. A lesson,
/// and another player's town, keep their view.
class ReminderFocus : public IInitializable, public IDisposable {
public:
    void Initialize() override;
    void Dispose() override { _opened.Reset(); }

private:
    void ShowUnitOf(const GameNotification& reminder);

    Inject<NotificationsPlatformAdapter> _reminders;
    Inject<IGameManager> _game;
    Inject<LocationManager> _locations;
    Inject<UnitsManager> _units;
    Inject<SignalBus> _signals;
    Subscription _opened;
};

}  // namespace Ombrel::Engine
