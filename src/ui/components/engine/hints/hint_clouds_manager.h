#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"
#include "ui/components/engine/hints/hint_clouds_pool.h"

namespace Ombrel::Kit {
class CanvasPlanes;
class Input;
struct PointerEvent;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

struct BackKeySignal;

/// Answers `HintCloudSignal`, from the start of the game on. A new hint hides those before it; so do the next touch,
/// the mouse wheel, the back key and any request for a window. A tutorial's hint outlasts all these. One that is about
/// something outside the open windows has the back key to itself, and leaves them open.
///
/// The touch that closes a hint does its own work as well, but no deed: see `Button`. One that comes too soon for a
/// deed of the hint itself leaves it open.
class HintCloudsManager : public IInitializable {
public:
    void Initialize() override;

    /// The present hint no longer waits for a touch or a window.
    void AbortCloseCondition();
    /// Does what that touch would do.
    void ExecutedConditionalClose();

    /// Also those of the tutorial.
    void HideAllHints();
    void CloseHint(std::string_view name, int targetId);

    /// Whether none is still appearing. A hint counts as open until it has shrunk away.
    bool AllHintShow() const;
    bool HasOpenedHints() const { return !_pool.Instants().empty(); }

    /// By the target, or for 0 by the name. Null when there is none.
    BaseHintView* GetOpenedHint(std::string_view name, int targetId) const;

private:
    enum class CloseCondition { StartTouchToClose, EndTouchToClose };

    void OnGameStarted();
    void OnRequest(const HintCloudSignal& request);
    void OnBackKey(BackKeySignal& press);
    void OnPointer(const PointerEvent& event);
    Task<> CreateAsync(HintCloudSignal request);
    void HideOrdinaryHints();
    void StartCloseCondition();
    template <class... Touches>
    void CloseOn();

    Inject<SignalBus> _signals;
    Inject<Stage> _stage;
    Inject<Input> _input;
    Inject<CanvasPlanes> _planes;

    HintCloudsPool _pool;
    Ref<SceneObject> _hud;
    std::optional<CloseCondition> _conditionalClose;
    bool _isTouchTooSoon = false;
    Subscriptions _closers;
    Subscription _gameStarted;
    Subscription _requests;
    Subscription _backKey;
    Subscription _pointer;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
