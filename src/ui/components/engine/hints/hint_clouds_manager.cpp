/*
 * Turns requests for hints into pooled views and decides when these go. A request first closes the
 * ordinary hints; a task then fetches the view, fills it and shows it, and the closing
 * subscriptions are made once it has its full size. The queries and the hiding walk the pool's
 * list of views in use, while `_closers` and `_conditionalClose` follow the latest hint.
 * `Initialize` has to run before the game starts, as requests, keys and touches are heard only
 * from that signal on.
 */
#include "ui/components/engine/hints/hint_clouds_manager.h"

#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/canvas/canvas_planes.h"
#include "kit/canvas/controls/button.h"
#include "kit/device/input.h"
#include "ui/components/engine/hud/hud_controller.h"

namespace Ombrel::Engine {

void HintCloudsManager::Initialize() {
    _gameStarted = _signals->On<GameStartedSignal>([this] { OnGameStarted(); });
}

void HintCloudsManager::OnGameStarted() {
    _gameStarted.Reset();
    _hud = HudController::Instance(*_stage).Object();
    _requests = _signals->On<HintCloudSignal>([this](const HintCloudSignal& request) { OnRequest(request); });
    _backKey = _signals->On<BackKeySignal>([this](BackKeySignal& press) { OnBackKey(press); });
    _pointer = _input->Interface.Pointer.On([this](const PointerEvent& event) { OnPointer(event); });
}

void HintCloudsManager::OnRequest(const HintCloudSignal& request) {
    // A shown hint with this target is closed and not replaced, so a second tap works as a toggle.
    // One that is shrinking still counts as shown: if the tap's own touch has just closed it, the
    // request does not open it again.
    const BaseHintView* same = request.InstanceTargetId != 0 ? GetOpenedHint({}, request.InstanceTargetId) : nullptr;
    // A quick double click asks twice, and means the hint that still appears.
    if (same && !same->IsShown()) return;
    ExecutedConditionalClose();
    if (!same) _tasks.Start(CreateAsync(request));
}

void HintCloudsManager::OnBackKey(BackKeySignal& press) {
    const auto takesIt = [](const BaseHintView* hint) { return !hint->IsTutorialHint() && !hint->IsInWindow(); };
    // Also true when no hint is open, so the key is then left for others.
    if (std::ranges::none_of(_pool.Instants(), takesIt)) return;
    press.IsTaken = true;
    ExecutedConditionalClose();
}

// Whoever taps beside a hint wants to be rid of it, and has hardly seen what is for sale there.
void HintCloudsManager::OnPointer(const PointerEvent& event) {
    if (event.Phase != PointerPhase::Down) return;
    _isTouchTooSoon = false;
    if (std::ranges::all_of(_pool.Instants(), &BaseHintView::IsTutorialHint)) return;
    SceneObject* hit = _planes->HitAt(event.Position).Object;
    Button* button = hit ? hit->FindInParents<Button>() : nullptr;
    const BaseHintView* hint = hit ? hit->FindInParents<BaseHintView>() : nullptr;
    // Kept until the next press, because the touch handlers made in `CloseOn` read it. The button
    // must lie within the hint; one that merely contains the hint does not count.
    _isTouchTooSoon = hint && button && button->Object().IsAtOrBelow(hint->Object()) && button->IsResting();
    if (button && !hint) button->PassOver();
}

Task<> HintCloudsManager::CreateAsync(HintCloudSignal request) {
    BaseHintView* view = co_await _pool.GetFreeUnit(request.HintCloudId);
    if (!view) co_return;

    // The window that asked may have closed while the template was loading.
    SceneObject& parent = request.CustomParent ? *request.CustomParent : *_hud;
    // The view has no pool to return itself to before `Initialize`, so it is released here by its
    // index.
    if (!parent.IsActiveInScene()) co_return _pool.ReleaseUnit(view->Index());

    view->Object().SetParent(parent);
    view->Object().SetLocalScale({1, 1});
    try {
        view->Initialize(_pool, request.Param, request.InstanceTargetId);
    } catch (...) {
        view->Object().SetActive(false);
        throw;
    }
    _closers.Clear();
    // Only noted here and acted on at full size. If something aborts it while the hint pops up,
    // `StartCloseCondition` finds it empty and subscribes to nothing.
    _conditionalClose = request.CloseOnStartTouch ? CloseCondition::StartTouchToClose : CloseCondition::EndTouchToClose;
    view->Show([this] { StartCloseCondition(); });
}

template <class... Touches>
void HintCloudsManager::CloseOn() {
    // For two touch types this ends with four closers: both touches, the window request and the
    // wheel. Only the touches heed `_isTouchTooSoon`.
    _closers.Clear();
    const auto close = [this] {
        if (!_isTouchTooSoon) ExecutedConditionalClose();
    };
    ((_closers += _signals->On<Touches>(close)), ...);
    _closers += _signals->On<OpenWindowSignal>([this] { ExecutedConditionalClose(); });
    // It may move away what the hint explains.
    _closers += _input->Interface.Wheel.On([this] { ExecutedConditionalClose(); });
}

void HintCloudsManager::StartCloseCondition() {
    if (_conditionalClose == CloseCondition::StartTouchToClose) CloseOn<TouchStartSignal, UITouchStartSignal>();
    if (_conditionalClose == CloseCondition::EndTouchToClose) CloseOn<TouchFinishSignal, UITouchFinishSignal>();
}

void HintCloudsManager::AbortCloseCondition() {
    _closers.Clear();
    _conditionalClose.reset();
}

void HintCloudsManager::ExecutedConditionalClose() {
    AbortCloseCondition();
    HideOrdinaryHints();
}

void HintCloudsManager::HideOrdinaryHints() {
    // `Hide` only starts the shrinking, so the views are still listed when this returns.
    for (BaseHintView* hint : _pool.Instants()) {
        if (!hint->IsTutorialHint()) hint->Hide();
    }
}

void HintCloudsManager::HideAllHints() {
    for (BaseHintView* hint : _pool.Instants()) hint->Hide();
}

void HintCloudsManager::CloseHint(std::string_view name, int targetId) {
    if (BaseHintView* hint = GetOpenedHint(name, targetId)) hint->Hide();
}

bool HintCloudsManager::AllHintShow() const { return std::ranges::all_of(_pool.Instants(), &BaseHintView::IsShown); }

BaseHintView* HintCloudsManager::GetOpenedHint(std::string_view name, int targetId) const {
    for (BaseHintView* hint : _pool.Instants()) {
        // A target other than 0 decides alone, and the name is ignored. The first match wins.
        if (targetId != 0 ? hint->GetInstanceTargetID() == targetId : hint->Id() == name) return hint;
    }
    return nullptr;
}

}  // namespace Ombrel::Engine
