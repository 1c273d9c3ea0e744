/*
 * Runs the port's lines, from filling a ship with boxes through selling them and sending it off to
 * filling it again on its return. The saved line data leads and the ships on the map follow it, so
 * a line can be ready for sale while its picture still sails in. A line goes from Undefined to
 * WaitForSend in FormActorOffers, to InTravel in OnSendActor, and back through Unload. A purchase
 * checks the state before it takes money, and saves the change afterwards.
 */
#include "buildings/game/port/port_unit_behaviour.h"

#include "buildings/game/port/port_unit_ship.h"
#include "buildings/game/reminders/game_notifiers.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/halvyn_game_events.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "events/engine/events_point_aggregator.h"
#include "kit/base/random.h"
#include "ui/components/engine/buttons/i_till.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {

namespace {

constexpr auto Tag = PortWindowParams::WindowName;
constexpr auto ShipIsBackAlert = "port_ship_back";

}  // namespace

using enum PortActorState;

UNIT_BEHAVIOUR(PortUnitBehaviour, "Port", Home)

std::string PortMechanicsActorScheme::DrawOffer(Random& random) const {
    const auto chanceOf = [this](std::size_t good) {
        return OffersChances.empty() ? 0 : OffersChances[std::min(good, OffersChances.size() - 1)];
    };
    // A draw by weight. With chances 50 and 30 for three goods the weights are 50, 30 and 30, in
    // sum 110; a draw of 0.6 gives 66, which leaves 16 after the first good and falls below zero
    // at the second.
    int sum = 0;
    for (std::size_t good = 0; good < OffersList.size(); ++good) sum += chanceOf(good);
    float lot = static_cast<float>(sum) * random.Range(0.f, 1.f);
    for (std::size_t good = 0; good < OffersList.size(); ++good)
        if ((lot -= static_cast<float>(chanceOf(good))) < 0) return OffersList[good];
    // Reached when all chances are zero, or when the draw lies at the very end of the sum. An
    // empty list throws here.
    return OffersList.at(0);
}

// ---- Coming and going

void PortUnitBehaviour::Init() {
    // Out of the view, a ship far down the river does not count among the unit's pictures, above which its cloud is.
    for (PortUnitShip* ship : Unit().Object().FindAllInChildren<PortUnitShip>(Search::InactiveToo)) {
        // The first ship's parent is kept for all of them, and Release hangs them back under it.
        if (_ships.empty()) _shipsDefaultParent = ship->Object().Parent();
        _ships.emplace_back(ship);
        ship->Object().SetParent(StateMachine().Object(), Keeping::WorldPlace);
        StateMachine().WireClicks(ship->Object());
    }
    Keep(Unit().OnFlipped.On([this] { PlaceShips(); }));
}

void PortUnitBehaviour::ParseSave(const Value& saved) {
    _unitData = ReadSave<PortUnitScheme>(saved);
    ActualizeActors();
}

void PortUnitBehaviour::Release() {
    StopTimers();
    for (const Ref<PortUnitShip>& ship : _ships) {
        if (!ship || !_shipsDefaultParent) continue;
        ship->Hide();
        ship->Object().SetParent(*_shipsDefaultParent, Keeping::WorldPlace);
    }
    StateMachine().HideCloudIfExist();
}

void PortUnitBehaviour::ActualizeActors() {
    MakeLines();
    // This comes before ActualizeShips, because Show puts a ship at the place that is set here.
    PlaceShips();
    // A waiting line with 3 boxes and a minimum of 5 gets two more. Ships under way are left alone
    // and catch up in FormActorOffers on their return.
    for (int line = 0; line < AvailableActorsCount(); ++line) {
        if (LineAt(line).State == Undefined) FormActorOffers(line);
        // A ship that was loaded when it had fewer boxes to begin with gets the others at once.
        while (LineAt(line).State == WaitForSend && LineAt(line).SlotsCount < Settings().ActorsConfig[line].MinCount)
            AddSlot(line);
    }
    SaveLines();
    ActualizeShips(true);
}

std::string PortUnitBehaviour::WindowName() const { return Tag; }

BaseActorNotifiers& PortUnitBehaviour::Reminders() { return *_reminders; }

