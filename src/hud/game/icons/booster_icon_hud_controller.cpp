#include "hud/game/icons/booster_icon_hud_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/features/boosters_public_model.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/progress/boosters_model.h"

namespace Ombrel::Tuppet {

COMPONENT(BoosterIconHudController)

void BoosterIconHudController::OnStart() {
    Object().SetLocalScale({});
    _button->SetOnlyListener([this] { _signals->Fire(OpenWindowSignal{"Boosters/BoostersWindow"}); });
    Keep(_gameStart.Then([this] {
        Keep(_signals->On<ActiveBoosterChangeStatusSignal>([this] { UpdateActivatedBoosters(); }));
        UpdateActivatedBoosters();
    }));
}

std::vector<BoosterIconHudController::BoosterViewObject> BoosterIconHudController::FindActiveBoosters() const {
    std::vector<BoosterViewObject> active;
    const int now = _timeManager->CurrentTime();
    for (const BoosterCard& card : _boostersManager->GetBoosterCards(IBoosterManager::CommonKind)) {
        const BoosterScheme* saved = _boostersManager->GetBoosterPrivateScheme(card.Id);
        const BoosterTimestamps* latest = saved ? saved->LatestUnended() : nullptr;
        if (!latest) continue;
        const BoosterViewObject booster{card.Id, latest->ActivateTime, card.PublicData->Duration};
        if (booster.TimeFinished() > now) active.push_back(booster);
    }
    std::ranges::stable_sort(active, {}, &BoosterViewObject::TimeFinished);
    return active;
}

void BoosterIconHudController::UpdateActivatedBoosters() {
    _timer.Stop();
    const std::vector<BoosterViewObject> active = FindActiveBoosters();
    if (active.empty()) return Animate(false);

    _bg1->SetActive(active.size() == 1);
    _bg2->SetActive(active.size() == 2);
    _bg3->SetActive(active.size() > 2);
    const BoosterViewObject& first = active.front();
    _icon->SetSprite(_spriteAtlasManager->GetSprite(first.Id + "_item", "items"));
    Animate(true);
    _timer.Start(
        first.ActivatedTime, first.Duration,
        [this](int left) { _timerTxt->SetText(_timeConvert->SecondsToStringLocalized(left, true)); }, nullptr,
        [this] { Animate(false, [this] { UpdateActivatedBoosters(); }); });
}

void BoosterIconHudController::Animate(bool isShown, std::function<void()> then) {
    constexpr float Seconds = 0.2f;
    const Vec2 scale = isShown ? Vec2{1, 1} : Vec2{};
    _animation.Kill();
    if (isShown) Object().SetActive(true);
    _animation = ScaleTo(Object(), scale, Seconds)
                     .Eased(isShown ? Ease::OutBack : Ease::OutQuint)
                     .OnComplete([this, isShown, then] {
                         Object().SetActive(isShown);
                         if (then) then();
                     })
                     .Play();
}

}  // namespace Ombrel::Tuppet
