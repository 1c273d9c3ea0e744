#include "flow/game/game_flow_installer.h"

#include "flow/game/reminders/game_notifiers.h"
#include "flow/game/tutorial/tutorial_ui_service.h"
#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallGameFlow(Container& container) {
    container.Bind<DeliveryNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<PortNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<FieldNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<FriendsNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<RetentionNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<TutorialUIService>()
        .As<ITutorialUIService>()
        .As<ICentralClickBlokerService>()
        .As<ITutorialFocusService>()
        .As<ITutorialUIReplicatorService>();
}

}  // namespace Ombrel::Tuppet
