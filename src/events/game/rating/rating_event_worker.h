#pragma once

#include <set>

#include "events/game/rating/rating_event_socket_service.h"
#include "kit/base/records/ordered_map.h"
#include "state/engine/events/running_event.h"

namespace Ombrel::Engine {
class AuthService;
class ILevelAvailable;
class IRewardTemplateProvider;
class IStockModel;
class RatingEventsPublicModel;
class RewardLedger;
class ScreenOwner;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class RatingEventsModel;
struct RatingEventScheme;

/// What the worker asks of the observer that it works for.
class IRatingEventObserver {
public:
    virtual const std::vector<RunningEvent>& RunnedEvents() const = 0;
    /// All that was won is handed out: the record is closed, and what is left of the currency goes.
    virtual void OnFinished(RunningEvent run) = 0;

protected:
    ~IRatingEventObserver() = default;
};

/// Speaks with the server about the competitions of one observer: it gets the player a room, tells of new points, and
/// fetches the reward at the end.
///
/// The server's count of the player's points is the truth. A push that got no answer may have been counted, and so may
/// one that a closed game had under way. Before the next push the worker therefore asks for the count, and sends only
/// what lies above it.
class RatingEventWorker {
public:
    /// After so many frames without a further gain they are sent together.
    static constexpr int FramesToPush = 120;
    /// So long a room's table waits for them at most: a slow server then counts them by the next look.
    static constexpr double PushPatienceSeconds = 3;

    /// The owner outlives the worker.
    explicit RatingEventWorker(IRatingEventObserver& owner) : _owner(owner) {}
    void Initialize(std::string observerType);

    /// Once the player has qualified. Says no when the server gives no room; it is then asked again when the channel
    /// comes back, at the next start, and when the event is opened.
    Task<bool> AsignToRoom(RunningEvent run);
    /// For a run that goes on with this start. The channel may have been up before that was known.
    void TryGetMissingRoom(RunningEvent run);
    /// None when the server refuses. The order is remembered as what the player saw last.
    Task<std::optional<RatingRoom>> GetRoomInfo(RunningEvent run);
    void DelayPushPoints();

    /// For an event that is over. What was gained last is told first, since it counts until the server has told the
    /// place. While the channel is down all this waits for that.
    void TryGetReward(RunningEvent run);

    bool GotQualify(int id) const;
    bool HaveRoom(int id) const;

private:
    const RatingEventScheme* RecordOf(int id) const;
    void SaveRoomId(RunningEvent run, std::string roomId);

    void OnConnected();
    Task<> GetMissingRoom(RunningEvent run);

    Task<> PushPointsLater();
    /// In a scope of its own: neither a later gain nor whoever gives up waiting may interrupt what is under way.
    Completion<> StartPush();
    /// A copy, as events start and end while an answer is awaited.
    Task<bool> PushPoints(std::vector<RunningEvent> events);
    Task<bool> PushPointsOf(RunningEvent run);
    Task<bool> LearnPushedPoints(RunningEvent run);

    void AskForRewards();
    Task<> GetReward(RunningEvent run);
    void CallRewardWindow(RunningEvent run, const RatingReward& answer);

    IRatingEventObserver& _owner;
    std::string _observerType;
    RatingEventSocketService _service;
    Subscription _onConnection;

    bool _isPushing = false;
    /// The runs in which the record's `PushedPoints` are known to be the server's.
    std::set<int> _learned;

    Inject<SignalBus> _signals;
    Inject<SocketService> _socket;
    Inject<AuthService> _auth;
    Inject<ILevelAvailable> _player;
    Inject<IStockModel> _stock;
    Inject<RatingEventsModel> _model;
    Inject<RatingEventsPublicModel> _events;
    Inject<IRewardTemplateProvider> _rewards;
    Inject<RewardLedger> _ledger;
    Inject<ScreenOwner> _screen;
    TaskScope _delay;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
