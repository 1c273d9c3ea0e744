// The advert bell on the HUD: now and then it offers an item for an advert.
#pragma once

#include "core/engine/signals/values/hud_state.h"
#include "core/engine/time/countdown.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/animation/state_animator.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"
#include "platform/game/ads/timed_ads_bridges.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
struct DebugOptions;
}  // namespace Ombrel::Engine

namespace Ombrel::Kit {
class Button;
}

namespace Ombrel::Tuppet {

class AdsBellPublicModel;
class PlayerModel;
class RewardTemplateProvider;

/// A button in a ring that runs out.
class AdsBellView : public Component {
public:
    void Init(std::function<void()> onTap);
    void Setup(int count, std::string_view itemId);
    void Show();
    /// The ring runs out first, unless the player has tapped.
    void Hide();
    void UpdateProgress(float progress, float duration);

    // The animator's cues.
    void OnPlay();
    void OnHide();

    HudGroup Group() const { return _hudGroup; }

private:
    void OnEnable() override;
    void MoveRing(float fill, float duration, std::function<void()> then = nullptr);

    Ref<Button> _button;
    Ref<Label> _count;
    Ref<Image> _progress, _icon;
    Ref<SceneObject> _root;
    Ref<StateAnimator> _animator;
    HudGroup _hudGroup = HudGroup::None;

    std::function<void()> _onTap;
    Subscription _tap;
    Tween _ring;
    bool _canUpdate = false;
    bool _userTapped = false;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(AdsBellView);
};
RECORD(AdsBellView, _button, _count, _progress, _icon, _root, _animator, (_hudGroup, "hudGroup"))

/// Decides when the bell shows: from a level on, while there is an advert and its part of the HUD is in sight, with a
/// drawn pause after each showing.
class AdsBellController : public Component {
private:
    void OnCreate() override;

    void Start();
    void TryToStart();
    Task<> InitializeBridgeAsync();
    void TryToShow();
    Task<> TryToShowAsync();
    void Show();

    void StartHideTimer();
    void StartShowTimer();
    void StopTimers();

    void OnTap();
    void OnMidnight();
    void OnHudState(const HudState& state);

    Ref<AdsBellView> _view;

    std::optional<AdsBellBridge> _bridge;
    ItemPair _reward;
    Countdown _hideTimer, _showTimer;
    bool _isHudActive = false;
    bool _isStarting = false;
    bool _needsToShow = false;
    Subscriptions _bridgeEvents;
    TaskScope _showing;
    Inject<SignalBus> _signals;
    Inject<PlayerModel> _player;
    Inject<AdsBellPublicModel> _settings;
    Inject<RewardTemplateProvider> _rewards;
    Inject<Random> _random;
    Inject<TimeManager> _time;
    Inject<DebugOptions> _debugOptions;

    RECORD_FRIEND(AdsBellController);
};
RECORD(AdsBellController, _view)

}  // namespace Ombrel::Tuppet
