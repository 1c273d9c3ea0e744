#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Engine {
class IStockModel;
class LocationManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class UnitService;

/// Adds up the citizens that the units of the town give, and the room that they make for more. Units under construction
/// count as potential only.
///
/// It counts anew when a unit is placed or sold, when the stock changes and when the home town has loaded. However
/// often that happens in a frame, the units are walked once: when the counters are next read, or else at its end.
class CitizensManager : public BaseAsyncBootable {
public:
    Event<> OnValuesUpdated;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    int Citizens() const { return Current().Finished.Citizens; }
    int MaxCitizens() const { return Current().Finished.Room; }
    int PotentialCitizens() const { return Current().UnderConstruction.Citizens; }
    int PotentialMaxCitizens() const { return Current().UnderConstruction.Room; }

    /// Counts now, and tells of it.
    void UpdateValues();

private:
    struct Sums {
        int Citizens = 0;
        int Room = 0;
    };
    struct Census {
        Sums Finished;
        Sums UnderConstruction;
    };

    const Census& Current() const;
    void OnTownChanged();
    Task<> ReportAtEndOfFrame();
    void TryUpdateCitizens();

    Inject<UnitService> _unitService;
    Inject<IStockModel> _stock;
    Inject<LocationManager> _locations;

    mutable std::optional<Census> _census;  // none while it is out of date
    bool _isReportDue = false;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
