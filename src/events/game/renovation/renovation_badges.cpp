/*
 * Marks the steps that the points in the stock can pay for with lasting alerts. A game event about
 * those points leads to Update, at once after a gain and some seconds later after a spending.
 * Update works afresh from the stock and the open steps, so repeated calls give the same badges.
 */
#include "events/game/renovation/renovation_badges.h"

#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/game/currency_name.h"
#include "core/game/halvyn_game_events.h"
#include "events/game/renovation/renovation_event_observer.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {
namespace {

/// The flight of the points that a step costs is over by then.
constexpr double SpentPointsSeconds = 7;

}  // namespace

void RenovationBadges::Initialize() {
    _gameEvents = _signals->On<GameEventSignal>([this](const GameEventSignal& signal) { OnGameEvent(signal); });
}

void RenovationBadges::OnGameEvent(const GameEventSignal& signal) {
    const bool isSpent = signal.Eventname == HalvynGameEvents::ItemSpent;
    if (!isSpent && signal.Eventname != HalvynGameEvents::ItemGet) return;
    if (signal.GetParam<std::string>(EventParams::ID) != CurrencyName::RenovationPoints) return;
    isSpent ? _waiting.Start(UpdateLaterAsync()) : Update();
}

Task<> RenovationBadges::UpdateLaterAsync() {
    co_await Delay(SpentPointsSeconds);
    Update();
}

void RenovationBadges::Update() {
    if (!_renovations.HasRunningEvent()) return;
    // Earlier badges go first, since their steps may be completed or too dear by now.
    _signals->Fire(EndOfAlerts({HalvynGameEvents::RenovationItemAvailableBuy}));

    int budget = _stock->Count(CurrencyName::RenovationPoints);
    for (const RunningEvent run : _renovations.GetRunningEventsCollection()) {
        std::vector<int> steps = _renovations.GetCurrentSteps(run);
        std::ranges::stable_sort(steps, {}, [this](int step) { return _renovations.GetPointsForStep(step); });
        for (const int step : steps) {
            const int price = _renovations.GetPointsForStep(step);
            // The budget is shared by the runs and shrinks with each badge. With 100 points and
            // prices 30, 40 and 50, 70 and then 30 are left, so the third step gets none.
            if (budget < price) break;
            budget -= price;
            _signals->Fire(LastingAlert({HalvynGameEvents::RenovationItemAvailableBuy, std::to_string(step)}));
        }
    }
}

}  // namespace Ombrel::Tuppet
