// The views of `ShotFlyTextSignal`. A request names one by its `Key`.
#pragma once

#include "kit/scene/motion/tween.h"
#include "ui/components/engine/fly_texts/i_fly_text_component.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {
class ISoundAdapter;
}

namespace Ombrel::Tuppet {

class BaseFlyTextComponent : public Component, public IFlyTextComponent {
public:
    void SetText(const std::string& key, const std::vector<std::string>& parameters) override;

    /// The start moves as far as the safe area and the counters on top demand. It takes the place of those that it
    /// would cover.
    void Fly(Vec2 startPosition) override;

protected:
    /// From where the view now stands; not yet playing.
    virtual Tween Flight() = 0;

private:
    void RemoveCovered();

    Ref<BindLocale> _text;
    /// The texts that come with the sound of a refusal, whoever says them.
    std::vector<std::string> _refusals;
    Inject<ISoundAdapter> _sounds;

    RECORD_FRIEND(BaseFlyTextComponent);
};
RECORD(BaseFlyTextComponent, _text, _refusals)

/// Grows and rises.
class DefaultFlyTextComponent : public BaseFlyTextComponent {
public:
    static constexpr auto Key = "FlyResources/DefaultFlyText";

private:
    Tween Flight() override;

    float _moveShowTime = 0.5f;
    float _flyShowUpY = 15;
    float _scaleShowTime = 0.2f;
    float _moveHideTime = 0.7f;
    float _flyHideUpY = 30;
    Ease _beginEaseType = Ease::OutCubic;
    Ease _endEaseType = Ease::InSine;

    RECORD_FRIEND(DefaultFlyTextComponent);
};
RECORD_DERIVED(DefaultFlyTextComponent, BaseFlyTextComponent, _moveShowTime, _flyShowUpY, _scaleShowTime, _moveHideTime,
               _flyHideUpY, _beginEaseType, _endEaseType)

/// Fades in, stays and fades out, each for the same time.
class HorizontalFullScreenFlyTextComponent : public BaseFlyTextComponent {
public:
    static constexpr auto Key = "FlyResources/HorizontalFullScreenFlyText";

private:
    Tween Flight() override;

    float _displayingDuration = 0;

    RECORD_FRIEND(HorizontalFullScreenFlyTextComponent);
};
RECORD_DERIVED(HorizontalFullScreenFlyTextComponent, BaseFlyTextComponent, _displayingDuration)

/// The request's key is no key here, but the level as it is to be shown.
class AvailableAtLevelComponent : public HorizontalFullScreenFlyTextComponent {
public:
    static constexpr auto Key = "FlyResources/AvailableAtLevelFlyText";

    void SetText(const std::string& key, const std::vector<std::string>&) override { _levelText->SetText(key); }

private:
    Ref<Label> _levelText;

    RECORD_FRIEND(AvailableAtLevelComponent);
};
RECORD_DERIVED(AvailableAtLevelComponent, HorizontalFullScreenFlyTextComponent, _levelText)

}  // namespace Ombrel::Tuppet
