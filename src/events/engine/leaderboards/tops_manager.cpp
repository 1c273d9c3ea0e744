/*
 * Turns items in the stock into leaderboard points on the server, and keeps a local copy of each
 * table for display. An item credit starts `HandInPoints`, which settles an older hand-in, saves a
 * new one, sends it, and takes the items once the server agrees. `_handIns` reserves items while a
 * request is open, and `_busy` holds each leaderboard to one such task. Both records in the
 * settings, hand-ins and sums, exist for the next start, where `InitializeAsync` reads them before
 * it listens for credits.
 */
#include "events/engine/leaderboards/tops_manager.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "events/engine/leaderboards/top_rating_window_params.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/completion.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/settings_store.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_model.h"

namespace Ombrel::Engine {

BootDependencies TopsManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> TopsManager::InitializeAsync() {
    const std::string saved = _settings->GetString(HandInsKey());
    if (!saved.empty()) _handIns = ParseJson<HandIns>(saved, HandInsKey()).value_or(HandIns());
    // Before the subscription, else a credit could offer items again that the server has already
    // counted.
    TakeWhatCameBack();
    _gameEvent = _signals->On<GameEventSignal>([this](const GameEventSignal& signal) {
        if (signal.Eventname == BaseGameEvents::ItemGet) CheckTopsPoints();
    });
    CheckActiveTops();
    return {};
}

bool TopsManager::TopIsActive(std::string_view topId) const { return _tops->ActiveTops.Contains(topId); }

const TopPublicScheme* TopsManager::GetScheme(std::string_view topId) const {
    return _definitions->Content().Find(topId);
}

void TopsManager::CheckActiveTops() {
    _tops->ActiveTops.Clear();
    for (const auto& [id, top] : _definitions->GetActive(_time->CurrentDateTime())) _tops->ActiveTops.Set(id, *top);
}

int TopsManager::CycleOf(const TopPublicScheme& top) const { return top.CycleAt(_time->CurrentDateTime()); }

bool TopsManager::IsKnown(const std::string& topId) const {
    const TopPublicScheme* top = _tops->ActiveTops.Find(topId);
    // Data fetched in cycle 3 stops being known as soon as the clock gives cycle 4, though `_tops`
    // still holds it.
    return top && _tops->HasData(topId) && _cycles.at(topId) == CycleOf(*top);
}

// ---- Handing in

std::string TopsManager::HandInsKey() const { return Format("HandIns{0}", _auth->UserId()); }

void TopsManager::SaveHandIns() { _settings->SetString(HandInsKey(), ToJson(_handIns)); }

std::string TopsManager::SumsKey() const { return Format("HandInSums{0}", _auth->UserId()); }

void TopsManager::TakeCounted(const std::string& item, int count) {
    _stock->HandIn(item, count, "TopsManager");
    // The stock's new total goes to the settings, apart from the stock itself, so that
    // `TakeWhatCameBack` can compare the two later.
    _sums.Set(item, _stock->HandedIn(item));
    _settings->SetString(SumsKey(), ToJson(_sums));
}

void TopsManager::TakeWhatCameBack() {
    const std::string saved = _settings->GetString(SumsKey());
    if (saved.empty()) return;
    const auto sums = ParseJson<Sums>(saved, SumsKey()).value_or(Sums());
    // With a saved sum of 50 and a stock that tells of 30, 20 items came back and are taken again,
    // or 12 if it holds no more than 12.
    for (const auto& [item, sum] : sums) TakeCounted(item, std::min(sum - _stock->HandedIn(item), _stock->Count(item)));
}

// With 10 in stock and 4 under way for any leaderboard, 6 are free. Can fall below zero when the
// stock shrinks under a reservation, so callers test for at least one.
int TopsManager::FreeCount(std::string_view itemId) const {
    int count = _stock->Count(itemId);
    for (const HandIn& handIn : _handIns.Values())
        if (handIn.Item == itemId) count -= handIn.Count;
    return count;
}

// Each credit of any item comes by here, so the stock is asked first.
void TopsManager::CheckTopsPoints() {
    const auto isWaiting = [this](const auto& entry) { return _stock->HasItem(entry.second.Item); };
    if (std::ranges::none_of(_definitions->Content(), isWaiting)) return;

    CheckActiveTops();
    const auto active = _tops->ActiveTops;
    // A leaderboard with an open hand-in is started even without free items, because `Settle` has
    // to close it.
    for (const auto& [id, top] : active)
        if ((FreeCount(top.Item) > 0 || _handIns.Contains(id)) && !_busy.contains(id)) _tasks.Start(HandInPoints(id));
}

Task<> TopsManager::HandInPoints(std::string topId) {
    // Marked before the first wait, so that a credit in the meantime starts no second task.
    // `WhenDone` clears the mark on every way out.
    _busy.insert(topId);
    struct WhenDone {
        std::set<std::string>& Busy;
        std::string& Id;
        ~WhenDone() { Busy.erase(Id); }
    } const whenDone{_busy, topId};

    if (!co_await Settle(topId)) co_return;
    // Where the answer gets lost, the points of an earlier cycle tell nothing.
    if (!IsKnown(topId) && !co_await UpdateTopData(topId)) co_return;
    // Looked up only after the waits: `CheckActiveTops` may have rebuilt the list during them.
    const TopPublicScheme* top = _tops->ActiveTops.Find(topId);
    const int count = top ? FreeCount(top->Item) : 0;
    if (count < 1) co_return;

    // Keeps its own copy of the item and cycle, as `top` may no longer be valid after the answer.
    const HandIn handIn{top->Item, count, _tops->GetData(topId).Points, CycleOf(*top)};
    _handIns.Set(topId, handIn);
    // Saved before the request goes out, so a game closed while waiting still knows what to
    // settle.
    SaveHandIns();
    Completion<bool> answer;
    _requests.AddPoints(count, topId, handIn.Cycle, [answer](bool isAdded) { answer.Set(isAdded); });
    // A no does not prove that the server counted nothing, so `Settle` looks at a fresh table
    // instead of simply freeing the items.
    if (!co_await answer) {
        co_await Settle(topId);
        co_return;
    }
    _handIns.Remove(topId);
    SaveHandIns();
    TakeCounted(handIn.Item, count);
    AddPointToCache(topId, count);
}

// True means that no hand-in is open any more, whether it was counted or not. Without a fresh
// table the record stays and the answer is false, which stops `HandInPoints`.
Task<bool> TopsManager::Settle(std::string topId) {
    if (!_handIns.Contains(topId)) co_return true;
    if (!co_await UpdateTopData(topId)) co_return false;
    const HandIn handIn = _handIns.At(topId);
    _handIns.Remove(topId);
    SaveHandIns();
    const TopPublicScheme* top = _tops->ActiveTops.Find(topId);
    // With 100 points before and 20 handed in, a table of 120 or more in the same cycle means
    // counted. Otherwise the items stay in the stock, free for another hand-in.
    const bool wasCounted =
        top && CycleOf(*top) == handIn.Cycle && _tops->GetData(topId).Points >= handIn.PointsBefore + handIn.Count;
    // A game that fell back to an older state may hold fewer.
    const int left = std::min(handIn.Count, _stock->Count(handIn.Item));
    if (wasCounted) TakeCounted(handIn.Item, left);
    co_return true;
}

// ---- The tables

Task<bool> TopsManager::UpdateTopData(std::string topId) {
    const TopPublicScheme* top = _tops->ActiveTops.Find(topId);
    if (!top) co_return false;
    _tops->LastUpdateTime.Set(topId, _time->CurrentTime());

    // Worked out before the wait, so the answer is filed under the cycle it was asked for, even if
    // the next one has begun by then.
    const int cycle = CycleOf(*top);
    Completion<std::optional<TopSchema>> answer;
    _requests.GetTopData(
        topId, cycle, [answer](const TopSchema& data) { answer.Set(data); }, [answer] { answer.Set(std::nullopt); });
    std::optional<TopSchema> data = co_await answer;
    if (!data) co_return false;

    FilterTopData(*data);
    // Searched again, because the leaderboard may have left the list during the wait. Its data is
    // then stored without placing the player.
    if (const TopPublicScheme* present = _tops->ActiveTops.Find(topId)) PlaceInTop(*data, Self(), present->Capacity);
    _tops->UpdateTopData(topId, std::move(*data));
    // The places of another cycle are no measure for these.
    if (std::exchange(_cycles[topId], cycle) != cycle) _tops->PreviousData.Tops.Remove(topId);
    co_return true;
}

// Drops rows without a profile and fills the others from theirs, except the player's own, which
// shows the local name, avatar and level. The profiles are not kept afterwards.
void TopsManager::FilterTopData(TopSchema& data) const {
    const TopPlayer self = Self();
    std::vector<TopPlayer> rows;
    for (TopPlayer& row : data.Top.Rows) {
        const auto profile = std::ranges::find(data.Top.Profiles, row.UserId, &ProfileSchema::UserId);
        if (profile == data.Top.Profiles.end()) continue;
        const bool isSelf = row.UserId == self.UserId;
        row.PlayerAvatar = isSelf ? self.PlayerAvatar : profile->Avatar;
        row.PlayerName = isSelf ? self.PlayerName : profile->ShownName();
        row.Level = isSelf ? self.Level : profile->Level;
        rows.push_back(std::move(row));
    }
    std::ranges::stable_sort(rows, std::greater(), &TopPlayer::Points);
    data.Top = {std::move(rows), {}};
}

TopPlayer TopsManager::Self() const {
    const ProfileSchema own{.UserId = _auth->UserId(), .PlayerName = _player->PlayerName()};
    return {own.UserId, 0, own.ShownName(), _player->Avatar(), _player->Level()};
}

// With a capacity of 3 and rows of 50, 40 and 30, a new player with 45 points leaves 50, 45, 40. A
// player without a row gets one only with points above zero, and can be cut off again by the
// capacity.
void TopsManager::PlaceInTop(TopSchema& data, const TopPlayer& player, int capacity) {
    std::vector<TopPlayer>& rows = data.Top.Rows;
    const auto own = std::ranges::find(rows, player.UserId, &TopPlayer::UserId);
    if (own != rows.end()) {
        own->Points = data.Points;
    } else if (data.Points > 0) {
        rows.push_back(player);
        rows.back().Points = data.Points;
    }
    std::ranges::stable_sort(rows, std::greater(), &TopPlayer::Points);
    if (std::ssize(rows) > capacity) rows.resize(std::max(capacity, 0));
}

// Shows a counted hand-in at once, without another fetch. Does nothing when the leaderboard has
// ended or has no data yet.
void TopsManager::AddPointToCache(const std::string& topId, int points) {
    const TopPublicScheme* top = _tops->ActiveTops.Find(topId);
    if (!top || !_tops->HasData(topId)) return;
    TopSchema data = _tops->GetData(topId);
    AddTo(data.Points, points);
    PlaceInTop(data, Self(), top->Capacity);
    _tops->ChangeTopData(topId, std::move(data));
}

// ---- The window

void TopsManager::OpenTopWindow(std::string topId, std::shared_ptr<TopRatingWindowParams> params) {
    // The list is only as fresh as its last rebuild, so it is renewed before the check.
    CheckActiveTops();
    if (!TopIsActive(topId)) return Log::Error("TopsManager: Try call window for inactive top {0}", topId);
    _window.Open(RequestTopWindow(std::move(topId), std::move(params)));
}

Task<AwaitedWindow::Request> TopsManager::RequestTopWindow(std::string topId,
                                                           std::shared_ptr<TopRatingWindowParams> params) {
    // What is here need not wait until this request is given up, and perhaps an earlier one before it.
    const double patience = IsKnown(topId) ? 10 : std::numeric_limits<double>::infinity();
    const Task<bool> news = UpdateTopData(topId);
    co_await Until([&] { return news.IsDone(); }, patience);
    // Goes by the data at hand and not by the result of `news`: after a refusal or a timeout, an
    // earlier table of this cycle still opens the window.
    if (!IsKnown(topId)) co_return std::nullopt;
    const TopPublicScheme* top = _tops->ActiveTops.Find(topId);
    params->TopId = topId;
    params->TopScheme = _tops->GetData(topId);
    params->EndDate = top->EndOfCycle(CycleOf(*top));
    params->Icon = top->Item;
    params->Prizes = top->Groups;
    co_return OpenWindowSignal{top->Prefab, std::move(params)};
}

}  // namespace Ombrel::Engine
