#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/schemes/production_settings.h"

namespace Ombrel::Engine {
class IStockModel;
}

namespace Ombrel::Tuppet {

/// The lucky wheel on the map. A tap opens its window, and a cloud calls the player while he has the tickets for a
/// spin.
class LuckyWheelUnitBehaviour : public TypedUnitBehaviour<LuckyWheelSettingsScheme> {
public:
    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

private:
    void Init() override;
    void Release() override;
    void CheckCloud();
    Task<> ShowCloudAsync();

    Ref<BaseCloudUnitComponent> _cloud;
    bool _isCloudWanted = false;
    Inject<IStockModel> _stock;
};

}  // namespace Ombrel::Tuppet
