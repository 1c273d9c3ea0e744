// The kinds of city actors, of which the templates in "CarCitizen/" have one on their root.
#pragma once

#include "kit/scene/templates/view_links.h"
#include "map/engine/traffic/city_actor_behaviour.h"

namespace Ombrel::Tuppet {

class AnimalIdleBehaviour;
class CarAnimatorController;
class CitizenDriver;
class RoadDriver;

class RoadActorBehaviour : public CityActorBehaviour {
public:
    INavigationDriver& Driver() const override;
    Task<> FadeOut() override;

private:
    Ref<RoadDriver> _driver;
    Ref<CarAnimatorController> _animatorController;

    RECORD_FRIEND(RoadActorBehaviour);
};
RECORD_DERIVED(RoadActorBehaviour, CityActorBehaviour, _driver, _animatorController)

/// Drives from where it is to some place near by, again and again, and so roams the whole town.
class CarBehaviour : public RoadActorBehaviour {
public:
    void StartRandomWander() override;
    bool HasHorn() const { return _hasHorn; }

private:
    bool _hasHorn = true;

    RECORD_FRIEND(CarBehaviour);
};
RECORD_DERIVED(CarBehaviour, RoadActorBehaviour, _hasHorn)

class FootpathActorBehaviour : public CityActorBehaviour {
public:
    INavigationDriver& Driver() const override;

protected:
    TilemapNavigator& Navigator() override { return _navigator; }

private:
    Ref<CitizenDriver> _driver;
    CitizenTilemapNavigation _navigator;

    RECORD_FRIEND(FootpathActorBehaviour);
};
RECORD_DERIVED(FootpathActorBehaviour, CityActorBehaviour, _driver)

/// Stays around the place where it has appeared, and may rest between its walks.
class CitizenBehaviour : public FootpathActorBehaviour {
public:
    void StartRandomWander() override;
    void Release() override;

private:
    void TryRunIdle();

    Ref<AnimalIdleBehaviour> _idleBehaviour;
    std::optional<Vec2> _wanderCentre;

    RECORD_FRIEND(CitizenBehaviour);
};
RECORD_DERIVED(CitizenBehaviour, FootpathActorBehaviour, _idleBehaviour)

/// Strolls from cell to cell, and may rest after each.
class CitizenWithIdleBehaviour : public FootpathActorBehaviour {
public:
    void StartRandomWander() override;
    void Release() override;

private:
    Ref<AnimalIdleBehaviour> _idleBehaviour;
    bool _isFirstWalk = true;

    RECORD_FRIEND(CitizenWithIdleBehaviour);
};
RECORD_DERIVED(CitizenWithIdleBehaviour, FootpathActorBehaviour, _idleBehaviour)

}  // namespace Ombrel::Tuppet
