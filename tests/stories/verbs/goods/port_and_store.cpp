// The port's ships, and the offers of the store.
#include "balance/game/items/items_public_model.h"
#include "buildings/game/port/port_unit_ship.h"
#include "buildings/game/store/commerce_unit_behaviour.h"
#include "core/engine/signals/window_signals.h"
#include "economy/engine/boosters/boosters_manager.h"
#include "stories/runner/story.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Story words that count the ships in the port, arrange and count the offers of the store, open
// its merchant and start a booster. A condition returns its verdict together with the number it
// found, so that a failed story tells what was there. A town without a port or a store makes the
// words that need one throw. The offers are reached through Store, which takes the first store
// behaviour that the units manager lists.
Finding HasShips(Story& story, Words& words) {
    const bool isSailing = words.Take("sailing");
    if (!isSailing) words.Require("moored");
    const UnitController* port = story.Get<UnitsManager>().GetFirstUnitById("s_port");
    if (!port) throw std::runtime_error("the town has no port");
    // A ship counts only while its "GoingOut" or "ComingIn" image is active; one with both
    // switched off is neither moored nor sailing here. InTravel then divides the ones that are
    // shown.
    const auto count = std::ranges::count_if(port->Object().FindAllInChildren<PortUnitShip>(), [&](PortUnitShip* ship) {
        const auto isShown = [ship](const char* image) { return ship->Object().FindChild(image)->IsActive(); };
        return (isShown("GoingOut") || isShown("ComingIn")) && ship->InTravel() == isSailing;
    });
    return {words.Compared().Holds(count), Format("there are {0}", count)};
}
STORY_CONDITION("ships", HasShips)

CommerceUnitBehaviour& Store(Story& story) {
    const auto stores = story.Get<UnitsManager>().GetBehaviourInstancesByInterface<CommerceUnitBehaviour>();
    if (stores.empty()) throw std::runtime_error("the town has no working store");
    return *stores.front();
}

void SetOffers(Story& story, Words& words) {
    // Prepared before the slots are written, so that the offers the story names replace the
    // prepared ones and not the other way round.
    Store(story).TryPrepareNewOffers();
    for (int slot = 0; !words.AtEnd(); ++slot) {
        // Read before the braces below, which take the item and then its count from left to right.
        // "offers video wood 3 brick 2" puts 3 wood for a video into slot 0 and 2 brick into slot
        // 1; slots that are not named keep their prepared offer.
        const bool isForVideo = words.Take("video");
        *Store(story).Offers().at(slot) = {words.Next("an item"), words.Integer(), false, isForVideo};
    }
}
STORY_VERB("offers", SetOffers)

Finding HasOffers(Story& story, Words& words) {
    if (words.Take("tier")) {
        const int tier = words.Integer();
        const auto isOfTier = [&](const auto& offer) {
            return story.Get<ItemsPublicModel>().GetItem(offer->MaterialId)->Config.Tier == tier;
        };
        const auto count = std::ranges::count_if(Store(story).Offers(), isOfTier);
        return {words.Compared().Holds(count), Format("there are {0}", count)};
    }
    // Without "sold" only the unsold offers are counted, not all of them: of five offers with two
    // sold, "sold" compares 2 and its absence compares 3.
    const bool isSold = words.Take("sold");
    const auto count = std::ranges::count(Store(story).Offers(), isSold, &CommerceOfferScheme::IsSold);
    return {words.Compared().Holds(count), Format("there are {0}", count)};
}
STORY_CONDITION("offers", HasOffers)

void OpenMerchant(Story& story, Words&) {
    Store(story).TryPrepareNewOffers();
    const auto params = std::make_shared<ShoppingCenterWindowParams>();
    params->Owner = &Store(story);
    story.Get<SignalBus>().Fire(OpenWindowSignal{"CommerceWindow", params});
    story.Game().RunSeconds(1);
}
STORY_VERB("merchant", OpenMerchant)

void UseBooster(Story& story, Words& words) {
    // A refusal ends the story here, as later steps would otherwise run without the booster they
    // count on.
    if (!story.Get<IBoosterManager>().ActivateFromStock(words.Next("an item")))
        throw std::runtime_error("the player has none");
}
STORY_VERB("booster", UseBooster)

}  // namespace
}  // namespace Ombrel::Tuppet
