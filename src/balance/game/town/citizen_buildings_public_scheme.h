#pragma once

#include "balance/engine/section.h"
#include "kit/base/records/record.h"

namespace Ombrel::Tuppet {

struct CitizenBuildingsPublicScheme {
    OrderedMap<std::string, std::vector<int>> Residential;
    OrderedMap<std::string, std::vector<int>> Municipal;
};
RECORD_KEYS(CitizenBuildingsPublicScheme, (Residential, "residential"), (Municipal, "municipal"))

/// The document carries it, but no model takes it.
extern const Section<CitizenBuildingsPublicScheme> CitizenBuildingsSection;

}  // namespace Ombrel::Tuppet
