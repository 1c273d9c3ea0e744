#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/date_time.h"

namespace Ombrel::Engine {

/// The two windows that tell of an event: that it will come, and that it has begun.
enum class EventPreview { Announce, Activate };
ENUM_NAMES(EventPreview, Announce, Activate)

/// What the window shows that announces an event, or tells that it has begun.
struct EventPreviewParams : BaseWindowParams {
    std::string TitleKeyTxt;
    std::string DescriptionKeyTxt;
    std::string BigSpriteKey;
    /// The event's theme, in lower case; it chooses the sounds.
    std::string ThemeKey;
    /// The item whose icon stands for the event's points.
    std::string IconPoints;
    /// What the window counts down to.
    DateTime StartDate;
    DateTime EndDate;
    std::string CharacterName;
};
RECORD_DERIVED(EventPreviewParams, BaseWindowParams, TitleKeyTxt, DescriptionKeyTxt, BigSpriteKey, ThemeKey, IconPoints,
               StartDate, EndDate, CharacterName)

}  // namespace Ombrel::Engine
