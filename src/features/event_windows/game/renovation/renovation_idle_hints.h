#pragma once

#include "core/engine/signals/window_signals.h"
#include "features/event_windows/game/renovation/step_actions.h"

namespace Ombrel::Engine {
class HintCloudsManager;
class IAssetService;
class IWindowManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ToolTutorialPresentationComponent;

/// Helps a player who has done nothing for a while: a finger points at the first step that can be bought, or a hand
/// shows how the tool of the open one is dragged. Other windows end the help until only this one is left.
class RenovationIdleHints {
public:
    /// From the opening of the room to its closing. `parent` gets the hand.
    void Begin(SceneObject& parent);
    void End();

    /// Every frame. `first` is null when the player can buy nothing or is busy otherwise; `active` has its tip open.
    void Update(StepActionItem* first, StepActionItem* active);

    bool IsFingerShown() const { return _isFingerShown; }
    void HideFinger();
    bool IsDragStarted = false;

private:
    void ShowFinger(const StepActionItem& step);
    void HideDrag();
    Task<> ShowDragAsync(Ref<StepActionItem> step);
    bool IsAlone() const;

    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
    Inject<IAssetService> _assets;
    Inject<HintCloudsManager> _tips;
    Ref<SceneObject> _parent;
    bool _canBeShown = false;
    bool _isFingerShown = false;
    bool _isDragShown = false;
    double _fingerSince = 0;
    double _dragSince = 0;
    Ref<ToolTutorialPresentationComponent> _hand;
    Subscriptions _subscriptions;
    TaskScope _loading;
};

}  // namespace Ombrel::Tuppet
