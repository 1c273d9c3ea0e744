/*
 * Keeps the record of a competition in step with the server, from the room through the points to
 * the reward. What fails stays undone in the record, and a connection that comes back starts it
 * again. Points go out in one push at a time, guarded by `_isPushing`, while `_learned` tells
 * whether the record's count matches the server's. The reward comes after a last push: GetReward
 * asks for it, and CallRewardWindow books it before the record is closed and the server told.
 */
#include "events/game/rating/rating_event_worker.h"

#include "balance/engine/events/rating_events_public_model.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "economy/engine/rewards/reward_pieces.h"
#include "events/game/rating/rating_window_params.h"
#include "kit/base/tasks/waits.h"
#include "net/engine/auth/auth_service.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/events/rating_events_model.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {

void RatingEventWorker::Initialize(std::string observerType) {
    _observerType = std::move(observerType);
    _service.Initialize(_observerType, [this] { AskForRewards(); });
    _onConnection = _socket->OnStatusChanged.On([this](bool isConnected) {
        if (isConnected) OnConnected();
    });
}

// Null once the record is closed. That can happen during a co_await, so a pointer from here has to
// be fetched again after one.
const RatingEventScheme* RatingEventWorker::RecordOf(int id) const {
    return _model->Contains(id) ? &_model->Get(id) : nullptr;
}

bool RatingEventWorker::GotQualify(int id) const {
    const RatingEventScheme* record = RecordOf(id);
    return record && record->GotQualify;
}

bool RatingEventWorker::HaveRoom(int id) const {
    const RatingEventScheme* record = RecordOf(id);
    return record && !record->RoomId.empty();
}

// What a cut connection or a closed game has left undone.
void RatingEventWorker::OnConnected() {
    for (const RunningEvent run : _owner.RunnedEvents()) TryGetMissingRoom(run);
    AskForRewards();
    DelayPushPoints();
}

// ---- The room

Task<bool> RatingEventWorker::AsignToRoom(RunningEvent run) {
    // The service calls this before its task goes on, so HaveRoom already says yes when PushPoints
    // runs below. Without that the push would pass the run over. The push's answer is dropped,
    // since the room is won either way.
    const auto save = [this](RunningEvent assigned, std::string roomId) { SaveRoomId(assigned, std::move(roomId)); };
    if (!co_await _service.AssignToRoomAsync(run, _player->Level(), save)) co_return false;
    co_await PushPoints(_owner.RunnedEvents());
    co_return true;
}

void RatingEventWorker::TryGetMissingRoom(RunningEvent run) {
    const bool isMissing = GotQualify(run.CalendarId) && !HaveRoom(run.CalendarId);
    if (isMissing && _socket->Connected()) _tasks.Start(GetMissingRoom(run));
}

Task<> RatingEventWorker::GetMissingRoom(RunningEvent run) { co_await AsignToRoom(run); }

void RatingEventWorker::SaveRoomId(RunningEvent run, std::string roomId) { _model->SetRoomId(run, std::move(roomId)); }

Task<std::optional<RatingRoom>> RatingEventWorker::GetRoomInfo(RunningEvent run) {
    // The table is to count what was gained just now.
    const Completion<> pushed = StartPush();
    co_await Until([&] { return pushed.IsDone(); }, PushPatienceSeconds);

    const RatingEventScheme* record = RecordOf(run.CalendarId);
    if (!record) co_return std::nullopt;
    std::optional<RatingRoom> room = co_await _service.GetRoomInfo(record->RoomId);
    record = RecordOf(run.CalendarId);
    if (!room || !record) co_return std::nullopt;

    const std::vector<int> before = record->PrevPlayers;
    std::vector<int> now;
    for (RoomMember& member : room->GetProfiles()) {
        now.push_back(member.UserId);
        const auto known = std::ranges::find(before, member.UserId);
        // `now` already holds this member, so its size is the present place, which a newcomer gets
        // and so shows no move. With before {7, 9} and now 9, 7, 5 the previous places are 2, 1
        // and 3.
        member.PrevPlace = static_cast<int>(known == before.end() ? now.size() : known - before.begin() + 1);
    }
    _model->SetViewedInfo(run, std::move(now));
    co_return room;
}

// ---- Points

void RatingEventWorker::DelayPushPoints() {
    // Drops a countdown that still runs, so a row of gains ends in one push. A push that has begun
    // lives in `_tasks` and is not touched.
    _delay.Clear();
    _delay.Start(PushPointsLater());
}

Task<> RatingEventWorker::PushPointsLater() {
    co_await Frames(FramesToPush + 1);
    StartPush();
}

Completion<> RatingEventWorker::StartPush() {
    const Completion<> ended;
    // Worker and completion are parameters, not captures: a coroutine keeps its parameters in its
    // frame, while captures would die with this temporary lambda.
    _tasks.Start([](RatingEventWorker& worker, Completion<> whenEnded) -> Task<> {
        co_await worker.PushPoints(worker._owner.RunnedEvents());
        whenEnded.Set();
    }(*this, ended));
    return ended;
}

Task<bool> RatingEventWorker::PushPoints(std::vector<RunningEvent> events) {
    while (_isPushing) co_await NextFrame();
    // No co_await lies between the loop's last look and this line, so of several waiting pushes,
    // resumed one after another, a single one gets through.
    _isPushing = true;
    // A destructor, so the flag also falls on an early co_return and when the coroutine is
    // destroyed half way. Otherwise later pushes would wait forever.
    struct WhenDone {
        bool& IsPushing;
        ~WhenDone() { IsPushing = false; }
    } const whenDone{_isPushing};

    for (const RunningEvent run : events)
        if (!co_await PushPointsOf(run)) co_return false;
    co_return true;
}

