#pragma once

#include "balance/engine/messages/complex_analysis_public_model.h"
#include "balance/engine/offers/icon_representable.h"
#include "balance/engine/offers/level_data_scheme.h"
#include "balance/engine/server_filter.h"

namespace Ombrel::Engine {

/// What actions and unlimited offers have in common: whom they are for, when they run, and what sets them off.
struct TimedOfferPublicScheme : IIconRepresentable {
    /// False at every level when the level text is malformed.
    bool CheckLevelAvailability(int playerLevel) const;

    /// The key of the situation that sets the offer off; empty when there is none.
    std::string_view TriggerKey() const;

    /// Whether that situation starts the offer for a player of that level.
    bool IsTriggeredBy(std::string_view triggerKey, int playerLevel) const;

    ServerList Servers;
    bool IsActive = false;
    std::string Level;
    /// Seconds between two runs; with 0 or less the offer runs once.
    int Periodicity = 0;
    /// Seconds after the end of a triggered run before the next may be set off.
    int TriggerTimeInterval = 0;
    std::optional<ComplexAnalysisBlockScheme> TriggerEvent;

    /// `Level`, parsed; none when that is malformed.
    std::optional<LevelDataScheme> LevelData;

protected:
    /// A malformed text is logged, and costs only this offer.
    void ParseRawLevelData(std::string_view sectionName);
};
RECORD_DERIVED(TimedOfferPublicScheme, ISortable, (Servers, "servers"), (IsActive, "isActive"), (Level, "level"),
               (StartDate, "startdate"), (Duration, "duration"), (Periodicity, "periodicity"),
               (WindowPath, "windowView"), (TriggerTimeInterval, "triggerTimeInterval"), (TriggerEvent, "triggerEvent"))

}  // namespace Ombrel::Engine
