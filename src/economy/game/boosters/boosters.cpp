/*
 * Turns a base value into a boosted one, by the modifier that the balance keeps under each
 * booster's id. A layer passes its seconds to the booster service with its tag and filter, and
 * rounds the answer to whole seconds.
 */
#include "economy/game/boosters/boosters.h"

#include "balance/engine/features/boosters_public_model.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/numbers.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

// Without a balance entry, or for another filter, the value comes back untouched. With a modifier
// of 0.5 a multiplying booster makes 120 into 60, and an adding one makes it 120.5.
float BaseBooster::Boost(float value, std::string_view filter) const {
    const BoosterPublicScheme* entry = (*_balance)[_id];
    return entry && filter == _filter ? Apply(value, entry->Modifier) : value;
}

void InstallBoosters(Container& container) {
    container.Bind<FarmerBooster>().As<IBooster>();
    container.Bind<FertilizerBooster>().As<IBooster>();
    container.Bind<PortTimeBooster>().As<IBooster>();
    container.Bind<MineGoodsBooster>().As<IBooster>();
    container.Bind<CommerceTimeBooster>().As<IBooster>();
    container.Bind<BuildingTimeBooster>().As<IBooster>();
    container.Bind<CraftingTimeBooster>().As<IBooster>();
    container.Bind<ExchangeBooster>().As<IBooster>();
    container.Bind<FoundryBooster>().As<IBooster>();
    container.Bind<HelpFriendBooster>().As<IBooster>();
}

int BaseBoosterLayer::GetProcessTime(int startTime, float seconds) const {
    return RoundEven(_boosters->Boost(BoosterTag, startTime, seconds, Filter));
}

// For work that begins now. Work under way needs its own start time, or the answer could change
// between calls.
int BaseBoosterLayer::GetProcessTimeForNow(float seconds) const {
    return GetProcessTime(_time->CurrentTime(), seconds);
}

}  // namespace Ombrel::Tuppet
