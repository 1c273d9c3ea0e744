#pragma once

#include "balance/engine/section.h"
#include "kit/base/records/record.h"

namespace Ombrel::Tuppet {

/// A dialog for a player who has done nothing for a while.
struct InactionTipPublicScheme {
    int StartLevel = 0;
    int CloseLevel = 0;
    int Priority = 0;
    int Dialog = 0;
    int InactionDelay = 0;
    OrderedMap<std::string, Value::Map> Conditions;
};
RECORD_KEYS(InactionTipPublicScheme, (StartLevel, "start_level"), (CloseLevel, "close_level"), (Priority, "priority"),
            (Dialog, "dialog"), (InactionDelay, "inaction_delay"), (Conditions, "conditions"))

using InactionTipsPublicScheme = OrderedMap<int, InactionTipPublicScheme>;
/// The document carries it, but no model takes it.
extern const Section<InactionTipsPublicScheme> InactionTipsSection;

}  // namespace Ombrel::Tuppet
