// The port: ships bring goods that the town cannot make, and sell them box by box.
#pragma once

#include <deque>

#include "buildings/game/port/port_schemes.h"
#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/time/countdown.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {
class EventsPointAggregator;
class IFormulasProvider;
class ITill;
class IWindowManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IStockCapacityService;
class PlayerModel;
class PortNotificationNotifiers;
class PortUnitShip;
struct UnitBalanceConfig;
class UnitsPublicModel;

/// Each line goes round: its ship lies at the quay until it is sent, and comes back with a new row of boxes.
///
/// A deed takes its price, changes the line, saves, and gives its reward, which flies from that point of the screen. It
/// returns what it has given, or nothing where it cannot be done. A lack of money leads to the bank.
class PortUnitBehaviour : public TypedUnitBehaviour<PortSettingsScheme> {
public:
    /// Tell the line whose ship has left or is back.
    Event<int> OnActorShip, OnActorFinish;

    int LineCount() const { return static_cast<int>(_timers.size()); }
    const std::vector<PortActorScheme>& PortActorParams() const { return _unitData.ActorsData; }
    Countdown& Timer(int line) { return _timers.at(line); }
    bool HaveActorWaitForSend() const;

    // ---- Buying lines and boxes

    int AvailableActorsCount() const { return std::min(_unitData.AvailableActorsCount, LineCount()); }
    int RequiredPlayerLevel(int line) const;
    bool IsActorAvailableByLevel(int line) const;
    /// These two need a line that is not bought yet.
    ItemPair CalculateNextActorPrice() const;
    ItemPairs CalculateNextActorReward() const;
    /// Only the next one can be bought.
    std::optional<ItemPairs> OnBuyNewActor(int line, Vec2 position);

    /// It grows with the boxes that were bought for any line.
    ItemPair CalculateNextSlotPrice() const;
    bool OnBuyNewSlot(int line);

    // ---- The round of a line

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
    /// In hard currency.
    int SpeedUpPrice(int line) const;
    bool OnSpeedUp(int line);

    /// Puts each ship that is at home to its berth, also one that is still sailing in.
    void ActualizeShips(bool showPortAnimations);

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

private:
    void Init() override;
    void ParseSave(const Value& saved) override;
    void Setup() override { ActualizeActors(); }
    void Release() override;

    PortActorScheme& LineAt(int line) { return _unitData.ActorsData.at(line); }
    const UnitBalanceConfig& BalanceRow(int line) const;
    void ActualizeActors();
    void FormActorOffers(int line);
    void AddActorOffer(int line);
    /// None once the list of the first trips is used up.
    std::optional<int> ListedTravelTime() const;
    int GetNextActorTravelTime();
    void GiveEventPoints(int line, const std::vector<Vec2>& boxPlaces);
    void StartTimer(int line);
    void OnActorTimerFinish(int line, bool isSpeedUp);

    /// Null for a line that has no view.
    PortUnitShip* ShipAt(int line) const;
    void PlaceShips();
    void ActualizeShip(int line);
    Task<> ShowCloudAsync();

    PortUnitScheme _unitData;
    /// One for each line that the settings name.
    std::deque<Countdown> _timers;
    OfferPrices _prices;
    std::vector<Ref<PortUnitShip>> _ships;
    Ref<SceneObject> _shipsDefaultParent;
    Ref<BaseCloudUnitComponent> _cloud;

    Inject<ITill> _till;
    Inject<IStockCapacityService> _capacity;
    Inject<IFormulasProvider> _formulas;
    Inject<IWindowManager> _windows;
    Inject<PlayerModel> _player;
    Inject<UnitsPublicModel> _unitDataModel;
    Inject<EventsPointAggregator> _eventRepository;
    Inject<PortNotificationNotifiers> _reminders;
    Inject<TimeManager> _time;
    Inject<Random> _random;
};

struct PortWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "PortWindow";

    Ref<PortUnitBehaviour> Owner;
    /// By line: its ship was still on the river, so the window shows it coming in.
    std::vector<bool> AnimateTrucksArrival;
};

}  // namespace Ombrel::Tuppet
