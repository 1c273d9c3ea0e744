#pragma once

#include "economy/engine/rewards/reward_ledger.h"

namespace Ombrel::Engine {
class UnitsModel;
}

namespace Ombrel::Tuppet {

class ShopUnitService;
class UnitsPublicModel;

class RewardCatalog : public IRewardCatalog {
public:
    bool IsUnit(std::string_view id) const override;
    std::shared_ptr<UnitScheme> MakeUnit(const std::string& id) override;

private:
    Inject<UnitsPublicModel> _units;
    Inject<UnitsModel> _town;
    Inject<ShopUnitService> _shop;
};

}  // namespace Ombrel::Tuppet
