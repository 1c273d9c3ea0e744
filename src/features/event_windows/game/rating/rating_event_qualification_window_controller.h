#pragma once

#include "events/game/rating/rating_window_params.h"
#include "features/event_windows/game/rating/event_heading.h"
#include "hud/game/buttons/onboarding_button_component.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/game/cells/material_item_behaviour.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class IRewardTemplateProvider;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The way into a competition. It fills up with what the player has gained since the last look; once there is enough
/// it closes by itself. The player is in as it closes, also if he leaves while it still fills.
class RatingEventQualificationWindowController : public TypedWindowController<RatingEventQualificationWindowParams> {
private:
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void BeforeCloseHook() override;
    bool IsQualified() { return CustomParams().CurrentCount >= CustomParams().NeedCount; }
    void CloseIfQualified();
    void SetProgress(float value);

    EventHeading _heading;
    Ref<Label> _progressText;
    Ref<ProgressBar> _progress;
    Ref<Image> _iconPoints;
    Ref<MaterialItemBehaviour> _materialBehaviour;  // optional
    Ref<MaterialItemBehaviour> _rewardMaterialBehaviour;
    Ref<OnboardingButtonComponent> _help;  // optional

    Tween _filling;
    Inject<SpriteAtlasManager> _atlases;
    Inject<IRewardTemplateProvider> _rewards;

    RECORD_FRIEND(RatingEventQualificationWindowController);
};
RECORD_DERIVED(RatingEventQualificationWindowController, BaseWindowController, _heading, _progressText, _progress,
               _iconPoints, _materialBehaviour, _rewardMaterialBehaviour, _help)

}  // namespace Ombrel::Tuppet
