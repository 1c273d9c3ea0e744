// The animations that leave their object in its place.
#pragma once

#include "ui/windows/engine/animations/base_window_animation_component.h"

namespace Ombrel::Engine {

/// Fades in and out, whatever the time scale is.
class FadeWindowAnimationComponent : public BaseWindowAnimationComponent {
public:
    void Reset() override;
    void ForcedClose() override;

protected:
    Task<> AnimateOpenAsync() override;
    Task<> AnimateCloseAsync(bool disable) override;
};
RECORD_DERIVED(FadeWindowAnimationComponent, BaseWindowAnimationComponent)

/// Grows out of nothing, and shrinks away.
class BubbleWindowAnimationComponent : public BaseWindowAnimationComponent {
public:
    void Reset() override { Object().SetLocalScale({1, 1}); }
    void ForcedClose() override { Object().SetLocalScale({0, 0}); }

protected:
    Task<> AnimateOpenAsync() override;
    Task<> AnimateCloseAsync(bool disable) override;

    virtual float DefaultOpenedScale() const { return 1; }
    virtual float DefaultClosedScale() const { return 0; }

private:
    bool _isUseCustomScale = false;
    float _openedScale = 0;
    float _closedScale = 0;

    RECORD_FRIEND(BubbleWindowAnimationComponent);
};
RECORD_DERIVED(BubbleWindowAnimationComponent, BaseWindowAnimationComponent, (_isUseCustomScale, "isUseCustomScale"),
               _openedScale, _closedScale)

/// Fades while it grows or shrinks a little, whatever the time scale is. It uses no curves.
class BubbleFadeWindowAnimationComponent : public BaseWindowAnimationComponent {
public:
    void Reset() override;
    void ForcedClose() override;

protected:
    Task<> AnimateOpenAsync() override;
    Task<> AnimateCloseAsync(bool disable) override;

    float DefaultOpenDuration() const override { return 0.6f; }
    float DefaultCloseDuration() const override { return 0.45f; }
};
RECORD_DERIVED(BubbleFadeWindowAnimationComponent, BaseWindowAnimationComponent)

}  // namespace Ombrel::Engine
