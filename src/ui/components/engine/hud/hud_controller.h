#pragma once

#include "core/engine/signals/values/hud_state.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class BaseHudGroup;
struct LeaveFreeSignal;
struct SetHudStateSignal;

/// The root of the HUD. Windows, the tutorial and flying rewards say which groups they want to see, and know nothing
/// of the layout:
///
///     _signals->Fire(SetHudStateSignal{{HudGroup::Soft | HudGroup::Hard}});
///
/// The HUD starts hidden, and heeds no state before the loading screen has closed.
class HudController : public Component {
public:
    /// The HUD of that stage, below which hints and fly texts hang. Throws `std::logic_error` when it has none.
    static HudController& Instance(const Stage& stage);

    /// For windows and places. During a lesson the HUD is the lesson's, and refuses.
    static void Ask(SignalBus& signals, const HudState& state);

    /// The one that was applied last.
    std::optional<HudState> CurrentState;

protected:
    Inject<SignalBus> _signals;

private:
    void OnStart() final;
    void BeginToFollowStates();
    void Apply(const SetHudStateSignal& request);
    Vec2 WayClear(const LeaveFreeSignal& request) const;

    std::vector<Ref<BaseHudGroup>> _hudElements;
    std::set<HudGroup> _ignoreHideList;
    bool _followsStates = false;
};

}  // namespace Ombrel::Engine
