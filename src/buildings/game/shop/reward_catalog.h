/*
 * Declares the link between the reward code, which knows only IRewardCatalog, and the services
 * that know about units.
 */
#pragma once

#include "economy/engine/rewards/reward_ledger.h"

namespace Ombrel::Engine {
class StockUnitsModel;
class UnitsModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Tuppet {

class MuseumCollectionService;
class ShopUnitService;
class UnitsPublicModel;

class RewardCatalog : public IRewardCatalog {
public:
    bool IsUnit(std::string_view id) const override;
    std::shared_ptr<UnitScheme> MakeUnit(const std::string& id) override;
    std::optional<ItemPair> InPlaceOf(const std::string& id) const override;
    void ExchangeFound(ItemPairs& reward) override;
    void MarkAsNew(const std::string& id) override;

private:
    // True for units of the type Skin, and false for an unknown id.
    bool IsDesign(const std::string& id) const;
    /// What festivals give to remember them by. The player can't sell it.
    bool IsKeepsake(const std::string& id) const;

    Inject<UnitsPublicModel> _units;
    Inject<UnitsModel> _town;
    Inject<ShopUnitService> _shop;
    // Asked about designs only. Keepsakes are counted through the town.
    Inject<StockUnitsModel> _storage;
    // May be absent, and is therefore fetched with TryGet.
    Inject<MuseumCollectionService> _museum;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Tuppet
