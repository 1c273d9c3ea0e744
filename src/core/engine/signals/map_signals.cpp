/*
 * Builds the request that sends one actor along a path; the shorter form fills all fields but the
 * direction, and the other builds on it.
 */
#include "core/engine/signals/map_signals.h"

namespace Ombrel::Engine {

SpawnCityActorForPathSignal::SpawnCityActorForPathSignal(int unitInstanceId, std::string actorTemplate, bool isCar,
                                                         Vec2Int start, Vec2Int destination, Vec2Int direction,
                                                         ActorCallback callback, ActorCallback onFinish)
    : SpawnCityActorForPathSignal(unitInstanceId, std::move(actorTemplate), isCar, start, destination,
                                  std::move(callback), std::move(onFinish), false) {
    // Assigned in the body because a delegating constructor cannot initialize members itself. The
    // `false` passed above is what lets the actor stay.
    Direction = direction;
}

// Leaves `Direction` at its default of (0, 1). Without a direction argument, `releaseOnFinish` is
// true unless the caller says otherwise.
SpawnCityActorForPathSignal::SpawnCityActorForPathSignal(int unitInstanceId, std::string actorTemplate, bool isCar,
                                                         Vec2Int start, Vec2Int destination, ActorCallback callback,
                                                         ActorCallback onFinish, bool releaseOnFinish)
    : UnitInstnceId(unitInstanceId),
      Template(std::move(actorTemplate)),
      IsCar(isCar),
      Start(start),
      Destination(destination),
      Callback(std::move(callback)),
      OnFinish(std::move(onFinish)),
      ReleaseOnFinish(releaseOnFinish) {}

}  // namespace Ombrel::Engine
