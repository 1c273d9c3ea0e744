// The parts of the HUD that come and go as a whole. The last request wins over one that is still under way.
#pragma once

#include "core/engine/signals/values/hud_state.h"
#include "kit/base/records/ordered_map.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class BaseHudGroup : public Component {
public:
    /// It shows in the states that have all of these flags; so `None` always does.
    HudGroup Group() const { return _group; }

    /// `except` names the children that stay in sight. `delay` is in seconds.
    virtual void Hide(const std::vector<std::string>& except, bool animate, float delay) = 0;
    virtual void Show() = 0;

    /// The places of its buttons that can be made out or are just coming, each with all that hangs on it, in screen
    /// pixels.
    std::vector<Rect> TakenPlaces() const;

protected:
    void Play(const Tween& tween) { _tweens.push_back(tween.Play()); }
    void StopTweens();

private:
    HudGroup _group = HudGroup::None;
    std::vector<Tween> _tweens;

    RECORD_FRIEND(BaseHudGroup);
};
RECORD_KEYS(BaseHudGroup, (_group, "group"))

/// Fades the children that it has when it is created, whose names must differ. They take taps as long as they can be
/// made out, but do nothing once they are to go. Whatever comes and goes by itself belongs into such a child.
class FadeHudGroup : public BaseHudGroup {
public:
    void Hide(const std::vector<std::string>& except, bool animate, float delay) override;
    void Show() override;

private:
    void OnCreate() override { Prepare(); }
    void Prepare();

    bool _startHidden = false;
    bool _disableWhenHidden = false;
    float _fadeDownDuration = 0.5f;
    OrderedMap<std::string, Ref<OpacityGroup>> _childElements;
    bool _isPrepared = false;

    RECORD_FRIEND(FadeHudGroup);
};
RECORD_DERIVED(FadeHudGroup, BaseHudGroup, _startHidden, _disableWhenHidden, _fadeDownDuration)

/// Shrinks to nothing, so that its neighbours in a row or column close the gap. It keeps no child in sight.
class ScaleHudGroup : public BaseHudGroup {
public:
    void Hide(const std::vector<std::string>& except, bool animate, float delay) override;
    void Show() override;

private:
    void OnCreate() override;
    void Collapse(float seconds, float delay);
    Tween SizeTo(Vec2 size, float seconds) const;

    bool _startHidden = false;
    std::optional<Vec2> _normalSize;

    RECORD_FRIEND(ScaleHudGroup);
};
RECORD_DERIVED(ScaleHudGroup, BaseHudGroup, _startHidden)

/// Takes in the buttons that an `AddButtonToHudSidebarSignal` sends to its side.
class HudSidebarController : public Component {
private:
    void OnStart() override;

    HudGroup _group = HudGroup::None;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(HudSidebarController);
};
RECORD_KEYS(HudSidebarController, (_group, "group"))

}  // namespace Ombrel::Engine
