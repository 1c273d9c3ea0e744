// The depot's trucks, and the orders of citizens.
#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "buildings/game/houses/house_behaviours.h"
#include "economy/engine/orders/order_manager.h"
#include "kit/scene/world/tap_shape.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/traffic/car_citizen_controller.h"
#include "state/game/citizen_order_manager_private_model.h"
#include "stories/runner/sight.h"
#include "stories/runner/story.h"
#include "units/engine/clouds/stock_cloud_components.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Prepares and checks the depot's trucks and the orders of citizens. The steps about crates and
// parked trucks go through the first working depot, and a town without one makes them throw. The
// steps about wishes start from the list of opened orders, where both the "wish" target and the
// advert take the first entry.
DeliveryUnitBehaviour& Depot(Story& story) {
    const auto depots = story.Get<UnitsManager>().GetBehaviourInstancesByInterface<DeliveryUnitBehaviour>();
    if (depots.empty()) throw std::runtime_error("the town has no working depot");
    return *depots.front();
}

/// Puts the first boxes of a line into the states of these numbers, as friends would.
void SetCrates(Story& story, Words& words) {
    const int line = words.Integer();
    const DeliveryUnitBehaviour::Line data = Depot(story).DeliveryActorParams().at(line);
    // Each number belongs to the next box, starting from 0. Numbers beyond the last box are read
    // and passed over: with 3 boxes, a fourth one changes nothing.
    for (int box = 0; !words.AtEnd(); ++box) {
        const auto state = static_cast<OrderState>(words.Integer());
        if (box < data.OrderData->Count()) data.OrderData->State[box] = state;
    }
    // The line is handed back so that the depot takes up the new states.
    Depot(story).SetActorData(line, data);
}
STORY_VERB("crates", SetCrates)

Finding HasTrucks(Story& story, Words& words) {
    const bool isOnRoad = words.Take("driving");
    if (!isOnRoad) words.Require("parked");
    // Both loops run, but each adds only for its own word, so driving and parked trucks are never
    // mixed in one count.
    int count = 0;
    for (const auto& [actor, unit] : story.Get<CarCitizenController>().GetActiveActors())
        count += isOnRoad && actor->Id() == "delivery_truck";
    // A truck counts as parked while its "Parked" object is active in the scene.
    for (const auto* truck : Depot(story).Unit().Object().FindAllInChildren<DeliveryUnitTruck>())
        count += !isOnRoad && truck->Object().FindBelow("Parked")->IsActiveInScene();
    return {words.Compared().Holds(count), Format("there are {0}", count)};
}
STORY_CONDITION("trucks", HasTrucks)

Finding HasWishes(Story& story, Words& words) {
    // Signed, like the number of clouds that it is compared with below.
    const auto count = std::ssize(story.Get<CitizenOrderManagerPrivateModel>().OpenedOrders());
    const auto clouds = std::ranges::count_if(story.Get<UnitsManager>().GetAllUnitsOnMap(), [](const auto& unit) {
        return unit->Object().template FindInChildren<CloudUnitOrderComponent>() != nullptr;
    });
    // The clouds must agree with the orders as well: 3 open orders with 2 clouds fail even when
    // the story asks for 3.
    return {words.Compared().Holds(count) && clouds == count,
            Format("{0} orders of citizens are open, and {1} show over houses", count, clouds)};
}
STORY_CONDITION("wishes", HasWishes)

/// The cloud of the first open order, to whose house it takes the camera.
Result<Target> WishTarget(Story& story, Words&) {
    const auto& orders = story.Get<CitizenOrderManagerPrivateModel>().OpenedOrders();
    // With no open order there is no first entry to read, and the null house is reported below.
    const UnitController* house = orders.empty() ? nullptr : story.Get<UnitsManager>().Get(orders[0]->UnitInstance);
    if (!house) return Failure("has no house");
    // The camera moves first, because the target's place on the screen depends on where the camera
    // stands.
    story.Get<CamerasManager>().CurrentCameraController()->Object().SetWorldPosition(
        house->GetUnitBaseCenterPosition());
    // Gives the game time to follow the camera before the cloud is looked for.
    story.Game().RunSeconds(0.5);
    const auto* cloud = house->Object().FindInChildren<CloudUnitOrderComponent>();
    const auto* shape = cloud ? cloud->Object().FindInChildren<TapShape>() : nullptr;
    if (!shape) return Failure("is not shown");
    // The shape's offset is local to its object, so it is turned into a point of the world before
    // it is placed on the map.
    return PlaceOnMap(story.Game(), shape->Object().ToWorld().Point(shape->Offset()));
}
STORY_TARGET("wish", WishTarget)

/// Turns the first open order of a citizen into the offer of an advert, which chance does only now and then.
void OfferAdvert(Story& story, Words& words) {
    words.Require("advert");
    const auto order = story.Get<CitizenOrderManagerPrivateModel>().OpenedOrders().at(0);
    // The base order is removed while the citizen's order still refers to it. After the link is
    // cut, it could no longer be reached from here.
    story.Get<IOrderManager>().RemoveOrder(order->BaseOrder);
    order->LinkBaseOrder(nullptr);
    order->IsAdsOrder = true;
    // The house gets the order again once it is changed, so that its behaviour works with the
    // advert.
    story.Get<UnitsManager>()
        .Get(order->UnitInstance)
        ->GetBehaviourByInterface<CitizenOrderUnitBehaviour>()
        ->SetOrder(order);
}
STORY_VERB("wish", OfferAdvert)

}  // namespace
}  // namespace Ombrel::Tuppet
