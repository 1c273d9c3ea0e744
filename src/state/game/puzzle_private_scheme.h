#pragma once

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"

namespace Ombrel::Tuppet {

/// The progress of a picture puzzle that is uncovered cell by cell.
struct PuzzlePrivateScheme {
    int StartedAt = 0;
    int Stage = 0;
    /// How many of the opened cells the player has seen.
    int Viewed = 0;
    int Attempts = 0;
    std::vector<Vec2Int> OpenedPuzzle;

    void AfterReading() { Viewed = std::min(Viewed, static_cast<int>(OpenedPuzzle.size())); }
};
RECORD(PuzzlePrivateScheme, StartedAt, Stage, Viewed, Attempts, OpenedPuzzle)

}  // namespace Ombrel::Tuppet
