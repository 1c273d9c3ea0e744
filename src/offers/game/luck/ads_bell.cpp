/*
 * Shows a bell with a random item for a while, pauses, and shows it again, giving the item for a
 * watched advert. The controller decides when, and the view only draws; they meet in Show, Hide,
 * UpdateProgress and the tap callback. Signals, the pause timer and the bridge's countdown lead to
 * TryToShow, which waits until an advert and the HUD allow a showing. The bridge exists only from
 * the first loaded location on.
 */
#include "offers/game/luck/ads_bell.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/features/ads_bell_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "economy/game/reward_templates/reward_template_provider.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/controls/button.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {
namespace {

/// A little more than the second between two reports, so that the ring never stops.
constexpr float RingSeconds = 1.05f;

}  // namespace

COMPONENT(AdsBellView, OnPlay, OnHide)
COMPONENT(AdsBellController)

// ---- The view

void AdsBellView::Init(std::function<void()> onTap) {
    _onTap = std::move(onTap);
    _tap = _button->Clicked.On([this] {
        // The flag must be set before the callback, which leads to Hide, where it is read.
        // Disabling the button keeps a second tap out.
        _userTapped = true;
        _button->SetInteractable(false);
        _onTap();
    });
    _root->SetActive(false);
}

// The animator has forgotten what it played before a visit, and a bell that has ended meanwhile must not hang on.
void AdsBellView::OnEnable() {
    if (_root->IsActive()) _canUpdate ? OnPlay() : OnHide();
}

void AdsBellView::Setup(int count, std::string_view itemId) {
    _count->SetText(std::to_string(count));
    _icon->SetSprite(_atlases->GetSprite(itemId, "items"));
}

void AdsBellView::Show() {
    // Otherwise the ring of the last Hide could still end and close the new showing.
    _ring.Kill();
    _progress->SetFill(1);
    _canUpdate = true;
    _userTapped = false;
    _root->SetActive(true);
    _animator->PlayState("Open");
}

void AdsBellView::OnPlay() {
    // A cue that comes after Hide must not make the button work again.
    _button->SetInteractable(_canUpdate);
    _animator->PlayState("Bell");
}

void AdsBellView::Hide() {
    _canUpdate = false;
    _button->SetInteractable(false);
    // After a tap the ring stays where it is, and a motion of no length leads straight to the
    // closing animation.
    if (_userTapped) return MoveRing(_progress->Fill(), 0, [this] { _animator->PlayState("Hide"); });
    MoveRing(0, 1, [this] { _animator->PlayState("Hide"); });
}

void AdsBellView::OnHide() { _root->SetActive(false); }

void AdsBellView::UpdateProgress(float progress, float duration) {
    // The floor of 0.05 sets the ring moving at once: progress 0 aims at 0.95, progress 0.3 at
    // 0.7.
    if (_canUpdate) MoveRing(1 - std::max(progress, 0.05f), duration);
}

void AdsBellView::MoveRing(float fill, float duration, std::function<void()> then) {
    _ring.Kill();
    _ring = TweenOf(*_progress, &Image::Fill, &Image::SetFill, fill, duration).Eased(Ease::Linear);
    if (then) _ring.OnComplete(std::move(then));
    _ring.Play();
}

// ---- When it shows

void AdsBellController::OnCreate() {
    // The view is set up even with frozen offers, since Init is what hides the bell.
    _view->Init([this] { OnTap(); });
    if (_debugOptions.TryGet() && _debugOptions->FreezesOffers) return;
    Keep(_signals->On<LocationLoadedSignal>([this] { Start(); }));
    Keep(_signals->On<SetHudStateSignal>([this](const SetHudStateSignal& signal) { OnHudState(signal.HudState); }));
    Keep(_signals->On<LevelUpSignal>([this] { TryToStart(); }));
    Keep(_signals->On<OnMidnightSignal>([this] { OnMidnight(); }));
}

void AdsBellController::Start() {
    // Locations may load more than once, but the bridge and its subscription are made only the
    // first time.
    if (_bridge) return;
    _isHudActive = true;
    _bridge.emplace();
    _bridgeEvents += _bridge->CycleStarted.On([this] { TryToStart(); });
    TryToStart();
}

