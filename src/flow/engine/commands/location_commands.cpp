/*
 * Switches the map between the town, a friend's town and an extra location. The first two clear
 * the windows and then send a load request. The ways into an extra location freeze the town and
 * show the location over it, behind a curtain or a black image, and undo their steps if showing it
 * fails. The way back unfreezes the town, removes the location and allows level-ups again.
 */
#include "flow/engine/commands/location_commands.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/views/canvas_orders.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/object_tweens.h"
#include "map/engine/camera/camera_commands.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "state/engine/town/unit_scheme.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {
namespace {

constexpr double PatienceSeconds = 10;
constexpr float ArrivalZoom = 0.333f;

Task<> ClearWindows(SignalBus& signals, const IWindowManager& windows) {
    signals.Fire(CloseAllWindowsSignal{.CloseInQueue = true});
    co_await Until([&] { return !windows.HasOpenWindow() || !windows.HasWindowInQueue(); }, PatienceSeconds);
}

}  // namespace

Task<> LoadMainLocationCommand::LaunchAsync() {
    co_await ClearWindows(*_signals, *_windows);
    _signals->Fire(LoadLocationSignal{std::string(HomeLocationId)});
}

Task<> VisitFriendCommand::LaunchAsync() {
    co_await ClearWindows(*_signals, *_windows);
    const bool isThere = _locations->LocationOwnerId() == _host.Id && !_host.LookAt.empty();
    // Falls through to a full load in three cases: another owner's location is shown, the visit
    // names no building, or that building is not found.
    if (const UnitController* goal = isThere ? _units->GetFirstUnitById(_host.LookAt) : nullptr) {
        MoveCameraToPositionCommand flight(goal->CalculateUnitVisualCenter(), std::nullopt, false);
        co_return co_await flight.LaunchAsync();
    }
    _signals->Fire(LoadFriendLocationSignal{std::make_shared<FriendItemData>(_host)});
}

// ---- Extra locations

void ExtraLocationCommand::AllowLevelUps() {
    // During a tutorial level-ups stay forbidden. The report of 0 xp adds nothing but gives
    // listeners a reason to look at the level again, so it must come after the permission.
    _signals->Fire(SetAllowedLevelUpWindowSignal{!_game->IsTutorialState()});
    _signals->Fire(StockChangedSignal("xp", 0));
}

Task<> OpenExtraLocationCommand::LaunchAsync() {
    // C++ allows no co_await inside a catch block, so the error is kept and the way back is
    // awaited after it.
    std::exception_ptr failure;
    try {
        co_await Enter();
    } catch (...) {
        failure = std::current_exception();
    }
    if (failure) {
        co_await TurnBack();
        std::rethrow_exception(failure);
    }
    // Set only on success; TurnBack lifts the curtain with this flag untouched. The curtain is not
    // lifted here: it is a member, so that it can outlast this call.
    _curtain.BringsHud = false;
    _signals->Fire(ChangeCameraStateSignal().SetZoomToValueState(ArrivalZoom, true, true));
    _sound->PlaySound(BaseSFX::BaseUI().BaseTrail.HalvynTrailLocationOpen);
}

Task<> OpenExtraLocationCommand::Enter() {
    if (!_params.Owner) throw std::logic_error("An extra location needs an owner");
    // Stays in force after a successful entry, until CloseExtraLocationCommand calls
    // AllowLevelUps. After a failure TurnBack does so.
    _signals->Fire(SetAllowedLevelUpWindowSignal{false});
    _signals->Fire(EnableGameInputStateSignal{InputGameState::ExtraLocation});
    _signals->Fire<CloseAllWindowsSignal>();
    co_await _curtain.DrawAsync();
    // The town stops only once the curtain is drawn, so the player does not see it freeze.
    _locations->FreezeLocation();
    co_await _extraLocations->ShowExtraLocationAsync(*_params.Owner, _params.LocationRefId, _params.CameraRefId);
}

Task<> OpenExtraLocationCommand::TurnBack() {
    // The town and its input are restored while the curtain still hides them. The message and any
    // level-up come after the lift, when they can be seen.
    _locations->UnFreezeLocation();
    _signals->Fire(DisableGameInputStateSignal{InputGameState::ExtraLocation});
    co_await _curtain.LiftAsync();
    TellOfFailure(*_signals, "location:failed", "ui_icons/map");
    AllowLevelUps();
}

Task<> InstantlyOpenExtraLocationCommand::LaunchAsync() {
    constexpr float FadeDelay = 0.1f, FadeSeconds = 0.7f;
    // Checked before the first signal, so a missing owner leaves nothing to undo.
    if (!_params.Owner) throw std::logic_error("An extra location needs an owner");
    _signals->Fire(EnableGameInputStateSignal{InputGameState::ExtraLocation});
    _signals->Fire<CloseAllWindowsSignal>();
    _signals->Fire(SetHudStateSignal{{HudGroup::None}});
    // The callback that ends the fade keeps a copy of this Ref, since it runs after the command
    // has ended.
    const Ref cover(&CreateFade());
    _locations->FreezeLocation();
    try {
        co_await _extraLocations->ShowExtraLocationAsync(*_params.Owner, _params.LocationRefId, _params.CameraRefId);
    } catch (...) {
        // Nothing here has to be awaited, so the undoing can stand in the handler itself. Only
        // this path brings the HUD back.
        cover->Object().Destroy();
        _locations->UnFreezeLocation();
        _signals->Fire(DisableGameInputStateSignal{InputGameState::ExtraLocation});
        _signals->Fire(SetHudStateSignal{{HudGroup::All}});
        throw;
    }
    _signals->Fire(ChangeCameraStateSignal().SetZoomToValueState(ArrivalZoom, true));
    // Played without being awaited: the black holds for 0.1, fades for 0.7, and its object is
    // destroyed after about 0.8 in all.
    FadeTo(*cover, 0, FadeSeconds)
        .After(FadeDelay)
        .Eased(Ease::OutSine)
        .OnComplete([cover] { cover->Object().Destroy(); })
        .Play();
}

// The image is opaque from the start, so no fade-in has to be awaited. It belongs to the GUI and
// not to the command, so whoever calls this must destroy it on success and on failure.
Image& InstantlyOpenExtraLocationCommand::CreateFade() {
    SceneObject& fade = _windows->GUI().Object().AddChild("Fade");
    fade.GetOrAdd<CanvasRect>().FillParent();
    fade.Add<CanvasPlane>().SetOrder(CanvasOrder::Cover);
    Image& black = fade.Add<Image>();
    black.SetColor({0, 0, 0, 1});
    return black;
}

Task<> CloseExtraLocationCommand::LaunchAsync() {
    if (!_extraLocations->HasAnActiveLocation()) co_return;
    _signals->Fire(DisableGameInputStateSignal{InputGameState::ExtraLocation});
    Curtain curtain({_params.WindowTemplateName, _params.WindowParams});
    co_await curtain.DrawAsync();
    // Both steps happen behind the drawn curtain, so neither the thaw nor the removal is seen.
    _locations->UnFreezeLocation();
    _extraLocations->RemoveLocation();
    _signals->Fire(ChangeCameraStateSignal().SetZoomToBaseState(true, true));
    co_await curtain.LiftAsync();
    AllowLevelUps();
}

}  // namespace Ombrel::Engine
