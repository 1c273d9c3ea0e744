#pragma once

#include "events/game/rating/rating_room.h"
#include "kit/base/tasks/completion.h"
#include "net/engine/socket/socket_service.h"
#include "state/engine/events/running_event.h"

namespace Ombrel::Tuppet {

/// The requests of the competitions' rooms. Each ends, also while the channel is down: it then counts as refused.
class RatingEventSocketService {
public:
    using RoomCallback = std::function<void(RunningEvent run, std::string roomId)>;
    template <class T>
    using Answer = ResponseData<T>;

    /// `type` is the kind of event that all requests name. `onRewardReady` hears of rooms whose time is over.
    void Initialize(std::string type, std::function<void()> onRewardReady);

    /// Says no when the server gives no room. `onRoom` is called before the task goes on.
    Task<bool> AssignToRoomAsync(RunningEvent run, int level, RoomCallback onRoom);
    /// None when the server refuses.
    Task<std::optional<RatingRoom>> GetRoomInfo(std::string roomId);
    /// Adds to the points in the room. After a no they may have been added all the same.
    Task<bool> PushPoints(std::string roomId, RunningEvent run, int points);
    Task<Answer<RatingReward>> GetReward(RunningEvent run);
    void TakeReward(RunningEvent run);

private:
    template <class T>
    Completion<Answer<T>> Ask(const char* eventName, Value::Map data, bool showErrorWindow = true);

    std::string _type;
    Subscription _onRewardReady;
    Inject<SocketService> _socket;
};

}  // namespace Ombrel::Tuppet
