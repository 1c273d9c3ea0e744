// The trading post's carts.
#include "buildings/game/trading_post/trading_post_parked_carts.h"
#include "buildings/game/trading_post/trading_post_unit_behaviour.h"
#include "map/engine/traffic/car_citizen_controller.h"
#include "stories/runner/story.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

using OrderState = TradingPostOrder::OrderState;

// Takes the first trading post behaviour that the units manager lists, and throws where there is
// none, so that the words below never work on a missing post.
TradingPostUnitBehaviour& Post(Story& story) {
    const auto posts = story.Get<UnitsManager>().GetBehaviourInstancesByInterface<TradingPostUnitBehaviour>();
    if (posts.empty()) throw std::runtime_error("the town has no working trading post");
    return *posts.front();
}

Finding IsCart(Story& story, Words& words) {
    // Only these three states have a word; at() below throws for a cart in any other.
    const std::map<OrderState, std::string> names{
        {OrderState::New, "free"}, {OrderState::Ongoing, "away"}, {OrderState::AwaitingUnload, "back"}};
    // Carts are numbered from 0, and a number beyond the last one throws.
    const TradingPostOrder& order = *Post(story).Data().Orders.at(words.Integer());
    const std::string& state = names.at(order.State);
    bool holds = words.Next("free, away or back") == state;
    // The compound assignment does not short-circuit, so the number after "boost" is read even
    // when the state was already wrong.
    if (words.Take("boost")) holds &= words.Integer() == order.BoostedType;
    return {holds, Format("it is {0}, with the boost type {1}", state, order.BoostedType)};
}
STORY_CONDITION("cart", IsCart)

Finding HasCarts(Story& story, Words& words) {
    int count = 0;
    if (words.Take("driving")) {
        // Each comparison adds 1 or 0, so other vehicles on the road are passed over.
        for (const auto& [actor, unit] : story.Get<CarCitizenController>().GetActiveActors())
            count += actor->Id() == "donkey_cab_cargo";
    } else {
        words.Require("parked");
        count = std::ssize(Post(story).Unit().Object().FindAllInChildren<TradingPostCart>());
    }
    return {words.Compared().Holds(count), Format("there are {0}", count)};
}
STORY_CONDITION("carts", HasCarts)

/// Sets what a cart that is back has brought, in place of chance.
void SetCargo(Story& story, Words& words) {
    TradingPostUnitBehaviour& post = Post(story);
    // Replaces whatever the cart carried with an empty cargo, so afterwards it holds only the
    // goods named here.
    ItemCounts& cargo = post.Data().Orders.at(words.Integer())->RewardItems.emplace();
    while (!words.AtEnd()) {
        // Read before the assignment below, which would evaluate its right side first and so look
        // for the count ahead of the name. A good that is named twice keeps its last count.
        const std::string id = words.Next("a good");
        cargo[id] = words.Integer();
    }
    // Comes after the whole cargo is written, so that the post refreshes from the finished data.
    post.RefreshOrders();
}
STORY_VERB("cargo", SetCargo)

}  // namespace
}  // namespace Ombrel::Tuppet
