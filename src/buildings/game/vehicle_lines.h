// What the truck depot and the port have in common: lines that are bought, each with a vehicle that travels.
#pragma once

#include <deque>

#include "core/engine/time/countdown.h"
#include "core/engine/utility/item_pairs.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {
class IFormulasProvider;
class ITill;
class IWindowManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BaseActorNotifiers;
class PlayerModel;
class UnitService;
struct UnitBalanceConfig;
class UnitsPublicModel;

struct VehicleLinesSettings : BaseSettingsScheme {
    /// The seconds of the first trips, of whichever line. Later ones take a multiple of the third between the first
    /// two below.
    std::vector<int> TravelTimeList;
    int LateSellsTravelTimeMin = 0;
    int LateSellsTravelTimeMax = 0;
    int LateSellsTravelTimeDivisibility = 0;

    bool IsListed(int trip) const { return trip >= 0 && trip < std::ssize(TravelTimeList); }
    int DrawTravelTime(int trip, Random& random) const;
};
RECORD_DERIVED(VehicleLinesSettings, BaseSettingsScheme, TravelTimeList, LateSellsTravelTimeMin, LateSellsTravelTimeMax)

/// What every line saves.
struct VehicleTrip {
    SavedMoment ActorStartTime;
    /// At home it is 0 until the time of the next trip has been drawn.
    int ActorTravelTime = 0;
};
RECORD(VehicleTrip, ActorStartTime, ActorTravelTime)

/// A building with such lines. It sells them, keeps the time of their trips and ends those that are paid for. The
/// derived class saves the lines, fills and empties their boxes, and has the vehicles on the map.
class VehicleLines : public BaseUnitBehaviour {
public:
    /// Tell the line whose vehicle has left or is back.
    Event<int> OnActorShip, OnActorFinish;

    bool IsHome() const;
    /// To this player, who may be a guest without one.
    bool IsOpen() const;
    /// Also those that are not bought yet.
    int LineCount() const { return static_cast<int>(_timers.size()); }
    Countdown& ComebackTimer(int line) { return _timers.at(line); }

    int AvailableActorsCount() const { return std::min(BoughtLines(), LineCount()); }
    int RequiredPlayerLevel(int line) const;
    bool IsActorAvailableByLevel(int line) const;
    /// These two need a line that is not bought yet.
    ItemPair CalculateNextActorPrice() const;
    ItemPairs CalculateNextActorReward() const;
    /// Only the next one can be bought.
    std::optional<ItemPairs> OnBuyNewActor(int line, Vec2 position);

    /// In hard currency.
    int SpeedUpPrice(int line) const;
    virtual bool OnSpeedUp(int line);

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

protected:
    /// Ends the trips that were over before the town stood, and goes on with the others.
    void Begin() override;
    void StopTimers();
    /// The line's state says already that it is away.
    void Depart(int line);
    /// Whether somebody watches the lines, so that a vehicle that comes back is simply there.
    bool IsWindowShown() const;

    /// As many as the settings have lines.
    std::deque<Countdown> _timers;
    Inject<ITill> _till;
    Inject<Random> _random;

private:
    /// Also the tag of all that is paid and given there.
    virtual std::string WindowName() const = 0;
    virtual std::string NewLineAlert() const = 0;
    virtual BaseActorNotifiers& Reminders() = 0;
    virtual void OpenWindow() = 0;

    virtual int BoughtLines() const = 0;
    virtual VehicleTrip& TripOf(int line) = 0;
    virtual bool IsAway(int line) const = 0;
    virtual void SaveLines() = 0;
    /// Gives the next line its first boxes, and then counts it as bought.
    virtual void OpenLine(int line) = 0;
    /// The trip is over: changes and saves the line, and tells of it.
    virtual void Unload(int line, bool isSpeedUp) = 0;

    /// The vehicle is at once where its line says.
    virtual void PlaceVehicle(int line) = 0;
    virtual void DriveIn(int line) = 0;

    const UnitBalanceConfig& BalanceRow(int line) const;
    void OnLevelUp();
    void StartTimer(int line);
    void Arrive(int line, bool isSpeedUp);
    void Remind();

    Inject<IFormulasProvider> _formulas;
    Inject<IWindowManager> _windows;
    Inject<PlayerModel> _player;
    Inject<TimeManager> _time;
    Inject<UnitsPublicModel> _unitsBalance;
    Inject<UnitService> _unitService;
};

/// With the settings of the building, as a `TypedUnitBehaviour` has them, and what it saves.
template <std::derived_from<VehicleLinesSettings> Scheme, Record Saved>
class TypedVehicleLines : public VehicleLines {
public:
    using SettingsScheme = Scheme;

    const Scheme& Settings() const { return _settings; }

protected:
    /// Before any line is asked for.
    void MakeLines() {
        _timers.resize(_settings.ActorsConfig.size());
        if (_unitData.ActorsData.size() < _timers.size()) _unitData.ActorsData.resize(_timers.size());
    }
    auto& LineAt(int line) { return _unitData.ActorsData.at(line); }
    void SaveLines() final {
        if (IsHome()) Save(_unitData);
    }

    Saved _unitData;

private:
    void ReadSettings(const Value& settings) final { _settings = FromValue<Scheme>(settings, BehaviourKey()); }
    const BaseSettingsScheme& CommonSettings() const final { return _settings; }

    int BoughtLines() const final { return _unitData.AvailableActorsCount; }
    VehicleTrip& TripOf(int line) final { return LineAt(line); }
    bool IsAway(int line) const final {
        const auto state = _unitData.ActorsData.at(line).State;
        return state == decltype(state)::InTravel;
    }

    Scheme _settings;
};

}  // namespace Ombrel::Tuppet
