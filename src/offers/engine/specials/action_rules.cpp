/*
 * Works out when an action runs and whether it suits the player. The free functions need only the
 * run's times and now; the ActionRules methods ask the player and payment models.
 */
#include "offers/engine/specials/action_rules.h"

#include "balance/engine/offers/payment_segment_public_scheme.h"
#include "core/engine/debug_options.h"
#include "platform/engine/store/base_payments_manager.h"
#include "state/engine/player/base_player_model.h"

namespace Ombrel::Engine {

using std::chrono::seconds;

RunningPeriod GetActionRunningPeriod(DateTime start, int duration, int periodicity, DateTime now) {
    const TimeSpan run = seconds(duration), cycle = run + seconds(periodicity);
    // With a run of 100 s, a pause of 50 s and now 320 s after the start, 320 % 150 is 20, so the
    // run began 20 s ago. A start in the future stays as it is.
    if (periodicity > 0 && now - start >= run) start = now - (now - start) % cycle;
    return {start, start + run};
}

DateTime CurrentOrNextStart(const ActionRun& run, DateTime now) {
    const RunningPeriod period = GetActionRunningPeriod(run.StartDate, run.Duration, run.Periodicity, now);
    return now < period.End ? period.Start : period.End + seconds(run.Periodicity);
}

bool IsOver(const ActionRun& run, DateTime now) {
    return run.Periodicity <= 0 && run.StartDate + seconds(run.Duration) <= now;
}

bool ActionRules::Fits(const ActionPublicScheme& action) const {
    return action.IsActive && CheckLevelAvailability(action) && MatchesPaymentSegment(action);
}

bool ActionRules::CheckLevelAvailability(const ActionPublicScheme& action) const {
    return action.CheckLevelAvailability(_player->Level());
}

bool ActionRules::MatchesPaymentSegment(const ActionPublicScheme& action) const {
    return _payments->MatchCurrentPaymentSegment({action.PaymentSegment.MinValue, action.PaymentSegment.MaxValue});
}

DateTime ActionRules::HoldBackAfterPayment(DateTime start, const ActionPublicScheme& action) const {
    const DateTime paid = _payments->LastPaymentDate();
    // A payment at 1000 with a TimeSinceLastPayment of 500 moves a start of 1200 to 1500; one made
    // after 1200 leaves it there.
    if (IgnoresTimeouts() || !_payments->IsPlayerPayer() || paid > start) return start;
    return std::max(start, paid + seconds(action.TimeSinceLastPayment));
}

bool ActionRules::IgnoresTimeouts() const { return _options.TryGet() && _options->IgnoreTimeouts; }

}  // namespace Ombrel::Engine
