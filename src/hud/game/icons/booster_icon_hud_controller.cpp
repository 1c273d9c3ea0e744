/*
 * Shows the active booster that ends first and counts down to its end. After the game start, each
 * change of a booster's status has the list gathered and sorted anew. The icon scales in while
 * there is a booster and scales out when there is none. When a countdown ends, the icon leaves and
 * the list is read again, so the next booster can take its place.
 */
#include "hud/game/icons/booster_icon_hud_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(BoosterIconHudController)

void BoosterIconHudController::OnStart() {
    // Starts at scale zero, so the first appearance grows from nothing.
    Object().SetLocalScale({});
    _button->SetOnlyListener([this] { _signals->Fire(OpenWindowSignal{"Boosters/BoostersWindow"}); });
    Keep(_gameStart.Then([this] {
        Keep(_signals->On<ActiveBoosterChangeStatusSignal>([this] { UpdateActivatedBoosters(); }));
        UpdateActivatedBoosters();
    }));
}

std::vector<std::pair<std::string, BoosterRun>> BoosterIconHudController::FindActiveBoosters() const {
    std::vector<std::pair<std::string, BoosterRun>> active;
    for (const BoosterCard& card : _boostersManager->GetBoosterCards(IBoosterManager::CommonKind))
        if (const auto run = _boostersManager->GetRun(card.Id)) active.emplace_back(card.Id, *run);
    // Of two boosters that end at 900 and 600, the second comes first and is the one the icon
    // shows.
    std::ranges::stable_sort(active, {}, [](const auto& booster) { return booster.second.End(); });
    return active;
}

void BoosterIconHudController::UpdateActivatedBoosters() {
    _timer.Stop();
    const auto active = FindActiveBoosters();
    if (active.empty()) return Animate(false);

    _bg1->SetActive(active.size() == 1);
    _bg2->SetActive(active.size() == 2);
    _bg3->SetActive(active.size() > 2);
    const auto& [id, run] = active.front();
    _icon->SetSprite(_spriteAtlasManager->GetSprite(id + "_item", "items"));
    Animate(true);
    // The countdown is given the run's own start and whole length, not the current time and what
    // is left.
    _timer.Start(
        run.Start, run.Seconds,
        [this](int left) { _timerTxt->SetText(_timeConvert->SecondsToStringLocalized(left, true)); }, nullptr,
        [this] { Animate(false, [this] { UpdateActivatedBoosters(); }); });
}

void BoosterIconHudController::Animate(bool isShown, std::function<void()> then) {
    constexpr float Seconds = 0.2f;
    const Vec2 scale = isShown ? Vec2{1, 1} : Vec2{};
    _animation.Kill();
    // To be seen growing, the object must be active before the tween; on the way out it is
    // switched off after the tween, and `then` runs last.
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
