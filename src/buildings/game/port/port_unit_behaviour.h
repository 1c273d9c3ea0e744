// The port: ships bring goods that the town cannot make, and sell them box by box.
#pragma once

#include <deque>

#include "buildings/game/port/port_schemes.h"
#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/time/countdown.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {
class EventsPointAggregator;
}

namespace Ombrel::Tuppet {

class PlayerModel;
class PortNotificationNotifiers;
class PortUnitShip;
struct UnitBalanceConfig;
class UnitsPublicModel;

/// Each line goes round: its ship lies at the quay until it is sent, and comes back with a new row of boxes. The window
/// checks and takes what a deed costs, and then tells the port, which saves.
class PortUnitBehaviour : public TypedUnitBehaviour<PortSettingsScheme> {
public:
    /// Tell the line whose ship has left or is back. The window sets them while it is open.
    std::function<void(int line)> OnActorShip, OnActorFinish;

    int LineCount() const { return static_cast<int>(_timers.size()); }
    const std::vector<PortActorScheme>& PortActorParams() const { return _unitData.ActorsData; }
    Countdown& Timer(int line) { return _timers.at(line); }
    bool HaveActorWaitForSend() const;

    // ---- Buying lines and boxes

    int AvailableActorsCount() const { return std::min(_unitData.AvailableActorsCount, LineCount()); }
    int RequiredPlayerLevel(int line) const;
    bool IsActorAvailableByLevel(int line) const;
    /// These three need a line that is not bought yet.
    ItemPair CalculateNextActorPrice() const;
    ItemPairs CalculateNextActorReward() const;
    void OnBuyNewActor();

    /// It grows with the boxes that were bought for any line.
    ItemPair CalculateNextSlotPrice() const;
    void OnBuyNewSlot(int line);

    // ---- The round of a line

    ItemPair CalculateOfferPrice(const PortOfferScheme& offer) const { return _prices.Of(offer); }
    /// The points that buying a box would earn in the running events.
    ItemPairs CalculateEventReward() const;
    void OnBuyOffer(int line, int offer);
    void OnSendActor(int line);
    void OnSpeedUp(int line);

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
    int GetNextActorTravelTime();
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
