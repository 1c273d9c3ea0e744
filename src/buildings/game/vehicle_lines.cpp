/*
 * Sells a unit's vehicle lines in order and runs their timed trips. Depart stamps and saves a
 * trip, then starts its line's countdown, and Begin picks up the saved trips again. A countdown
 * that runs out and a paid speed-up both end in Arrive, which unloads before it tells the
 * listeners. Buying, speeding up and resuming trips need Home mode.
 */
#include "buildings/game/vehicle_lines.h"

#include "balance/engine/formulas/i_formulas_provider.h"
#include "balance/game/units/units_public_model.h"
#include "buildings/game/reminders/game_notifiers.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/time/time_manager.h"
#include "core/game/currency_name.h"
#include "kit/base/numbers.h"
#include "kit/base/random.h"
#include "state/game/player_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/unit_state_machine.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {

int VehicleLinesSettings::DrawTravelTime(int trip, Random& random) const {
    if (IsListed(trip)) return TravelTimeList[trip];
    const int step = std::max(LateSellsTravelTimeDivisibility, 1);
    const auto inSteps = [step](int time) { return RoundEven(static_cast<float>(time) / static_cast<float>(step)); };
    // Limits are rounded to whole steps, so the result is a multiple of the step. With a step of
    // 300, limits of 1000 and 2000 become 3 and 7, and Range gets 3 and 8.
    return step * random.Range(inSteps(LateSellsTravelTimeMin), inSteps(LateSellsTravelTimeMax) + 1);
}

bool VehicleLines::IsHome() const { return StateMachine().Mode() == LocationMode::Home; }

bool VehicleLines::IsOpen() const { return _unitService->IsOpen(UnitId()); }

void VehicleLines::OnClick() { IsOpen() ? OpenWindow() : OpenNotAvailableOnLevelWindow(RequiredPlayerLevel(0)); }

bool VehicleLines::IsWindowShown() const {
    return _windows->IsWindowOpened(WindowName()) || _windows->IsWindowOpening(WindowName());
}

// ---- Buying lines

// The level, price and reward of a line are the unit's row whose instance is the line's number, from 1.
const UnitBalanceConfig& VehicleLines::BalanceRow(int line) const {
    const auto& rows = _unitsBalance->Content().At(UnitId()).Config;
    const auto row = std::ranges::find(rows, line + 1, &UnitBalanceConfig::Instance);
    if (row == rows.end()) throw std::runtime_error(Format("The balance has no row {0} for {1}", line + 1, UnitId()));
    return *row;
}

int VehicleLines::RequiredPlayerLevel(int line) const { return BalanceRow(line).RequiredLevel; }

bool VehicleLines::IsActorAvailableByLevel(int line) const { return _player->Level() >= RequiredPlayerLevel(line); }

// The count of open lines is also the index of the next one, as lines are numbered from 0. Past
// the last row this throws.
ItemPair VehicleLines::CalculateNextActorPrice() const { return BalanceRow(AvailableActorsCount()).Price.at(0); }

ItemPairs VehicleLines::CalculateNextActorReward() const { return BalanceRow(AvailableActorsCount()).Reward; }

std::optional<ItemPairs> VehicleLines::OnBuyNewActor(int line, Vec2 position) {
    if (!IsHome() || line != AvailableActorsCount()) return std::nullopt;
    // Both are read before OpenLine, because they depend on the count of open lines.
    const ItemPairs price{CalculateNextActorPrice()}, reward = CalculateNextActorReward();
    // Payment is the last condition, so a refusal leaves the lines unchanged.
    if (!_till->Take(price, WindowName())) return std::nullopt;

    OpenLine(line);
    SaveLines();
    _signals->Fire(EndOfAlerts({NewLineAlert()}));
    PlaceVehicle(line);
    _signals->Fire(RewardSignal(reward, WindowName()).AddPosition(position));
    return reward;
}

void VehicleLines::OnLevelUp() {
    const int next = AvailableActorsCount();
    // The bound is tested first, since a level lookup without a balance row would throw.
    if (IsHome() && next < LineCount() && IsActorAvailableByLevel(next)) _signals->Fire(LastingAlert({NewLineAlert()}));
    for (int line = 0; line < LineCount(); ++line) PlaceVehicle(line);
}

// ---- The trips

// A truck brings what the building sites lack, and those are loaded after the depot.
void VehicleLines::Begin() {
    On<LevelUpSignal>([this] { OnLevelUp(); });
    for (int line = 0; IsHome() && line < LineCount(); ++line) {
        if (!IsAway(line)) continue;
        const VehicleTrip& trip = TripOf(line);
        const bool isOver = trip.ActorStartTime.IsOver(_time->CurrentTime(), trip.ActorTravelTime);
        // A trip that ended before now arrives as if sped up, so its vehicle is placed at once and
        // does not drive in.
        isOver ? Arrive(line, true) : StartTimer(line);
    }
    if (IsHome()) Remind();
}

void VehicleLines::StopTimers() {
    for (Countdown& timer : _timers) timer.Stop();
}

void VehicleLines::StartTimer(int line) {
    // Counts from the stored start, not from now: a trip of 600 begun at 1000 and resumed at 1200
    // has 400 left.
    _timers[line].Start(TripOf(line).ActorStartTime, TripOf(line).ActorTravelTime,
                        [this, line] { Arrive(line, false); });
}

// The trip's length must be set beforehand; only the start is stamped here.
void VehicleLines::Depart(int line) {
    VehicleTrip& trip = TripOf(line);
    trip.ActorStartTime = _time->CurrentTime();
    // One of no time would end before anybody has heard of its start.
    trip.ActorTravelTime = std::max(trip.ActorTravelTime, 1);
    SaveLines();
    StartTimer(line);
    Remind();
    OnActorShip.FireGuarded(line);
}

// Anew for all that are away, since each arrival may change which of them is the last.
void VehicleLines::Remind() {
    int longest = 0;
    for (const Countdown& timer : _timers)
        if (timer.IsPlaying()) longest = std::max(longest, timer.TimeLeft());

    Reminders().CancelAllNotifications();
    for (int line = 0; line < LineCount(); ++line) {
        Reminders().SpeedUpActor(line);
        const Countdown& timer = _timers[line];
        // Each reminder also gets the longest time: with 100 and 300 left, both lines are sent
        // 300.
        if (timer.IsPlaying()) Reminders().SendActor(GetUnitIndex(), line, timer.TimeLeft(), longest);
    }
}

void VehicleLines::Arrive(int line, bool isSpeedUp) {
    Unload(line, isSpeedUp);
    OnActorFinish.FireGuarded(line);
    // Driving in is kept for a countdown that ends while the window is neither open nor opening.
    isSpeedUp || IsWindowShown() ? PlaceVehicle(line) : DriveIn(line);
}

int VehicleLines::SpeedUpPrice(int line) const { return _formulas->GetSpeedUpCost(_timers.at(line).TimeLeft()); }

bool VehicleLines::OnSpeedUp(int line) {
    // The price is worked out and taken only once the line is known to be away.
    if (!IsHome() || !IsAway(line) || !_till->Take({{CurrencyName::Hard, SpeedUpPrice(line)}}, WindowName()))
        return false;
    // Stopped first, or the countdown could bring the same trip in again, and Remind would still
    // count it.
    _timers[line].Stop();
    Arrive(line, true);
    Remind();
    return true;
}

}  // namespace Ombrel::Tuppet
