#pragma once

namespace Ombrel::Tuppet {

/// Begins the renovations of the calendar anew, and completes all that comes before this step, for free.
void CompleteRenovationTill(int stepId);

}  // namespace Ombrel::Tuppet
