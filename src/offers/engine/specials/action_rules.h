// When special offers run, and for whom. The game that runs and the one that starts again go by the same rules.
#pragma once

#include "balance/engine/offers/action_public_scheme.h"
#include "state/engine/offers/actions_private_model.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class IPaymentsManager;
struct DebugOptions;

struct RunningPeriod {
    DateTime Start;
    DateTime End;
};

/// The run that contains `now`, or else the last one that ended. Each run is followed by a pause of `periodicity`.
RunningPeriod GetActionRunningPeriod(DateTime start, int duration, int periodicity, DateTime now);

/// For a repeating action: the start of the run that contains `now`, or else of the next one.
DateTime CurrentOrNextStart(const ActionRun& run, DateTime now);

/// Whether the action will never run again; one that repeats always will.
bool IsOver(const ActionRun& run, DateTime now);

/// Gives `run`, which comes only once, its start: that of its record, or now if there is none. No day on which the
/// clock was wrong uses the run up.
template <class Run>
void FollowOnlyRun(Run& run, const std::type_identity_t<Run>* saved, DateTime now) {
    // Nobody had the game before.
    static const DateTime firstDay(2026, 1, 1);
    const Run before = saved ? *saved : Run{.StartDate = now};
    run.StartDate = now;
    if (before.ReplacedStart != DateTime() && before.ReplacedStart <= now)
        run.StartDate = before.ReplacedStart;
    else if (before.StartDate > now)
        run.ReplacedStart = std::max(before.StartDate, before.ReplacedStart);
    else if (before.StartDate >= firstDay || now < firstDay)
        std::tie(run.StartDate, run.ReplacedStart) = std::tie(before.StartDate, before.ReplacedStart);
}

/// Asks for the player's level and payments.
class ActionRules {
public:
    /// Whether the action may start now.
    bool Fits(const ActionPublicScheme& action) const;
    bool CheckLevelAvailability(const ActionPublicScheme& action) const;
    bool MatchesPaymentSegment(const ActionPublicScheme& action) const;

    /// A bundle does not start in the pause that follows a payment. A payment during a run changes nothing.
    DateTime HoldBackAfterPayment(DateTime start, const ActionPublicScheme& action) const;
    bool IgnoresTimeouts() const;

private:
    Inject<BasePlayerModel> _player;
    Inject<IPaymentsManager> _payments;
    Inject<DebugOptions> _options;
};

}  // namespace Ombrel::Engine
