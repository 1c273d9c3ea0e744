#include "flow/engine/commands/location_commands.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/window_signals.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "map/engine/locations/location_curtain.h"
#include "map/engine/locations/location_manager.h"
#include "state/engine/town/unit_scheme.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {
namespace {

constexpr double PatienceSeconds = 10;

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
    _signals->Fire(LoadFriendLocationSignal{std::make_shared<FriendItemData>(_host)});
}

// ---- Extra locations

Task<> ExtraLocationCommand::Cover(const Transition& transition) {
    _signals->Fire(OpenWindowSignal{transition.WindowTemplateName, transition.WindowParams});
    co_await Until([&] { return _windows->IsWindowOpened(transition.WindowTemplateName, true); }, PatienceSeconds);
}

Task<> ExtraLocationCommand::Uncover(const Transition& transition) {
    _signals->Fire(CloseWindowSignal{transition.WindowTemplateName});
    co_await Until([&] { return !_windows->IsWindowOpened(transition.WindowTemplateName, true); }, PatienceSeconds);
}

void ExtraLocationCommand::AllowLevelUps() {
    _signals->Fire(SetAllowedLevelUpWindowSignal{!_game->IsTutorialState()});
    _signals->Fire(StockChangedSignal("xp", 0));
}

Task<> OpenExtraLocationCommand::LaunchAsync() {
    constexpr float ArrivalZoom = 0.333f;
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
    _signals->Fire(ChangeCameraStateSignal().SetZoomToValueState(ArrivalZoom, true, true));
    _sound->PlaySound(BaseSFX::BaseUI().BaseTrail.HalvynTrailLocationOpen);
}

Task<> OpenExtraLocationCommand::Enter() {
    if (!_params.Owner) throw std::logic_error("An extra location needs an owner");
    _signals->Fire(SetAllowedLevelUpWindowSignal{false});
    _signals->Fire(EnableGameInputStateSignal{InputGameState::ExtraLocation});
    _signals->Fire<CloseAllWindowsSignal>();
    co_await Cover(_params);
    _locations->FreezeLocation();
    co_await _extraLocations->ShowExtraLocationAsync(*_params.Owner, _params.LocationRefId, _params.CameraRefId);
}

Task<> OpenExtraLocationCommand::TurnBack() {
    _locations->UnFreezeLocation();
    _signals->Fire(DisableGameInputStateSignal{InputGameState::ExtraLocation});
    co_await Uncover(_params);
    _curtain->TellOfFailure();
    AllowLevelUps();
}

Task<> CloseExtraLocationCommand::LaunchAsync() {
    if (!_extraLocations->HasAnActiveLocation()) co_return;
    _signals->Fire(DisableGameInputStateSignal{InputGameState::ExtraLocation});
    co_await Cover(_params);
    _locations->UnFreezeLocation();
    _extraLocations->RemoveLocation();
    _signals->Fire(ChangeCameraStateSignal().SetZoomToBaseState(true, true));
    co_await Uncover(_params);
    AllowLevelUps();
}

}  // namespace Ombrel::Engine
