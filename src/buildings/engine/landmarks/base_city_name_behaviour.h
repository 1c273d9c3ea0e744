#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class ChangeDesignBehaviour;

/// The sign with the town's name. At home a tap opens the window in which name and design are chosen.
class BaseCityNameBehaviour : public BaseUnitBehaviour {
public:
    virtual std::string GetCityName() const = 0;
    virtual void SetCityName(std::string name) = 0;

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;
};

struct CityNameWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "CityNameWindow";

    Ref<BaseCityNameBehaviour> CityNameBehaviour;
    /// None for a sign that has only one design.
    Ref<Engine::ChangeDesignBehaviour> ChangeDesignBehaviour;
};

}  // namespace Ombrel::Engine
