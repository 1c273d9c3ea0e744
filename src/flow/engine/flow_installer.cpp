/*
 * Registers this layer's services with the container: commands, achievements, alerts, the daily
 * bonus, triggers, friends and the tutorial. Several are also offered under an interface, so that
 * their users need not know the class.
 */
#include "flow/engine/flow_installer.h"

#include "flow/engine/achievements/achievements_manager.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/engine/commands/command_manager.h"
#include "flow/engine/commands/command_service.h"
#include "flow/engine/daily_bonus/daily_bonus_manager.h"
#include "flow/engine/friends/friends_manager.h"
#include "flow/engine/friends/friends_socket_request.h"
#include "flow/engine/friends/friends_treasure_manager.h"
#include "flow/engine/triggers/triggers_manager.h"
#include "flow/engine/tutorial/tutorial_manager.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Engine {

void InstallFlow(Container& container) {
    container.Bind<CommandManager>().As<IScreenHolder>();
    container.Bind<CommandService>();
    container.Bind<AchievementsManager>();
    container.Bind<AlertsManager>();
    container.Bind<DailyBonusManager>();
    container.Bind<TriggersManager>();
    // The socket classes call NoteRequest and NotePush, which the interface lacks, so the class
    // itself has to stay bound too.
    container.Bind<FriendsManager>().As<IFriendsManager>();
    // Belongs with the IFriendsManager binding above: keep or drop the two together.
    container.Bind<FriendsSocketRequest>().As<IFriendsHelpRequests>();
    container.Bind<SocketMessageReceiverManager>();
    container.Bind<BroadcastSocketRequest>();
    container.Bind<FriendsTreasureManager>().As<IFriendsTreasureManager>();
    // Disposed first, so that a running step cleans up while all else still stands.
    container.Bind<TutorialManager>().As<IEventTutorials>().Order(100);
}

}  // namespace Ombrel::Engine
