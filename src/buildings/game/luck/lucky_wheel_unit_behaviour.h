#pragma once

#include "core/engine/utility/item_pairs.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/schemes/production_settings.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {
class DrawnPrize;
class IStockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The lucky wheel on the map. A tap opens its window, and a cloud calls the player while he has the tickets for a
/// spin.
class LuckyWheelUnitBehaviour : public TypedUnitBehaviour<LuckyWheelSettingsScheme> {
public:
    /// Takes the tickets and gives the prize of one sector, whose index it returns; `prize` shows it when the wheel
    /// stands still. None without the tickets.
    std::optional<int> Spin(const ItemPairs& sectors, DrawnPrize& prize);

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

private:
    void Init() override;
    void Release() override;
    int DrawSector();
    void CheckCloud();
    Task<> ShowCloudAsync();

    Ref<BaseCloudUnitComponent> _cloud;
    bool _isCloudWanted = false;
    Inject<IStockModel> _stock;
    Inject<Random> _random;
};

}  // namespace Ombrel::Tuppet
