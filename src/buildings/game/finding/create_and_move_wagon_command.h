#pragma once

#include "core/engine/i_command.h"
#include "kit/base/geometry.h"
#include "kit/base/random.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {
class ICityActor;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Sends a cart from one of the town's route points to another, and ends at once. Its route has the keys "start" and
/// "destination" (names of points), "cartPrefab" (a template in "CarCitizen/"), and at will "customPointOffsetX" and
/// "customPointOffsetY", which shift the destination. Without a route it does nothing; for a bad one it fails.
class CreateAndMoveWagonCommand : public ICommand {
public:
    using Route = OrderedMap<std::string, std::string>;
    using Callback = std::function<void(ICityActor&)>;

    static constexpr auto Key = "CreateAndMoveWagon";

    /// The callbacks may be empty. They are called after the command is gone: as the cart sets off, and as it arrives.
    explicit CreateAndMoveWagonCommand(std::optional<Route> route = {}, Callback onStart = {}, Callback onFinish = {})
        : _route(std::move(route)), _onStart(std::move(onStart)), _onFinish(std::move(onFinish)) {}

    /// The parameters are the route.
    void SetParameters(const Value::Map& parameters) override;
    Task<> LaunchAsync() override;

private:
    Vec2Int DrawPoint(const std::string& name) const;
    int Offset(std::string_view key) const;

    std::optional<Route> _route;
    Callback _onStart;
    Callback _onFinish;
    Inject<SignalBus> _signals;
    Inject<UnitsManager> _units;
    Inject<Random> _random;
};

}  // namespace Ombrel::Tuppet
