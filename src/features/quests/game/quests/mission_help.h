#pragma once

#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
class EventManager;
class FenceZonesWorker;
class IGameZonesWorker;
class TilemapGridService;
class UnitsManager;
struct MissionPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IFindUnitService;

/// Takes the player to what the first target of a mission names: land for sale, a citizen who asks, the renovation,
/// the building that makes an item, the one in which something is to be done, or one to be had. Where there is none, it
/// says why.
class MissionHelp {
public:
    static bool IsAboutNewLand(const MissionPublicScheme& mission);

    /// Does nothing without a target. One of a collection other than "items" and "units" throws `std::out_of_range`.
    void LeadTo(const MissionPublicScheme& mission) const;

private:
    void LeadToNewLand() const;
    void LeadToCitizen() const;
    void LeadToRenovation() const;
    /// Says with that text why there is nothing to lead to.
    void Explain(std::string key) const;

    Inject<SignalBus> _signals;
    Inject<IFindUnitService> _findUnit;
    Inject<FenceZonesWorker> _fences;
    Inject<IGameZonesWorker> _zones;
    Inject<TilemapGridService> _grid;
    Inject<EventManager> _events;
    Inject<UnitsManager> _units;
};

}  // namespace Ombrel::Tuppet
