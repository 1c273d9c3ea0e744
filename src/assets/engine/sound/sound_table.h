#pragma once

#include "kit/base/records/ordered_map.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// How one sound key sounds.
struct SoundRow {
    std::string Clip;
    float Volume = 1;
    float Pitch = 1;
    bool Loops = false;  ///< the clip can go round without a gap
};
RECORD(SoundRow, Clip, Volume, Pitch, Loops)

/// The file sounds/table.json of the content.
struct SoundTable {
    float CrossFadeSeconds = 0;
    OrderedMap<std::string, std::vector<std::string>> Playlists;  ///< the clips of each, in their order
    OrderedMap<std::string, SoundRow> Sounds;
};
RECORD(SoundTable, CrossFadeSeconds, Playlists, Sounds)

}  // namespace Ombrel::Engine
