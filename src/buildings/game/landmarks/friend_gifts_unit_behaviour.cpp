/*
 * Supplies what the base class asks of the mailbox: the id of the default gift, read from the
 * constants, and the gift itself, generated from a reward template and then raised by the goods
 * booster.
 */
#include "balance/engine/progress/constants_public_model.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "buildings/engine/landmarks/base_friend_gifts_unit_behaviour.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/boosters/boosters_manager.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {

/// The mailbox.
class FriendGiftsUnitBehaviour : public BaseFriendGiftsUnitBehaviour {
    std::string GetDefaultGiftTeplateId() override { return _constants->Content().At(defaultRewardIdKey).GetString(); }

    ItemPairs GetReward() override {
        ItemPairs gift = _rewards->GenerateReward(giftTemplateId).value();
        // The pairs are bound by reference, so the boosted counts land in the gift that is
        // returned. Boosting works on fractions, hence the rounding back to whole goods.
        for (auto& [id, count] : gift)
            count = RoundEven(_boosters->Boost("goodsbooster", _time->CurrentTime(), static_cast<float>(count), Key));
        return gift;
    }

    Inject<IBoosterService> _boosters;
    Inject<TimeManager> _time;
    Inject<ConstantsPublicModel> _constants;
    Inject<IRewardTemplateProvider> _rewards;
};
UNIT_BEHAVIOUR(FriendGiftsUnitBehaviour, "FriendGifts", Home)

}  // namespace Ombrel::Tuppet
