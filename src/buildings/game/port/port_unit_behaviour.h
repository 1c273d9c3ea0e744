// The port: ships bring goods that the town cannot make, and sell them box by box.
#pragma once

#include "buildings/game/port/port_schemes.h"
#include "core/engine/signals/values/base_window_params.h"

namespace Ombrel::Engine {
class EventsPointAggregator;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IStockCapacityService;
class PortNotificationNotifiers;
class PortUnitShip;

/// Each line goes round: its ship lies at the quay until it is sent, and comes back with a new row of boxes.
///
/// A deed takes its price, changes the line, saves, and gives its reward, which flies from that point of the screen. It
/// returns what it has given, or nothing where it cannot be done. A lack of money leads to the bank.
class PortUnitBehaviour : public TypedVehicleLines<PortSettingsScheme, PortUnitScheme> {
public:
    const std::vector<PortActorScheme>& PortActorParams() const { return _unitData.ActorsData; }
    bool HaveActorWaitForSend() const;

    /// It grows with the boxes that were bought for any line.
    ItemPair CalculateNextSlotPrice() const;
    bool OnBuyNewSlot(int line);

    ItemPair CalculateOfferPrice(const PortOfferScheme& offer) const { return _prices.Of(offer); }
    /// The points that buying a box would earn in the running events.
    ItemPairs CalculateEventReward() const;
    /// In seconds, for a ship that would leave now.
    int TripTime(int line);
    /// A lack of money leads to the bank.
    bool CanPayFor(const PortOfferScheme& offer) const;
    std::optional<ItemPairs> OnBuyOffer(int line, int offer, Vec2 position);
    /// A sold box earns one of each event's currency, whatever its badges promise. It flies from the box's own place.
    void OnSendActor(int line, const std::vector<Vec2>& boxPlaces = {});
    /// Puts each ship that is at home to its berth, also one that is still sailing in.
    void ActualizeShips(bool showPortAnimations);

private:
    void Init() override;
    void ParseSave(const Value& saved) override;
    void Setup() override { ActualizeActors(); }
    void Release() override;

    std::string WindowName() const override;
    std::string NewLineAlert() const override { return "port_ship_new"; }
    BaseActorNotifiers& Reminders() override;
    void OpenWindow() override;
    void OpenLine(int line) override;
    void Unload(int line, bool isSpeedUp) override;
    void PlaceVehicle(int line) override;
    void DriveIn(int line) override;

    void ActualizeActors();
    void FormActorOffers(int line);
    void AddSlot(int line);
    void AddActorOffer(int line);
    void GiveEventPoints(int line, const std::vector<Vec2>& boxPlaces);

    /// Null for a line that has no view.
    PortUnitShip* ShipAt(int line) const;
    void PlaceShips();
    Task<> ShowCloudAsync();

    OfferPrices _prices;
    std::vector<Ref<PortUnitShip>> _ships;
    Ref<SceneObject> _shipsDefaultParent;
    Ref<BaseCloudUnitComponent> _cloud;

    Inject<IStockCapacityService> _capacity;
    Inject<EventsPointAggregator> _eventRepository;
    Inject<PortNotificationNotifiers> _reminders;
};

struct PortWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "PortWindow";

    Ref<PortUnitBehaviour> Owner;
    /// By line: its ship was still on the river, so the window shows it coming in.
    std::vector<bool> AnimateTrucksArrival;
};

}  // namespace Ombrel::Tuppet
