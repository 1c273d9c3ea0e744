// The commands that change what the map shows: home, a friend's town, or an extra location.
#pragma once

#include "core/engine/i_command.h"
#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/transitions/curtain.h"
#include "units/engine/locations/friend_item_data.h"

namespace Ombrel::Kit {
class Image;
}

namespace Ombrel::Engine {

class ExtraLocationsManager;
class IExtraLocationBehaviour;
class IGameManager;
class ISoundAdapter;
class IWindowManager;
class LocationManager;
class UnitsManager;

/// Closes all windows and asks for the town. Like the next one, it ends before that has loaded.
class LoadMainLocationCommand : public ICommand {
public:
    Task<> LaunchAsync() override;

private:
    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
};

/// Who is there already is only shown the building for which the visit is.
class VisitFriendCommand : public ICommand {
public:
    explicit VisitFriendCommand(FriendItemData host) : _host(std::move(host)) {}

    Task<> LaunchAsync() override;

private:
    FriendItemData _host;
    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
    Inject<LocationManager> _locations;
    Inject<UnitsManager> _units;
};

/// What the way into an extra location and the way back have in common.
class ExtraLocationCommand : public ICommand {
public:
    /// The window that hides the switch.
    struct Transition {
        std::string WindowTemplateName;
        std::shared_ptr<BaseWindowParams> WindowParams = std::make_shared<BaseWindowParams>();
    };

protected:
    /// Also lets a level that was reached meanwhile be announced.
    void AllowLevelUps();

    Inject<SignalBus> _signals;
    Inject<LocationManager> _locations;
    Inject<ExtraLocationsManager> _extraLocations;
    Inject<IWindowManager> _windows;

private:
    Inject<IGameManager> _game;
};

/// Ends when the location is shown. The transition stays until the whole pack of the command has ended, so that a
/// window can open behind it. When the location cannot be shown, the player is back in the town, and told so, before
/// the command fails.
class OpenExtraLocationCommand : public ExtraLocationCommand {
public:
    struct Params : Transition {
        /// It must outlive the command.
        IExtraLocationBehaviour* Owner = nullptr;
        std::string LocationRefId;
        std::string CameraRefId;
    };

    explicit OpenExtraLocationCommand(Params params)
        : _params(std::move(params)), _curtain({_params.WindowTemplateName, _params.WindowParams}) {}

    Task<> LaunchAsync() override;

private:
    Task<> Enter();
    Task<> TurnBack();

    Params _params;
    Inject<ISoundAdapter> _sound;
    Curtain _curtain;
};

/// The way in without a transition: the screen turns black at once, and the command ends as that begins to fade. When
/// the location cannot be shown, the player is back in the town before the command fails.
class InstantlyOpenExtraLocationCommand : public ExtraLocationCommand {
public:
    struct Params {
        /// It must outlive the command.
        IExtraLocationBehaviour* Owner = nullptr;
        std::string LocationRefId;
        std::string CameraRefId;
    };

    explicit InstantlyOpenExtraLocationCommand(Params params) : _params(std::move(params)) {}

    Task<> LaunchAsync() override;

private:
    Image& CreateFade();

    Params _params;
};

/// Ends when the transition has closed over the town; at once when no extra location is shown.
class CloseExtraLocationCommand : public ExtraLocationCommand {
public:
    using Params = Transition;

    explicit CloseExtraLocationCommand(Params params) : _params(std::move(params)) {}

    Task<> LaunchAsync() override;

private:
    Params _params;
};

}  // namespace Ombrel::Engine
