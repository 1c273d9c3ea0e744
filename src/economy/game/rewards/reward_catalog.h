#pragma once

#include "economy/engine/rewards/reward_ledger.h"

namespace Ombrel::Engine {
class UnitsModel;
}

namespace Ombrel::Tuppet {

class UnitsPublicModel;

class RewardCatalog : public IRewardCatalog {
public:
    bool IsUnit(std::string_view id) const override;
    std::shared_ptr<UnitScheme> MakeUnit(const std::string& id) override;

    /// The number of the copy that the player would build next, and the level that opens it. The unit must exist.
    int GetUnitInstance(const std::string& id) const;
    int GetRequiredLevel(const std::string& id) const;

private:
    Inject<UnitsPublicModel> _units;
    Inject<UnitsModel> _town;
};

}  // namespace Ombrel::Tuppet
