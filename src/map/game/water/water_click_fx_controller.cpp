/*
 * Plays a splash from its emitters and reports when they have all ended, while the controller
 * starts one from the pool for each tap on water.
 */
#include "map/game/water/water_click_fx_controller.h"

#include "core/engine/signals/map_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(WaterClickFxView)
COMPONENT(WaterClickFxController)

void WaterClickFxView::Play(std::function<void()> completeCallback) {
    for (const auto& emitter : _particles) emitter->Play();
    Tasks().Start(AwaitEnd(std::move(completeCallback)));
}

Task<> WaterClickFxView::AwaitEnd(std::function<void()> completeCallback) {
    // The emitters must already be started here, or the wait would end at once, as it does with an
    // empty list.
    co_await Until([this] { return std::ranges::none_of(_particles, [](auto& one) { return one->IsPlaying(); }); });
    completeCallback();
}

void WaterClickFxController::OnStart() {
    Keep(_signals->On<WaterInteractionSignal>(
        [this](const auto& tap) { PlayFx(GetFx(), Object().WorldToLocal(tap.Position)); }));
    BasePlayableWithCompletionPool::OnStart();
}

}  // namespace Ombrel::Tuppet
