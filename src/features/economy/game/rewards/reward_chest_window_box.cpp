/*
 * Plays the chest's opening and reports its stages through events, so that the owner can time
 * sounds and entries to it. SetChest dresses the chest and leaves the clip creeping; ShowAsync
 * brings it to full speed and ends with OnHideComplete, which SkipAnimation fires at once instead.
 */
#include "features/economy/game/rewards/reward_chest_window_box.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(RewardChestWindowBox)

void RewardChestWindowBox::SetChest(std::string_view key) {
    const auto named = std::ranges::find(_animationSchemes, key, &ChestRewardAnimationScheme::Key);
    const ChestRewardAnimationScheme& scheme = named == _animationSchemes.end() ? _animationSchemes.at(0) : *named;
    _body->SetSprite(scheme.Body);
    _lid->SetSprite(scheme.Lid);
    _openLid->SetSprite(scheme.OpenLid);

    _openParticles->SetActive(false);
    _chestView->SetAlpha(1);
    _openAnimation->SetSpeed(0.1f);
    _openAnimation->Play();
}

Task<> RewardChestWindowBox::ShowAsync(int count) {
    _openAnimation->SetSpeed(1);
    OnBoxFlyBegin.Fire();
    co_await Delay(0.4);
    _openParticles->SetActive(true);
    OnBoxOpeningBegin.Fire();
    co_await Delay(0.95);

    // With three entries the events fire about 1.35, 1.65 and 1.95 seconds into the show, and the
    // fade starts at 2.25.
    for (int index = 0; index < count; ++index) {
        OnShowReward.Fire(index);
        co_await Delay(0.3);
    }
    _fade = FadeTo(*_chestView, 0, 0.5f).Play();
    co_await _fade;
    _openAnimation->Stop();
    OnHideComplete.Fire();
}

void RewardChestWindowBox::SkipAnimation() {
    Stop();
    _openParticles->SetActive(false);
    _chestView->SetAlpha(0);
    OnHideComplete.Fire();
}

void RewardChestWindowBox::Stop() {
    _show.Clear();
    _fade.Kill();
    _openAnimation->Stop();
}

}  // namespace Ombrel::Tuppet
