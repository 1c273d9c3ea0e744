/*
 * Runs the bar from the count held at the last look to the count held now and closes the window
 * once the run ends with enough. Opening sets the first value, the tween then feeds the same
 * setter, and closing stops the tween and calls `Qualify`. That call depends on the counts alone,
 * not on how far the bar has come.
 */
#include "features/event_windows/game/rating/rating_event_qualification_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(RatingEventQualificationWindowController)

void RatingEventQualificationWindowController::BeforeOpenHook() {
    const Params& params = CustomParams();
    _heading.ShowTexts(params.TitleWindowTxt, params.DescriptionTxt);
    _heading.StartTimer(params.EndDate);
    SetProgress(static_cast<float>(std::min(params.PrevCount, params.NeedCount)));
    if (_help && !params.Onboarding.empty()) _help->InitSetup(params.Onboarding);

    if (!params.IconCurrencyKey.empty()) {
        _iconPoints->SetSprite(_atlases->GetSprite(params.IconCurrencyKey, "items"));
        if (_materialBehaviour) _materialBehaviour->SetupMaterial(params.IconCurrencyKey);
    }
    const ItemPairs reward =
        _rewards->GenerateReward(params.RewardTemplate, params.Run.RewardSeed()).value_or(ItemPairs());
    // No template result and an empty reward end the same way: the reward view is left untouched.
    if (reward.empty()) return;
    _rewardMaterialBehaviour->SetupMaterial(reward.front().first);
    _rewardMaterialBehaviour->SetupCountWithX(reward.front().second);
}

void RatingEventQualificationWindowController::AfterOpenHook() {
    const Params& params = CustomParams();
    // Nothing gained leaves nothing to fill, so a player with enough goes straight out.
    if (params.PrevCount >= params.CurrentCount) return CloseIfQualified();

    constexpr float Seconds = 1;
    // With 3 before, 12 now and 10 needed, the bar runs from 3 to 10.
    const auto [from, to] = std::pair(static_cast<float>(params.PrevCount),
                                      static_cast<float>(std::min(params.CurrentCount, params.NeedCount)));
    _filling = Tween::Over(*this, Seconds, [=, this](float share) { SetProgress(std::lerp(from, to, share)); })
                   .Eased(Ease::OutQuad)
                   .OnComplete([this] { CloseIfQualified(); })
                   .Play();
}

void RatingEventQualificationWindowController::SetProgress(float value) {
    const int needed = CustomParams().NeedCount;
    _progressText->SetText(Format("{0}/{1}", ConvertToCashForm(TruncateToInt(value)), ConvertToCashForm(needed)));
    // A need of zero shows a full bar instead of dividing by it.
    _progress->SetShare(needed > 0 ? value / static_cast<float>(needed) : 1);
}

void RatingEventQualificationWindowController::CloseIfQualified() {
    if (IsQualified()) FireClose();
}

void RatingEventQualificationWindowController::BeforeCloseHook() {
    // The window can close halfway, and the tween must not set progress or ask for a close after
    // that.
    _filling.Kill();
    _heading.StopTimer();
    if (IsQualified() && CustomParams().Qualify) CustomParams().Qualify();
}

}  // namespace Ombrel::Tuppet
