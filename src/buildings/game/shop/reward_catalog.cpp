#include "buildings/game/shop/reward_catalog.h"

#include "balance/game/units/units_public_model.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "state/engine/town/units_model.h"

namespace Ombrel::Tuppet {

bool RewardCatalog::IsUnit(std::string_view id) const { return _units->ExistsUnit(id); }

std::shared_ptr<UnitScheme> RewardCatalog::MakeUnit(const std::string& id) {
    return _town->Create(id, _shop->GetUnitInstance(id));
}

}  // namespace Ombrel::Tuppet
