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
    for (const auto& [id, eventId] : _owner.RunnedEvents())
        if (GotQualify(id) && !HaveRoom(id)) _tasks.Start(GetMissingRoom(id, eventId));
    AskForRewards();
    DelayPushPoints();
}

// ---- The room

Task<bool> RatingEventWorker::AsignToRoom(int id, int eventId) {
    const auto save = [this](int run, int event, std::string roomId) { SaveRoomId(run, event, std::move(roomId)); };
    if (!co_await _service.AssignToRoomAsync(id, eventId, _player->Level(), save)) co_return false;
    co_await PushPoints(_owner.RunnedEvents());
    co_return true;
}

Task<> RatingEventWorker::GetMissingRoom(int id, int eventId) { co_await AsignToRoom(id, eventId); }

void RatingEventWorker::SaveRoomId(int id, int eventId, std::string roomId) {
    _model->SetRoomId(id, eventId, std::move(roomId));
}

Task<std::optional<RatingRoom>> RatingEventWorker::GetRoomInfo(int id, int eventId) {
    const RatingEventScheme* record = RecordOf(id);
    if (!record) co_return std::nullopt;
    std::optional<RatingRoom> room = co_await _service.GetRoomInfo(record->RoomId);
    record = RecordOf(id);
    if (!room || !record) co_return std::nullopt;

    const std::vector<int> before = record->PrevPlayers;
    std::vector<int> now;
    for (RoomMember& member : room->GetProfiles()) {
        now.push_back(member.UserId);
        const auto known = std::ranges::find(before, member.UserId);
        member.PrevPlace = static_cast<int>(known == before.end() ? now.size() : known - before.begin() + 1);
    }
    _model->SetViewedInfo(id, eventId, std::move(now));
    co_return room;
}

// ---- Points

void RatingEventWorker::DelayPushPoints() {
    _delay.Clear();
    _delay.Start(PushPointsLater());
}

Task<> RatingEventWorker::PushPointsLater() {
    co_await Frames(FramesToPush + 1);
    // In another scope, as a later gain may not interrupt what is under way.
    _tasks.Start(
        [](RatingEventWorker& worker) -> Task<> { co_await worker.PushPoints(worker._owner.RunnedEvents()); }(*this));
}

Task<bool> RatingEventWorker::PushPoints(OrderedMap<int, int> events) {
    while (_isPushing) co_await NextFrame();
    _isPushing = true;
    struct WhenDone {
        bool& IsPushing;
        ~WhenDone() { IsPushing = false; }
    } const whenDone{_isPushing};

    for (const auto& [id, eventId] : events)
        if (!co_await PushPointsOf(id, eventId)) co_return false;
    co_return true;
}

Task<bool> RatingEventWorker::PushPointsOf(int id, int eventId) {
    const RatingEventPublicScheme* event = _events->Find(eventId);
    if (!event || !HaveRoom(id)) co_return true;
    // A player who just plays on is not told that the connection is away. It is tried again when that is back.
    if (!_socket->Connected()) co_return false;
    if (!_learned.contains(id) && !co_await LearnPushedPoints(id, eventId)) co_return false;

    const RatingEventScheme* record = _model->Find(id, eventId);
    if (!record) co_return true;
    const int points = _stock->TotalCount(event->Currency) - record->PushedPoints;
    if (points < 1) co_return true;

    _learned.erase(id);
    if (!co_await _service.PushPoints(record->RoomId, eventId, id, points)) co_return false;
    _learned.insert(id);
    _model->AddPushedPoints(id, eventId, points);
    co_return true;
}

Task<bool> RatingEventWorker::LearnPushedPoints(int id, int eventId) {
    const std::optional<RatingRoom> room = co_await _service.GetRoomInfo(_model->Get(id).RoomId);
    if (!room) co_return false;
    const auto own = std::ranges::find(room->GetProfiles(), _auth->UserId(), &RoomMember::UserId);
    if (own == room->GetProfiles().end()) co_return false;
    _model->SetPushedPoints(id, eventId, own->Points);
    _learned.insert(id);
    co_return true;
}

// ---- The reward

void RatingEventWorker::TryGetReward(int id, int eventId) {
    if (!GotQualify(id)) return _owner.OnFinished(id, eventId);
    if (_socket->Connected()) _tasks.Start(GetReward(id, eventId));
}

void RatingEventWorker::AskForRewards() {
    const auto records = _model->Events();
    for (const auto& [id, record] : records)
        if (record->Activated && !_owner.RunnedEvents().Contains(id)) TryGetReward(id, record->EventId);
}

Task<> RatingEventWorker::GetReward(int id, int eventId) {
    // The server may have given a room in an answer that was lost.
    const bool hasRoom = HaveRoom(id) || co_await AsignToRoom(id, eventId);
    if (hasRoom) co_await PushPoints(OrderedMap<int, int>{{id, eventId}});
    if (!_socket->Connected()) co_return;
    if (!hasRoom) co_return _owner.OnFinished(id, eventId);

    const auto answer = co_await _service.GetReward(id, eventId);
    if (answer.Error != 0)
        co_return Log::Error("RatingEventWorker-{0}: Socket request {1} #{2} fail! Code:{3} : {4}", _observerType,
                             answer.EventName, answer.ReqId, answer.Error, answer.ErrorMessage);

    // Several may have asked at once, and only the first answer finds the record.
    const bool isDue = answer.Result.Place != 0 && !answer.Result.Rewards.empty() && _model->HasEvent(id, eventId);
    if (isDue) CallRewardWindow(id, eventId, answer.Result);
}

void RatingEventWorker::CallRewardWindow(int id, int eventId, const RatingReward& answer) {
    const std::optional<ItemPairs> prize = _rewards->GenerateReward(answer.Rewards);
    if (!prize) return;
    const ItemPairs items = _ledger->WonNow(_model->TakePrize(id, *prize));
    if (items.empty()) {
        _owner.OnFinished(id, eventId);
        return _service.TakeReward(id, eventId);
    }
    const RatingEventPublicScheme* event = _events->Find(eventId);
    const std::string keyName = event ? event->Prefab : std::string();

    // Recorded in the frame in which the record goes, and before the server hears of it: whatever ends the game from
    // here on, the player has it, and has it once. The windows only show it.
    RewardSignal reward(items, _observerType);
    reward.SetChest({});
    _ledger->Sort(reward);
    _ledger->Record(PiecesOf(reward.Reward), reward);
    reward.AddPutToTemporaryStock(false);
    _owner.OnFinished(id, eventId);
    _service.TakeReward(id, eventId);

    auto params = std::make_shared<RatingEventRewardWindowParams>();
    params->Place = answer.Place;
    params->Reward = items;
    params->BigSpriteBgPictureKey =
        Format("BigSprites/competition_{0}_bg.png",
               keyName.empty() ? Format("{0}{1}", _observerType, eventId) : ToLower(keyName));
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
