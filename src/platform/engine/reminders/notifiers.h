// Each notifier decides about the reminders of one type of the balance. The game has more: game_notifiers.h.
#pragma once

#include "platform/engine/reminders/notifications_manager.h"

namespace Ombrel::Engine {

class BaseNotificationNotifiers : public INotificationNotifiers {
public:
    void OnAppUnpause() override {}
    void OnAppPause() override {}

    /// Does not reach those that are queued under an instance id.
    virtual void CancelAllNotifications() { Manager->CancelNotifications(NotificationType()); }

    /// Lets one entry of the balance serve many units or vehicles at once. A saved instance may be any number.
    static int CalculateNotificationInstanceId(int notificationId, int instance) {
        return static_cast<int>(notificationId * static_cast<unsigned>(InstancesOfOneId) + instance);
    }

protected:
    Inject<NotificationsManager> Manager;
    Inject<NotificationsPublicModel> _notifications;
};

/// Tells that the work of a unit is done, by the first entry of its type and with the unit's name in the title.
class BaseUnitWorkNotifiers : public BaseNotificationNotifiers {
public:
    /// Throws when the balance has no entry of the type.
    void OnAppUnpause() final;

protected:
    void Start(int instanceId, std::string_view unitTitleKey, int duration);
    void Cancel(int instanceId);

private:
    int _notificationId = 0;
};

class BuildNotificationNotifiers : public BaseUnitWorkNotifiers {
public:
    std::string_view NotificationType() const override { return "build"; }
    void StartBuild(int instanceId, std::string_view unitTitleKey, int duration) {
        Start(instanceId, unitTitleKey, duration);
    }
    void SpeedUpBuild(int instanceId) { Cancel(instanceId); }
};

class BaseCraftNotifiers : public BaseUnitWorkNotifiers {
public:
    void StartCrafting(int instanceId, std::string_view unitTitleKey, int duration) {
        Start(instanceId, unitTitleKey, duration);
    }
    void CompleteCrafting(int instanceId) { Cancel(instanceId); }
};

class CraftingNotificationNotifiers : public BaseCraftNotifiers {
public:
    std::string_view NotificationType() const override { return "crafting"; }
};

class FeedNotificationNotifiers : public BaseCraftNotifiers {
public:
    std::string_view NotificationType() const override { return "feed"; }
};

/// Calls a player back who stays away, with each entry of its type after that entry's own delay.
class ComebackNotificationNotifiers : public BaseNotificationNotifiers {
public:
    std::string_view NotificationType() const override { return "comeback"; }
    void OnAppUnpause() override { CancelAllNotifications(); }
    void OnAppPause() override;
};

/// Binds the four above.
void InstallNotifiers(Container& container);

}  // namespace Ombrel::Engine
