/*
 * Gives the kinds of road and footpath actors their drivers and their own ways to wander, on top
 * of the shared choice of routes. Walks and rests start each other through callbacks, so no loop
 * runs here.
 */
#include "map/game/traffic/actor_kinds.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "map/game/traffic/animal_animator_controller.h"
#include "map/game/traffic/car_animator_controller.h"
#include "map/game/traffic/drivers.h"

namespace Ombrel::Tuppet {
namespace {

// In world units.
constexpr int ReachOfACar = 7;
constexpr int ReachOfACitizen = 5;

constexpr float FadeOutSeconds = 0.01f;

}  // namespace

COMPONENT(RoadActorBehaviour)
COMPONENT(CarBehaviour)
COMPONENT(FootpathActorBehaviour)
COMPONENT(CitizenBehaviour)
COMPONENT(CitizenWithIdleBehaviour)

INavigationDriver& RoadActorBehaviour::Driver() const { return *_driver; }

Task<> RoadActorBehaviour::FadeOut() {
    if (!_animatorController) co_return;
    _animatorController->FadeOut();
    co_await Delay(FadeOutSeconds);
}

void CarBehaviour::StartRandomWander() {
    // The centre is where the car stands now, so its range moves along with it.
    WanderAround(Position(), ReachOfACar, [this] { StartRandomWander(); });
}

INavigationDriver& FootpathActorBehaviour::Driver() const { return *_driver; }

void CitizenBehaviour::StartRandomWander() {
    // Fixed at the first walk, so that later ones stay around the same place.
    if (!_wanderCentre) _wanderCentre = Position();
    WanderAround(*_wanderCentre, ReachOfACitizen, [this] { TryRunIdle(); });
}

void CitizenBehaviour::TryRunIdle() {
    if (!_idleBehaviour->TryRunIdle([this] { StartRandomWander(); })) StartRandomWander();
}

// Its next life is that of another house, perhaps in another town.
void CitizenBehaviour::Release() {
    FootpathActorBehaviour::Release();
    _wanderCentre.reset();
}

void CitizenWithIdleBehaviour::StartRandomWander() {
    // The base version is named outright, as a plain call would come straight back here. Its own
    // callback does come back, which gives a rest its chance before the next step.
    const auto step = [this] { FootpathActorBehaviour::StartRandomWander(); };
    if (std::exchange(_isFirstWalk, false) || !_idleBehaviour->TryRunIdle(step)) step();
}

void CitizenWithIdleBehaviour::Release() {
    FootpathActorBehaviour::Release();
    _isFirstWalk = true;
}

}  // namespace Ombrel::Tuppet
