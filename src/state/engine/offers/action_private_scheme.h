#pragma once

#include "kit/base/date_time.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

enum class ActiveActionStates {
    /// Over.
    None,
    Pending,
    InAction,
};

/// One run of an action, as its manager hands it in.
struct ActionRun {
    DateTime StartDate = {};
    /// Seconds.
    int Duration = 0;
    /// Seconds of pause before the next run; with 0 or less there is none.
    int Periodicity = 0;
    bool BelongsCyclicGroup = false;
    /// Both are empty outside a cyclic group.
    std::string BundleId = {};
    std::string CyclicGroupId = {};
    /// A clock that went back has put another start in place of this one, which counts again from its day on.
    DateTime ReplacedStart = {};
};

/// An action that is observed for this player. Its operations mark nothing.
struct ActionPrivateScheme : ActionRun {
    using Data = ActionRun;

    void Update(const Data& run) { static_cast<Data&>(*this) = run; }

    DateTime EndDate() const { return StartDate + std::chrono::seconds(Duration); }
    ActiveActionStates GetState(DateTime time, bool updateLastState = false);
    std::string ToText() const;

    std::string Id;
    /// What `GetState` was last told to remember. It is not stored.
    ActiveActionStates LastState = ActiveActionStates::None;
};
RECORD(ActionPrivateScheme, Id, StartDate, Duration, Periodicity, BelongsCyclicGroup, BundleId, CyclicGroupId,
       ReplacedStart)

}  // namespace Ombrel::Engine
