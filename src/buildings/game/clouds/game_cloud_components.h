// The game's own bubbles above units.
#pragma once

#include "kit/canvas/image.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Engine {
class AmbientRandom;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

// These three only show their template, and let a behaviour tell which cloud its unit wears.

class AchieventCloudUnitComponent : public BaseCloudUnitComponent {};
RECORD_DERIVED(AchieventCloudUnitComponent, BaseCloudUnitComponent)

class TutorialCloudUnitComponent : public BaseCloudUnitComponent {};
RECORD_DERIVED(TutorialCloudUnitComponent, BaseCloudUnitComponent)

class CloudUnitAdComponent : public BaseCloudUnitComponent {};
RECORD_DERIVED(CloudUnitAdComponent, BaseCloudUnitComponent)

/// An icon that a tap unfolds into a piece of advice, which goes away after a few seconds. The cloud's listeners do not
/// hear its taps.
class SmartTipCloudUnitComponent : public BaseCloudUnitComponent {
public:
    /// Folds it. The icon is one of "ui_icons".
    void SetData(std::string_view iconName, std::string_view textKey);
    bool Expanded() const { return _isExpanded; }

    /// An expanded one gets its full time again.
    void Enable() override;
    void Show(bool isForced = false) override;

private:
    void OnTapped() override;
    void SwitchView();
    void RestartAutoHide();

    Inject<SpriteAtlasManager> _spriteAtlasManager;
    Ref<Image> _image;
    Ref<BindLocale> _text;
    bool _isExpanded = false;

    RECORD_FRIEND(SmartTipCloudUnitComponent);
};
RECORD_DERIVED(SmartTipCloudUnitComponent, BaseCloudUnitComponent, _image, _text)

/// Bobs an object up and down about its parent's origin. Each begins after a delay of its own, so that the bubbles of a
/// town do not move in step.
class CloudUnitComponentShaker : public Component {
    void OnEnable() override;
    void OnDisable() override;

    Inject<AmbientRandom> _random;
    Ref<SceneObject> _target;
    /// From the lowest point to the highest, and the seconds for that way.
    float _amplitude = 20;
    float _duration = 1;
    Tween _shaking;

    RECORD_FRIEND(CloudUnitComponentShaker);
};
RECORD(CloudUnitComponentShaker, _target, _amplitude, _duration)

}  // namespace Ombrel::Tuppet
