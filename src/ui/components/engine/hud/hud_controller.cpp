/*
 * Shows and hides the groups below the HUD's root as states are requested, and finds room beside
 * its buttons for things that must not cover them. OnStart collects the groups, hides them at once
 * and announces the HUD. The state signals are subscribed to only when the loading screen closes,
 * so a state fired before that is lost, not queued.
 */
#include "ui/components/engine/hud/hud_controller.h"

#include "core/engine/game_manager.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hud/hud_groups.h"

namespace Ombrel::Engine {

COMPONENT(HudController)

HudController& HudController::Instance(const Stage& stage) {
    if (auto* hud = stage.Root().FindInChildren<HudController>(Search::InactiveToo)) return *hud;
    throw std::logic_error("The stage has no HUD");
}

void HudController::Ask(SignalBus& signals, const HudState& state) {
    if (!Inject<IGameManager>()->IsTutorialState()) signals.FireGuarded(SetHudStateSignal{state});
}

void HudController::OnStart() {
    Keep(_signals->On<IgnoreHideHudGroupSignal>([this](const IgnoreHideHudGroupSignal& signal) {
        // Withdrawing the exemption empties the whole list, whichever group the signal names.
        if (!signal.IsIgnore) return _ignoreHideList.clear();
        _ignoreHideList.insert(signal.Group);
    }));
    Keep(_signals->On<OnLoadingScreenClosedSignal>([this] { BeginToFollowStates(); }));
    Keep(_signals->On<LeaveFreeSignal>([this](LeaveFreeSignal& signal) { signal.Way = WayClear(signal); }));

    for (BaseHudGroup* group : Object().FindAllInChildren<BaseHudGroup>(Search::InactiveToo)) {
        _hudElements.emplace_back(group);
        group->Hide({}, false, 0);
    }
    _signals->Fire(HudInitializedSignal{this});
}

Vec2 HudController::WayClear(const LeaveFreeSignal& request) const {
    constexpr float BelowCounters = 0.89f;  // of the screen's height; nothing squeezes in between them
    constexpr Vec2 Gap{4, 4};
    // The place is widened by the gap on each side, so a way that makes it touch a button leaves 4
    // pixels between that button and the real place.
    const Rect place{request.Place.Min - Gap, request.Place.Max + Gap}, safe = GetStage().GetDisplay().SafeArea();
    const Rect room{safe.Min, {safe.Max.X, std::min(safe.Max.Y, GetStage().ScreenSize().Y * BelowCounters)}};
    std::vector<Rect> taken;
    for (const Ref<BaseHudGroup>& group : _hudElements)
        if (group) std::ranges::move(group->TakenPlaces(), std::back_inserter(taken));

    // The nearest free place touches a button or an edge, unless it is right here.
    std::vector<Vec2> ways{{}, {request.Aside, 0}, room.Min - place.Min, room.Max - place.Max};
    // Each button adds the ways that just clear it: to its left or below it, and to its right or
    // above it. For a button from X = 100 to 200 and a widened place from 150 to 250 these are
    // -150 and 50.
    for (const Rect& button : taken) ways.insert(ways.end(), {button.Min - place.Max, button.Max - place.Min});

    // The fallback when no way fits: the full step aside, and down only as far as the top of the
    // room demands.
    Vec2 nearest{request.Aside, std::min(room.Max.Y - place.Max.Y, 0.f)};
    float least = std::numeric_limits<float>::infinity();
    for (const float aside : ways | std::views::transform(&Vec2::X)) {
        // Sideways it may only go towards `Aside` and no further: with -60, candidates from -60 to
        // 0 pass.
        if (std::abs(aside) > std::abs(request.Aside) || aside * request.Aside < 0) continue;
        for (const float up : ways | std::views::transform(&Vec2::Y)) {
            const Vec2 way{aside, up};
            const Rect there{request.Place.Min + way, request.Place.Max + way};
            const auto isTaken = [&there](const Rect& button) { return button.Overlaps(there); };
            // A union equal to the room means that the room contains the place. Of two ways of
            // equal length the one found first stays.
            if (way.Length() >= least || room.Union(there) != room || std::ranges::any_of(taken, isTaken)) continue;
            nearest = way;
            least = way.Length();
        }
    }
    return nearest;
}

void HudController::BeginToFollowStates() {
    // The loading screen may close more than once; a second subscription would apply each request
    // twice.
    if (std::exchange(_followsStates, true)) return;
    Keep(_signals->On<SetHudStateSignal>([this](const SetHudStateSignal& request) { Apply(request); }));
    Keep(_signals->On<SetManualHudStateSignal>([this](const SetManualHudStateSignal& request) { Apply(request); }));
}

void HudController::Apply(const SetHudStateSignal& request) {
    const HudState& state = request.HudState;
    // Read before CurrentState is overwritten below, so the return is remembered only on the
    // change to the whole HUD and not when that is asked for again.
    const bool isWhole = CurrentState && CurrentState->EnabledGroup == HudGroup::All;
    if (state.EnabledGroup == HudGroup::All && !isWhole) Inject<CanvasPointers>()->RememberReturn(Object());
    for (const Ref<BaseHudGroup>& group : _hudElements) {
        if (!group) continue;
        // All flags of the group must be in the state; sharing one is not enough. A group that
        // fails this is left as it is if the state blocks hiding or the group is on the ignore
        // list. The delay holds back hiding only, as Show takes none.
        if ((group->Group() & state.EnabledGroup) == group->Group())
            group->Show();
        else if (!state.IsBlockHideAnother && !_ignoreHideList.contains(group->Group()))
            group->Hide(state.EnabledElements, true, request.Delay);
    }
    CurrentState = state;
}

}  // namespace Ombrel::Engine
