#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

class GameEventSignal;

/// Tells what a deed earns in all running competitions. It changes nothing: the caller pays the points with its own
/// reward.
class EventsPointAggregator {
public:
    /// A currency and its amount for each bound `ICompetitionEventObserver` whose event counts the signal. One whose
    /// formula cannot be read pays nothing: it must not spoil the deed.
    ItemPairs GetExtraPoints(const GameEventSignal& signal) const;

private:
    Inject<Container> _container;
};

}  // namespace Ombrel::Engine