void AdsBellController::TryToStart() {
    if (!_bridge || _player->Level() < _settings->AvailableLevel()) return;
    if (_bridge->IsStarted()) return TryToShow();
    // The flag stays set, so calls during the startup delay do not initialize the bridge twice.
    if (!std::exchange(_isStarting, true)) Tasks().Start(InitializeBridgeAsync());
}

Task<> AdsBellController::InitializeBridgeAsync() {
    co_await Delay(static_cast<float>(_settings->StartupDelay()));
    _bridge->Initialize(
        [this](int secondsLeft) {
            if (secondsLeft < 1) TryToShow();
        },
        nullptr, nullptr);
    TryToShow();
}

void AdsBellController::TryToShow() {
    _showing.Clear();
    _showing.Start(TryToShowAsync());
}

Task<> AdsBellController::TryToShowAsync() {
    // Triggers of one frame merge here: each TryToShow drops the waiting task before it, and the
    // last one goes on.
    co_await Frames(1);
    while (!_bridge->IsCapMax()) {
        // In a friend's town the state of the HUD is that of another HUD.
        const bool isInSight = _isHudActive && Object().IsActiveInScene();
        _needsToShow = !(_bridge->CanShowAd() && _bridge->CanShowView() && isInSight);
        if (!_needsToShow) co_return Show();
        co_await Delay(1);
        // _needsToShow is still true here, so OnHudState takes up the attempt when the HUD
        // returns.
        if (!_isHudActive) co_return;
    }
    _bridge->CheckCycles();
}

void AdsBellController::Show() {
    const std::optional<ItemPairs> reward = _rewards->GenerateReward(GetRandomElement(*_random, _bridge->Rewards()));
    // Without a reward there is nothing to show, so the bell waits for a pause and draws again. Of
    // a longer reward only the first item is used.
    if (!reward || reward->empty()) return StartShowTimer();
    _reward = reward->front();
    _view->Setup(_reward.second, _reward.first);
    _view->Show();
    StartHideTimer();
}

void AdsBellController::StopTimers() {
    _hideTimer.Stop();
    _showTimer.Stop();
}

void AdsBellController::StartHideTimer() {
    StopTimers();
    _hideTimer.Start(
        _time->CurrentTime(), _settings->ShowDelay(), nullptr,
        [this](float progress) { _view->UpdateProgress(progress, RingSeconds); },
        [this] {
            _view->Hide();
            StartShowTimer();
        });
}

void AdsBellController::StartShowTimer() {
    StopTimers();
    _showTimer.Start(_time->CurrentTime(), _bridge->GetDelayCap(), [this] { TryToShow(); });
}

/// The pause of a counted advert brings the bell back; where nothing was counted, a pause of its own does.
void AdsBellController::OnTap() {
    StopTimers();
    _view->Hide();
    const int watched = _bridge->GetShoots();
    const auto onClosed = [this, watched] {
        if (_bridge->IsCapMax()) return _bridge->CheckCycles();
        // With 2 adverts counted before and 2 after, the pause is started here; with 3, the
        // bridge's countdown brings the bell back.
        if (_bridge->GetShoots() == watched) StartShowTimer();
    };
    // The item is copied, as a later showing may replace _reward before the advert reports.
    const auto onSuccess = [this, reward = _reward](const std::string&) {
        _signals->Fire(RewardSignal(reward, _bridge->MechanicKey()).SetChest({}));
    };
    _bridge->ShowAd(onSuccess, onClosed, onClosed);
}

/// The new day has adverts of its own, whatever is left of yesterday's last cycle.
void AdsBellController::OnMidnight() {
    if (!_bridge || !_bridge->IsCycleTimerRunning()) return;
    _bridge->StopTimers();
    TryToStart();
}

void AdsBellController::OnHudState(const HudState& state) {
    // Each bit of the view's group must be enabled: group 6 is in sight with 7, but not with 3,
    // which leaves 2.
    _isHudActive = (_view->Group() & state.EnabledGroup) == _view->Group();
    if (_needsToShow) TryToStart();
}

}  // namespace Ombrel::Tuppet
