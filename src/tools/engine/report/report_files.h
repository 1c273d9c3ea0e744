// Where a tester's reports lie, and how their files are named.
#pragma once

#include "kit/base/date_time.h"
#include "kit/base/files.h"

namespace Ombrel::Engine {

/// In the folder of the player's data.
inline constexpr std::string_view ReportFolderName = "ReportLogs";

/// The day comes before the month: "2026-18-12_09-51-12".
std::string ReportFileTime(DateTime local);

/// "Friday, 18 December 2026 09:51"
std::string ReportTimeText(DateTime local);

}  // namespace Ombrel::Engine
