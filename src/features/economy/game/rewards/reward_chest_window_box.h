#pragma once

#include "kit/animation/timeline.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Tuppet {

/// One look of the chest. All of them move by the same clip.
struct ChestRewardAnimationScheme {
    std::string Key;
    SpriteRef Body;
    SpriteRef Lid;
    SpriteRef OpenLid;
};
RECORD(ChestRewardAnimationScheme, Key, Body, Lid, OpenLid)

/// The chest of the reward window. It hops, opens, tells when each entry is to leave it, and fades.
class RewardChestWindowBox : public Component {
public:
    Event<> OnBoxFlyBegin;
    Event<> OnBoxOpeningBegin;
    Event<int> OnShowReward;
    /// It has faded, or was skipped.
    Event<> OnHideComplete;

    /// Shut, and barely moving. An unknown key gives the first look.
    void SetChest(std::string_view key);
    void ShowRewards(int count) { _show.Start(ShowAsync(count)); }
    void SkipAnimation();

    /// Ends the show without a word.
    void Stop();

private:
    Task<> ShowAsync(int count);

    Ref<SceneObject> _openParticles;
    std::vector<ChestRewardAnimationScheme> _animationSchemes;
    Ref<Timeline> _openAnimation;
    Ref<OpacityGroup> _chestView;
    Ref<Image> _body;
    Ref<Image> _lid;
    Ref<Image> _openLid;

    Tween _fade;
    TaskScope _show;

    RECORD_FRIEND(RewardChestWindowBox);
};
RECORD(RewardChestWindowBox, _openParticles, _animationSchemes, _openAnimation, _chestView, _body, _lid, _openLid)

}  // namespace Ombrel::Tuppet