// True also means that there was nothing to send. False ends the whole round in PushPoints, and
// the runs after this one wait for the next push.
Task<bool> RatingEventWorker::PushPointsOf(RunningEvent run) {
    const RatingEventPublicScheme* event = _events->Find(run.EventId);
    if (!event || !HaveRoom(run.CalendarId)) co_return true;
    // A player who just plays on is not told that the connection is away. It is tried again when that is back.
    if (!_socket->Connected()) co_return false;
    if (!_learned.contains(run.CalendarId) && !co_await LearnPushedPoints(run)) co_return false;

    const RatingEventScheme* record = _model->Find(run);
    if (!record) co_return true;
    // With 50 gained and 30 told before, 20 are sent.
    const int points = _stock->TotalCount(event->Currency) - record->PushedPoints;
    if (points < 1) co_return true;

    // Forgotten before the request and learned again after a yes. If the answer is lost, or the
    // task ends here, the next push first asks the server for its count.
    _learned.erase(run.CalendarId);
    if (!co_await _service.PushPoints(record->RoomId, run, points)) co_return false;
    _learned.insert(run.CalendarId);
    _model->AddPushedPoints(run, points);
    co_return true;
}

Task<bool> RatingEventWorker::LearnPushedPoints(RunningEvent run) {
    const std::optional<RatingRoom> room = co_await _service.GetRoomInfo(_model->Get(run.CalendarId).RoomId);
    if (!room) co_return false;
    const auto own = std::ranges::find(room->GetProfiles(), _auth->UserId(), &RoomMember::UserId);
    if (own == room->GetProfiles().end()) co_return false;
    _model->SetPushedPoints(run, own->Points);
    _learned.insert(run.CalendarId);
    co_return true;
}

// ---- The reward

void RatingEventWorker::TryGetReward(RunningEvent run) {
    if (!GotQualify(run.CalendarId)) return _owner.OnFinished(run);
    if (_socket->Connected()) _tasks.Start(GetReward(run));
}

void RatingEventWorker::AskForRewards() {
    // What has begun but is no longer among the running events is over. The loop keeps a value of
    // its own, because TryGetReward can close a record at once through OnFinished.
    const auto records = _model->Events();
    for (const auto& [id, record] : records)
        if (record->Activated && !std::ranges::count(_owner.RunnedEvents(), id, &RunningEvent::CalendarId))
            TryGetReward({id, record->EventId});
}

Task<> RatingEventWorker::GetReward(RunningEvent run) {
    // The server may have given a room in an answer that was lost.
    const bool hasRoom = HaveRoom(run.CalendarId) || co_await AsignToRoom(run);
    if (hasRoom) co_await PushPoints({run});
    // Has to come before the next check: a room refused for want of a connection must not close
    // the record. OnConnected asks again.
    if (!_socket->Connected()) co_return;
    if (!hasRoom) co_return _owner.OnFinished(run);

    const auto answer = co_await _service.GetReward(run);
    if (answer.Error != 0)
        co_return Log::Error("RatingEventWorker-{0}: Socket request {1} #{2} fail! Code:{3} : {4}", _observerType,
                             answer.EventName, answer.ReqId, answer.Error, answer.ErrorMessage);

    // Several may have asked at once, and only the first answer finds the record.
    const bool isDue = answer.Result.Place != 0 && !answer.Result.Rewards.empty() && _model->HasEvent(run);
    if (isDue) CallRewardWindow(run, answer.Result);
}

void RatingEventWorker::CallRewardWindow(RunningEvent run, const RatingReward& answer) {
    const std::optional<ItemPairs> prize = _rewards->GenerateReward(answer.Rewards, run.RewardSeed());
    if (!prize) return;
    const ItemPairs items = _ledger->WonNow(_model->TakePrize(run.CalendarId, *prize));
    if (items.empty()) {
        _owner.OnFinished(run);
        return _service.TakeReward(run);
    }
    const RatingEventPublicScheme* event = _events->Find(run.EventId);
    const std::string keyName = event ? event->Prefab : std::string();

    // Recorded in the frame in which the record goes, and before the server hears of it: whatever ends the game from
    // here on, the player has it, and has it once. The windows only show it.
    RewardSignal reward(items, RatingEventRewardWindowParams::WindowName);
    reward.SetChest({});
    _ledger->Sort(reward);
    _ledger->Record(PiecesOf(reward.Reward), reward);
    reward.AddPutToTemporaryStock(false);
    _owner.OnFinished(run);
    _service.TakeReward(run);

    auto params = std::make_shared<RatingEventRewardWindowParams>();
    params->Place = answer.Place;
    params->Reward = items;
    // Only the prefab is lowered: "Harbor" gives competition_harbor_bg.png. Without one, type
    // "Rating" and event 4 give competition_Rating4_bg.png.
    params->BigSpriteBgPictureKey =
        Format("BigSprites/competition_{0}_bg.png",
               keyName.empty() ? Format("{0}{1}", _observerType, run.EventId) : ToLower(keyName));
    params->OnClose = [this, reward, keyName, rewardId = answer.Rewards] {
        _signals->Fire(RewardSignal(reward));
        _signals->Fire(AnalyticsCustomEventSignal(_observerType + "_Event_Reward")
                           .Add("Event_name", keyName)
                           .Add("Reward_name", rewardId));
    };
    _tasks.Start(
        _screen->OpenInTurn(ScreenGuest::EventResult, {RatingEventRewardWindowParams::WindowName, std::move(params)}));
}

}  // namespace Ombrel::Tuppet