void PortUnitBehaviour::OpenWindow() {
    if (_cloud) _cloud->Disable();
    _signals->Fire(EndOfAlerts({ShipIsBackAlert}));
    const auto params = std::make_shared<PortWindowParams>();
    params->Owner = this;
    for (int line = 0; line < LineCount(); ++line)
        params->AnimateTrucksArrival.push_back(LineAt(line).State == WaitForSend && ShipAt(line) &&
                                               ShipAt(line)->InTravel());
    _signals->Fire(OpenWindowSignal{Tag, params});
}

bool PortUnitBehaviour::HaveActorWaitForSend() const {
    return std::ranges::count(PortActorParams(), WaitForSend, &PortActorScheme::State) > 0;
}

// ---- Buying lines and boxes

void PortUnitBehaviour::OpenLine(int line) {
    FormActorOffers(line);
    ++_unitData.AvailableActorsCount;
}

// Counts the boxes above each owned line's minimum: 5 with minimum 3 and 4 with minimum 4 make 2.
// The floor at zero keeps a line below its minimum from cancelling boxes bought for another.
ItemPair PortUnitBehaviour::CalculateNextSlotPrice() const {
    int bought = 0;
    for (int line = 0; line < AvailableActorsCount(); ++line)
        bought += std::max(PortActorParams()[line].SlotsCount - Settings().ActorsConfig[line].MinCount, 0);
    return Settings().SlotPriceAfter(bought);
}

bool PortUnitBehaviour::OnBuyNewSlot(int line) {
    // The state is checked first, so nothing is paid for a ship at sea. The price must be worked
    // out before AddSlot, which raises the bought count.
    if (LineAt(line).State != WaitForSend || !_till->Take({CalculateNextSlotPrice()}, Tag)) return false;
    AddSlot(line);
    SaveLines();
    return true;
}

// The offers and SlotsCount grow together, or the next round would have a different number of
// boxes than this one.
void PortUnitBehaviour::AddSlot(int line) {
    AddActorOffer(line);
    ++LineAt(line).SlotsCount;
}

// ---- The round of a line

void PortUnitBehaviour::FormActorOffers(int line) {
    PortActorScheme& data = LineAt(line);
    data.State = WaitForSend;
    // Zero means that no time is fixed yet, which TripTime and OnSendActor both test.
    data.ActorTravelTime = 0;
    // Bought boxes stay from round to round, and a raised minimum lifts a line that has fewer.
    data.SlotsCount = std::max(data.SlotsCount, Settings().ActorsConfig.at(line).MinCount);
    data.Offers.clear();
    for (int slot = 0; slot < data.SlotsCount; ++slot) AddActorOffer(line);
}

void PortUnitBehaviour::AddActorOffer(int line) {
    const PortMechanicsActorScheme& config = Settings().ActorsConfig.at(line);
    PortActorScheme& data = LineAt(line);
    // The counter is saved with the line and runs on across rounds, so each listed box comes once.
    // A negative value from a save falls through to the draw.
    const bool isListed = data.StartOffersUsed >= 0 && data.StartOffersUsed < std::ssize(config.StartOffersList);
    data.Offers.push_back({isListed ? config.StartOffersList[data.StartOffersUsed++] : config.DrawOffer(*_random), 1});
}

ItemPairs PortUnitBehaviour::CalculateEventReward() const {
    return _eventRepository->GetExtraPoints(GameEventSignal(HalvynGameEvents::PortBoxFill)
                                                .Add(EventParams::ID, UnitId())
                                                .Add(EventParams::Type, Unit().Type()));
}

bool PortUnitBehaviour::CanPayFor(const PortOfferScheme& offer) const {
    return _till->CanPay({CalculateOfferPrice(offer)});
}

std::optional<ItemPairs> PortUnitBehaviour::OnBuyOffer(int line, int offer, Vec2 position) {
    PortOfferScheme& box = LineAt(line).Offers.at(offer);
    // Everything that can refuse comes before or with the payment, as nothing below gives the
    // price back.
    if (LineAt(line).State != WaitForSend || box.IsSold || !_capacity->HasSpace({box.Pair()})) return std::nullopt;
    if (!_till->Take({CalculateOfferPrice(box)}, Tag)) return std::nullopt;

    box.IsSold = true;
    SaveLines();
    _signals->Fire(RewardSignal(box.Pair(), Tag).AddPosition(position));
    _signals->FireGuarded(GameEventSignal(HalvynGameEvents::PortBoxFill));
    return ItemPairs{box.Pair()};
}

