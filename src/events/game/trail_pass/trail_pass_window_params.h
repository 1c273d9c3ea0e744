// What the windows of the season pass are opened with.
#pragma once

#include "balance/engine/events/trail_passes_public_model.h"
#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/date_time.h"
#include "state/engine/events/running_event.h"

namespace Ombrel::Tuppet {

/// The pages of the pass's window.
enum class TrailPassTab { Tasks, Rewards, Advantages };

/// The running pass.
struct TrailPassEventDataParams {
    RunningEvent Run() const { return {CalendarEventId, EventId}; }

    int CalendarEventId = 0;
    int EventId = 0;
    std::string TitleTxtKey;
    std::string SubtitleTxtKey;
    /// The folder of its windows.
    std::string ThemeKey;
    DateTime StartDate;
    DateTime EndDate;
    /// Item ids.
    std::vector<std::string> Benefits;
};

struct TrailPassWindowParams : BaseWindowParams {
    static std::string WindowName(std::string_view theme) { return Format("BattlePass/{0}/BattlePassWindow", theme); }

    /// A `TrailPassTab`.
    int SelectedTab = 0;
};
RECORD_DERIVED(TrailPassWindowParams, BaseWindowParams, SelectedTab)

/// Tells that a pass has begun.
struct TrailPassMainAnnounceParams : BaseWindowParams {
    static std::string WindowName(std::string_view theme) {
        return Format("BattlePass/{0}/BattlePassMainAnnounceWindow", theme);
    }

    TrailPassPublicScheme EventScheme;
    TrailPassEventDataParams EventParams;
    std::function<void()> OnClickMore;
};

}  // namespace Ombrel::Tuppet
