#pragma once

#include "core/engine/signals/input_signals.h"
#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/input.h"
#include "kit/scene/component.h"
#include "map/engine/input/input_model.h"

namespace Ombrel::Kit {
class CanvasPointers;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class CameraController;
class IGameManager;
class InputGate;

/// Tells taps, holds, drags and pinches on the map apart, from the start of the game on. It hands them to the
/// `IInputHandler` under the press, fires the signals of input_signals.h and sets the camera going, all before any
/// update of the frame. Its state is the model's `InputState`; the controller that leaves `Wait` has the model to
/// itself until it is back there.
class InputControllerBase : public Component {
protected:
    /// In the order in which they began, with those that have ended in this frame.
    using Presses = std::span<const Press>;

    void OnCreate() override;

    virtual bool IsOwn(const Press& press) const = 0;
    /// What a lasting state does in a frame. There is at least one press.
    virtual void Step(Presses presses) = 0;

    // The steps that fingers and mouse have in common.

    void GoToWait();
    /// Gives the press to the handler under it. When the hooks refuse, it goes back to waiting and says so.
    bool AcceptPress(const Press& press);
    void FinishPress();
    bool HasLeftPressPoint(const Press& press) const;

    /// `frameDelta` is what the camera is to follow in this frame.
    void AnnounceDrag(Vec2 position, Vec2 frameDelta);
    void StartDrag();
    void ContinueDrag(Vec2 position);
    /// It may have been a tap, unless another finger has joined this one.
    void FinishDrag(bool hasLetGo = true);

    void StartZoom();

    void StartUiTouch(const Press& press);
    void ContinueUiTouch(const Press& press, bool isOver);

    bool HasGameStarted() const { return _hasGameStarted; }
    bool IsValid() const;
    void AnnouncePress();
    void StopCameraForPress();

    template <std::derived_from<TouchSignal> Signal>
    void Announce(Signal signal = {}) {
        signal.Position = _model->TouchPosition;
        signal.GameState = _model->GameState;
        _signals->FireGuarded(signal);
    }

    Inject<InputModel> _model;
    Inject<SignalBus> _signals;
    Inject<Input> _input;

private:
    void ReadFrame();
    void Advance(Presses presses);
    void ClickOrEndHold();
    bool IsQuickPress() const;
    bool MeansAnother();
    /// A second tap at one place does, also where it slips, when the first has begun the flight.
    bool LeavesFlightAlone() const;
    const CameraController* CameraOfMap() const;
    void StayForWindow();
    void StopCamera();
    float InchesFromPressPoint(Vec2 pixel) const;

    template <class Handler>
    void Tell(void (Handler::*news)());

    /// In inches: from here a press is a drag, and up to here the end of a drag is still a click or a hold.
    float _distanceToStartDrag = 0.01f;
    float _distanceToStopClick = 0.15f;
    /// In inches a second: a press on a map that is faster only stops it.
    float _fastestToClick = 1.5f;
    /// The seconds that a click may last.
    float _clickTimout = 0.2f;

    Inject<InputGate> _gate;
    Inject<CanvasPointers> _pointers;
    Inject<IGameManager> _gameManager;
    double _clickDeadline = 0;
    bool _hasGameStarted = false;
    bool _hasModel = false;
    bool _meansAnother = false;

    RECORD_FRIEND(InputControllerBase);
};
RECORD(InputControllerBase, _distanceToStartDrag, _distanceToStopClick, _fastestToClick, _clickTimout)

}  // namespace Ombrel::Engine