// A listed time goes to whichever ship leaves first; a drawn one is kept, so that what was shown holds.
int PortUnitBehaviour::TripTime(int line) {
    int& time = LineAt(line).ActorTravelTime;
    if (time > 0) return time;
    // The counter does not move here. With one listed time used, waiting ships without a time of
    // their own show the second, until one leaves and takes it.
    if (Settings().IsListed(_unitData.TravelTimesUsed)) return Settings().TravelTimeList[_unitData.TravelTimesUsed];
    time = Settings().DrawTravelTime(_unitData.TravelTimesUsed++, *_random);
    SaveLines();
    return time;
}

void PortUnitBehaviour::OnSendActor(int line, const std::vector<Vec2>& boxPlaces) {
    PortActorScheme& data = LineAt(line);
    if (data.State != WaitForSend) return;
    // A ship whose time was not fixed by TripTime uses up the next one here.
    if (data.ActorTravelTime <= 0)
        data.ActorTravelTime = Settings().DrawTravelTime(_unitData.TravelTimesUsed++, *_random);
    data.State = InTravel;
    Depart(line);
    if (ShipAt(line)) ShipAt(line)->MoveOut();
    _signals->FireGuarded(GameEventSignal(HalvynGameEvents::PortShipSend));
    // The boxes stay in the line until Unload, so the sold ones can still be counted.
    GiveEventPoints(line, boxPlaces);
}

void PortUnitBehaviour::GiveEventPoints(int line, const std::vector<Vec2>& boxPlaces) {
    const ItemPairs points = CalculateEventReward();
    const std::vector<PortOfferScheme>& boxes = LineAt(line).Offers;
    for (std::size_t box = 0; box < boxes.size(); ++box) {
        // A caller may give fewer places than boxes, or none.
        const Vec2 place = box < boxPlaces.size() ? boxPlaces[box] : Vec2();
        for (const auto& [currency, count] : boxes[box].IsSold ? points : ItemPairs())
            _signals->Fire(RewardSignal(currency, 1, "Port").AddPosition(place));
    }
}

void PortUnitBehaviour::Unload(int line, bool isSpeedUp) {
    FormActorOffers(line);
    SaveLines();
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::PortShipArrive));
    if (!IsWindowShown()) _signals->Fire(LastingAlert({ShipIsBackAlert}));
    if (!isSpeedUp) Tasks().Start(ShowCloudAsync());
}

// ---- On the map

PortUnitShip* PortUnitBehaviour::ShipAt(int line) const {
    return line < std::ssize(_ships) ? _ships[line].Get() : nullptr;
}

void PortUnitBehaviour::PlaceShips() {
    const auto berths = Unit().Object().FindAllInChildren<PortUnitShipPosition>(Search::InactiveToo);
    for (int line = 0; ShipAt(line); ++line) {
        SceneObject& ship = ShipAt(line)->Object();
        ship.SetLocalScale({Unit().GetIsFlipedState() ? -1.f : 1.f, ship.LocalScale().Y});
        if (line < std::ssize(berths)) ship.SetWorldPosition(berths[line]->Object().WorldPosition());
        // Read back after the world place is set, since the ship moves in the coordinates of its
        // parent. SetInitPos also stops a ship under sail.
        ShipAt(line)->SetInitPos(ship.LocalPosition());
    }
}

void PortUnitBehaviour::ActualizeShips(bool showPortAnimations) {
    for (int line = 0; ShipAt(line); ++line) {
        if (showPortAnimations) ShipAt(line)->ShowPortAnimations();
        PlaceVehicle(line);
    }
}

void PortUnitBehaviour::PlaceVehicle(int line) {
    PortUnitShip* ship = ShipAt(line);
    if (!ship) return;
    // A ship that has just been sent keeps its picture until it has sailed out and hides itself.
    if (line < AvailableActorsCount() && LineAt(line).State == WaitForSend)
        ship->Show();
    else if (!ship->InTravel())
        ship->Hide();
}

void PortUnitBehaviour::DriveIn(int line) {
    if (ShipAt(line)) ShipAt(line)->MoveIn();
}

Task<> PortUnitBehaviour::ShowCloudAsync() {
    _cloud = co_await GetCloudAsync("UnitPortCloud", [this] { OnClick(); });
    if (_cloud) _cloud->Enable();
}

}  // namespace Ombrel::Tuppet
