// A frame of the real game with many special offers against one with few.
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/scene/stage.h"
#include "measure.h"
#include "measured_game.h"
#include "offers/engine/specials/actions_observer.h"

namespace Ombrel::Tuppet {
namespace {

/// A second of the game, as each offer is looked at once in it.
template <int OfferCount>
void RunSecondWithOffers(benchmark::State& state) {
    const auto game = StartMeasuredGame();
    game->GetContainer().Get<Stage>().SetDrawing(false);

    std::vector<ActionsObserver::Action> offers;
    const DateTime now = game->GetContainer().Get<TimeManager>().CurrentDateTime();
    for (int number = 0; number < OfferCount; ++number) {
        const auto offer = std::make_shared<ActionPrivateScheme>();
        offer->Id = "weekend_market";
        offer->Update({.StartDate = now - std::chrono::hours(1), .Duration = 86400, .Periodicity = 86400});
        offers.push_back(offer);
    }
    game->GetContainer().Get<ActionsObserver>().Start(std::move(offers), now);

    constexpr int FramesOfSecond = 30;
    for (auto _ : state) {
        for (int frame = 0; frame < FramesOfSecond; ++frame) game->RunFrame();
        game->GetContainer().Get<SignalBus>().Fire(EverySecondSignal());
    }
}

const Measure offers("offers/second-with-200", RunSecondWithOffers<200>, RunSecondWithOffers<2>, Times{1.2});

}  // namespace
}  // namespace Ombrel::Tuppet
